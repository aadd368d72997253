/*
 * Sells rewards for ladder points, two offers to a row. An offer is known by its index in the
 * table, and the hero's purchase counts are kept under the same index, so FitCounts must have run
 * before offers are filled. ControlLadderShop hands each LadderShopItem its offer, that index and
 * the hero's rank; the item decides whether it can be bought, and Buy books the purchase and
 * redraws the item. The balance follows through the ChangeLadderPoint event.
 */
namespace Tavro.ArenaUI;

/// <summary>What ladder points buy: each thing so often in a season, and some only from a rank on.</summary>
public sealed class ControlLadderShop : Component
{
    public Counter ladderPoint = null!;
    public Label rank = null!;
    public Sprite emblem = null!;
    public KavrelWrapContentInfo wrapInfo = null!;

    [Live] public int currentRank;

    readonly KavrelWrap<LadderShopRow> wrapContent = new();

    static List<ItemShopLadder> data => ObjectDataManager.Instance.listDataLadderShop;

    /// <summary>Gives the hero a count of purchases for each row, also where the table has grown within a season.</summary>
    public static void FitCounts()
    {
        // Only adds zeros at the end: 10 counts for 12 rows get two more. Counts go by position,
        // so a new row belongs at the table's end, or old counts would pass to other offers.
        var counts = GameManager.Instance.currentDataPlayer.countDataBuyShopLadder;
        if (counts.Count >= data.Count) return;
        counts.AddRange(new int[data.Count - counts.Count]);
        GameManager.Instance.SaveDataPlayer();
    }

    /// <summary>The cheapest thing that is still to be had on the lowest rank, in words, and how many wins it takes.</summary>
    public static (string Reward, int Wins)? NextGoal
    {
        get
        {
            var (points, counts) = (ResourcesUtil.Instance.GetResourceLadderPoint(), GameManager.Instance.currentDataPlayer.countDataBuyShopLadder);
            // A missing count is read as 0, so this works before FitCounts too. With nothing left
            // to buy, MinBy gives null and so does the property.
            var next = data.Where((row, index) => row.rankRequired == 0 && counts.ElementAtOrDefault(index) < row.quantity)
                .MinBy(static row => row.price.value);
            if (next is not { reward: var reward, price.value: var price }) return null;
            var name = reward.type != TypeResources.Resources ? UtilityGame.GetLocalizeFromType(reward.type, reward.id)
                : reward.value > 1 ? UtilityGame.PriceText(reward.id, reward.value)
                : UtilityGame.GetSymbolItem(reward.id);
            // Rounded up, as part of a win earns nothing: 120 points short at 50 a win is 2.4, so
            // 3 wins. Enough points give 0.
            return (name, (int)Math.Ceiling(Math.Max(0, price - points) / (double)ManagerLadderMode.PointsOfWin));
        }
    }

    protected override void OnWake() => this.RegisterListener(EventID.ChangeLadderPoint, (_, _) => FillLadderPoint());

    protected override void OnEnabled()
    {
        // Set before the reload, since UpdateInfo passes currentRank on to the offers.
        currentRank = GetInParents<ControlUILadder>()!.MyRank;
        LadderRanks.Show(currentRank, rank, emblem);
        ladderPoint.Jump(ResourcesUtil.Instance.GetResourceLadderPoint());
        wrapContent.ReloadContent();
    }

    protected override void OnStart() => FillData();

    /// <summary>
    /// Rounded up so that an odd last offer gets a row: 7 offers make 4 rows, and the last one's
    /// second half gets null and hides itself.
    /// </summary>
    public void FillData() => wrapContent.Show(wrapInfo, [.. Enumerable.Range(0, (data.Count + 1) / 2)], UpdateInfo);

    public void FillLadderPoint() => ladderPoint.Value = ResourcesUtil.Instance.GetResourceLadderPoint();

    void UpdateInfo(LadderShopRow row, int index) => row.FillData(GetDataByIndex(2 * index), GetDataByIndex(2 * index + 1), currentRank, 2 * index);

    public static ItemShopLadder? GetDataByIndex(int index) => data.ElementAtOrDefault(index);
}

/// <summary>Two offers side by side.</summary>
public sealed class LadderShopRow : Component
{
    public LadderShopItem item1 = null!, item2 = null!;

    public void FillData(ItemShopLadder? first, ItemShopLadder? second, int rank, int firstIndex)
    {
        item1.FillData(first, rank, firstIndex);
        item2.FillData(second, rank, firstIndex + 1);
    }
}

/// <summary>One offer, with its price or the rank that it asks for.</summary>
public sealed class LadderShopItem : Component
{
    public ItemGiftCode item = null!;
    public Button buttonBuy = null!;
    public Label quantity = null!, price = null!, unlockText = null!;

    /// <summary>
    /// Kept from the last filling with a visible offer, for Price, OnFrame and Buy, which need that
    /// filling first.
    /// </summary>
    ItemShopLadder offer = null!;
    int currentRank, index;

    public int Price => offer.price.value;

    static GameManager Game => GameManager.Instance;

    static List<int> Counts => Game.currentDataPlayer.countDataBuyShopLadder;

    bool IsOwned => offer.reward.IsOwnedCostume() || offer.reward is { type: TypeResources.Hero, id: var hero } && Game.dataPlayerCreated.IsUnlockedHero(hero);

    public void FillData(ItemShopLadder? row, int rank, int tableIndex)
    {
        var isOfBag = row is not null && UtilityGame.IsItemInventory(row.reward.type);
        // Hides an empty half, and also a bag item for which AccessoriesHelper has no data.
        Object.Active = row is not null && !(isOfBag && AccessoriesHelper.GetItemData(row.reward.type, row.reward.id) is null);
        if (!Object.Active) return;
        (offer, currentRank, index) = (row!, rank, tableIndex);
        // Never below 0, even if the table now allows fewer than were bought: 3 allowed and 5
        // bought leaves 0.
        var (left, isLocked) = (Math.Max(0, offer.quantity - Counts[index]), rank < offer.rankRequired);
        (unlockText.Object.Active, quantity.Object.Active) = (isLocked, !isLocked);
        unlockText.Text = UtilityGame.Format(Localize.GetLocalizedString("you_need_rank_to_unlock"), LadderRanks.Name(offer.rankRequired));
        quantity.Text = IsOwned ? Localize.GetLocalizedString("you_already_owned") : $"{Localize.GetLocalizedString("quantity")} [4AFF44FF]{left}";
        // The button's reason is read from the two labels, so their texts must be set first. Null,
        // for an offer that is unlocked, in stock and not owned, leaves it usable.
        buttonBuy.UsableUnless(isLocked ? unlockText.Text : left == 0 || IsOwned ? quantity.Text : null);
        price.Text = UtilityGame.ConvertKMT(offer.price.value) + UtilityGame.GetSymbolItem(offer.price.id);
        item.SetItem(offer.reward);
        // Comes after SetItem so that this count is the text that stays.
        if (isOfBag) item.txtValue.Text = $"x{offer.reward.value}";
    }

    protected override void OnFrame()
    {
        // A locked, sold out or owned offer keeps the plain price from FillData.
        if (buttonBuy.Usable) Costs.Show(price, offer.price);
    }

    /// <summary>
    /// Checks the price itself; rank, stock and ownership reach it through the state that FillData
    /// gives buttonBuy.
    /// </summary>
    public void Buy()
    {
        var (resources, popups, reward) = (ResourcesUtil.Instance, PopupManager.Instance, offer.reward);
        if (!resources.CheckResource(offer.price))
        {
            SoundManager.Instance.PlayAudioSE(TypeSoundSE.Deined);
            popups.OpenNotification(UtilityGame.Format(Localize.GetLocalizedString("you_dont_have_enough"), UtilityGame.LadderPointSymbol));
            return;
        }
        // Count, reward and price go together, so that no save holds one without the others.
        Game.Together(() =>
        {
            Counts[index]++;
            resources.AddResource(reward, true);
            resources.SubResource(offer.price, true);
            Game.SaveDataPlayer();
        });
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.BuyPackage);
        // No amount is named for a single thing or a skin; 5 of something puts "5 " before the
        // name.
        var amount = reward.value < 2 || reward.type == TypeResources.Skin ? "" : UtilityGame.ConvertKMT(reward.value) + " ";
        popups.OpenNotification(UtilityGame.Received(amount + item.txtName.Text), actionClose: () => Claiming.Fly(item, [reward]));
        // Reads the raised count, so buying the last one shuts the button at once.
        FillData(offer, currentRank, index);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventBuyShopLadder, Game.currentDataPlayer.lastSeasonLadder, $"item_{offer.id}");
    }
}
