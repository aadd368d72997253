using System.Text;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Time.Testing;
using Tavro.Engine;
using Tavro.Server;

namespace Tavro.GameServer.Tests;

/// <summary>A server of its own for each test, asked without the game.</summary>
public abstract class OwnServer : IDisposable
{
    protected const string Password = "open sesame", Phrase = "sixteen letters!", Ann = "1111222233334444", Bob = "5555666677778888";

    protected static readonly string annsSecret = new('a', 64), bobsSecret = new('b', 64);

    protected readonly string folder = Directory.CreateTempSubdirectory("tavro-routes-").FullName;

    /// <summary>It begins on a Friday, at eight in the morning.</summary>
    protected readonly FakeTimeProvider calendar = new(DateTimeOffset.FromUnixTimeSeconds(1_800_000_000));

    protected readonly HttpClient client = new();

    /// <summary>What the server has logged, once the world has made a step.</summary>
    protected readonly List<string> logged = [];

    protected readonly World world = new();
    protected LocalServer server;

    protected OwnServer()
    {
        Journal.Written += line => logged.Add(line.Text);
        server = Start();
    }

    LocalServer Start() => LocalServer.Start(folder, new ConfigServer(Password, Phrase), calendar);

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
        world.Dispose();
        Directory.Delete(folder, true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Looks into the data between two runs of the server.</summary>
    protected object? Stored(string sql)
    {
        server.Dispose();
        object? value;
        using (var file = new SqliteConnection($"Data Source={Path.Combine(folder, "server.db")};Pooling=false"))
        {
            file.Open();
            using var command = new SqliteCommand(sql, file);
            value = command.ExecuteScalar();
        }
        server = Start();
        return value;
    }

    /// <summary>As the keeper does it by hand.</summary>
    protected void GoBackToCopy() => LoseData(() => File.Copy(Directory.GetFiles(Path.Combine(folder, "copies")).Single(), Path.Combine(folder, "server.db")));

    protected void LoseData(Action? replace = null)
    {
        server.Dispose();
        foreach (var file in Directory.GetFiles(folder, "server.db*")) File.Delete(file);
        replace?.Invoke();
        server = Start();
    }

    /// <summary>Without content it is a GET.</summary>
    protected T Post<T>(string route, HttpContent? content, params (string Name, string Value)[] headers)
    {
        using var request = new HttpRequestMessage(content is null ? HttpMethod.Get : HttpMethod.Post, server.Address + route) { Content = content };
        foreach (var (name, value) in headers) request.Headers.Add(name, value);
        using var reply = client.Send(request);
        return Json.Read<T>(new StreamReader(reply.Content.ReadAsStream()).ReadToEnd())!;
    }

    protected static StringContent Form(string fields) => new(fields, Encoding.UTF8, "application/x-www-form-urlencoded");
}
