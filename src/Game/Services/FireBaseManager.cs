namespace Tavro.Services;

/// <summary>One named value of an event: a text, a whole number or a decimal one.</summary>
public sealed class FireBaseParameter
{
    public readonly string parameterName;
    public readonly object value;

    public FireBaseParameter(string name, string text) => (parameterName, value) = (name, text);

    public FireBaseParameter(string name, long number) => (parameterName, value) = (name, number);

    public FireBaseParameter(string name, double number) => (parameterName, value) = (name, number);
}

/// <summary>The door to the service that counts how the game is played.</summary>
public abstract partial class FireBaseManager : SingletonMonoDontDestroy<FireBaseManager>
{
    /// <summary>Bands of the hero's level, named after the levels that players see.</summary>
    public enum SlotLevelProperty { Level_001_010, Level_011_030, Level_031_100, Level_101_150, Level_251_500 }

    public abstract void LogEvent(string name, params FireBaseParameter[] parameters);

    /// <summary>Whose events the following ones are.</summary>
    public abstract void SetUserId(string userId);

    public abstract void SetUserProperty(string name, string property);

    /// <param name="level">As heroes hold it, one below what is shown.</param>
    public static SlotLevelProperty GetSlotLevelProperty(int level) => level switch
    {
        > 249 => SlotLevelProperty.Level_251_500,
        > 99 => SlotLevelProperty.Level_101_150,
        > 29 => SlotLevelProperty.Level_031_100,
        > 9 => SlotLevelProperty.Level_011_030,
        _ => SlotLevelProperty.Level_001_010,
    };
}
