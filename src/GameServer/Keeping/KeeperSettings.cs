namespace Tavro.GameServer;

/// <summary>The table of what the keeper has set. Nearly every request looks into it, so it is read once and again after each change.</summary>
sealed class KeeperSettings
{
    public const string Locked = "locked", OffersLocked = "lock_ios", Rewarded = "rewarded", Version = "version", VersionIos = "version_ios",
        ForcedVersion = "forced_version", CurrentVersion = "current_version", Country = "country";

    readonly ServerData data;
    Dictionary<string, string>? known;

    public KeeperSettings(ServerData data)
    {
        this.data = data;
        data.Run("create table if not exists settings (name text primary key, value text not null) without rowid");
    }

    public string? Text(string name) =>
        (known ??= data.Rows("select name, value from settings", static row => (row.GetString(0), row.GetString(1))).ToDictionary()).GetValueOrDefault(name);

    public int Number(string name) => int.TryParse(Text(name), out var number) ? number : 0;

    /// <summary>What is set for platform 0, the desktop, also holds for those that have nothing of their own.</summary>
    public int Number(string name, int platform) => Number(Text(Of(name, platform)) is null ? name : Of(name, platform));

    public static string Of(string name, int platform) => platform == 0 ? name : $"{name}_{platform}";

    public void Set(string name, object value)
    {
        data.Run("replace into settings values (?1, ?2)", name, value);
        Reload();
    }

    public void Reload() => known = null;
}
