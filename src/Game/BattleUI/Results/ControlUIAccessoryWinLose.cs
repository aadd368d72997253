/*
 * Fills the loot part of a battle's result from the current mode each time it is enabled, and once
 * more when the wheel has changed the number of copies. InitAndUpdateItems starts the currency
 * counters, takes back the old cells, deals out new ones and then starts FitIntoSight, which
 * scales the row and lets it pass by. Cells are never destroyed here: they move between a shown
 * and a spare stack, one pair for recipes and one for the rest. ItemAccessoryWinLose draws a
 * single cell and switches it on.
 */
namespace Tavro.BattleUI;

/// <summary>What a battle has brought: currencies that count up, and a cell for each recipe and each kind of other things.</summary>
public sealed class ControlUIAccessoryWinLose : Component
{
    const float FirstCellAfter = .3f, NextCellAfter = .07f;
    const int CellsInSight = 6;

    /// <summary>How large the cells are, and about how small they become so that all are in sight.</summary>
    const float Usual = .8f, Smallest = .7f;

    /// <summary>What is out of sight even so comes by once the cells have arrived, as many at a time as have room, so that none rests cut.</summary>
    const float PassesAfter = 2.4f, StepSeconds = .3f;

    public ItemAccessoryWinLose itemMaterials = null!, itemRecipes = null!;
    public SceneObject itemGold = null!, itemExp = null!, itemGem = null!;
    public Stack gridMaterial = null!;
    public Label nothingFound = null!;

    /// <summary>What the end of the battle pays on top of what was gathered.</summary>
    public Label lbBonus = null!;

    /// <summary>The coins of a festival, first among the things that were found.</summary>
    public SceneObject itemEventCoin = null!;

    public Label lbEventCoins = null!;

    public SoundClip? counting;

    /// <summary>More than one after the lucky wheel.</summary>
    [Live] public int copies = 1;

    /// <summary>
    /// A cell lies in one stack of its pair at a time, and CellsShown counts on that for the
    /// delays, the scale and the empty message.
    /// </summary>
    public readonly Stack<ItemAccessoryWinLose> listActiveMaterials = [], listActiveRecipes = [], listDeactiveMaterials = [], listDeactiveRecipes = [];

    int CellsShown => listActiveMaterials.Count + listActiveRecipes.Count;

    protected override void OnEnabled() => InitAndUpdateItems();

    /// <summary>
    /// May be called again while the result is open; copies has to be set before, as ShowSpun does.
    /// </summary>
    public void InitAndUpdateItems()
    {
        var mode = ManagerModeBase.Instance;
        CountUp(itemGold, mode.goldEndGame);
        CountUp(itemExp, mode.expEndGame);
        CountUp(itemGem, mode.gemEndGame);
        if (mode.goldEndGame > 0 && counting is not null) SoundManager.Instance.PlayAudioFile(counting);
        ShowBonus(mode);

        // Comes before the new cells, so that CellsShown starts from zero and spares are at hand.
        DestroyAllChilrends();
        foreach (var share in Loot.InCells(mode.resourceAccessory, copies))
            CreateItem((int)share.Kind, share.Id, share.Quantity, share.Multiplier);
        // Festival coins have a place of their own and no cell, so the empty message has to ask
        // for them separately.
        var eventCoins = mode.GetValueResourcesCommon(TypeResourcesValue.EventCoin);
        (itemEventCoin.Active, lbEventCoins.Text) = (eventCoins > 0, eventCoins.ToString());
        nothingFound.Object.Active = CellsShown == 0 && eventCoins == 0;
        nothingFound.Text = Localize.GetLocalizedString(
            GameManager.Instance.dataPlayerCreated.Inventory.isFullMaterial ? "result_bag_full" : "result_found_nothing");
        gridMaterial.Reposition();
        RestartRoutine(nameof(FitIntoSight), FitIntoSight());
    }

    /// <summary>
    /// Shows either the row or its "none" sibling, if there is one. The jump to 0 makes the counter
    /// run up from there, also on a second filling.
    /// </summary>
    static void CountUp(SceneObject row, int amount)
    {
        row.Active = amount > 0;
        row.Parent!.Find("none")?.Active = !row.Active;
        var counter = row.Get<Counter>()!;
        counter.Write = BattleTexts.Gain;
        counter.Jump(0);
        counter.Value = amount;
    }

    void ShowBonus(ManagerModeBase mode)
    {
        (int Amount, string Symbol)[] paid =
            [(mode.bonusGold, UtilityGame.GoldSymbol), (mode.bonusSoul, UtilityGame.SoulSymbol), (mode.bonusEXP, ":experience:")];
        // Kinds that paid nothing drop out: 50 gold, no souls and 20 experience give two entries.
        // If none paid, the text is empty and the parent is hidden.
        lbBonus.Text =
            string.Join("   ", paid.Where(static bonus => bonus.Amount > 0).Select(static bonus => $"{BattleTexts.Gain(bonus.Amount)} {bonus.Symbol}"));
        lbBonus.Object.Parent!.Active = lbBonus.Text != "";
    }

    public void CreateItem(int type, int id, int value, int multiplier)
    {
        var (template, shown, spare) = type == (int)TypeResources.Recipes
            ? (itemRecipes, listActiveRecipes, listDeactiveRecipes)
            : (itemMaterials, listActiveMaterials, listDeactiveMaterials);
        if (!spare.TryPop(out var cell)) cell = template.Object.CopyAsleep().Get<ItemAccessoryWinLose>()!;
        // Set before UpdateInfo wakes the cell, because Arrival starts its wait on being enabled.
        // The cell itself is not counted yet: the first waits .3 s, the third .44 s, and from the
        // seventh on all wait .72 s.
        cell.Get<Arrival>()?.after = FirstCellAfter + NextCellAfter * Math.Min(CellsShown, CellsInSight);
        gridMaterial.Object.Add(cell.Object);
        cell.UpdateInfo((TypeResources)type, id, value, multiplier);
        shown.Push(cell);
    }

    /// <summary>
    /// Hides the cells and keeps them for reuse. The last one shown is put away first, so the first
    /// ends on top of the spares and is taken first.
    /// </summary>
    public void DestroyAllChilrends()
    {
        foreach (var (shown, spare) in new[] { (listActiveRecipes, listDeactiveRecipes), (listActiveMaterials, listDeactiveMaterials) })
            while (shown.TryPop(out var cell))
            {
                cell.Object.Active = false;
                spare.Push(cell);
            }
    }

    /// <summary>
    /// Measures at the end of the frame, after the cells have been added and laid out, then scales
    /// once and pages until a hand moves the row.
    /// </summary>
    IEnumerator<Wait> FitIntoSight()
    {
        yield return Wait.FrameEnd;
        var sight = gridMaterial.GetInParents<ScrollView>()!;
        var (width, all) = (sight.Get<Widget>()!.Size.X, gridMaterial.Get<Widget>()!.Size.X);
        var pitch = (all + gridMaterial.Gap) / Math.Max(CellsShown, 1);
        // How many whole cells fit at about the smallest scale. In a width of 700, ten cells of
        // 100 with gaps of 10 have a pitch of 110, and 700 / 77 rounds to 9.
        var inSight = MathF.Round(width / (Smallest * pitch));
        // Nine such cells take 980, so the scale is 700 / 980, about .71, and they fill the width
        // exactly. Three cells take only 320 and stay at the usual .8.
        gridMaterial.Object.LocalScale = new Vector2(Math.Min(width / Math.Min(all, inSight * pitch - gridMaterial.Gap), Usual));
        sight.ResetPosition();
        yield return Wait.RealSeconds(PassesAfter);
        // The length that is out of sight: with half the row visible it is as long as the window.
        // Under one unit there is nothing to page through.
        var way = (1 / sight.VisibleShare - 1) * width;
        if (way < 1) yield break;
        // One page of whole cells as a share of the hidden length, the measure that Reached uses.
        var step = inSight * pitch * gridMaterial.Object.LocalScale.X / way;
        // With a step of .4 the row rests at 0, .4, .8 and 1, then runs back to 0 and starts over.
        for (float from = 0, to = Math.Min(1, step); ; (from, to) = (to, to < 1 ? Math.Min(1, to + step) : 0))
        {
            var (begun, before) = (Clock.RealTime, sight.Reached);
            for (var share = 0f; share < 1;)
            {
                // A hand on the row has it for itself.
                if (MathF.Abs(sight.Reached - before) > .01f) yield break;
                share = Math.Min(1, (float)(Clock.RealTime - begun) / StepSeconds);
                sight.Reached = float.Lerp(from, to, Easing.InOutQuad.At(share));
                // Read back from the view, so that a difference between what was set and what it
                // holds does not pass for a hand.
                before = sight.Reached;
                yield return Wait.Frame;
            }
            yield return Wait.RealSeconds(PassesAfter);
        }
    }
}

/// <summary>A recipe, or so many of anything else.</summary>
public sealed class ItemAccessoryWinLose : Component
{
    const int IconSize = 85;

    public Sprite icon = null!, iconRecipe = null!;
    public RarityFrame frame = null!;
    public Label lbQuantity = null!, lbMultiplier = null!, lbName = null!;

    [Live] public TypeResources type;
    [Live] public int id, quantity, multiplier;

    /// <summary>
    /// Keeps the values in the fields, from which UpdateUI can draw the cell again without
    /// arguments.
    /// </summary>
    public void UpdateInfo(TypeResources type, int id, int quantity, int multiplier)
    {
        (this.type, this.id, this.quantity, this.multiplier) = (type, id, quantity, multiplier);
        UpdateUI();
    }

    public void UpdateUI()
    {
        Object.Active = true;
        // A recipe shows no number, and the multiplier's badge appears only from 2 up.
        lbQuantity.Text = type == TypeResources.Recipes ? "" : quantity.ToString();
        lbMultiplier.Text = "x" + multiplier;
        lbMultiplier.Object.Parent!.Active = multiplier > 1;
        // An item that can't be drawn is logged and its cell stays with the numbers set above, so
        // the remaining loot still gets its cells.
        try
        {
            var item = AccessoriesHelper.GetItemData(type, id)!;
            icon.ShowItem(item, frame, iconRecipe);
            lbName.Write((item.Accessory() ?? item).NameLocalize, item.Rarity());
            UtilityGame.FixSprite(icon, IconSize, IconSize);
        }
        catch (Exception)
        {
            Log.Error($"Can't set spritename: {type} : {id}");
        }
    }
}
