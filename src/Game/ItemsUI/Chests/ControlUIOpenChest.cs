namespace Tavro.ItemsUI;

/// <summary>Opens a chest. Everything in it is in the bag before the show begins, so nothing is lost where the show is cut off.</summary>
public sealed partial class ControlUIOpenChest : AnimatorPanel
{
    /// <summary>Among ten, each rarity that glows comes this much later than the one below it.</summary>
    const float SuspenseSeconds = .25f;

    /// <summary>A click that was to hurry the chest may come when its finds have just appeared.</summary>
    const float SecondsToSee = .4f;

    public SceneObject multiItemGroup = null!, singleItemGroup = null!;
    public ItemInChestUI singleChestItem = null!;
    public OpenChestAnimController openChest = null!;

    /// <summary>Below a single find, and below many for the one that is looked at.</summary>
    public FindPlate worth = null!, worthOfChosen = null!;

    /// <summary>Leads to the anvil with <see cref="ToMake"/>.</summary>
    public SceneObject makeIt = null!;

    /// <summary>Goes on with all keys that are left.</summary>
    public SceneObject openRest = null!;

    public Sprite keyOfRest = null!;
    public Label lbRest = null!;

    /// <summary>Greets each of the rare things among ten.</summary>
    public SoundClip? rareSound;

    [Live] public OpenBoxData dataOpen = new();
    [Live] public ChestResultItem? singleItemData;
    [Live] public List<ChestResultItem> multiItemData = [];

    /// <summary>What the find that is told about leads to, if that can be made now.</summary>
    RecipeData? ToMake
    {
        get;
        set
        {
            field = value;
            makeIt.Active = value is not null;
        }
    }

    /// <summary>The kinds of opening that have had their whole show, which comes again for rare things only.</summary>
    readonly HashSet<(int Chest, bool IsMulti)> known = [];

    /// <summary>As many as a multi opening draws.</summary>
    public List<ItemInChestUI> multiChestItem => multiItemGroup.GetAll<ItemInChestUI>(true);

    public override bool CanClose => openChest.openComplete;

    public void OpenChest(OpenBoxData param)
    {
        dataOpen = param;
        GameManager.Instance.Together(() =>
        {
            if (param.isMultiChest) multiItemData = RandomMultiItem(param.dataChest);
            else if (param.HasManyFinds) multiItemData = [.. Enumerable.Range(0, param.singles).Select(_ => RandomSingleItem(param.dataChest))];
            else singleItemData = RandomSingleItem(param.dataChest);
            GameManager.Instance.SaveDataPlayerCreated();
        });
        param.isHandedOut = true;

        StopRoutines();
        multiItemGroup.Active = singleItemGroup.Active = worthOfChosen.Object.Active = false;
        Manager?.OpenPopupAndKeepParent(windowType);
        var finds = param.HasManyFinds ? multiItemData : [singleItemData!];
        var isNews = known.Add((param.dataChest.id, param.HasManyFinds)) || finds.Exists(static find => find.Glow is not null);
        openChest.Open(param.dataChest.id, param.HasManyFinds, isNews);
    }

    /// <summary>The chest's lights have reached the places of the cells.</summary>
    public void SpawnChest()
    {
        var cells = multiChestItem;
        foreach (var cell in cells.Append(singleChestItem)) cell.Object.Active = false;
        (multiItemGroup.Active, singleItemGroup.Active) = (dataOpen.HasManyFinds, !dataOpen.HasManyFinds);
        if (dataOpen.HasManyFinds)
        {
            ToMake = multiItemData.Select(static find => find.item).OfType<RecipeData>().Where(ReadyRecipes.HasForGold)
                .MaxBy(static recipe => recipe.Accessory()!.levelRequired);
            StartRoutine(Reveal(cells));
        }
        else
        {
            singleChestItem.FillDataAndActive(singleItemData!);
            ShowWorth(worth, singleItemData!);
        }
        ShowRest();
    }

    void ShowRest()
    {
        var key = dataOpen.dataChest.id;
        var left = dataOpen.openRest is null ? 0 : Math.Min(ResourcesUtil.Instance.GetCountItemByIdItem(TypeResources.KeyItem, key), multiChestItem.Count);
        openRest.Active = left > 0;
        if (left < 1) return;
        keyOfRest.ShowItem(AccessoriesHelper.GetKeyItemData(key));
        lbRest.Text = UtilityGame.Text("button_open_rest", left);
    }

    void ShowWorth(FindPlate plate, ChestResultItem find)
    {
        var found = new FindWorth(find.item);
        plate.Show(found);
        ToMake = found.isReady ? found.recipe : null;
    }

    /// <summary>Of many finds one is told more about: at first what can be made, or else what the hero could wear.</summary>
    public void LookAt(ItemInChestUI cell)
    {
        if (!CanClose) openChest.Hurry();
        else if (dataOpen.HasManyFinds) Choose(multiChestItem.IndexOf(cell));
    }

    void Choose(int place)
    {
        foreach (var (other, cell) in multiChestItem.Index()) cell.chosen.Active = other == place;
        ShowWorth(worthOfChosen, multiItemData[place]);
    }

    int PlaceOfBest => Math.Max(0, multiItemData.FindIndex(find => ToMake is null
        ? find.Accessory is { } made && SpareAccessories.SuitsClass(made) && SpareAccessories.SuitsLevel(made)
        : find.item == ToMake));

    IEnumerator<Wait> Reveal(List<ItemInChestUI> cells)
    {
        // The first line is full unless there are very few.
        var places = cells.Take(multiItemData.Count).Select(static cell => cell.Object.LocalPosition.X).ToList();
        multiItemGroup.LocalPosition = multiItemGroup.LocalPosition with { X = -(places.Min() + places.Max()) / 2 };
        foreach (var wave in cells.Zip(multiItemData).GroupBy(static find => find.Second.Glow).OrderBy(static wave => wave.Key))
        {
            if (wave.Key is not null)
            {
                yield return Wait.RealSeconds(SuspenseSeconds / openChest.speed);
                SoundManager.Instance.PlayAudioFile(rareSound);
            }
            foreach (var (cell, result) in wave) cell.FillDataAndActive(result);
        }
        Choose(PlaceOfBest);
    }

    /// <summary>Anywhere on the screen, so that the finger may stay where the page has its button.</summary>
    public void GoOn()
    {
        if (!CanClose) openChest.Hurry();
        else if (openChest.SecondsAtRest >= SecondsToSee) Close();
    }

    public void MakeIt()
    {
        if (openChest.SecondsAtRest < SecondsToSee || !Leave()) return;
        var menu = SceneMainMenu.controls!.controlsUI;
        menu.controllerPanel.OpenPopupAndCloseParent(TypeWindowInMainMenu.Accessories);
        menu.controlAccessory!.Make(ToMake!.id);
    }

    public void OpenRest()
    {
        if (openChest.SecondsAtRest >= SecondsToSee && Leave()) dataOpen.openRest!();
    }

    /// <summary>Escape hurries a chest that is still opening, as a click does.</summary>
    public override void ProcessBackButton() => openChest.Hurry();

    public override void Close()
    {
        if (CanClose) base.Close();
    }
}
