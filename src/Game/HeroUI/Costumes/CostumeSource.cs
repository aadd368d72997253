/*
 * Tells where a costume can be had and puts the way there behind a button. Show asks SourceOf for
 * three things at once: the key of the place's name, a hindrance or null, and the action that is
 * kept in lead. Go runs that action, so before the first Show it does nothing.
 */
namespace Tavro.HeroUI;

/// <summary>Where a costume that is only looked at comes from, and the way there.</summary>
public sealed class CostumeSource : Component
{
    public Label place = null!;
    public Button go = null!;

    Action lead = static () => { };

    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    static ObjectDataManager Design => ObjectDataManager.Instance;

    public void Show(SkinData skin)
    {
        (var name, var hindrance, lead) = SourceOf(skin);
        place.Text = Localize.GetLocalizedString(name);
        go.UsableUnless(hindrance);
    }

    public void Go() => lead();

    (string Name, string? Hindrance, Action Lead) SourceOf(SkinData skin)
    {
        if (skin.IsOwned) return ("tab_wardrobe", null, static () => Menu.controlUICostum!.ShowWardrobe());
        if (!skin.IsEvent) return ("title_shop", OfAnotherHero(skin), () => GetInParents<PanelEquipController>()!.Offer(skin));
        // An event costume belongs to the harvest if an offer there rewards exactly it; without
        // such an offer it counts as midwinter's.
        return Design.listPumkinShopData.Exists(offer => IsIt(offer.reward))
            ? ("title_harvest", Closed(Design.seasonHaloween), static () => GoTo(TypeWindowInMainMenu.HaloweenPumkinShop))
            : ("title_midwinter", Closed(Design.seasonNoel), static () =>
            {
                GoTo(TypeWindowInMainMenu.NoelEvent);
                Menu.controlNoel!.controlUiTab.Focus(UiTabNoel.Shop);
            }
        );

        // The reward's id is the hero and its value the costume, so both have to match.
        bool IsIt(Item reward) => (reward.type, reward.id, reward.value) == (TypeResources.Skin, skin.PlayerId, skin.Id);
    }

    static void GoTo(TypeWindowInMainMenu window) => Menu.controllerPanel.OpenPopupAndCloseAllParentBefore(window);

    /// <summary>
    /// Offer looks the costume up in the store's list, which holds the selected hero's only;
    /// another hero's would get index -1 there.
    /// </summary>
    static string? OfAnotherHero(SkinData skin) =>
        skin.PlayerId == GameManager.Instance.selectedHeroId ? null : UtilityGame.Text("only_for_character", Design.GetHero(skin.PlayerId).NameLocalize);

    static string? Closed(Season season) => season.IsOver ? UtilityGame.Text("festival_over") : null;
}
