/*
 * Runs the game server as a console program until SIGINT or SIGTERM arrives. Arguments choose the
 * data folder and the address, and the settings in that folder give the passwords. The main thread
 * then only copies the data, at the start and once a day, while the server answers on other
 * threads. It exits with 0 after a signal, 1 after a reported failure and 2 for unusable
 * arguments.
 */
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;
using Tavro.GameServer;

const string Usage = """
    The game server by itself, for several players.
      --listen ADDRESS:PORT   like 0.0.0.0:9001; else a free port that only this machine reaches
      --data DIR              where it keeps its data and finds settings.json with its passwords
    """;

var folder = DataFolder.Usual("Tavro-server");
IPEndPoint? place = null;
for (var i = 0; i < args.Length; i += 2)
{
    if (i + 1 < args.Length && args[i] == "--data") folder = args[i + 1];
    else if (i + 1 < args.Length && args[i] == "--listen" && args[i + 1].Contains(':') && IPEndPoint.TryParse(args[i + 1], out var asked)) place = asked;
    else
    {
        Console.Error.WriteLine(Usage);
        return 2;
    }
}

try
{
    var security = ServerSettings.ReadSecurity(folder) ?? throw new StorageError(
        $"{Path.Combine(folder, ServerSettings.FileName)} has to give the \"Password\" and the \"PasswordCrypt\" that this server's players use.");
    using var stopped = new ManualResetEventSlim();
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
    // Declared last and so disposed first: signals are still caught while the server shuts down.
    using var server = LocalServer.Start(folder, security, place: place);
    Console.WriteLine(server.Address);
    // Wait gives false after a day, which brings the next copy, and true after a signal.
    do KeepCopy(server);
    while (!stopped.Wait(TimeSpan.FromDays(1)));
    return 0;

    static void KeepCopy(LocalServer server)
    {
        try
        {
            server.KeepCopy();
        }
        catch (Exception failure) when (failure is SqliteException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"Today's copy of the data could not be made: {failure.Message}");
        }
    }

    void Stop(PosixSignalContext signal)
    {
        // Otherwise the signal would end the process before the server is disposed.
        signal.Cancel = true;
        stopped.Set();
    }
}
catch (Exception problem) when (problem is StorageError or SocketException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
