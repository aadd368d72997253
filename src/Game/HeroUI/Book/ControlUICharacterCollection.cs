/*
 * Turns through the heroes by index and redraws the page each time. Enabling, the arrows and
 * OnSelectHero go through TurnTo, which bounds the index; SelectCharacter then fills the wheel,
 * name, figure and page marks from it.
 */
namespace Tavro.HeroUI;

/// <summary>The book's pages about heroes: one class at a time, with its skills on a wheel.</summary>
public sealed class ControlUICharacterCollection : Component
{
    const int ShownGear = 20;

    public HeroStand contentCharacter = null!;
    public SceneObject backCharacter = null!, nextCharacter = null!;
    public Label nameCharacter = null!;
    public PointSelectItemPackage pointSelect = null!;
    public ControlUISkillCharacter controlUISkillCharacter = null!;

    [Live] public int index;

    /// <summary>
    /// The index counts pages; hero data is looked up by the id that GetHeroId gives for that page.
    /// </summary>
    public int heoIndex => UtilityGame.GetHeroId(index);

    static int Heroes => ObjectDataManager.Instance.heroCollection.ListHero.Length;

    protected override void OnEnabled() => TurnTo(0);

    public void OnClickBack() => TurnTo(index - 1);

    public void OnClickNext() => TurnTo(index + 1);

    public void OnSelectHero(int heroId)
    {
        if (heroId > 0) TurnTo(heroId);
    }

    void TurnTo(int page)
    {
        // Needs at least one hero, since Math.Clamp throws when the upper bound is -1.
        index = Math.Clamp(page, 0, Heroes - 1);
        SelectCharacter();
    }

    public void SelectCharacter()
    {
        controlUISkillCharacter.Init(heoIndex);
        nameCharacter.Text = ObjectDataManager.Instance.GetHero(heoIndex).NameLocalize;
        contentCharacter.Show(heoIndex, ShownGear, ShownGear);
        contentCharacter.Get<ClipPlayer>()?.Replay();
        pointSelect.Init(Heroes, index);
        (backCharacter.Active, nextCharacter.Active) = (index > 0, index < Heroes - 1);
    }
}
