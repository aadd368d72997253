/*
 * Fills the calendar from DailyGifts, shows today's gift or the hint for tomorrow, and puts a
 * special gift in the showcase. LoadDataDailyReward runs when the page is enabled and again after
 * a claim; it fills the grid first, because ShowToday and GenerateSpecialSlot copy pictures and
 * texts from the finished cells. The button and a click on today's cell both end in ClaimToday,
 * which also posts the event that refreshes the window's dots.
 */
namespace Tavro.RewardsUI;

/// <summary>The calendar of the daily gifts, with the next special one in a showcase beside it.</summary>
public sealed class ControlTabStarterGift : ContentUIEvent
{
    const int ShowcaseSize = 120;

    public CellList grid = null!;
    public SceneObject skinObject = null!, itemObject = null!;
    public Sprite skin = null!, itemSprite = null!;
    public Label nameItem = null!, descriptionItem = null!, daySpecial = null!, hint = null!;

    /// <summary>Today's gift beside its button, in the place of the hint for tomorrow.</summary>
    public SceneObject today = null!;

    public Sprite todaySprite = null!;
    public Label todayName = null!;
    public Button btnToday = null!;
    public Cheer burst = null!;

    public List<ItemDailyReward> listItems => [.. grid.Cells<ItemDailyReward>()];

    public override void Init() => btnToday.OnClick.Add(ClaimToday);

    protected override void OnEnabled() => LoadDataDailyReward();

    public void LoadDataDailyReward()
    {
        var isDue = DailyGifts.IsDue;
        grid.Show(DailyGifts.Rows.Index(), (ItemDailyReward cell, (int Index, ItemDaily Item) day) =>
        {
            cell.UpdateItem(day.Index, day.Item);
            // Collected is a count and also the index of the next day: with 3 taken, cells 0 to 2
            // are ticked and cell 3 may be due.
            cell.SetCollected(day.Index < DailyGifts.Collected);
            cell.SetDue(isDue && day.Index == DailyGifts.Collected);
        });
        hint.Text = Localize.GetLocalizedString("sorry_daily_gift");
        btnToday.UsableUnless(isDue ? null : hint.Text);
        (today.Active, hint.Object.Active) = (isDue, !isDue);
        if (isDue) ShowToday(listItems[DailyGifts.Collected]);
        FindSpecialLast();
    }

    void ShowToday(ItemDailyReward cell)
    {
        var (reward, ratio) = (cell.itemData.reward, DailyGifts.RatioOf(cell.itemData));
        todaySprite.Image = cell.sprItem.Image;
        todayName.Text = $"[9FE08A]{cell.txtName.Text}[-]\n{NameOf(reward, UtilityGame.ConvertKMT((long)reward.value * ratio))}";
    }

    /// <summary>
    /// A skin has no amount, as its value tells which skin it is; one without data gives an empty
    /// name. Other gifts take the item's own name, or else that of their resource.
    /// </summary>
    static string NameOf(Item reward, string amount) => reward.type == TypeResources.Skin
        ? ObjectDataHelper.GetDataSkin(reward.value, GameManager.Instance.HeroOfCostume(reward.id))?.SkinName ?? ""
        : (ThingOf(reward)?.NameLocalize ?? Localize.GetLocalizedString(ResourcesUtil.GetNameFromType(reward.type, reward.id))) + " × " + amount;

    static BaseItem? ThingOf(Item reward) => UtilityGame.IsItemInventory(reward.type) ? AccessoriesHelper.GetItemData(reward.type, reward.id) : null;

    /// <summary>Shows the next special gift, or the last when all are taken.</summary>
    public void FindSpecialLast()
    {
        var rows = DailyGifts.Rows;
        if (rows.Count == 0) return;
        // FindIndex accepts a start equal to the row count and then finds nothing, but throws
        // beyond it, hence the Min. With 7 rows taken out of 7 it returns -1 and the last special
        // row is shown; if no row is special, row 0 is.
        var next = rows.FindIndex(Math.Min(DailyGifts.Collected, rows.Count), static row => row.isSpecial);
        GenerateSpecialSlot(next >= 0 ? next : Math.Max(0, rows.FindLastIndex(static row => row.isSpecial)));
    }

    void GenerateSpecialSlot(int index)
    {
        var (cell, reward) = (listItems[index], DailyGifts.Rows[index].reward);
        daySpecial.Text = cell.txtName.Text;
        skinObject.Active = reward.type == TypeResources.Skin;
        itemObject.Active = !skinObject.Active;
        (skinObject.Active ? skin : itemSprite).Image = cell.sprItem.Image;
        if (skinObject.Active) return;
        itemSprite.SetNativeSizeUi(ShowcaseSize, ShowcaseSize, true);
        nameItem.Text = ThingOf(reward)?.NameLocalize ?? NameOf(reward, cell.txtValue.Text);
        descriptionItem.Text = ThingOf(reward)?.GetDescription() ?? Localize.GetLocalizedString("daily_gift_special");
    }

    public void ClaimToday()
    {
        // Null means that no gift was given, and the page stays as it was.
        if (DailyGifts.Claim() is not { } gift) return;
        LoadDataDailyReward();
        // The claim has moved the count on, so the day just taken lies one below it: index 3 when
        // 4 are collected.
        var today = listItems[DailyGifts.Collected - 1];
        burst.Position = today.Position;
        burst.Play();
        Claiming.Tell(today, gift, "daily_gift_title", true, isPassing: true);
        this.PostEvent(EventID.UpdateNotiEvent);
    }
}
