/*
 * Tests web calls and web pictures against a small HTTP server that the class runs itself on the
 * loopback address. The constructor finds a port and leaves Serve answering in the background,
 * where the path asked for decides how the reply goes wrong or right. Tests start a call and then
 * step the world until it is done, because a reply that has arrived is handed over only while the
 * world steps.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tavro.Engine.Tests;

public sealed class WebTests : IDisposable
{
    readonly World world = new();
    readonly HttpListener server = new();
    readonly string address;

    public WebTests()
    {
        // Port 0 lets the system choose a free one. The listener's prefix needs the number in
        // advance, so this socket only finds it out and must let go before the server takes it.
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
        free.Stop();
        server.Prefixes.Add(address);
        server.Start();
        // Not awaited: it runs beside the test until Close ends the pending wait for a request.
        _ = Serve();
    }

    public void Dispose()
    {
        server.Close();
        world.Dispose();
    }

    async Task Serve()
    {
        while (server.IsListening)
        {
            var context = await server.GetContextAsync();
            var (request, reply) = (context.Request, context.Response);
            using var reader = new StreamReader(request.InputStream);
            var body = await reader.ReadToEndAsync();
            // The request stays open without an answer, so only the caller's own time limit can
            // end it.
            if (request.Url!.AbsolutePath == "/never") continue;
            reply.StatusCode = request.Url.AbsolutePath == "/missing" ? 404 : 200;
            reply.AddHeader("X-Season", "7");
            if (request.Url.AbsolutePath == "/picture") await reply.OutputStream.WriteAsync(Portrait());
            else await reply.OutputStream.WriteAsync(Encoding.UTF8.GetBytes($"{request.HttpMethod} {body} {request.Headers["tr"]}"));
            // Header and text go out but the reply is not closed. The caller sees a good status
            // and then waits for an end that does not come, which has to count as no reply.
            if (request.Url.AbsolutePath == "/stops") await reply.OutputStream.FlushAsync();
            else reply.Close();
        }
    }

    static byte[] Portrait()
    {
        var file = Path.GetTempFileName();
        // Four bytes a pixel, all the same opaque colour, so that shrinking cannot change the
        // value the test looks for.
        new Picture(1024, 256, [.. Enumerable.Repeat<byte[]>([255, 128, 0, 255], 1024 * 256).SelectMany(pixel => pixel)]).Save(file);
        var bytes = File.ReadAllBytes(file);
        File.Delete(file);
        return bytes;
    }

    void StepUntil(Func<bool> done)
    {
        var time = Stopwatch.StartNew();
        while (!done())
        {
            // Fails the test instead of hanging it when a call does not end by its own limit.
            Assert.True(time.Elapsed.TotalSeconds < 2 * Web.UsualLimit, "It never ended.");
            Thread.Sleep(1);
            world.Step();
        }
    }

    sealed class Asker : Component;

    [Fact]
    public void A_routine_posts_a_form_and_reads_the_reply_on_the_worlds_thread()
    {
        WebCall? call = null;
        var thread = 0;
        world.Scene.Add("asker").Add<Asker>().StartRoutine(Ask());
        // Time for the reply to arrive while the world stands still. The call must still be open
        // after it, and it exists already because the routine ran to its first yield when it was
        // started.
        Thread.Sleep(200);
        Assert.False(call!.IsDone);
        StepUntil(() => thread != 0);
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
        // The server sends back what it got: a space became +, the ampersand %26, and the name
        // given twice kept both values in order. The header is found whatever its case.
        Assert.Equal((200, "POST na=L%C3%BDa+%26+co&lv=3&na=again signed", "7"), (call.Status, call.Text, call.Header("x-season")));

        IEnumerator<Wait> Ask()
        {
            call = Web.Post(address, [("na", "Lýa & co"), ("lv", "3"), ("na", "again")], [("tr", "signed")]);
            yield return call.Done;
            thread = Environment.CurrentManagedThreadId;
        }
    }

    [Theory]
    [InlineData("missing", 404)]
    [InlineData("never", 0)]
    [InlineData("stops", 0)]
    [InlineData("http://127.0.0.1:1/", 0)]
    [InlineData("no address at all", 0)]
    public void Every_call_ends_and_says_how(string where, int status)
    {
        // A server that answers may take its time on a busy machine.
        var limit = status == 0 ? .5 : Web.UsualLimit;
        // Anything with a space or colon is taken as a whole address, the rest as a path on the
        // test's server. Status 0 means that no complete reply came; a 404 is a reply and leaves
        // Error empty.
        var call = Web.Get(where.Contains(' ') || where.Contains(':') ? where : address + where, null, limit);
        StepUntil(() => call.IsDone);
        Assert.Equal(status, call.Status);
        Assert.Equal(status == 0, call.Error != "");
    }

    [Fact]
    public void A_picture_from_the_web_is_made_small_and_only_a_picture_is_one()
    {
        var content = new Content(Path.GetTempPath());
        var portrait = WebPicture.Get(content, address + "picture");
        var text = WebPicture.Get(content, address + "text");
        StepUntil(() => portrait.IsDone && text.IsDone);
        Assert.Null(text.Image);
        // 1024 by 256 is halved to 512 by 128, so the proportions stay.
        Assert.Equal(new System.Numerics.Vector2(512, 128), portrait.Image!.Size);
        using var pixels = content.ReadPage(portrait.Image.Page);
        Assert.Equal([255, 128, 0, 255], pixels.All[^4..].ToArray());
        // Asked again, the picture is there without a step in between, as the very same object.
        Assert.Same(portrait.Image, WebPicture.Get(content, address + "picture").Image);
    }
}
