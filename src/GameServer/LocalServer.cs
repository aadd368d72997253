using System.Net;
using System.Net.Sockets;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Tavro.GameServer;

/// <summary>The game server. It runs inside the game, for that alone, or as a program of its own for several players.</summary>
public sealed class LocalServer : IDisposable
{
    static readonly TimeSpan longestFarewell = TimeSpan.FromSeconds(1);

    readonly string folder;
    readonly TimeProvider calendar;
    readonly ServerData data;
    readonly Task<WebApplication> started;

    LocalServer(string folder, IPEndPoint? place, TimeProvider calendar, ConfigServer security)
    {
        (this.folder, this.calendar) = (folder, calendar);
        place ??= new IPEndPoint(IPAddress.Loopback, 0);
        var door = new Socket(place.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        Router router;
        try
        {
            // The port is open from now on: what the game asks before the server runs waits for it, and the game does not.
            door.Bind(place);
            door.Listen();
            data = new ServerData(folder, calendar);
            router = Routes(new Router(data, security, calendar), folder);
        }
        catch (Exception failure)
        {
            door.Dispose();
            data?.Dispose();
            if (failure is SqliteException) throw new StorageError($"The server's data in {folder} cannot be written: {failure.Message}", failure);
            throw;
        }
        Address = $"http://{door.LocalEndPoint}";
        started = Task.Run(() => Run(door, router));
    }

    /// <summary>Where it answers; routes follow directly: "/pvp/time".</summary>
    public string Address { get; }

    /// <param name="place">Without one it takes a free port that only this machine reaches.</param>
    /// <exception cref="StorageError">Its data cannot be opened.</exception>
    /// <exception cref="SocketException">The address is taken, or none of this machine's.</exception>
    public static LocalServer Start(string folder, ConfigServer security, TimeProvider? calendar = null, IPEndPoint? place = null)
    {
        Directory.CreateDirectory(folder);
        return new LocalServer(folder, place, calendar ?? TimeProvider.System, security);
    }

    static Router Routes(Router router, string folder) => router.Data.Together(() =>
    {
        var (heroes, times) = (new StoredHeroes(router.Data), new Timetable(router));
        var (settings, bans) = (new KeeperSettings(router.Data), new Bans(router.Data));
        TimeRoutes.Add(router, times);
        ArenaRoutes.Add(router, heroes, times, settings, bans);
        LadderRoutes.Add(router, heroes, times, bans);
        SettingRoutes.Add(router, settings);
        RankingRoutes.Add(router, bans);
        LogRoutes.Add(router);
        BackupRoutes.Add(router);
        GiftCodeRoutes.Add(router);
        RegionRoutes.Add(router, settings);
        AdminRoutes.Add(router, folder, settings, bans, times);
        return router;
    });

    static async Task<WebApplication> Run(Socket door, Router router)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options =>
        {
            options.Listen(door.LocalEndPoint!);
            // Names of products travel in headers; a byte that is no letter would otherwise be refused before any route sees it.
            options.RequestHeaderEncodingSelector = static _ => Encoding.UTF8;
        });
        builder.WebHost.UseSockets(options => options.CreateBoundListenSocket = _ => door);
        var server = builder.Build();
        server.Run(router.Serve);
        await server.StartAsync().ConfigureAwait(false);
        return server;
    }

    /// <summary>Keeps a copy of the data for each day of the week, so that a damaged one does not take the place of all others.</summary>
    public void KeepCopy()
    {
        var copies = Directory.CreateDirectory(Path.Combine(folder, "copies"));
        var copy = new FileInfo(Path.Combine(copies.FullName, $"{calendar.GetLocalNow().DayOfWeek}.db"));
        // Data that was lost and has begun anew leaves the last copy of the old alone for a day.
        if (copy.Exists && copy.LastWriteTimeUtc < data.Opened.UtcDateTime && calendar.GetUtcNow() - data.Opened < TimeSpan.FromDays(1)) return;
        data.CopyTo(copy.FullName);
        copy.LastWriteTimeUtc = calendar.GetUtcNow().UtcDateTime;
    }

    public void Dispose()
    {
        var server = started.GetAwaiter().GetResult();
        using (var farewell = new CancellationTokenSource(longestFarewell))
            server.StopAsync(farewell.Token).GetAwaiter().GetResult();
        server.DisposeAsync().AsTask().GetAwaiter().GetResult();
        data.Dispose();
    }

    /// <summary>Leaves the signals to end the program to the program.</summary>
    sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
