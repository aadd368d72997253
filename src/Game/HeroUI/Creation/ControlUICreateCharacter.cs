namespace Tavro.HeroUI;

/// <summary>
/// The making of a hero: every class can be looked at, and those that are not free yet can be tried, bought, or show
/// what has to be done for them.
/// </summary>
public sealed partial class ControlUICreateCharacter : Component
{
    /// <summary>The class that is looked at.</summary>
    public DataIndex playerDataIndex = null!;

    /// <summary>The icon of the skill wheel that is looked at.</summary>
    public DataIndex skillDataIndex = null!;

    public ControlUILoading? loading;
    public ControlPanelRight? controllPanelRight;

    /// <summary>The word for the class, under the hero's name.</summary>
    public Label? className;

    public TextField ipNamePlayer = null!;
    public SceneObject ipName = null!;

    /// <summary>One for each class.</summary>
    public SkinPlayer[] skinPlayer = [];

    bool ready;

    public int heroId => UtilityGame.GetHeroId(playerDataIndex.Index);

    protected override void OnStart() => Init();

    /// <summary>Runs by itself with the first frame; whoever needs the window earlier calls it.</summary>
    public void Init()
    {
        if (ready) return;
        ready = true;
        GameManager.Instance.purchaseHeroFinish = BuyCompleteHero;
        playerDataIndex.changeIndex.Add(UpdateInfoCharacter);
        UpdateInfoCharacter();
    }

    protected override void OnDestroyed()
    {
        playerDataIndex.changeIndex.Remove(UpdateInfoCharacter);
        if (GameManager.Instance is { } manager) manager.purchaseHeroFinish = null;
        else Log.Warning("GameManager has been destroy");
    }

    public void UpdateInfoCharacter()
    {
        var design = ObjectDataManager.Instance;
        controllPanelRight?.LoadInfoHero(design.GetHero(heroId), design.GetHeroDataLevel(heroId, 0));
        if (className.Alive()) className.Text = Localize.GetLocalizedString($"hero_class_{heroId}");
        foreach (var figure in skinPlayer) figure.Object.Active = figure.HeroId == heroId;
        CheckInappCharacter();
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventCreateCharView, heroId);
        if (SelectCharacterManager.dataCreatePlayerInfos.Count == 0)
            AnalyticManager.LogClick($"NEWUSER_ClickHero_{heroId}");
    }

    /// <summary>The class that is looked at shows how it strikes.</summary>
    public void Swing() => Array.Find(skinPlayer, static figure => figure.Object.Active)?.Get<CharacterAnimaCreate>()?.Swing();

    // ---- a new hero ----

    /// <summary>Makes the hero and sets out with it.</summary>
    public void Next()
    {
        if (SelectCharacterManager.Instance is not { IsLeaving: false } scene) return;
        if (ipNamePlayer.IsBlank)
        {
            PopupManager.Instance.OpenNotification(UtilityGame.NotificationInputName);
            return;
        }
        GameManager.Instance.Together(() =>
        {
            CreatePlayer(heroId, ipNamePlayer.Text);
            GameCounter.Instance.allTimeCounterData.CreateTime = new TimeInGame(UtilityGame.TimeDeviceNow);
            GameManager.Instance.SaveDataAccount();
        });
        scene.PlayGamePlayer(SelectCharacterManager.dataCreatePlayerInfos.Count - 1);
    }

    public static void CreatePlayer(int characterId, string namePlayer)
    {
        var profile = GameManager.Instance.dataPlayerCreated;
        GameManager.Instance.CreateHero(characterId, namePlayer);
        if (!profile.IsUnlockedHero(characterId)) profile.UnLockCharacter(characterId);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventCreateCharCreate, profile.NumberSlotCreated, characterId);
    }

    public void OnClickRandomButton() => ipNamePlayer.Propose(DrawName());

    public static string DrawName()
    {
        var design = ObjectDataManager.Instance;
        return $"{design.GetRandomCharacterFirstName()} {design.GetRandomCharacterLastName()}";
    }
}
