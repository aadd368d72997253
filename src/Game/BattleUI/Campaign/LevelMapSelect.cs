/*
 * Puts one stage of the campaign on the map and starts it at a click. StandOn sets it on the road
 * and hands its footprints over. UpdateInfo fills in the name, stars, mark, lantern and button
 * from the progress it is given, and keeps the map and stage numbers that CheckShowPoint and
 * ClickStart read afterwards. ClickStart writes the choice into MapLevelManager, then asks the
 * main menu's controls to show the stage.
 */
namespace Tavro.BattleUI;

/// <summary>A stage on the map. Its lantern and its stars have the colour of the hardest difficulty won there.</summary>
public sealed class LevelMapSelect : Component
{
    const string EmptyStar = "star2";

    /// <summary>A boss's face is so much larger than a lantern's foot, and is held above the road.</summary>
    const float PlateBelowBoss = -51, BossAboveRoad = 32;

    /// <summary>No road leads on from here.</summary>
    public bool isLastMap;

    public Label txtNameState = null!;
    public SceneObject lineConnect = null!;
    public Footprints activeLine = null!;

    /// <summary>The lantern's foot, or the boss's face.</summary>
    public Sprite sprBoss = null!;

    public Sprite lantern = null!, face = null!;
    public SceneObject lbSpecial = null!, lbPoint = null!, Star = null!, padlock = null!;

    /// <summary>Says that a boss of another land fights here.</summary>
    public SceneObject boss = null!;

    /// <summary>Holds the name and the stars.</summary>
    public SceneObject plate = null!;

    /// <summary>
    /// Both count from zero: map 1 and stage 4 are shown as 2-5.
    /// </summary>
    [Live] public int mapId, stageId;
    [Live] public TypeLevelMap typeMap;
    [Live] public bool isUnlock;
    [Live] public Sprite[]? starsSprite;

    static MapLevelManager Maps => MapLevelManager.Instance;

    /// <summary>As players count: 2-5.</summary>
    public static string NameOf(int mapId, int stageId) => $"{mapId + 1}-{stageId + 1}";

    /// <summary>For a place with little room: only harder difficulties are named, and most players know none yet.</summary>
    public static string NameOf((TypeLevelMap Difficulty, int Map, int Stage) place) => place.Difficulty == TypeLevelMap.Normal
        ? NameOf(place.Map, place.Stage)
        : $"{NameOf(place.Map, place.Stage)} {UtilityGame.GetLocalizeTypeLevelMap(place.Difficulty)}";

    /// <summary>
    /// The fields are set before anything else, because CheckShowPoint compares them with the stage
    /// in progress.
    /// </summary>
    public void UpdateInfo(TypeLevelMap typeMap, int mapId, int stageId, int numberStar, bool isUnlock, bool isBoss, bool isSpecial)
    {
        (this.typeMap, this.mapId, this.stageId, this.isUnlock) = (typeMap, mapId, stageId, isUnlock);
        SetNumStar(numberStar, typeMap);
        CheckShowPoint();
        txtNameState.Text = NameOf(mapId, stageId);
        // On a map's own boss stage the test stops at isBoss, and the stage's data is not read.
        boss.Active = !isBoss && Maps.GetDataStageRaw(mapId, stageId).BossAmong(ObjectDataManager.Instance.listBossCollection) >= 0;

        // The first case that holds wins: the map's own boss, a boss from the collection, a
        // special stage, then a plain one. The locked boss of map 1 gets icon_boss2_deactive.
        if (isBoss) ShowMark($"battle/bosses/icon_boss{mapId + 1}_{(isUnlock ? "active" : "deactive")}", 150, 150);
        else if (boss.Active) ShowMark("campaign/boss-stage", 116, 108);
        else if (isSpecial) ShowMark("campaign/map_quai_dac_biet", 116, 108);
        else ShowMark("campaign/clear_map", 98, 98);
        if (!isBoss) lbSpecial.Active = isSpecial;
        padlock.Active = isBoss && !isUnlock;
        plate.LocalPosition = new Vector3(0, isBoss ? PlateBelowBoss : 0, 0);

        lantern.Object.Active = !isBoss;
        // The file name is built from the enum member, so Hard with one star looks for
        // lantern-hard. Renaming a member calls for renaming its picture.
        lantern.Image = Art.Of("campaign/lantern-" + (numberStar > 0 ? typeMap.ToString().ToLowerInvariant() : "dark"));
        lantern.Size = lantern.Image.Size;
        Star.Active = isUnlock;
        lineConnect.Active = !isLastMap;
        activeLine.Object.Active = numberStar > 0;

        var button = Get<Button>()!;
        // The lantern is hidden on a boss's stage, so the press has to show on the face instead.
        button.PressTarget = (isBoss ? sprBoss : lantern).Object;
        // An unlocked stage passes null, which means no hindrance. A locked one is asked about at
        // Normal, whatever difficulty is displayed.
        button.UsableUnless(isUnlock ? null : MapLevelManager.Instance.HindranceTo(TypeLevelMap.Normal, mapId, stageId));
    }

    public void StandOn(MapRoad road, int stage, bool isBoss)
    {
        // The stage must have a line in the road, or the lookup throws. A boss stands 32 higher
        // and its plate 51 lower than that, which leaves the plate 19 below the road.
        Object.LocalPosition = new Vector3(road.PlaceOf(stage) + new Vector2(0, isBoss ? BossAboveRoad : 0), 0);
        activeLine.Steps = road.StepsFrom(stage);
    }

    void ShowMark(string picture, int width, int height)
    {
        sprBoss.Image = Art.Of(picture);
        sprBoss.SetNativeSizeUi(width, height, false);
    }

    public void SetNumStar(int numStar, TypeLevelMap levelMap)
    {
        // The sprites are looked up once and kept; their order decides which star is filled first.
        starsSprite ??= [.. Star.GetAll<Sprite>(true)];
        // Two stars on Hard give places 0 and 1 the picture star1 and the rest star2. A difficulty
        // without a picture leaves the won places as they were.
        foreach (var (place, star) in starsSprite.Index())
            if ((place < numStar ? StarOf(levelMap) : EmptyStar) is { } picture)
                star.Image = Art.Of("campaign/" + picture);
    }

    /// <summary>
    /// The numbers do not simply follow the difficulty, since star2 is the empty star.
    /// </summary>
    static string? StarOf(TypeLevelMap difficulty) => difficulty switch
    {
        TypeLevelMap.Normal => "star0",
        TypeLevelMap.Hard => "star1",
        TypeLevelMap.Extreme => "star3",
        TypeLevelMap.Nightmare => "star4",
        TypeLevelMap.Hell => "star5",
        _ => null,
    };

    /// <summary>The hero's face stands over the stage that comes next.</summary>
    public void CheckShowPoint()
    {
        lbPoint.Active = mapId == Maps.mapProcessing && stageId == Maps.stageProcessing;
        var game = GameManager.Instance;
        if (lbPoint.Active) face.Image = ObjectDataManager.Instance.GetFace(game.selectedHeroId, game.currentDataPlayer.activeSkinId);
    }

    /// <summary>
    /// A locked stage starts only in test mode. The selection and the mode are written before the
    /// request, so that whatever it opens can already read them.
    /// </summary>
    public void ClickStart()
    {
        if (!isUnlock && !GameManager.Instance.isTest) return;
        (Maps.mapIdSelected, Maps.stageIdSelected) = (mapId, stageId);
        ModeManager.Instance.CurrentModePlay = TypeMode.PVEMode;
        RequestSelectMap(Maps.GetLevelMapMaxPass(mapId, stageId), mapId, stageId);
    }

    /// <summary>
    /// The parameter level takes the map's number, as ClickStart passes it. Without the main menu's
    /// controls nothing happens.
    /// </summary>
    public void RequestSelectMap(TypeLevelMap typeMap, int level, int stageId) =>
        SceneMainMenu.controls?.controlsUI.controlRequesMapBase?.RequestSelectMap(typeMap, level, stageId);

    public void ShowDialogComingSoon() => PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("notification_sorry_boss_4"));
}
