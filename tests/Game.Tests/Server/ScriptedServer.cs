using System.Collections.Concurrent;
using System.Collections.Specialized;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tavro.Tests;

/// <summary>Takes the place of all the game's servers, says whatever the test wants, and notes what it was asked.</summary>
sealed class ScriptedServer : IDisposable
{
    readonly HttpListener listener = new();

    public ScriptedServer(string reply)
    {
        Reply = reply;
        string address;
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            address = $"http://{free.LocalEndpoint}";
        }
        listener.Prefixes.Add(address + "/");
        listener.Start();
        (Config.Instance = new Config { Security = new ConfigServer("sesame", "sixteen letters!") }).FillWith(address);
        _ = Task.Run(Serve);
    }

    public string Reply { get; set; }

    /// <summary>What it says to the question for the version.</summary>
    public string Versions { get; set; } = "";

    /// <summary>Without the question for the version, which the game repeats by itself.</summary>
    public ConcurrentQueue<(string Line, string Body, NameValueCollection Headers)> Asked { get; } = [];

    async Task Serve()
    {
        while (listener.IsListening)
        {
            var call = await listener.GetContextAsync();
            var (request, isVersion) = (call.Request, call.Request.RawUrl == Config.RouterGetVersion);
            var body = await new StreamReader(request.InputStream).ReadToEndAsync();
            if (!isVersion) Asked.Enqueue(($"{request.HttpMethod} {request.RawUrl}", body, request.Headers));
            call.Response.KeepAlive = false;
            call.Response.Close(Encoding.UTF8.GetBytes(isVersion ? Versions : Reply), true);
        }
    }

    public void Dispose() => listener.Close();
}
