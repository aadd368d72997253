namespace Tavro.Services;

/// <summary>The door to the social network. Every callback may be left out.</summary>
public abstract class FacebookManager : SingletonMonoDontDestroy<FacebookManager>
{
    public const string CompleteTutorial = "CompleteTutorial";
    public const string EvenOpenGame = "OpenGame";
    public const string EvenPlayGame = "PlayGame";
    public const string EventIAP = "InAppPurchase";
    public const string EventRecieveDailyReward = "RecieveDailyReward";
    public const string PVEUnlock = "UnlockPVE";
    public const string ParameterState = "State";

    [Live] public bool IsInit { get; set; }

    [Live] public bool IsLogin { get; set; }

    /// <summary>A sign-in would ask nothing.</summary>
    public virtual bool KnowsPlayer => IsLogin;

    public virtual void Init(Action? success, Action? error) => success?.Invoke();

    public abstract void Login(Action? success, Action? error);

    /// <summary>Signs in with the right to post.</summary>
    public virtual void LoginPublicAction(Action? success, Action? error) => Login(success, error);

    public virtual void Logout() { }

    public abstract void ShareLink(string link, Action? success, Action? canceled, Action? error);

    public abstract void ShareScreenshot(SpriteImage? picture, Action? success, Action? canceled, Action? error);

    /// <param name="success">Gets the number of friends who were invited.</param>
    public abstract void InviteFriend(string title, string message, Action<int>? success, Action? canceled, Action? error);

    public abstract void LoadPlayerName(Action<string>? success, Action? error);

    public virtual void LoadPlayerPicture(Action<SpriteImage>? success, Action? error) { }

    public abstract void LoadPlayerPictureUrl(Action<string>? success, Action? error);

    public abstract void LoadAvatar(string friendId, Action<string>? success, Action? error);

    public abstract void LoadName(string friendId, Action<string>? success, Action? error);

    /// <param name="success">Gets the friends who play, each with "id" and "name", and the number of all friends.</param>
    public virtual void LoadFriends(Action<List<Dictionary<string, object>>, int>? success, Action? error) { }

    public abstract void LogEvent(string eventName, string description, string value, float valueToSum);

    public abstract void LogPurchase(float amount, string currency, Dictionary<string, object> parameters);
}
