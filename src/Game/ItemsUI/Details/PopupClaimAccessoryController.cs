namespace Tavro.ItemsUI;

/// <summary>Presents a new accessory on the bench, piece by piece. Nothing else can be clicked until it is claimed.</summary>
public sealed class PopupClaimAccessoryController : Component
{
    /// <summary>How long the bench takes to hand it over.</summary>
    const float Leaving = .5f;

    public RarityFrame frame = null!;
    public Sprite icon = null!;
    public Label txtName = null!, txtDescription = null!, txtStat = null!;

    /// <summary>Holds the texts and the button.</summary>
    public SceneObject claim = null!;

    public Button btnClaim = null!;

    /// <summary>Puts it on at once, where this hero can wear it.</summary>
    public Button btnWear = null!;

    public SceneObject block = null!;

    ControlUIAccessories? Window => GetInParents<ControlUIAccessories>();

    public void Init(AccessoryData data)
    {
        CancelCalls(nameof(DeActiveBlock));
        icon.ShowItem(data, frame, null);
        txtName.Write(data.NameLocalize, data.rarity);
        txtDescription.Text = data.GetDescription();
        txtStat.Text = data.GetStat(0);
        btnWear.Object.Active = PopupInventoryController.Hindrance(data) is null && !GameManager.Instance.CheckEquippedAccessory(data.id);
        Window?.isCrafting = true;
        block.Active = true;
    }

    public void ShowIcon() => frame.Object.Active = true;

    public void ShowCliam() => claim.Active = true;

    public void HidePopup()
    {
        frame.Object.Active = claim.Active = false;
        CallLaterInRealTime(DeActiveBlock, Leaving);
    }

    public void DeActiveBlock()
    {
        block.Active = false;
        Window?.isCrafting = false;
    }

    /// <summary>A page that is taken away in the middle of a show must not come back locked.</summary>
    protected override void OnDisabled()
    {
        frame.Object.Active = claim.Active = false;
        DeActiveBlock();
    }
}
