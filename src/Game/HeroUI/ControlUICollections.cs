namespace Tavro.HeroUI;

/// <summary>The book of everything that can be collected.</summary>
public sealed class ControlUICollections : AnimatorPanel
{
    public ControlUICharacterCollection? characterCollection;
}

/// <summary>Its pages about heroes.</summary>
public sealed class ControlUICharacterCollection : Component
{
    [Live] public int heroId;

    public void OnSelectHero(int heroId) => this.heroId = heroId;
}
