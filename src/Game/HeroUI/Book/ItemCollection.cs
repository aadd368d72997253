namespace Tavro.HeroUI;

/// <summary>An enemy's card, before a picture of its map. Until the player has met it, it is a shadow with a name.</summary>
public sealed class ItemCollection : Component
{
    const int InfoSpacing = 17;

    /// <summary>How much of a shadow is its colour alone. The tint by itself would end in black.</summary>
    const float ShareOfShadow = .75f;

    public Label txtName = null!, txtScore = null!;
    public Sprite bannerMap = null!;
    public FigureView sprItem = null!;
    public Colour normalColor = Colour.White, lockCollor = Colour.White;
    public SceneObject objInfo = null!;

    [Live] public int id, score;
    [Live] public bool isShow;

    /// <summary>Its window is hidden behind the explanation of scores.</summary>
    [Live] public bool isExplaining;

    public void Show(int enemyId)
    {
        var design = ObjectDataManager.Instance;
        var isMet = GameCounter.Instance.allTimeCounterData.sawEnemies.Contains(enemyId);
        var map = design.HomeOf(enemyId);
        bannerMap.Image = Art.Of($"collections/maps/collection_map{Math.Max(map, 0) + 1}");
        SetInfo(enemyId, isMet, design.GetEnemyNameById(enemyId), $"enemy-{enemyId}", design.listEnemiesScore[enemyId]);
    }

    public void SetInfo(int id, bool isShow, string nameEnemy, string sprName, int score)
    {
        (this.id, this.isShow, this.score) = (id, isShow, score);
        txtName.Text = nameEnemy;
        txtScore.Text = isShow ? $"{score} LP" : "???";
        sprItem.skeleton.Colour = isShow ? normalColor : lockCollor;
        sprItem.skeleton.Fill = isShow ? Fill.None : new Fill(lockCollor, ShareOfShadow);
        if (Templates.Current.Assets.Find<Figure>(sprName) is null) Log.Error("image not found: " + sprName);
        else sprItem.Show(sprName);
        sprItem.Get<ClipPlayer>()?.Replay();
    }

    public void OfferInfo(bool isOffered) => objInfo.Active = isOffered;

    public void OnClickButton()
    {
        isExplaining = true;
        SceneMainMenu.controls?.controlsUI.OpenInfoPopup(
            Localize.GetLocalizedString("notification_how_to_leaderboard"), Localize.GetLocalizedString("notification_leaderboard_info"), InfoSpacing);
    }

    public bool CanFly() => id is 3 or 11 or 29;

    public float GetWidth() => sprItem.Width;

    public void SetPosition(int posX) => Object.LocalPosition = Object.LocalPosition with { X = posX };
}

/// <summary>The cards of all enemies in one long row; the first explains the scores.</summary>
public sealed class ControlUICollection : Component
{
    public KavrelWrapContentInfo wrapContent = null!;

    readonly KavrelWrap<ItemCollection> wrapControl = new();

    protected override void OnStart() =>
        wrapControl.Show(wrapContent, [.. Enumerable.Range(0, ObjectDataManager.Instance.listEnemiesName.Count)], OnUpdateItem);

    /// <summary>Nothing is made beforehand: the list fills its cards as they come into sight.</summary>
    public static void CreateItems(List<string> names, List<int> scores) { }

    static void OnUpdateItem(ItemCollection card, int enemyId)
    {
        card.Show(enemyId);
        card.OfferInfo(enemyId == 0);
    }
}
