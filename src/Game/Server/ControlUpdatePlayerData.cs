namespace Tavro.Server;

/// <summary>What an opponent sees of a hero, as it was last uploaded.</summary>
public sealed class DataChange
{
    public string pvpId = "";
    public float oldPower;
    public List<int> lastAccessories = [];
    public List<int> lastSkills = [];
    public int lastSkin;
    public string namePVP = "";
}

/// <summary>Keeps the server up to date: with the selected hero, as other players meet it on the ladder, and with fights that it has not heard of.</summary>
public sealed class ControlUpdatePlayerData : Component
{
    public const string KeyChangeData = "KeyChangeDataUser";

    const float TimeLoop = 30;

    static GameManager Manager => GameManager.Instance;

    static string KeySaveOldData => KeyChangeData + Manager.selectedSlotId;

    static bool IsOwnerSignedIn => SocialManager.Instance is { IsLogin: true } && Manager.dataPlayerCreated.IsOfSignedInAccount;

    /// <summary>Checks now, and from now on every half minute.</summary>
    public void InvokeUpdateDataPlayer()
    {
        StopRoutines();
        StartRoutine(Checking());
    }

    IEnumerator<Wait> Checking()
    {
        Check();
        while (true)
        {
            yield return Wait.Seconds(TimeLoop);
            LearnEmail();
            if (SceneManager.Instance.CurrentScene is not (NameScene.loadingMenu or NameScene.SelectCharacter)) Check();
        }
    }

    void Check()
    {
        if (!LoginGameService.IsForeign) ServerManager.Instance?.Fights.Tell();
        CheckAndUpdatePlayerData();
    }

    static void LearnEmail()
    {
        var profile = Manager.dataPlayerCreated;
        if (!string.IsNullOrEmpty(profile.emailGoogle) || !IsOwnerSignedIn || SocialManager.Instance.GetEmail() is not { Length: > 0 } email) return;
        profile.emailGoogle = email;
        Manager.SaveDataPlayerCreated();
    }

    /// <param name="then">Runs when the server has answered or failed to; at once where there is nothing to send.</param>
    public void CheckAndUpdatePlayerData(Action? then = null)
    {
        var takesPart = Manager is { currentDataPlayer: not null, isTryingHero: false }
            && Manager.HeroLv.UILevel >= ModeManager.Instance.RequireLevelToUnlockLadder && IsOwnerSignedIn;
        if (takesPart && (ReadOldData() is not { } old || IsChange(old))) UpdatePlayerData(then);
        else then?.Invoke();
    }

    /// <summary>The next check uploads, whatever has changed.</summary>
    public void ClearOldData() => Preferences.SetString(KeySaveOldData, "");

    public static bool IsChange(DataChange old)
    {
        var now = Snapshot();
        return old.oldPower != now.oldPower || old.namePVP != now.namePVP || old.lastSkin != now.lastSkin
            || !old.lastAccessories.SequenceEqual(now.lastAccessories) || !old.lastSkills.SequenceEqual(now.lastSkills);
    }

    public static void UpdatePlayerData(Action? then = null)
    {
        // By the time of the reply another hero may be selected, or this one changed again.
        var (key, sent) = (KeySaveOldData, Snapshot());
        if (sent.namePVP == "" || ServerManager.Instance is not { } server)
        {
            then?.Invoke();
            return;
        }
        var record = Manager.GetDataPlayerInGamePlay();
        (record.h, record.id, record.po) = (Math.Clamp(record.h, 0, UtilityGame.MAX_HERO_ID), sent.pvpId, Manager.GetBattlePoint());
        server.ModuleLadder.UpdateDataPlayer(Json.Write(record), status =>
        {
            if (status == ServerManager.Good) Preferences.SetString(key, Json.Write(sent));
            then?.Invoke();
        });
    }

    static DataChange Snapshot()
    {
        var record = Manager.GetDataPlayerInGamePlay();
        return new DataChange
        {
            pvpId = DataPlayer.GetPVPId(), oldPower = GameManager.GetBattlePoint(record), lastAccessories = record.al, lastSkills = record.sl,
            lastSkin = record.sn, namePVP = record.n,
        };
    }

    static DataChange? ReadOldData() => Json.NullIfDamaged(static () => Json.Read<DataChange>(Preferences.GetString(KeySaveOldData)));
}
