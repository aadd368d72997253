using System.Security.Cryptography;
using System.Text;

namespace Tavro.Services;

/// <summary>
/// Makes events of what happens in the game. Nothing in the game reads them back, and none of these calls ever fails
/// its caller.
/// </summary>
public sealed partial class AnalyticManager : SingletonMonoDontDestroy<AnalyticManager>
{
    /// <summary>Stands for 0 in numbered values, which the service takes for "nothing was said".</summary>
    const long Zero = -9999;

    public bool isTest;

    protected override void OnWake() => className = "GAManager";

    /// <summary>Whoever tries things out is no player to learn from.</summary>
    public static bool IsTest => Instance is { isTest: true } || GameManager.Instance is not { isTest: false };

    /// <summary>
    /// An event whose values are numbered: Param0, Param1 and so on. Whole numbers stay numbers, all else becomes text.
    /// </summary>
    public static void LogEventUserBehaviour(string eventName, params object[] args) =>
        Send(eventName, () => [.. args.Select(static (value, place) => Numbered(place, value))]);

    public static void LogClick(string button) => LogEventUserBehaviour(FireBaseManager.EventOtherClick, button);

    static FireBaseParameter Numbered(int place, object value)
    {
        var name = "Param" + place;
        return value switch
        {
            int number => new FireBaseParameter(name, number == 0 ? Zero : number),
            long number => new FireBaseParameter(name, number == 0 ? Zero : number),
            null => throw new ArgumentNullException(name),
            _ => new FireBaseParameter(name, Convert.ToString(value)!),
        };
    }

    /// <summary>For the social network's own reports.</summary>
    public static void LogEventFacebook(string eventName, string description, string value) =>
        Log.Try(() => FacebookManager.Instance?.LogEvent(eventName, description, value, -999f));

    // ---- who plays ----

    /// <summary>
    /// Tells installations apart. It is no more than a mark of the device's id: the id itself opens doors at the game's
    /// servers and belongs in no log.
    /// </summary>
    static string DeviceMark => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Device.Id)))[..16];

    public static void SetDeviceIndentity() => SetUserProperty("UniqueIdentifier", () => DeviceMark);

    public static void SetSlotLevelUserProperty(int slotLevel) =>
        SetUserProperty("SlotLevel", () => FireBaseManager.GetSlotLevelProperty(slotLevel).ToString());

    public static void SetMapLevelUserProperty(TypeLevelMap typeLevelMap) => SetUserProperty("MapLevel", typeLevelMap.ToString);

    static void SetUserProperty(string name, Func<string> value) => Log.Try(() => FireBaseManager.Instance?.SetUserProperty(name, value()));

    // ---- sending ----

    static void Send(string name, Func<FireBaseParameter[]> parameters, bool testToo = false) => Log.Try(() =>
    {
        if (testToo || !IsTest) FireBaseManager.Instance?.LogEvent(name, parameters());
    });
}
