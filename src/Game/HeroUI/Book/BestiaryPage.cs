/*
 * Steps through the maps and shows one enemy of the chosen map on a card. TurnTo bounds the index
 * and refreshes the heading and arrows, then calls the subclass's LoadData, which reads indexMap.
 * The boss page puts its map's boss straight on the card. The enemy page fills a list of buttons,
 * and each calls back into LoadEnemy when pressed.
 */
namespace Tavro.HeroUI;

/// <summary>Pages of the book that are turned map by map, with an enemy's card at the right.</summary>
public abstract class BestiaryPage : Component
{
    public Label nameMap = null!;
    public SceneObject btnBackMap = null!, btnNextMap = null!;
    public ItemCollection itemCollection = null!;

    [Live] public int indexMap;

    protected static ObjectDataManager Design => ObjectDataManager.Instance;

    static int Maps => Design.listEnemyCollection.Count;

    /// <summary>
    /// The card's OnClickButton sets the flag and this uses it up, so the page is kept once; any
    /// other enabling goes back to the first map.
    /// </summary>
    protected override void OnEnabled()
    {
        // The book only made room for an explanation, and the reader keeps their page.
        if (itemCollection.isExplaining) itemCollection.isExplaining = false;
        else TurnTo(0);
    }

    public void OnClickBackMap() => TurnTo(indexMap - 1);

    public void OnClickNextMap() => TurnTo(indexMap + 1);

    void TurnTo(int map)
    {
        // With 5 maps, 7 becomes 4 and -1 becomes 0. With none, the upper bound is -1 and the
        // outer Max still gives 0, so LoadData must be skipped below.
        indexMap = Math.Max(0, Math.Min(map, Maps - 1));
        LoadDataMap();
        if (Maps > 0) LoadData();
    }

    void LoadDataMap()
    {
        nameMap.Text = Localize.GetLocalizedString($"map_name_{indexMap}");
        (btnBackMap.Active, btnNextMap.Active) = (indexMap > 0, indexMap + 1 < Maps);
    }

    protected abstract void LoadData();
}

public sealed class ControlUIBossCollection : BestiaryPage
{
    public Label? descriptionBoss;

    /// <summary>Shown until what he said can stand in its place.</summary>
    public SceneObject crest = null!;

    public Label words = null!;

    protected override void OnWake() => itemCollection.OfferInfo(false);

    protected override void LoadData()
    {
        var isBeaten = MapLevelManager.Instance.IsCompletedStage(TypeLevelMap.Normal, indexMap, UtilityGame.MAX_STAGE_ID);
        // Boss texts count maps from 1 and freed lands from 0: indexMap 2 reads boss_3_describe
        // and land_freed_2.
        descriptionBoss?.Text = Localize.GetLocalizedString($"boss_{indexMap + 1}_describe")
            + (isBeaten ? $"\n{Localize.GetLocalizedString($"land_freed_{indexMap}")}" : "");
        crest.Active = !isBeaten;
        words.Text = isBeaten ? string.Join('\n', Enumerable.Range(0, BossSpeech.Parts).Select(part => BossSpeech.Words(indexMap, part))) : "";
        // Maps counts listEnemyCollection alone, so listBossCollection needs an entry for each of
        // those maps.
        itemCollection.Show(Design.listBossCollection[indexMap]);
    }
}

public sealed class ControlUIEnemyCollection : BestiaryPage
{
    public CellList gridButtonEnemy = null!;

    /// <summary>What the road says of the enemy, for whoever has met it.</summary>
    public Label tale = null!;

    protected override void OnWake() => itemCollection.OfferInfo(true);

    protected override void LoadData()
    {
        gridButtonEnemy.Show(Design.listEnemyCollection[indexMap].enemyIds, (ItemButtonEnemyCollection line, int id) => line.Init(id, LoadEnemy));
        // Without this the card would still show an enemy of the previous map. An empty list
        // leaves it unchanged.
        if (gridButtonEnemy.Cells<ItemButtonEnemyCollection>().FirstOrDefault() is { } first) LoadEnemy(first);
    }

    public void LoadEnemy(ItemButtonEnemyCollection item)
    {
        foreach (var line in gridButtonEnemy.Cells<ItemButtonEnemyCollection>()) line.UnSelect();
        item.Select();
        itemCollection.Show(item.EnemyId);
        // Show has just set isShow for this enemy; read earlier, it would answer for the one
        // before.
        tale.Text = itemCollection.isShow ? Cast.LineOf(item.EnemyId) : "";
    }
}

/// <summary>An enemy's name in the list of its map.</summary>
public sealed class ItemButtonEnemyCollection : Component
{
    public Label _name = null!;

    Action<ItemButtonEnemyCollection>? onClickButton;

    [Live] public int EnemyId { get; private set; }

    public void Init(int enemyId, Action<ItemButtonEnemyCollection> onClickButton)
    {
        (EnemyId, this.onClickButton) = (enemyId, onClickButton);
        _name.Text = ObjectDataManager.Instance.GetEnemyNameById(enemyId);
    }

    public void OnClickButton() => onClickButton?.Invoke(this);

    /// <summary>
    /// The chosen line cannot be pressed again until another choice releases it.
    /// </summary>
    public void Select() => Get<Button>()!.Usable = false;

    public void UnSelect() => Get<Button>()!.Usable = true;
}
