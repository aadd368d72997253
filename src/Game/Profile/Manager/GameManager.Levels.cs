namespace Tavro.Profile;

/// <summary>The selected hero's level and experience, and the time played.</summary>
public sealed partial class GameManager
{
    /// <summary>A result has unfolded by then.</summary>
    const float SecondsBeforeLevel = 1;

    HeroLevel? _heroLevel;
    bool isBindingLevel;

    /// <summary>The selected hero's level. Whatever changes it here is in the records and saved.</summary>
    public HeroLevel HeroLv
    {
        get
        {
            if (_heroLevel is not null) return _heroLevel;
            // Every hero needs the same experience, so one counter serves whoever is selected.
            _heroLevel = new HeroLevel([.. ObjectDataManager.Instance.GetHero(selectedHeroId).ListDataLevel]);
            _heroLevel.OnLevelChange += LevelChange;
            _heroLevel.OnExpChange += ExpChange;
            return _heroLevel;
        }
    }

    /// <summary>
    /// Puts the counter on the hero's own level, which is no level-up. Experience may well be one, where levels have
    /// come to need less than they did.
    /// </summary>
    void BindLevel(DataCreatePlayerInfo hero)
    {
        isBindingLevel = true;
        HeroLv.SetLevel(hero.LvPlayer);
        isBindingLevel = false;
        HeroLv.SetCurrentExp(hero.ExpPlayer);
    }

    /// <summary>What a battle has brought so far.</summary>
    public void UpdateLevelPlayer(int level, float exp) => InOneSave(() =>
    {
        if (level != HeroLv.Lv) AnalyticManager.LogLevelUp(level);
        HeroLv.SetLevel(level);
        HeroLv.SetCurrentExp(exp);
    });

    void LevelChange(LevelBase counter, LevelChangeEventArgs change)
    {
        AnalyticManager.SetSlotLevelUserProperty(counter.Lv);
        if (selected?.dataPlayer is not { } hero || isBindingLevel) return;
        // Before the new level counts, or the first of an account would pass as paid.
        if (dataPlayerCreated.bonusLevelUp < 1)
            dataPlayerCreated.bonusLevelUp = dataPlayerCreated.listPlayerCreated.Max(static created => LevelBase.Displayed(created.LvPlayer));
        hero.Level = selected.LvPlayer = counter.Lv;
        if (hero.bonusLevelUp < 1) hero.bonusLevelUp = counter.UILevel;
        UnlockFreeSlots();
        SaveDataToLocal();
        this.PostEvent(EventID.LevelUp, change);
        if (change.NewLevel != change.OldLevel && UtilityGame.levelUserTracking.Contains(change.NewLevel))
            AnalyticManager.LogEventUserBehaviour(UtilityGame.Format(FireBaseManager.EventLevelReach, change.NewLevel));
    }

    void ExpChange()
    {
        if (selected?.dataPlayer is not { } hero) return;
        selected.ExpPlayer = HeroLv.ExpCurrent;
        hero.Exp = (long)HeroLv.ExpCurrent;
        SaveDataToLocal();
    }

    public bool IsLevelUpDue => currentDataPlayer.bonusLevelUp <= currentDataPlayer.Level;

    /// <summary>Shows the reward for new levels as soon as the screen is free, then runs the callback. It stays due where the scene is left before.</summary>
    public void CheckLevelUp(Action? callback)
    {
        var scene = SceneMainMenu.controls ?? ControlUIModeBase.controls ?? (Component)this;
        PopupManager.Instance.InTurn(Turn.Level, scene, Tell, IsLevelUpDue ? SecondsBeforeLevel : 0);

        void Tell()
        {
            TellLevels();
            callback?.Invoke();
        }
    }

    /// <summary>The pop-up gives the reward: it and the mark that it was given are one save. What was not given stays due.</summary>
    void TellLevels()
    {
        if (!IsLevelUpDue) return;
        var hero = currentDataPlayer;
        var reached = LevelBase.Displayed(hero.Level);
        Together(() =>
        {
            if (!PopupManager.Instance.OpenBonusLevelUp(hero.bonusLevelUp, reached)) return;
            hero.bonusLevelUp = reached;
            dataPlayerCreated.bonusLevelUp = Math.Max(dataPlayerCreated.bonusLevelUp, reached);
            SaveDataToLocal();
        });
    }

    public void StartTimeSlotPlay()
    {
        StopTimeSlotPlay();
        CallEvery(StartTimeMinute, 60, 60);
    }

    public void StopTimeSlotPlay() => CancelCalls(nameof(StartTimeMinute));

    void StartTimeMinute() => dataAccount.achievementData.allTimeCounterData.TotalPlayedTimeMinutes++;

    public void DelayTimeCallback(Action? callback, float seconds)
    {
        if (callback is not null) this.StartDelayMethod(seconds, callback);
    }
}
