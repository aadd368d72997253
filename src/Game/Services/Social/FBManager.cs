namespace Tavro.Services;

public enum TypeFacebookAction { Like, Share, Invite, JoinGroup }

/// <summary>A reward that waits for the player to come back from the social network.</summary>
public sealed class FacebookCacheReward
{
    /// <summary>With {0} for the currency's sign and {1} for the amount.</summary>
    public string notification = "";

    public FacebookReward facebookReward = new();
    public TypeFacebookAction typeFacebookAction;
}

/// <summary>The players' community on the social network, and what it has given them. Going there and coming back is all that it takes.</summary>
public sealed partial class FBManager : SingletonMonoDontDestroy<FBManager>
{
    public const string KeyLike = "IsLike", KeyJoinGroup = "IsJoinGroup", KeyCanReceive = "IsCanReceive", KeyReceivedData = "ReceivedData";

    const float SecondsAfterReturn = .2f;

    /// <summary>Told after the next sign-in, and then forgotten.</summary>
    public event Action? finishLogin;

    /// <summary>Told after each reward.</summary>
    public event Action? OnChange;

    [Live] public bool IsLike { get => IsSet(KeyLike); set => Set(KeyLike, value); }

    [Live] public bool IsJoinGroup { get => IsSet(KeyJoinGroup); set => Set(KeyJoinGroup, value); }

    /// <summary>A reward waits.</summary>
    [Live] public bool IsCanReceive { get => IsSet(KeyCanReceive); set => Set(KeyCanReceive, value); }

    /// <summary>The group of the player's country.</summary>
    public static string GroupFacebookId => ObjectDataManager.Instance.allFacebookGroupId
        .Find(static row => row.countryCode != "" && row.countryCode.Equals(UtilityGame.country_code, StringComparison.OrdinalIgnoreCase))?.fbGroupId
        ?? Addresses.Current.groupId;

    static FacebookData Rewards => ObjectDataManager.Instance.facebookData;

    static bool IsSet(string key) => Preferences.GetInt(key) != UtilityGame.FALSE;

    static void Set(string key, bool on) => Preferences.SetInt(key, on ? UtilityGame.TRUE : UtilityGame.FALSE);

    /// <summary>A text with {0} for the sign of a reward's currency and {1} for its amount.</summary>
    public static string Describe(string text, Item reward) => UtilityGame.Format(text, UtilityGame.GetSymbolItem(reward.id), reward.value);

    /// <summary>A text of a record as the network delivers them; empty where it has no such key.</summary>
    public static string? GetDataValueForKey(Dictionary<string, object?> record, string key) => (string?)record.GetValueOrDefault(key, "");

    public void InvokeOnChange() => Log.Try(() => OnChange?.Invoke());

    // ---- signing in ----

    public void Login() => FacebookManager.Instance.Login(FinishLogin, static () =>
    {
        PopupManager.Instance.CloseWaitingAtOnce();
        Log.Info("User cancelled login");
    });

    void FinishLogin()
    {
        (var waiting, finishLogin) = (finishLogin, null);
        waiting?.Invoke();
        Log.Info("Logged In Successfully!");
    }

    /// <summary>Whoever wants something of the network is asked to sign in on the way.</summary>
    void LoginFirst(Action then) => FacebookManager.Instance.Login(() =>
    {
        FinishLogin();
        then();
    }, null);

    public void Logout() => FacebookManager.Instance.Logout();

    // ---- the page and the group ----

    public static FacebookReward GetLikeReward() => Rewards.likeReward;

    public static FacebookReward GetJoinGroupReward() => Rewards.joinGroupReward;

    public void LikeFB()
    {
        if (!IsLike) SetFacebookCacheReward(Localize.GetLocalizedString("noti_like_facebook_success"), GetLikeReward(), TypeFacebookAction.Like);
        OpenFanpageOnApp();
    }

    public void JoinGroupFB()
    {
        if (!IsJoinGroup)
            SetFacebookCacheReward(Localize.GetLocalizedString("noti_join_group_facebook_success"), GetJoinGroupReward(), TypeFacebookAction.JoinGroup);
        OpenGroupOnApp();
    }

    /// <summary>At a desk the network's app is the browser.</summary>
    public void OpenFanpageOnApp() => Addresses.Open(Addresses.Current.fanpage);

    public void OpenGroupOnApp() => Addresses.Open(Addresses.Current.group.Replace("{0}", Uri.EscapeDataString(GroupFacebookId)));

    public void LikeReward() => IsLike = true;

    public void JoinGroupReward() => IsJoinGroup = true;

    // ---- the reward that waits ----

    /// <summary>There is room for one: a later reward takes the place of one that was not handed over.</summary>
    public void SetFacebookCacheReward(string text, FacebookReward reward, TypeFacebookAction kind)
    {
        Preferences.SetString(KeyReceivedData, Json.Write(new FacebookCacheReward { notification = text, facebookReward = reward, typeFacebookAction = kind }));
        IsCanReceive = true;
    }

    protected override void OnEnabled() => World.SceneLoaded += OnSceneLoaded;

    protected override void OnDisabled() => World.SceneLoaded -= OnSceneLoaded;

    void OnSceneLoaded(SceneObject scene) => CheckReceive();

    protected override void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus) CallLater(CheckReceive, SecondsAfterReturn);
    }

    /// <summary>Only the main menu hands it over.</summary>
    public void CheckReceive()
    {
        if (!IsCanReceive || !UtilityGame.IsLoadedSceneMainMenu()) return;
        if (RecordStore.Read<FacebookCacheReward>(KeyReceivedData) is { facebookReward.reward: not null } waiting) ReceiveReward(waiting);
        else
        {
            // A backup carries the flag and not the reward.
            Log.Warning("facebookCacheReward is null!");
            IsCanReceive = false;
        }
    }

    /// <summary>Behind another notice it goes on waiting.</summary>
    public void ReceiveReward(FacebookCacheReward cache)
    {
        var reward = cache.facebookReward.reward!;
        PopupManager.Instance.OpenNotification(Describe(cache.notification, reward), actionClose: () => Give(reward, () =>
        {
            if (cache.typeFacebookAction == TypeFacebookAction.JoinGroup) JoinGroupReward();
            if (cache.typeFacebookAction == TypeFacebookAction.Like) LikeReward();
            IsCanReceive = false;
        }));
    }

    void Give(Item reward, Action note)
    {
        GameManager.Instance.Together(() =>
        {
            ResourcesUtil.Instance.AddResource(reward, true);
            note();
        });
        InvokeOnChange();
    }
}
