namespace Tavro.Battle;

/// <summary>
/// The gold and soul of a finished run of the trick mode, while the lucky wheel may still take them. They wait in the store, so that a game
/// which ends on the result pays them in its next main menu.
/// </summary>
public readonly record struct TrickStake(int Gold, int Soul)
{
    const string GoldKey = "TrickStakeGold", SoulKey = "TrickStakeSoul";

    /// <summary>Only what there is any of.</summary>
    public List<Item> Items => [.. new[] { Of(TypeResourcesValue.Gold, Gold), Of(TypeResourcesValue.Soul, Soul) }.Where(static item => item.value > 0)];

    static Item Of(TypeResourcesValue currency, int amount) => new(TypeResources.Resources, (int)currency, amount);

    public TrickStake Times(int factor) => new((int)Math.Min((long)Gold * factor, int.MaxValue), (int)Math.Min((long)Soul * factor, int.MaxValue));

    /// <summary>It is written with the next save.</summary>
    public void Keep()
    {
        Preferences.SetInt(GoldKey, Gold);
        Preferences.SetInt(SoulKey, Soul);
    }

    public static void Forfeit()
    {
        Preferences.DeleteKey(GoldKey);
        Preferences.DeleteKey(SoulKey);
    }

    /// <summary>Gives what is kept and strikes it out, in one save.</summary>
    /// <returns>What was given.</returns>
    public static List<Item> Pay()
    {
        var due = new TrickStake(Preferences.GetInt(GoldKey), Preferences.GetInt(SoulKey)).Items;
        if (due.Count > 0)
            GameManager.Instance.Together(() =>
            {
                Forfeit();
                ResourcesUtil.Instance.AddResource(due);
            });
        return due;
    }
}
