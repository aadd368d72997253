/*
 * Turns what the chest page hands to FillData (a chest, its key count, a moment and whether free
 * openings are on offer) into button states and labels. ShowSingle and ShowMulti choose the
 * buttons, while CountDown later switches the single opening to free without another fill. The
 * paying half of the class reads the same isFree, keyData and dataOpen when a button is pressed,
 * so FillData has to come first. An opening posts OpenChest, on which the page fills its cells
 * anew.
 */
namespace Tavro.ItemsUI;

/// <summary>One chest of the chest page: its keys, its wait for a free opening, and the one way to pay that each of its two buttons offers.</summary>
public sealed partial class UIItemChest : Component
{
    /// <summary>
    /// Also the number of openings that a multi purchase counts for when MayPay compares it with
    /// Unpaid.
    /// </summary>
    const int KeysForMulti = 10;

    public Button buttonFree = null!;
    public Button buttonOpenOneByKey = null!, buttonOpenOneByGem = null!;
    public Button buttonOpenMultiByKey = null!, buttonOpenMultiByGem = null!;
    public Sprite spriteKey = null!, keyOne = null!, keyTen = null!;
    public Label nameLabel = null!, levelLabel = null!, keyNumber = null!, timeToFree = null!, freeTomorrow = null!;
    public Label singlePriceLabel = null!, singlePriceIconLabel = null!, multiPricelabel = null!, multiPriceIconLabel = null!;

    /// <summary>It hops while an opening is free.</summary>
    public Skeleton chest = null!;

    [Live] public bool isFree;
    [Live] public int totalTimeNeedToFree;

    /// <summary>
    /// One object serves all openings of this cell: FillData swaps the chest in it, and Announce
    /// sets the kind of opening just before posting it.
    /// </summary>
    readonly OpenBoxData dataOpen = new();
    /// <summary>
    /// Holds the page's total over all stacks, not a live count, so UseKeys lowers it by hand along
    /// with the real keys.
    /// </summary>
    ItemStack keyData = new();

    CrateData Data => dataOpen.dataChest;

    public void FillData(CrateData data, ItemStack currentKey, DateTime currentTimeServer, bool isEnableFree)
    {
        (dataOpen.dataChest, keyData) = (data, currentKey);
        totalTimeNeedToFree = FreeChest.SecondsLeft(data, currentTimeServer);
        // Zero still counts as waiting: with a freeTime of 300, 300.9 elapsed seconds leave 0 and
        // only 301 leave -1, which is free.
        isFree = isEnableFree && totalTimeNeedToFree < 0;
        timeToFree.Object.Active = isEnableFree && !isFree;
        // Without server time isEnableFree is false too, so a chest with openings left today then
        // shows neither label.
        freeTomorrow.Object.Active = !isEnableFree && FreeChest.WasLastOfToday(data);
        // A countdown left from the previous fill would otherwise set isFree for the new data.
        StopRoutine(nameof(CountDown));
        if (timeToFree.Object.ActiveInTree) RestartRoutine(nameof(CountDown), CountDown());

        nameLabel.Text = Localize.GetLocalizedString(data.name, nameLabel.Text);
        levelLabel.Text = UtilityGame.Format(Localize.GetLocalizedString("chest_for_level"), data.UsualLevel);
        spriteKey.ShowItem(AccessoriesHelper.GetKeyItemData(data.id));
        keyOne.Image = keyTen.Image = spriteKey.Image;
        keyNumber.Text = $"x{currentKey.count}";
        ShowSingle();
        ShowMulti();
    }

    void ShowSingle()
    {
        // A price below 1 means there is nothing to pay with, so the key button stays even at zero
        // keys.
        var byKey = keyData.count >= 1 || Data.priceSingle.value < 1;
        buttonFree.Object.Active = isFree;
        buttonOpenOneByKey.Object.Active = !isFree && byKey;
        buttonOpenOneByKey.UsableWithKeys(Data.id, (int)keyData.count, 1);
        buttonOpenOneByGem.Object.Active = !isFree && !byKey;
        if (!byKey) ShowPrice(Data.priceSingle, singlePriceLabel, singlePriceIconLabel);
        chest.Idle(isFree ? "ready" : "closed");
    }

    void ShowMulti()
    {
        // Nine keys with a price set lead to the price button, ten to the key button. A free
        // opening plays no part here, which is why CountDown refreshes only the single side.
        var byKey = keyData.count >= KeysForMulti || Data.priceMulti.value < 1;
        buttonOpenMultiByKey.Object.Active = byKey;
        buttonOpenMultiByKey.UsableWithKeys(Data.id, (int)keyData.count, KeysForMulti);
        buttonOpenMultiByGem.Object.Active = !byKey;
        if (!byKey) ShowPrice(Data.priceMulti, multiPricelabel, multiPriceIconLabel);
    }

    protected override void OnFrame()
    {
        if (buttonOpenOneByGem.Object.Active) Costs.Show(singlePriceLabel, Data.priceSingle);
        if (buttonOpenMultiByGem.Object.Active) Costs.Show(multiPricelabel, Data.priceMulti);
    }

    static void ShowPrice(Item price, Label amount, Label symbol) =>
        (amount.Text, symbol.Text) = (UtilityGame.ConvertKMT(price.value), UtilityGame.GetSymbolItem(price.id));

    /// <summary>Counts from the page's own reply, which may be the only time that the game has been told.</summary>
    IEnumerator<Wait> CountDown()
    {
        var tick = Clock.RealTime;
        do
        {
            totalTimeNeedToFree = Math.Max(totalTimeNeedToFree - 1, 0);
            timeToFree.Text = $"{Localize.GetLocalizedString("free_in")} {UtilityGame.TimeSpanToString(TimeSpan.FromSeconds(totalTimeNeedToFree))}";
            // Waits until an absolute tick, so a late frame shortens the next wait and delays do
            // not add up.
            yield return Wait.RealSeconds(++tick - Clock.RealTime);
        }
        while (totalTimeNeedToFree >= 1);
        isFree = true;
        timeToFree.Object.Active = false;
        ShowSingle();
    }

    /// <summary>The chances of a single opening: all materials together, the recipes by their rarity.</summary>
    public void OnClickShowPercent()
    {
        var menu = SceneMainMenu.controls!.controlsUI;
        menu.controllerPanel.OpenPopupAndKeepParent(TypeWindowInMainMenu.PopupPercent);
        var recipes = Data.singleRateRecipes.GroupBy(static entry => AccessoriesHelper.GetAccessoryData(entry.idItem).rarity, static (rarity, entries) =>
            Chance(UtilityGame.RecipeOf(UtilityGame.GetLocalizeRarity(rarity)), TypeResources.Recipes, [.. entries]));
        var materials = Chance(Localize.GetLocalizedString("material"), TypeResources.Materials, Data.singleRateMaterials);
        menu.controlUIPopupPercent!.Init([.. recipes.Prepend(materials).Where(static row => row.percent > 0)]);
    }

    /// <summary>
    /// The row shows the likeliest entry: rates 2 and 5 give 7 with the item of the 5. An empty
    /// list gives 0, and the caller drops that row.
    /// </summary>
    static PercentData Chance(string name, TypeResources kind, List<RateItem> entries) =>
        new(name, entries.Sum(static entry => entry.rate), new Item(kind, entries.MaxBy(static entry => entry.rate)?.idItem ?? 0, 1));
}
