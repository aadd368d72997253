using System.Text;

namespace Tavro.Engine;

/// <summary>A request on its way, and then what came of it. A step routine waits for it with <c>yield return call.Done;</c></summary>
public sealed class WebCall
{
    WebReply reply = new(0, [], new Dictionary<string, string>(), "");

    internal WebCall() { }

    /// <summary>Turns true between two steps of the world that asked, and always in the end.</summary>
    public bool IsDone { get; private set; }

    public Wait Done => Wait.Until(() => IsDone);

    /// <summary>The server's status code; 0 when no reply arrived.</summary>
    public int Status => reply.Status;

    public bool IsGood => reply.IsGood;

    public string Text => Encoding.UTF8.GetString(reply.Data);

    /// <summary>Why no reply arrived; empty when one did.</summary>
    public string Error => reply.Error;

    /// <summary>A header of the reply, in any spelling; empty when there is none.</summary>
    public string Header(string name) => reply.Headers.GetValueOrDefault(name, "");

    internal void Finish(WebReply with)
    {
        reply = with;
        IsDone = true;
    }
}

readonly record struct WebReply(int Status, byte[] Data, IReadOnlyDictionary<string, string> Headers, string Error)
{
    public bool IsGood => Status is >= 200 and < 300;
}
