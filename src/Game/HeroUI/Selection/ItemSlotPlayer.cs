/*
 * Fills one cell of the hero list and marks it when its hero is chosen. ItemEquip follows the
 * shared index and calls Normal, Equip or UnEquip, which all end in Show. The texts and pictures
 * are filled separately by this class's own UpdateInfo, which needs the index that Init sets.
 */
namespace Tavro.HeroUI;

/// <summary>One created hero in the list.</summary>
public sealed class ItemSlotPlayer : ItemEquip
{
    const float GrowSeconds = .18f;

    public Button widget = null!;
    public Sprite? ground;
    public Sprite? banner;
    public Label? nameCharacter;
    public Label? namePlayer;
    public Label? level;

    /// <summary>Marks the hero that takes part in the level challenge.</summary>
    public SceneObject? eventlabel;

    /// <summary>The frame of the chosen one.</summary>
    public SceneObject? frame;

    public Colour colorEquip = Colour.White;
    public Colour colorUnEquip = Colour.White;
    public float scaleEquip = 1;
    public float scaleUnEquip = .8f;

    protected override void OnStart()
    {
        Init();
        UpdateInfo();
    }

    /// <summary>
    /// The place among its siblings is the place in the hero list, so cells have to be initialised
    /// again once one has been deleted.
    /// </summary>
    public void Init() => Init(Object.Index);

    public void Init(int index) => InitEquip(SelectCharacterData.Instance.dataPlayer, index);

    /// <summary>
    /// Hides the method of ItemEquip and does not override it: InitEquip still runs the base one,
    /// which sets the chosen state and listens to the index.
    /// </summary>
    public new void UpdateInfo()
    {
        var hero = SelectCharacterManager.dataCreatePlayerInfos[index];
        if (namePlayer.Alive()) namePlayer.Text = hero.Name;
        if (nameCharacter.Alive()) nameCharacter.Text = ObjectDataManager.Instance.GetHero(hero.idPlayer).NameLocalize;
        if (level.Alive()) level.Text = "Lv." + LevelBase.Displayed(hero.LvPlayer);
        if (banner.Alive()) banner.Image = Art.Of($"hero-selection/banner_hero{hero.idPlayer}");
        // Without a current challenge the comparison is with null, so the mark is hidden.
        if (eventlabel.Alive())
            eventlabel.Active = GameManager.Instance.dataAccount.dataEventLevelChallenges.GetCurrentData()?.createIndexSlot == hero.indexCreate;
    }

    public override void Normal() => Show(false);

    public override void Equip() => Show(true);

    public override void UnEquip() => Show(false);

    void Show(bool chosen)
    {
        if (ground.Alive()) ground.Colour = chosen ? colorEquip : colorUnEquip;
        if (frame.Alive()) frame.Active = chosen;
        Object.TweenScale(new Vector2(chosen ? scaleEquip : scaleUnEquip), GrowSeconds).Ease(Easing.OutBack).InRealTime();
    }
}
