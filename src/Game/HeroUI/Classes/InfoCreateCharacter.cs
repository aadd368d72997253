/*
 * Puts a class's name and story on two labels, for a given hero or one that Reload looks up by id.
 */
using Tavro.DesignData;

namespace Tavro.HeroUI;

/// <summary>The name and the story of a class.</summary>
public sealed class InfoCreateCharacter : Component
{
    public Label nameCharacter = null!;
    public Label descriptCharacter = null!;

    public void Reload(int heroId) => LoadInfoHero(ObjectDataManager.Instance.GetHero(heroId));

    public void LoadInfoHero(Hero hero)
    {
        nameCharacter.Text = hero.NameLocalize;
        // Description is a localization key, whereas NameLocalize is shown as it stands.
        descriptCharacter.Text = Localize.GetLocalizedString(hero.Description);
    }
}
