namespace Tavro.Menu;

/// <summary>
/// A hero who is far behind another has learnt most from that one, and brings tickets for the rest: by them alone he came with the gold of a whole evening,
/// for a single click.
/// </summary>
public sealed partial class SceneMainMenu
{
    /// <summary>The best hero's level when one of this class last brought tickets: heroes can be dismissed and made again.</summary>
    const string WelcomedKey = "WELCOMED";

    /// <summary>He is helped again once the best has so much more than then.</summary>
    const float FurtherAhead = 1.25f;

    /// <summary>The level of the other hero. The second one is free, so it may come after the very first stage.</summary>
    const int FarAhead = 5;

    /// <summary>With less than this share of another's levels, a hero has been left behind, and is brought to it.</summary>
    const float LeftBehind = .7f;

    static string Welcomed => WelcomedKey + Manager.selectedHeroId;

    static DataCreatePlayerInfo BestHero => Manager.dataPlayerCreated.listPlayerCreated.MaxBy(static hero => hero.LvPlayer)!;

    /// <summary>A newcomer, or one whom another has long passed: players like to change heroes, but not to fight the same stages for each.</summary>
    static bool IsFarBehind(int best) => best >= FarAhead && Manager.HeroLv.UILevel <= LeftBehind * best
        && best >= FurtherAhead * Preferences.GetInt(Welcomed);

    /// <summary>He may have set out on the level challenge, whose steps pay for levels of his own.</summary>
    static bool IsClimbing => Manager.dataAccount.dataEventLevelChallenges.GetCurrentData()?.createIndexSlot == Manager.selectedSlotId;

    /// <summary>If it runs, which is not known yet as the menu opens.</summary>
    static bool MayClimb => ClimbRules.IsHeroNew && ClimbRules.CanChallenge(Manager.selectedHeroId);

    void WelcomeNewcomer()
    {
        var best = LevelBase.Displayed(BestHero.LvPlayer);
        if (!IsFarBehind(best) || IsClimbing) return;
        if (MayClimb) StartRoutine(AskNewcomer(best));
        else Teach(best);
    }

    /// <summary>With what the others teach he has outgrown the level challenge. Without a server he is asked in any case: it may run.</summary>
    IEnumerator<Wait> AskNewcomer(int best)
    {
        while (!UtilityGame.haveTimeServer && !toldOfSilence.Value || !controlsUI.IsFreeToAsk) yield return Wait.RealSeconds(.1f);
        if (!MayClimb || IsClimbing) yield break; // He has set out meanwhile.
        if (UtilityGame.haveTimeServer && !LimitedEventTab.EventLevelChallenges.IsRunning)
        {
            Teach(best);
            yield break;
        }
        var hero = ObjectDataManager.Instance.GetHero(Manager.selectedHeroId).NameLocalize;
        var challenge = Localize.GetLocalizedString("event_level_up_challenge_title");
        PopupManager.Instance.OpenNotification(UtilityGame.Text("newcomer_climb", hero, LevelTaught(best), challenge), () => Teach(best), true);
        // Whoever leaves without an answer is asked again.
        PopupManager.Instance.controlNotification!.ClickNo = () => Preferences.SetInt(Welcomed, best);
    }

    static int LevelTaught(int best) => (int)(LeftBehind * best);

    void Teach(int best)
    {
        var design = ObjectDataManager.Instance.dataCreatePlayer;
        List<Item> luggage =
        [
            Item.Of(TypeResourcesValue.Skip, design.newcomerSkip),
            Item.Of(TypeResourcesValue.Stamina, design.newcomerStamina),
        ];
        var taught = LevelTaught(best);
        Manager.Together(() =>
        {
            if (Manager.HeroLv.UILevel < taught)
            {
                Manager.UpdateLevelPlayer(taught - 1, 0);
                // They bring nothing that another has had before.
                Manager.currentDataPlayer.bonusLevelUp = taught;
            }
            foreach (var thing in luggage) ResourcesUtil.Instance.AddResource(thing, true);
            Preferences.SetInt(Welcomed, best);
        });
        MapLevelManager.Instance.LeaveHisWay();
        var name = ObjectDataManager.Instance.GetHero(Manager.selectedHeroId).NameLocalize;
        controlsUI.TellInTurn(new ItemDataPost
        {
            data = new ItemGroup { allItem = luggage },
            title = UtilityGame.Format(Localize.GetLocalizedString("newcomer_title"), name),
            descriptions = UtilityGame.Format(Localize.GetLocalizedString("newcomer_tickets"), name, Manager.HeroLv.UILevel),
            isKeepParent = true,
        });
    }

    /// <summary>Who has been led to such a stage since the game began, and on which level: tickets that he does not use there are for something else.</summary>
    static readonly WorldSlot<HashSet<(int Hero, int Level)>> ledToLessons = new(static () => []);

    /// <summary>The stage whose skipping teaches the hero most, while it is far above him and he has a ticket.</summary>
    public static (int Map, int Stage)? Lesson
    {
        get
        {
            var maps = MapLevelManager.Instance;
            if (!MapLevelManager.IsFollower || maps.IsOnHisWay || ResourcesUtil.Instance.GetResourceSkip() == 0
                || ledToLessons.Value.Contains((Manager.selectedHeroId, Manager.HeroLv.UILevel))) return null;
            for (var place = maps.NumberMap * UtilityGame.MAX_STAGE_IN_MAP - 1; place >= 0; place--)
            {
                var (map, stage) = (place / UtilityGame.MAX_STAGE_IN_MAP, place % UtilityGame.MAX_STAGE_IN_MAP);
                if (maps.IsMastered(TypeLevelMap.Normal, map, stage)) return maps.IsFarAbove(TypeLevelMap.Normal, map, stage) ? (map, stage) : null;
            }
            return null;
        }
    }

    public void OpenLesson(int map, int stage)
    {
        // Short of stamina he cannot use them yet.
        if (ResourcesUtil.Instance.GetResourceStamina() >= MapLevelManager.Instance.GetDataStageRaw(map, stage).stamina)
            ledToLessons.Value.Add((Manager.selectedHeroId, Manager.HeroLv.UILevel));
        OpenStage(map, stage, TypeLevelMap.Normal);
        // The large button of the stage itself would send a beginner to where a few blows fell him.
        if (Windows.currentWindow == TypeWindowInMainMenu.MapRequest) controlsUI.controlRequestMap!.SkipButtonOnClick();
    }
}
