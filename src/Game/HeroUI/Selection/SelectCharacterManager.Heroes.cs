namespace Tavro.HeroUI;

/// <summary>What happens to a hero of the list: it is played, or it goes.</summary>
public sealed partial class SelectCharacterManager
{
    /// <summary>Nothing else is begun from now on; false if the scene was being left already.</summary>
    public bool Leave()
    {
        if (IsLeaving) return false;
        return IsLeaving = true;
    }

    public void Greet() => Array.Find(allHeroSelect, static figure => figure.Object.ActiveInTree)?.Greet();

    public void PlayGamePlayer(int indexPlayer)
    {
        if (!Leave()) return;
        DataSceneManager.Instance.isVisiting = false;
        ControlSlotPlayer.Remember(indexPlayer);
        GameManager.Instance.SelectPlayerStartGame(indexPlayer);
        GameManager.Instance.StartTimeSlotPlay();
        loading?.TurnOnLoading();
        SetHeroLevel();
        SceneManager.Instance.LoadScence(NameScene.mainMenu, true);
    }

    /// <summary>What the deeds owe is taken in the main menu, by the hero who was played last.</summary>
    public void FetchSoul()
    {
        if (IsLeaving) return;
        SceneManager.Instance.eventChangeScene = TypeEventScene.OpenDeeds;
        PlayGamePlayer(ControlSlotPlayer.PlaceToOpen);
    }

    public static void SetHeroLevel()
    {
        var manager = GameManager.Instance;
        manager.HeroLv.SetLevel(manager.currentDataPlayer.Level);
        manager.HeroLv.SetCurrentExp(manager.currentDataPlayer.Exp);
    }

    /// <summary>Asks, and runs <paramref name="ok"/> when the hero is gone and others are left.</summary>
    public void DeleteSlotPlayer(int slotIndex, Action? ok)
    {
        if (IsLeaving) return;
        AskToDelete(dataCreatePlayerInfos[slotIndex], () =>
        {
            RemovePlayer(slotIndex);
            if (dataCreatePlayerInfos.Count == 0)
            {
                HasNotData();
                return;
            }
            ok?.Invoke();
            changeData?.Invoke();
            UpdateNumberSlot();
        });
    }

    public static void AskToDelete(DataCreatePlayerInfo hero, Action yes) =>
        PopupManager.Instance.OpenNotification(UtilityGame.Format(UtilityGame.NotiDeleteHero, hero.Name, LevelBase.Displayed(hero.LvPlayer)), yes, true);

    public static void RemovePlayer(int indexSelectSlot)
    {
        var hero = dataCreatePlayerInfos[indexSelectSlot];
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventDeleteChar, indexSelectSlot, hero.idPlayer);
        GameManager.Instance.RemovePlayer(hero.indexCreate);
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.DeleteChar);
    }
}
