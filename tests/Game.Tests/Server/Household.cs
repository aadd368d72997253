using Tavro.GameServer;

namespace Tavro.Tests;

/// <summary>Several data folders, at first of one account, that share a server. One of them is played at a time.</summary>
sealed class Household : IDisposable
{
    const string Password = "sesame", Phrase = "sixteen letters!";

    readonly string root = Directory.CreateTempSubdirectory("tavro-household-").FullName;
    readonly HandCalendar calendar = new(SampleGame.Noon);
    readonly LocalServer server;
    string? account = Json.Write(new DeskAccount { id = "1111222233334444", secret = new string('a', 64) });

    public Household() => server = LocalServer.Start(Path.Combine(root, "server"), new ConfigServer(Password, Phrase), calendar);

    public Start Game { get; private set; } = null!;

    /// <summary>Folders that are made from now on know the account's id, as everybody does, and not its secret.</summary>
    public void LetInStranger() => account = account!.Replace("aaaa", "bbbb");

    /// <summary>Folders that are made from now on get an account of their own, as a new installation does.</summary>
    public void LetInNeighbours() => account = null;

    /// <summary>Starts the game in this folder and goes to the main menu, with a hero of this level if it has none.</summary>
    public Start SitAt(string desk, int level = 1, double daysLater = 0)
    {
        Leave();
        calendar.Advance(TimeSpan.FromDays(daysLater));
        var folder = Path.Combine(root, desk);
        if (!Directory.Exists(folder))
        {
            Directory.CreateDirectory(folder);
            if (account is not null) File.WriteAllText(Path.Combine(folder, DeskAccount.FileName), account);
            File.WriteAllText(Path.Combine(folder, ServerSettings.FileName), $$"""
                {"BackupHost":"{{server.Address}}","GiftCodeHost":"{{server.Address}}","PvpHost":"{{server.Address}}",
                 "Password":"{{Password}}","PasswordCrypt":"{{Phrase}}"}
                """);
        }
        Game = new Start(folder, calendar);
        LanguageManager.Instance.SetLanguageSelected();
        Game.Play("wait tap");
        foreach (var seen in new[] { UtilityGame.FirstTime, UtilityGame.NewVersion + UtilityGame.GetVersion() }) Preferences.SetInt(seen, 1);
        GameManager.Instance.isCheckedRetention = true;
        Game.Play($"sample {level}; wait mainMenu");
        return Game;
    }

    /// <summary>Takes a whole folder along to another machine.</summary>
    public void Copy(string desk, string to)
    {
        Leave();
        var target = Directory.CreateDirectory(Path.Combine(root, to)).FullName;
        foreach (var file in Directory.GetFiles(Path.Combine(root, desk))) File.Copy(file, Path.Combine(target, Path.GetFileName(file)));
    }

    void Leave()
    {
        if (Game is null) return;
        Game.Dispose();
        Assert.Empty(Game.Faults);
        Game = null!;
    }

    public void Dispose()
    {
        Game?.Dispose();
        server.Dispose();
        Directory.Delete(root, true);
        Assert.Empty(Game?.Faults ?? []);
    }
}
