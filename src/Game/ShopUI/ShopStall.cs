namespace Tavro.ShopUI;

/// <summary>Odda behind her counter, who has a word and a gesture for what happens in the shop.</summary>
public sealed class ShopStall : Component
{
    public Skeleton keeper = null!;
    public ClipPlayer speech = null!;
    public Label words = null!;

    public void Greet() => Act("greet");

    public void Thank() => Act("thank");

    public void Regret() => Act("sorry");

    public void Say(string line)
    {
        Write(line);
        speech.Replay();
        Act("talk");
    }

    public void Write(string line)
    {
        if (line != "") words.Text = Localize.GetLocalizedString(line);
    }

    void Act(string gesture)
    {
        if (!Object.ActiveInTree) return;
        keeper.Play(0, gesture);
        keeper.Queue(0, "idle", true);
    }
}
