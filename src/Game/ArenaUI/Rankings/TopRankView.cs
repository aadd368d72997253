namespace Tavro.ArenaUI;

/// <summary>One place on a board. Each board's rows have only the parts that it needs.</summary>
public sealed class TopRankView : Component
{
    const float Vacant = .4f;
    const int Crowns = 3;

    public Label nameUser = null!, point1 = null!;
    public Label? rank, level, point2;

    /// <summary>The first places have a crown, the others their number.</summary>
    public Sprite? specialRank;

    public SceneObject? normalRankObj;

    [Live] public string idUser = "";

    /// <summary>The account behind a hero's id, which ends in the number of the hero's slot.</summary>
    [Live]
    public string id
    {
        get => idUser;
        set => idUser = value == "" ? idUser : value[..^1];
    }

    /// <summary>None behind the third place.</summary>
    public static SpriteImage? Crown(int place) => place < Crowns ? Art.Of($"arena/icon_top{place + 1}") : null;

    protected override void OnEnabled()
    {
        if (GameManager.Instance.isTest) Object.GetOrAdd<Button>().OnClick.Set(OnClickSetIdTest);
    }

    public void OnClickSetIdTest() => SaveCloudManager.OfferRestoreOf(nameUser.Text, idUser);

    /// <param name="place">From 0.</param>
    public void ShowPlace(int place)
    {
        specialRank?.Image = Crown(place);
        normalRankObj?.Active = place >= Crowns;
        rank?.Text = $"{place + 1}";
    }

    public void ShowTime(RankMapData user) => Show(user, $"{user.Point / 60}m{user.Point % 60}s");

    public void ShowRound(RankMapData user)
    {
        var (round, haste) = Math.DivRem(user.Point, ManagerTrickMode.PointsOfRound);
        Show(user, $"{round}");
        point2?.Text = $"{Math.Max(0, ManagerTrickMode.PointsOfHaste - haste)}s";
    }

    void Show(RankMapData user, string points)
    {
        (nameUser.Text, point1.Text, id, Get<Widget>()!.Alpha) = (user.Name, points, user.UserId, 1);
        level?.Text = $"Lv.{LevelBase.Displayed(user.Level)}";
    }

    public void Clear()
    {
        (nameUser.Text, point1.Text, Get<Widget>()!.Alpha) = ("...", "", Vacant);
        foreach (var label in (Label?[])[rank, level, point2]) label?.Text = "";
    }
}
