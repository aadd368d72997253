namespace Tavro.Windows;

static class ScrollRoom
{
    /// <summary>What the part ScrollList keeps free beside its sheet.</summary>
    const float Bar = 28;

    /// <summary>A list that has no bar has its rows in the middle.</summary>
    /// <returns>How much of the width the bar takes.</returns>
    public static float LeaveForBar(this ScrollView view, bool scrolls)
    {
        var sheet = view.Get<Panel>()!;
        sheet.Margin = sheet.Margin with { Z = scrolls ? Bar : 0 };
        return sheet.Margin.Z;
    }
}
