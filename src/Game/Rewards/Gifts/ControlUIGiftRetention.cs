namespace Tavro.Rewards;

/// <summary>Welcomes a player who was away, with a gift.</summary>
public sealed class ControlUIGiftRetention : AnimatorPanel
{
    public UIShowItemsData gifts = null!;

    /// <summary>Shown, and not yet given.</summary>
    ItemGroup? data;

    /// <summary>The gift does not come again, so Back takes it as the button does.</summary>
    public override bool CanClose => data is null;

    public override void ProcessBackButton() => OnClickReceiveAll();

    public void GenerateItems(ItemGroup group) => gifts.GenerateItems(data = group);

    public void OnClickReceiveAll()
    {
        ReceiveItem();
        Close();
    }

    public void ReceiveItem()
    {
        if (data is not { } gift) return;
        data = null;
        ResourcesUtil.Instance.ReceiveItem(gift);
    }
}
