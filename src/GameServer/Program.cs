using System.Net.Sockets;
using Tavro.GameServer;

const string Usage = """
    The small server that the game talks to when no other address is set.
      --data DIR    where it keeps its data; else where the game's saves lie
      --port N      else a free one
    """;

var folder = DataFolder.Usual("Tavro");
var port = 0;
for (var i = 0; i < args.Length; i += 2)
{
    if (i + 1 < args.Length && args[i] == "--data") folder = args[i + 1];
    else if (i + 1 < args.Length && args[i] == "--port" && int.TryParse(args[i + 1], out port)) continue;
    else
    {
        Console.Error.WriteLine(Usage);
        return 2;
    }
}

try
{
    using var server = LocalServer.Start(folder, port);
    Console.WriteLine(server.Address);
    using var stopped = new ManualResetEventSlim();
    Console.CancelKeyPress += (_, stop) =>
    {
        stop.Cancel = true;
        stopped.Set();
    };
    stopped.Wait();
    return 0;
}
catch (Exception problem) when (problem is StorageError or SocketException)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
