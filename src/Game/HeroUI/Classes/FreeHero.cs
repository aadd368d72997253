namespace Tavro.HeroUI;

/// <summary>Names a hero who joins for nothing wherever another one is offered, or players save soul with nobody to play meanwhile.</summary>
public sealed class FreeHero : Component
{
    public Label joins = null!;

    /// <summary>-1 while there is none.</summary>
    [Live] public int HeroId { get; private set; } = -1;

    protected override void OnWake() => Show();

    public void Show()
    {
        HeroId = Enumerable.Range(0, UtilityGame.MAX_HERO).FirstOrDefault(ControlUICreateCharacter.IsGiftLeft, -1);
        Object.Active = HeroId >= 0;
        if (HeroId < 0) return;
        joins.Text = UtilityGame.Format(Localize.GetLocalizedString("hero_joins_free"), ObjectDataManager.Instance.GetHero(HeroId).NameLocalize);
    }
}
