/*
 * Shows one tier of the membership and sells its daily package. The panel calls UpdateUI once to
 * fill the lasting texts, then CheckStatus whenever the day or the spending may have changed, to
 * choose between condition, price and countdown. OnClickButton takes the price, gives the goods
 * and counts the purchase, then calls CheckStatus to show the result. UpdateUI has to come first,
 * since everything else finds its data through id.
 */
using System.Text.RegularExpressions;

namespace Tavro.ShopUI;

/// <summary>The page of one tier: what it brings, and the package that its members and all above may buy once a day.</summary>
public sealed partial class UiItemPremiumUser : Component
{
    /// <summary>
    /// Claimed says only that the tier is reached. Whether the package can still be bought is
    /// answered by IsForSale.
    /// </summary>
    enum Status { CannotClaim, Claimed }

    const float MostLineHeight = 60, RoomForLines = 420;

    public Label title = null!, dailyGifts = null!, conditionLabel = null!, lbPrice = null!;
    public Button btnBuy = null!;
    public CellList gridDescription = null!, gridItem = null!;

    /// <summary>Holds <see cref="conditionLabel"/>.</summary>
    public SceneObject condition = null!;

    /// <summary>
    /// Index into premiumUserDatas. The panel passes its place plus one, so entry 0 gets no page.
    /// </summary>
    int id;

    PremiumUserData Data => ObjectDataManager.Instance.premiumUserDatas[id];

    TypePremiumUser typePremiumUser => (TypePremiumUser)Data.id;

    /// <summary>Whether the player's tier reaches this one.</summary>
    Status status => GameManager.Instance.GetMaxPremiumUser() >= typePremiumUser ? Status.Claimed : Status.CannotClaim;

    bool IsForSale => GameCounter.Instance.IsValidBuyItemPremiumUserData(id);

    public void UpdateUI(int id)
    {
        this.id = id;
        title.Text = UtilityGame.GetLocalizeMember(typePremiumUser);
        FillDescriptions();
        FillItems();
    }

    void FillDescriptions()
    {
        // The spending list starts with tier 1, hence the minus one: tier 1 reads entry 0. The
        // no-break spaces keep the amount together on one line.
        var spent = RewardsUI.Spending.ThresholdOf(ObjectDataManager.Instance.listAccumulateSpendData[Data.id - 1]).Replace(' ', '\u00a0');
        conditionLabel.Text = UtilityGame.Format(Localize.GetLocalizedString("require_acummulate_spent_level"), Data.id, spent);
        var lines = MemberBenefits.Of(Data);
        // Shrinks the rows once they no longer fit: 5 lines would get 84 each and are held to 60,
        // 10 lines get 42.
        gridDescription.Get<Grid>()!.CellHeight = Math.Min(MostLineHeight, RoomForLines / lines.Count);
        gridDescription.Show(lines, static (BenefitLine cell, MemberBenefit line) => cell.Show(line));
        dailyGifts.Text = WithBrightNumbers(string.Join('\n', MemberBenefits.DailyGiftsOf(Data)));
    }

    /// <summary>The tiers differ in their numbers, so these are what the eye looks for in a long list.</summary>
    internal static string WithBrightNumbers(string words) => Numbers().Replace(words, "[ffe9a0]$0[-]");

    /// <summary>
    /// Takes a leading sign and a trailing percent into the match, so "+15 %" is coloured as one
    /// piece.
    /// </summary>
    [GeneratedRegex(@"[×+]?\d+(\s?%)?")]
    private static partial Regex Numbers();

    void FillItems() => gridItem.Show(Data.listItem, static (ItemBuyPremiumUser cell, Item item) => cell.UpdateItem(item.type, item.id, item.value));

    public void CheckStatus()
    {
        condition.Active = status == Status.CannotClaim;
        // A tier whose package holds nothing shows no button, even to its members.
        btnBuy.Object.Active = status == Status.Claimed && Data.listItem.Count > 0;
        btnBuy.UsableIf(IsForSale, "why_no_more_today");
        if (IsForSale) ShowPrice();
        else SetTime();
    }

    void ShowPrice()
    {
        // A countdown still running would write over the price. This method is also what the
        // countdown calls when it ends.
        lbPrice.Get<Countdown>()!.Stop();
        if (Data.pricePackage is { } price) lbPrice.Text = price.value + UtilityGame.GetSymbolItem(price.id);
    }

    /// <summary>Counts to the end of the day that the package was bought on.</summary>
    void SetTime()
    {
        // Taking the date and adding a day gives the coming midnight: a login at 15:30 counts to
        // 00:00 of the next day. Without a recorded login the device's clock decides.
        var today = GameManager.Instance.dataPlayerCreated.lastTimeLogin is { IsSet: true } day ? day.DateTime : UtilityGame.TimeDeviceNow;
        lbPrice.Get<Countdown>()!.CountTo(today.Date.AddDays(1), ShowPrice);
    }

    public void OnClickButton()
    {
        // CheckOrSuggest stands last, so that it is reached only for a package that is on sale and
        // has a price.
        if (!IsForSale || Data.pricePackage is not { } price || !ResourcesUtil.Instance.CheckOrSuggest(price)) return;
        // The group gets a list of its own, so adding to it or removing from it leaves the table's
        // list alone.
        var itemResource = new ItemGroup { allItem = [.. Data.listItem] };
        // Payment, goods and count belong together; the count is what IsForSale has to reflect
        // when CheckStatus runs next.
        GameManager.Instance.Together(() =>
        {
            ResourcesUtil.Instance.SubResource(price, true);
            ResourcesUtil.Instance.ReceiveItem(itemResource);
            GameCounter.Instance.AddBuyItemPremiumUserData(id);
        });
        CheckStatus();
        Claiming.Tell(btnBuy, itemResource, "premium_user", isKeepParent: true);
        this.PostEvent(EventID.UpdateNotiEvent);
    }
}

/// <summary>
/// A row of gridDescription; it colours its numbers with the page's own method, so both texts look
/// alike.
/// </summary>
public sealed class BenefitLine : Component
{
    public Sprite picture = null!;
    public Label words = null!;

    public void Show(MemberBenefit benefit) => (picture.Image, words.Text) = (Art.Of(benefit.Picture), UiItemPremiumUser.WithBrightNumbers(benefit.Words));
}
