namespace Tavro.Server;

/// <summary>Asks for an update of the game when the server has said that there is one, or that this one is too old.</summary>
public sealed class VersionRequired : Component
{
    const string keyVersionForceUpdateData = "Key_Force_Update_Ver";
    const string keyVersionShouldUpdateData = "Key_Should_Update_Ver";

    public void SetLocal(int version) { }

    /// <summary>Counts from the next start on.</summary>
    public static void Remember(VersionRequiredData versions)
    {
        Preferences.SetInt(keyVersionForceUpdateData, versions.fv);
        Preferences.SetInt(keyVersionShouldUpdateData, versions.cv);
    }
}
