using System.Net.Sockets;
using Tavro.Flow;
using Tavro.Core;
using Tavro.DevTools;
using Tavro.Engine;
using Tavro.Profile;
using Tavro.GameServer;
using Tavro.Server;

namespace Tavro.Desktop;

/// <summary>Begins the game: its saves, its servers and the title.</summary>
static class FirstScene
{
    /// <returns>The server that runs for this game alone, where it needs one.</returns>
    public static IDisposable? Open(string folder)
    {
        try
        {
            Device.Browser = SystemBrowser.Open;
            DataFolder.Open(folder);
            _ = Task.Run(RecordStore.LearnRecords);
            SceneManager.Open(NameScene.loadingMenu);
            return FindServers(folder);
        }
        catch (StorageError trouble)
        {
            Console.Error.WriteLine(trouble.Message);
            StartTrouble.Open(trouble);
            return null;
        }
    }

    /// <summary>Has all that a player can meet compiled while the title shows; not sooner, or the title would come later.</summary>
    public static void Precompile() => Precompiler.Begin(typeof(Gallery).Namespace, typeof(GameWorld).Assembly, typeof(World).Assembly);

    /// <summary>Tells the game where its servers are; the one that is started for it is the caller's to end.</summary>
    public static LocalServer? FindServers(string folder)
    {
        var config = Config.Instance = ServerSettings.Read(folder);
        var server = config.NeedsLocalServer ? Start(folder) : null;
        if (server is not null) config.FillWith(server.Address);
        return server;
    }

    /// <summary>The game can be played without; its title says so.</summary>
    static LocalServer? Start(string folder)
    {
        try
        {
            return LocalServer.Start(folder, Config.Instance.Security, World.Current.Calendar);
        }
        catch (Exception failure) when (failure is StorageError or SocketException)
        {
            Console.Error.WriteLine($"The game's own server does not start: {failure.Message}");
            return null;
        }
    }
}
