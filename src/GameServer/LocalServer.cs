using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Tavro.GameServer;

/// <summary>A game server for one machine. It runs inside the game or as a program of its own, and ends with it.</summary>
public sealed class LocalServer : IDisposable
{
    static readonly TimeSpan longestFarewell = TimeSpan.FromSeconds(1);

    readonly ServerData data;
    readonly Task<WebApplication> started;

    LocalServer(string folder, int port, TimeProvider calendar)
    {
        Directory.CreateDirectory(folder);
        var door = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            // The port is open from now on: what the game asks before the server runs waits for it, and the game does not.
            door.Bind(new IPEndPoint(IPAddress.Loopback, port));
            door.Listen();
            data = new ServerData(folder, calendar);
        }
        catch
        {
            door.Dispose();
            throw;
        }
        Address = $"http://{door.LocalEndPoint}";
        started = Task.Run(() => Run(door, calendar));
    }

    /// <summary>Where it answers; routes follow directly: "/pvp/time".</summary>
    public string Address { get; }

    /// <exception cref="StorageError">Its data cannot be opened.</exception>
    public static LocalServer Start(string folder, int port = 0, TimeProvider? calendar = null) =>
        new(folder, port, calendar ?? TimeProvider.System);

    async Task<WebApplication> Run(Socket door, TimeProvider calendar)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        builder.WebHost.ConfigureKestrel(options => options.Listen(door.LocalEndPoint!));
        builder.WebHost.UseSockets(options => options.CreateBoundListenSocket = _ => door);
        var server = builder.Build();
        TimeRoutes.Add(server, data, calendar);
        VersionRoutes.Add(server);
        await server.StartAsync().ConfigureAwait(false);
        return server;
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
