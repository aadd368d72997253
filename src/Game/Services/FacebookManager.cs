namespace Tavro.Services;

/// <summary>The door to the social network. At a desk nobody is behind it, and its events are kept with the others.</summary>
public sealed class FacebookManager : SingletonMonoDontDestroy<FacebookManager>
{
    public const string CompleteTutorial = "CompleteTutorial";
    public const string EvenOpenGame = "OpenGame";
    public const string EvenPlayGame = "PlayGame";
    public const string EventIAP = "InAppPurchase";
    public const string EventRecieveDailyReward = "RecieveDailyReward";
    public const string PVEUnlock = "UnlockPVE";
    public const string ParameterState = "State";

    public void Init(Action? success, Action? error) => success?.Invoke();

    public void LogEvent(string eventName, string description, string value, float valueToSum) =>
        EventLog.Write("social", eventName, new FireBaseParameter(description, value));
}
