namespace Tavro.Services;

/// <summary>What the service switches on and off from afar.</summary>
public sealed partial class RemoteConfigValue : Component
{
    /// <summary>Stages drop by their enemies, not by their own tables.</summary>
    public bool EnableOldDropRateOld { get; set; }
}
