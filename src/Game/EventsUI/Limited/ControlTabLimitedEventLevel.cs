/*
 * Runs the level climb: the page shows its rules first, then the reward steps of one hero beside a
 * button for each hero. Control meets in SelectHero, which stores currentHeroIndex and then
 * redraws the steps and the buttons that depend on it. A hero button's click leads there, and so
 * does StartChallenge once it has begun a climb. Each LevelEventRow keeps the climb entry it was
 * drawn with, and Claim writes the paid step's id into that entry.
 */
namespace Tavro.EventsUI;

/// <summary>The climb: gifts for the levels of one new hero at a time, once for each class. Its rules are shown until they were read.</summary>
public sealed class ControlTabLimitedEventLevel : LimitedEventPage
{
    const string KeyRule = "Rule_Event_Level_Challenges";

    public SceneObject ruleObject = null!, eventObject = null!;
    public List<ButtonSelectHero> allButtonSelectHero = [];
    public CellList gridScroll = null!;
    public Button buttonChallenges = null!;

    /// <summary>The class that is shown.</summary>
    [Live] public int currentHeroIndex = -1;

    static UserDataEventLevelChallenges Challenges => Account.dataEventLevelChallenges;

    List<EventLevelChallengesRewardData> Steps => ClimbRules.StepsOf(currentHeroIndex);

    public override void ShowItem()
    {
        // A player with any past climb counts as knowing the rules, even where the preference is
        // not set.
        var knowsRules = Preferences.GetInt(KeyRule) != 0 || Challenges.historyChallenges.Count > 0;
        (ruleObject.Active, eventObject.Active) = (!knowsRules, knowsRules);
        // The first hero found wins: the one already shown, then that of the current climb, then
        // the selected one. The starting value -1 means that none was shown yet, so a later
        // ShowItem keeps the player's choice.
        if (knowsRules) SelectHero(currentHeroIndex >= 0 ? currentHeroIndex : Challenges.GetCurrentData()?.heroId ?? Manager.selectedHeroId);
    }

    public void NextAfterRule()
    {
        Preferences.SetInt(KeyRule, UtilityGame.TRUE);
        ShowItem();
    }

    public void SelectHero(int heroIndex)
    {
        currentHeroIndex = heroIndex;
        Refresh();
        RefreshButtonHero();
    }

    void Refresh()
    {
        var entry = Challenges.GetEventData(currentHeroIndex);
        var level = ClimbRules.GetLevelCurrentChalenge(entry);
        // Without an entry the comparison with null is false, so nothing is written or saved. The
        // stored level only rises here: 40 becomes 43 when the hero stands at 43, and a second
        // refresh at 43 saves nothing. It has to come before the rows, which compare levelMaxReach
        // with their own level.
        if (entry?.levelMaxReach < level)
        {
            entry.levelMaxReach = level;
            Manager.SaveDataAccount();
        }
        var rows = GetDataEventLevelChallengesSort(entry);
        gridScroll.Show(rows, (LevelEventRow cell, EventLevelChallengesRewardData step) => cell.GeneralReward(step, entry, level));
        ScrollToReward(gridScroll);
        // The reason for a grey button depends on the entry: without one the hero has not climbed,
        // so another climb is named as the obstacle; with one the hero has had its turn.
        buttonChallenges.UsableIf(ClimbRules.CanChallenge(currentHeroIndex), entry is null ? "why_other_climbs" : "why_has_climbed");
    }

    /// <summary>
    /// Unclaimed steps come first, each group by id. Without an entry no step counts as claimed, so
    /// the order is by id alone.
    /// </summary>
    IEnumerable<EventLevelChallengesRewardData> GetDataEventLevelChallengesSort(ChallengesEventSelected? entry) =>
        Steps.OrderBy(step => entry?.rewarded.Contains(step.id) == true).ThenBy(static step => step.id);

    void RefreshButtonHero()
    {
        // A button's place in the list is its hero id, so the list must keep the order of the
        // heroes. Buttons beyond the reward table are hidden.
        foreach (var (heroId, button) in allButtonSelectHero.Index())
        {
            button.Object.Active = heroId < Tables.allDataEventLevelChallenges.Count;
            button.Init(this, heroId, Challenges.GetEventData(heroId));
            button.Select(currentHeroIndex);
        }
    }

    public void ChallengesOnClick()
    {
        // A climb starts only for the selected hero, and only while it is new. In other cases the
        // popup names the hero and the level of the first step, and confirming it leads to the
        // character selection.
        if (currentHeroIndex == Manager.selectedHeroId && ClimbRules.IsHeroNew)
        {
            PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("event_level_up_challenge_asking"), StartChallenge, true);
            return;
        }
        var hero = ObjectDataManager.Instance.GetHero(currentHeroIndex).NameLocalize;
        PopupManager.Instance.OpenNotification(
            UtilityGame.Format(Localize.GetLocalizedString("challenge_need_character"), hero, Steps[0].levelRequired),
            static () => SceneMainMenu.controls?.BacktoSceneSelectCharacter(),
            true);
    }

    void StartChallenge()
    {
        // The climb is created and saved before SelectHero, so that the redraw finds its entry.
        // SelectHero also sets currentHeroIndex, which picks the button that cheers. The event at
        // the end makes the hub refresh the marks on its tabs.
        Challenges.ChallengesLevel(Manager.selectedHeroId, Manager.GetCurrDataPlayerCreated().indexCreate);
        Manager.SaveDataAccount();
        SelectHero(Manager.selectedHeroId);
        allButtonSelectHero[currentHeroIndex].cheer.Play();
        this.PostEvent(EventID.UpdateNotiEvent);
    }
}

public sealed class LevelEventRow : EventProgressRow
{
    EventLevelChallengesRewardData data = new();
    ChallengesEventSelected? dataUser;

    /// <param name="dataUser">The climb of this class, if there ever was one.</param>
    public void GeneralReward(EventLevelChallengesRewardData data, ChallengesEventSelected? dataUser, int levelCurrent)
    {
        (this.data, this.dataUser) = (data, dataUser);
        // The localized text holds a fixed 10, which is turned into a placeholder for this step's
        // level.
        nameEvent.Text = UtilityGame.Format(Localize.GetLocalizedString("achievement_knight_i").Replace("10", "{0}"), data.levelRequired);
        ShowProgress(levelCurrent, data.levelRequired);
        progressImage.Object.Active = progressText.Object.Active = dataUser is not null;
        // Only an ended climb can miss a step: one that ended at level 60 misses the step for 70,
        // but not the one for 50.
        var isMissed = dataUser is { isEnd: true } && dataUser.levelMaxReach < data.levelRequired;
        var state = isMissed ? EventRowState.Missed : StateOf(dataUser?.rewarded.Contains(data.id) == true, levelCurrent >= data.levelRequired);
        Show(data.Rewards(dataUser), state);
    }

    public override void Claim()
    {
        if (dataUser is not { isEnd: false } climb) return;
        var (id, rewards) = (data.id, data.Rewards(climb));
        if (ClaimOnce(LimitedEventTab.EventLevelChallenges, climb.rewarded, id, rewards, NoteCostume))
            AnalyticManager.LogClick(FireBaseManager.ParamClaimEventLevelChallenges + id);

        // Runs inside the grant, just after the step's id has joined the claimed ones, so a
        // costume is noted only for a claim that pays.
        void NoteCostume()
        {
            if (rewards.allItem.Exists(static item => item.type == TypeResources.Skin)) climb.rewardedSkinIds.Add(id);
        }
    }
}

/// <summary>A class's face, with a sign of how its climb stands.</summary>
public sealed class ButtonSelectHero : Component
{
    /// <summary>
    /// The level that an ended climb must have reached for a tick: 500 gives the tick, 499 the
    /// cross. A running climb shows currentEffect instead, and a hero without a climb shows none of
    /// the three.
    /// </summary>
    const int Summit = 500;

    public SceneObject effectSelected = null!, currentEffect = null!, tick = null!, failed = null!;
    public Cheer cheer = null!;
    public float scaleSelected = 1.15f;

    ControlTabLimitedEventLevel? controller;
    int idHero;

    public void Init(ControlTabLimitedEventLevel controller, int heroId, ChallengesEventSelected? userData)
    {
        (this.controller, idHero) = (controller, heroId);
        currentEffect.Active = userData is { isEnd: false };
        tick.Active = userData is { isEnd: true, levelMaxReach: >= Summit };
        failed.Active = userData is { isEnd: true, levelMaxReach: < Summit };
    }

    /// <summary>
    /// Each button judges only itself, so a change of hero must be told to the whole list, or the
    /// former one would stay enlarged.
    /// </summary>
    public void Select(int heroIdSelect)
    {
        effectSelected.Active = heroIdSelect == idHero;
        Object.LocalScale = new Vector2(heroIdSelect == idHero ? scaleSelected : 1);
    }

    public void OnClick() => controller?.SelectHero(idHero);
}
