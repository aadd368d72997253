/*
 * Binds the Counter on its object to one currency: Kind gives the amount, the event that reports a
 * change and the shop tab for whichever currency is set, with gold for those it does not name.
 * Switching on shows the amount at once, while a change event makes the number run.
 */
namespace Tavro.Windows;

/// <summary>Keeps a purse true in a window that covers the main menu's own.</summary>
public sealed class ShowsCurrency : Component
{
    /// <summary>Gold, souls, stamina or skip tickets.</summary>
    public TypeResourcesValue currency;

    public long Owned => Kind.Owned;

    Counter Purse => Get<Counter>()!;

    (long Owned, EventID Changed, TypeTabShop Sold) Kind => currency switch
    {
        TypeResourcesValue.Stamina => (ResourcesUtil.Instance.GetResourceStamina(), EventID.ChangeStamina, TypeTabShop.Stamina),
        TypeResourcesValue.Soul => (ResourcesUtil.Instance.GetResourceSoul(), EventID.ChangeSoul, TypeTabShop.Soul),
        TypeResourcesValue.Skip => (ResourcesUtil.Instance.GetResourceSkip(), EventID.ChangeSkip, TypeTabShop.Skip),
        _ => (ResourcesUtil.Instance.GetResourceGold(), EventID.ChangeGold, TypeTabShop.Package),
    };

    /// <summary>
    /// The event and the way of writing are chosen once, here, so currency has to be set before.
    /// </summary>
    protected override void OnWake()
    {
        if (currency == TypeResourcesValue.Stamina) Purse.Write = UtilityGame.StaminaText;
        this.RegisterListener(Kind.Changed, (_, _) => Purse.Value = Owned);
    }

    protected override void OnEnabled() => Purse.Jump(Owned);

    public void OpenShop() => SceneMainMenu.controls?.controlsUI.OpenShop(Kind.Sold);
}
