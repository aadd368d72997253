namespace Tavro.BattleUI;

/// <summary>The campaign, one map at a time: a lantern for each stage along a road.</summary>
public sealed class ControlMapLevel : AnimatorPanel
{
    /// <summary>By then the map covers the menu's scenery, which need not be drawn any longer.</summary>
    const float Covering = 1;

    /// <summary>In the order of the stages.</summary>
    public LevelMapSelect[] itemLevel = [];

    public Label txtNameMap = null!;

    /// <summary>Land and stages; fades in when a page is turned.</summary>
    public ClipPlayer map = null!;

    /// <summary>Gets the land of the map that is shown, so that no other is loaded.</summary>
    public BackdropRenderer imgBGMap = null!;

    /// <summary>Leaves, snow, embers: what drifts over each map.</summary>
    public SceneObject[] airs = [];

    /// <summary>Go on above and below the land on a screen that it cannot fill.</summary>
    public SceneObject rims = null!;

    /// <summary>Title, purses and buttons. They go while another window is in front, round whose edges they would peer.</summary>
    public Widget controls = null!;

    public Button btnNextMap = null!, btnBackMap = null!;
    public Label nameOfNext = null!, nameOfPrevious = null!;

    /// <summary>Stands in the place of the next map's button on the last map.</summary>
    public SceneObject roadEnds = null!;

    /// <summary>Where <see cref="GoOn"/> leads.</summary>
    public Label nextStage = null!;

    /// <summary>Says why that is a stage which has been won long ago: by another hero, or on an easier difficulty.</summary>
    public SceneObject suits = null!;

    [Live] public int indexMap;
    [Live] public TypeLevelMap typeMap;

    static MapLevelManager Maps => MapLevelManager.Instance;
    static ControlUIMainMenu? Menu => SceneMainMenu.controls?.controlsUI;

    // ---- opening and closing ----

    protected override void OnStart() => this.RegisterListener(EventID.LevelUp, (_, _) => SetMapProcess());

    public override void Open()
    {
        if (IsOpened) return;
        LoadUIMap();
        if (Maps.Road.Map != indexMap) LoadMapSelect(Maps.Road.Map);
        AnalyticManager.LogScenceTitle("Choose State Game");
        base.Open();
    }

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        Menu?.CallLater(Menu.CloseBgLayer, Covering);
    }

    // Escape and other windows take the map away without Close, so the scenery comes back on both of the ways that all closing takes.
    public override void ClosePanelOnly()
    {
        UncoverMenu();
        base.ClosePanelOnly();
    }

    public override void CloseNotPlayAnimation()
    {
        UncoverMenu();
        base.CloseNotPlayAnimation();
    }

    static void UncoverMenu()
    {
        Menu?.CancelCalls(nameof(ControlUIMainMenu.CloseBgLayer));
        Menu?.controlUIBg.OpenLayerBg();
    }

    protected override void OnLateFrame() => rims.Active = controls.Size.Y > Screen.Units;

    // ---- which map ----

    /// <summary>Shows the map of the player's next stage.</summary>
    public void LoadUIMap()
    {
        SetMapProcess();
        LoadMapSelect(Maps.mapProcessing);
    }

    public void SetMapProcess()
    {
        Maps.SetMapProcess();
        var road = Maps.Road;
        nextStage.Text = LevelMapSelect.NameOf(road);
        suits.Active = road != (TypeLevelMap.Normal, Maps.mapProcessing, Maps.stageProcessing);
    }

    /// <summary>Shows a map and leaves the window's difficulty as it is.</summary>
    public void LoadMap(int mapId)
    {
        var before = typeMap;
        LoadMapSelect(mapId);
        typeMap = before;
        AnalyticManager.SetMapLevelUserProperty(typeMap);
    }

    /// <summary>Stops at the first map that is still to be won at this difficulty, if it is won at the next easier one.</summary>
    public void LoadAndCheckCanPlayMap(TypeLevelMap typeMap, int indexMap)
    {
        if (indexMap > 0 && !GameManager.Instance.isTest)
        {
            var unfinished = Enumerable.Range(0, indexMap + 1).FirstOrDefault(mapId => !Maps.IsCompletedMap(typeMap, mapId), indexMap);
            var easier = UtilityGame.listTypeMap.ElementAtOrDefault(Maps.GetTypeMapIndex(typeMap) - 1);
            if (Maps.IsCompletedMap(easier, unfinished)) indexMap = unfinished;
        }
        LoadMap(indexMap);
    }

    public void NextMap() => TurnTo(indexMap + 1);

    public void BackMap() => TurnTo(indexMap - 1);

    void TurnTo(int mapId)
    {
        if (mapId < 0 || mapId >= Maps.NumberMap) return;
        LoadMapSelect(mapId);
        map.Play();
    }

    /// <summary>Opens the stage that comes next for the hero, whichever map is being looked at.</summary>
    public void GoOn()
    {
        var (difficulty, map, stage) = Maps.Road;
        if (indexMap != map) TurnTo(map);
        itemLevel[stage].ClickStart();
        if (Menu?.controlRequestMap is not { IsOpened: true } request) return;
        // Others may have won it on a harder one.
        if (request.typeMap != difficulty) request.ClickLevelMap(difficulty);
    }

    // ---- filling ----

    /// <summary>Past the last map there is only the last map.</summary>
    public void LoadMapSelect(int indexMap)
    {
        var last = Maps.NumberMap - 1;
        this.indexMap = indexMap = Math.Clamp(indexMap, 0, last);
        LoadCoreTypeMap();
        LoadInfoMap(NameOf(indexMap));
        imgBGMap.Backdrop = Templates.Current.Assets.Get<Backdrop>(DrawingOf(indexMap));
        foreach (var (map, air) in airs.Index()) air.Active = map == indexMap;
        btnBackMap.Object.Active = indexMap > 0;
        btnNextMap.Object.Active = indexMap < last;
        roadEnds.Active = indexMap == last;
        if (indexMap > 0) nameOfPrevious.Text = NameOf(indexMap - 1);
        if (indexMap < last) nameOfNext.Text = NameOf(indexMap + 1);
    }

    static string DrawingOf(int mapId) => $"campaign/map-{mapId}/land";

    public static string NameOf(int mapId) => Localize.GetLocalizedString("map_name_" + mapId);

    public void LoadInfoMap(string nameMap) => txtNameMap.Text = nameMap;

    void LoadCoreTypeMap()
    {
        var stages = Maps.listAllMap[indexMap].listMapState;
        foreach (var (place, stage) in stages.Index())
        {
            var isUnlock = IsUnlocked(indexMap, place);
            var difficulty = isUnlock ? Maps.GetLevelMapMaxPass(indexMap, place) : TypeLevelMap.Normal;
            var stars = isUnlock ? Maps.GetMapStar(indexMap, stage.stageId, difficulty) : 0;
            SetInfoItemLevel(place, difficulty, indexMap, place, stars, isUnlock, stage.isBoss, stage.isSpecial);
        }
        Menu?.ClearAllStateMapLevel(stages.Count);
    }

    public void SetInfoItemLevel(int itemIndex, TypeLevelMap typeMap, int mapId, int stageId, int star, bool isUnlock, bool isBoss, bool isSpecial)
    {
        (this.typeMap, indexMap) = (typeMap, mapId);
        if (itemLevel.ElementAtOrDefault(itemIndex) is not { } button) return;
        button.Object.Active = true;
        button.StandOn(Templates.Current.Assets.Get<MapRoad>(DrawingOf(mapId)), itemIndex, isBoss);
        button.UpdateInfo(typeMap, mapId, stageId, star, isUnlock, isBoss, isSpecial);
    }

    /// <summary>Locks the buttons for which the map has no stage.</summary>
    public void ClearItemLevel(int indexNext)
    {
        if (indexNext >= itemLevel.Length) return;
        itemLevel[^1].lineConnect.Active = false;
        foreach (var spare in itemLevel.Skip(indexNext))
        {
            spare.Object.Active = true;
            spare.isUnlock = false;
        }
    }

    public bool IsUnlocked(int mapId, int stageId) => Maps.IsUnlocked(TypeLevelMap.Normal, mapId, stageId);
}
