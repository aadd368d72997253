namespace Tavro.DevTools;

/// <summary>The second layouts of the main menu and the choice of heroes, to which nothing in the game leads.</summary>
public static class LayoutSamples
{
    [Sample("Menu/KeyLayout", InMenu = false)]
    public static void KeyMenu() => SceneManager.Open("Scenes/keyMenu", "keyMenu");

    [Sample("HeroUI/Slots", InMenu = false)]
    public static void HeroSlots() => SceneManager.Open("Scenes/heroSlots", "heroSlots");

    [Sample("HeroUI/SlotsTaken", InMenu = false)]
    static void AllSlotsTaken()
    {
        for (var heroId = SceneLoadCharacter.numberHeroesCreated; heroId <= UtilityGame.MAX_HERO_ID; heroId++)
            GameManager.Instance.CreateHero(heroId, ControlUICreateCharacter.DrawName());
        HeroSlots();
    }
}
