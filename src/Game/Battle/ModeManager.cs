namespace Tavro.Battle;

/// <summary>Which way to fight is being played.</summary>
public sealed class ModeManager : SingletonMonoDontDestroy<ModeManager>
{
    public TypeMode CurrentModePlay { get; set; } = TypeMode.PVEMode;
}
