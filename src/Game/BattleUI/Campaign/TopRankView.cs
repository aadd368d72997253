/*
 * Fills one row of a board with a name and a time, or fades it as vacant.
 */
namespace Tavro.BattleUI;

/// <summary>One place on a board.</summary>
public sealed class TopRankView : Component
{
    const float Vacant = .4f;

    public Label nameUser = null!, point1 = null!;

    /// <summary>
    /// Points count as seconds: 125 becomes 2m5s, without padding.
    /// </summary>
    public void ShowTime(RankMapData user) => Show(user.Name, $"{user.Point / 60}m{user.Point % 60}s", 1);

    public void Clear() => Show("...", "", Vacant);

    void Show(string name, string points, float alpha) => (nameUser.Text, point1.Text, Get<Widget>()!.Alpha) = (name, points, alpha);
}
