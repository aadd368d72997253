namespace Tavro.BattleUI;

/// <summary>One place on a board.</summary>
public sealed class TopRankView : Component
{
    public Label nameUser = null!, point1 = null!;

    public void ShowTime(RankMapData user) => (nameUser.Text, point1.Text) = (user.Name, $"{user.Point / 60}m{user.Point % 60}s");

    public void Clear() => (nameUser.Text, point1.Text) = ("...", "");
}
