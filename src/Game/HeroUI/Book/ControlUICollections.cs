namespace Tavro.HeroUI;

/// <summary>The traveller's book: heroes, enemies, bosses and things, a tab each.</summary>
public sealed class ControlUICollections : AnimatorPanel
{
    public TabHost tabs = null!;
    public ControlUICharacterCollection characterCollection = null!;

    /// <summary>Whichever page it was closed on.</summary>
    public void ShowHero(int heroId)
    {
        tabs.Select("heroes");
        characterCollection.OnSelectHero(heroId);
    }
}

public sealed class CollectionTab : PageTab;

/// <summary>Accessories or materials, on the page of things.</summary>
public sealed class CollectionAccessoryTab : PageTab;
