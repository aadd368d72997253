namespace Tavro.ItemsUI;

/// <summary>What a second of a thing is good for: combined with the one that the player has, it makes that better.</summary>
public static class TwinGain
{
    public const string Green = "8DD070";

    public static bool IsThere(AccessoryData thing) => ToRaise(thing) is not null;

    /// <summary>For whoever is about to pay for one; none where nothing would come of it. The shortest of the properties speaks for them all.</summary>
    public static string? Of(AccessoryData thing)
    {
        if (ToRaise(thing) is not { } owned) return null;
        var grown = thing.GetStat(owned.level + 1).Split('\n').Except(thing.GetStat(owned.level).Split('\n')).OrderBy(static line => line.Length).ToList();
        return grown.Count == 0 ? null : XMathf.ToUITextFormat(UtilityGame.Text("twin_brings", grown[0] + (grown.Count > 1 ? " …" : "")), Green);
    }

    static ItemAccessories? ToRaise(AccessoryData thing) => ResourcesUtil.Instance.GetItemsByIdItem(TypeResources.Accessory, thing.id)
        .Where(owned => owned.level < thing.TopLevel).MaxBy(static owned => owned.level);
}
