/*
 * Turns the battle that DataSceneManager holds into two heroes standing in an arena. LoadSceneData
 * copies fighters, names, ground and bets into fields; InitMap and InitPlayer build from these
 * fields, so they depend on it having run. OnStart then sets the music and schedules the ready
 * call, and FixedUpdateCharacter moves the opponents along with the player's side. The bets stay
 * in their fields until Settle reads them when the fight is decided.
 */
namespace Tavro.Battle;

/// <summary>The player's hero against another player's, whom the game plays. This file brings both into the arena.</summary>
public partial class ManagerPVPMode : ManagerModeBase
{
    public const int TimeDropBonusItem = 5, TimeGameOver = 180, countMapRandom = 4;

    const int WindMap = 3;
    const float ReadyAfter = .5f;

    static readonly WorldSlot<int> ground = new();

    // ---- from the scene ----

    public ControlUIPVP controlUIPVP = null!;
    public ControlUIReadyFight controlUIReadyFight = null!;
    public SoundClip? bgAudio;

    // ---- from the hand-over ----

    [Live] public DataPlayerInGamePlay dataEnemy = null!;
    [Live] public string namePlayer = "", nameEnemy = "";
    [Live] public int levelEnemy, goldBet, soulBet;

    /// <summary>Null once it has left the arena, shortly before the result.</summary>
    [Live] public PlayerController? eController;

    /// <summary>Which wind and traps the arena has. What it looks like is drawn apart from this.</summary>
    public static int mapId
    {
        get => ground.Value;
        set => ground.Value = value;
    }

    public SceneObject? eTransform => eController?.Object;

    /// <summary>
    /// The cast throws unless the scene's map manager is a ManagerMapPVP.
    /// </summary>
    public ManagerMapPVP mapController => (ManagerMapPVP)ManagerMapBase.Instance;

    protected virtual string SceneTitle => "Game PVP Mode";

    /// <summary>Both sides play by themselves.</summary>
    protected virtual bool IsWatched => false;

    public override int GetDifficultId() => 0;

    public override PlayerController? GetEnemy() => eController;

    public override void UpdateUI() => controlUI.UpdateUI();

    protected override void OnWake()
    {
        AnalyticManager.LogScenceTitle(SceneTitle);
        base.OnWake();
    }

    protected override void LoadSceneData()
    {
        var handOver = DataSceneManager.Instance;
        // Has to come before the fields are read: for a trial it makes both fighters now,
        // otherwise it changes nothing.
        handOver.SetDataPlayer();
        (dataHero, dataEnemy) = (handOver.dataPlayer!, handOver.dataEnemy!);
        (namePlayer, nameEnemy, levelEnemy) = (handOver.namePlayer, handOver.nameEnemy, handOver.levelEnemy);
        (mapId, goldBet, soulBet) = (handOver.typeMap, handOver.goldBet, handOver.soulBet);
    }

    protected override void InitMap()
    {
        (typeGround, typeGameOver) = (mapId == WindMap ? TypeGround.Wind : TypeGround.Normal, TypeGameOver.HealthOver);
        HideHurt();
        // Before the first frame, so that the loading scene still fetches its pictures.
        mapController.UpdateMap(RandNumber.Random(0, countMapRandom));
    }

    protected override void InitPlayer()
    {
        var manager = GameManager.Instance;
        // Ids are clamped before any hero is built from them; only a trial that is played, not
        // watched, keeps its ids as they are.
        if (IsWatched || !manager.isTryingHero) (dataHero.h, dataEnemy.h) = (KnownHero(dataHero.h), KnownHero(dataEnemy.h));
        base.InitPlayer();
        Enter(mController, mapController.posStartPlayer, IsWatched);

        eController = InitHero(dataEnemy).Get<PlayerController>()!;
        (eController.Object.Name, eController.isEnemy) = ("Enemy", true);
        FitOut(eController, dataEnemy);
        // The opponent plays by itself except when isTest is set and the fight is not merely
        // watched.
        Enter(eController, mapController.posStartEnemy, IsWatched || !manager.isTest);
        // Goes out last, so listeners get an enemy that is already fitted out, placed and started.
        this.PostEvent(EventID.SpawnEnemy, eController);
    }

    /// <summary>
    /// An id of -1 becomes 0, and one above MAX_HERO_ID becomes MAX_HERO_ID.
    /// </summary>
    static int KnownHero(int id) => Math.Clamp(id, 0, UtilityGame.MAX_HERO_ID);

    static void Enter(PlayerController hero, SceneObject place, bool isAuto)
    {
        hero.Position = place.Position;
        hero.autoController.SetAutoPlayer(isAuto);
        hero.GamePlayStart();
    }

    protected override void OnStart()
    {
        inputControlUI?.LoadSkills();
        if (bgAudio is not null) SoundManager.bgmAudio = bgAudio;
        // Skipped when the player already holds this clip, so the same track is not started over.
        if (SoundManager.Instance.audioPlayBgm.Clip != SoundManager.bgmAudio) SoundManager.Instance.PlayAudioBGM();
        this.StartDelayMethod(ReadyAfter, PlayReadyFight);
        DriveFighters();
    }

    protected override void FixedUpdateCharacter(long time)
    {
        base.FixedUpdateCharacter(time);
        // Each entry must be a PlayerController, or the cast throws.
        for (var i = 0; i < listEnemies.Count; i++) ((PlayerController)listEnemies[i]).FixedUpdateCharacter(time);
        if (!isGameFinished) KeepApart(mController, eController!);
    }

    public override void Preload(Preloader ahead)
    {
        base.Preload(ahead);
        // Reads the hand-over, not this mode's own field, so it also works before LoadSceneData;
        // without an opponent only the base's share is loaded.
        if (DataSceneManager.Instance.dataEnemy is not { } other) return;
        ahead.Template(ObjectDataManager.HeroPath(KnownHero(other.h)));
        ahead.Template(ObjectDataManager.PetPath(KnownHero(other.h)));
        // Sounds are taken from the built hero, so a call before InitPlayer adds only the
        // templates.
        if (eController is not null) ahead.Add(HeroTemplates.Sounds(eController));
    }
}
