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

    /// <summary>First of all a player hears with what he can pay here, while there is something.</summary>
    public void Write(string line)
    {
        if (line == "shop_keeper_soul" && DeskStore.CountsMoney)
            words.Text = TabShopResources.ShelfOf(TypeTabShop.Soul) is []
                ? Localize.GetLocalizedString("shop_keeper_accessories")
                : UtilityGame.Text("shop_keeper_card", DeskStore.Current.Card);
        else if (line != "") words.Text = Localize.GetLocalizedString(line);
    }

    void Act(string gesture)
    {
        if (!Object.ActiveInTree) return;
        keeper.Play(0, gesture);
        keeper.Queue(0, "idle", true);
    }
}
