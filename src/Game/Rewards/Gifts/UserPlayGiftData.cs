namespace Tavro.Rewards;

/// <summary>The gifts that welcome a new player, one after the other.</summary>
public sealed class UserPlayGiftData : StateEventAndFeature
{
    /// <summary>The place in the table of the next gift.</summary>
    public int currentGift;

    public UserPlayGiftData() { }

    public UserPlayGiftData(ShortUserPlayGiftData form)
    {
        state = form.st;
        currentGift = form.cg;
    }

    /// <summary>For a player whose gifts began before the account kept them.</summary>
    public UserPlayGiftData(int currentGift)
    {
        SetState(true);
        this.currentGift = currentGift;
    }
}

/// <summary><see cref="UserPlayGiftData"/> in the cloud backup.</summary>
public sealed class ShortUserPlayGiftData
{
    public StateFeatureAndEvent st;
    public int cg;

    public ShortUserPlayGiftData() { }

    public ShortUserPlayGiftData(UserPlayGiftData data)
    {
        st = data.state;
        cg = data.currentGift;
    }
}
