namespace Tavro.Battle;

/// <summary>Who is on the map, and where they come from.</summary>
public abstract partial class ManagerModeBase
{
    /// <summary>What the player's own hero is called in every mode.</summary>
    public const string OwnHero = "Player";

    public readonly List<BaseCharacterController> listEnemies = [], listPlayers = [], listPets = [];

    [Live] public PlayerController mController = null!;

    protected readonly Dictionary<int, SpawnEnemy> listSpawnEnemy = [];
    readonly Dictionary<int, SpawnPet> spawnPet = [];

    /// <summary>The list that is being gone through, and how far.</summary>
    List<BaseCharacterController>? updating;
    int updated;

    /// <summary>Nobody is left to fight, and the battle is won: nothing hurts the hero any more, and nothing hatches.</summary>
    [Live] public bool IsCleared { get; protected set; }

    /// <summary>Nobody is left in this section or round. What the fallen have thrown or spilt shall not fell whoever has beaten them.</summary>
    public bool IsCalm => IsCleared || ManagerMapBase.Instance is { isEndTurn: true };

    public SceneObject mTransform => mController.Object;

    public PlayerController GetPlayer() => mController;

    /// <summary>The other hero, where there is one.</summary>
    public virtual PlayerController? GetEnemy() => null;

    // ---- the lists ----

    void InitListPlayers()
    {
        Listen(EventID.SpawnEnemy, AddEnemy);
        Listen(EventID.KillEnemy, RemoveEnemy);
        Listen(EventID.SpawnPlayer, AddPlayer);
        Listen(EventID.KillPlayer, RemovePlayer);
        Listen(EventID.SpawnPet, AddPet);
        Listen(EventID.KillPet, RemovePet);

        void Listen(EventID id, Action<BaseCharacterController> change) => this.RegisterListener(id, (_, fighter) => change((BaseCharacterController)fighter!));
    }

    public void AddEnemy(BaseCharacterController c) => listEnemies.Add(c);
    public void AddPlayer(BaseCharacterController c) => listPlayers.Add(c);
    public void AddPet(BaseCharacterController c) => listPets.Add(c);
    public void RemoveEnemy(BaseCharacterController c) => Leave(listEnemies, c);
    public void RemovePlayer(BaseCharacterController c) => Leave(listPlayers, c);
    public void RemovePet(BaseCharacterController c) => Leave(listPets, c);

    /// <summary>Who moves up into the gap still has its turn in this frame.</summary>
    void Leave(List<BaseCharacterController> fighters, BaseCharacterController fighter)
    {
        var place = fighters.IndexOf(fighter);
        if (place < 0) return;
        fighters.RemoveAt(place);
        if (fighters == updating && place <= updated) updated--;
    }

    // ---- driving them ----

    protected virtual void UpdateMode(long time)
    {
        // While the battle stands still, keys must not start blows behind the dialog.
        if (Clock.Scale == 0) return;
        var deltaTime = Clock.Delta;
        UpdateCharacter(listEnemies, deltaTime);
        UpdateCharacter(listPlayers, deltaTime);
        UpdateCharacter(listPets, deltaTime);
    }

    void UpdateCharacter(List<BaseCharacterController> fighters, float deltaTime)
    {
        updating = fighters;
        for (updated = 0; updated < fighters.Count; updated++) fighters[updated].UpdateCharacter(deltaTime);
        updating = null;
    }

    protected virtual void FixedUpdateCharacter(long time)
    {
        for (var i = 0; i < listPlayers.Count; i++) ((PlayerController)listPlayers[i]).FixedUpdateCharacter(time);
    }

    // ---- making them ----

    protected virtual void InitPlayer()
    {
        mController = InitHero(dataHero).Get<PlayerController>()!;
        mTransform.Name = OwnHero;
        FitOut(mController, dataHero);
        SetEXPPlayer(mController.Level.GetPercentExp(), false);
        this.PostEvent(EventID.SpawnPlayer, mController);
    }

    protected static void FitOut(PlayerController hero, DataPlayerInGamePlay data)
    {
        hero.LoadDataHero(data);
        hero.UpdateInfo();
        hero.RecoveryFullHP();
        foreach (var (template, count) in HeroTemplates.For(hero).Concat(StatusTemplates.For(hero))) SmartPool.Instance.Preload(template, count);
    }

    /// <summary>The hero hangs in the air until it has appeared.</summary>
    public static SceneObject InitHero(DataPlayerInGamePlay data)
    {
        var hero = GameManager.InstanceHero(data.h);
        hero.Get<Body>()!.Kinematic = true;
        hero.Active = true;
        return hero;
    }

    /// <summary>A boss is always made anew.</summary>
    public SceneObject InstanceEnemy(int idEnemy) =>
        ObjectDataManager.Instance.listBossCollection.Contains(idEnemy) ? PoolOf(idEnemy).GetNewObject() : PoolOf(idEnemy).GetObject();

    protected SpawnEnemy PoolOf(int idEnemy) =>
        listSpawnEnemy.TryGetValue(idEnemy, out var pool) ? pool : listSpawnEnemy[idEnemy] = new SpawnEnemy(idEnemy);

    /// <summary>By its hero's id, or <see cref="UtilityGame.SUMMONER_ID"/>.</summary>
    public SceneObject InstancePet(int idPet) => (spawnPet.TryGetValue(idPet, out var pool) ? pool : spawnPet[idPet] = new SpawnPet(idPet)).GetObject();

    // ---- reviving ----

    public void RevivePlayerGameOver(int gems)
    {
        PaySoul(gems);
        mController.ReviveGameOver();
    }

    public void RevivePlayerTimeOver(int gems)
    {
        PaySoul(gems);
        mController.ReviveTimeOver();
    }

    static void PaySoul(int gems) => ResourcesUtil.Instance.SubResource(TypeResources.Resources, (int)TypeResourcesValue.Soul, gems, true);
}
