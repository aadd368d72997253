namespace Tavro.RewardsUI;

/// <summary>Welcomes a player who was away, with a gift.</summary>
public sealed class ControlUIGiftRetention : AnimatorPanel
{
    public UIShowItemsData gifts = null!;

    /// <summary>Shown, and not yet given.</summary>
    ItemGroup? data;

    /// <summary>Back takes the gift as the button does.</summary>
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
        // The absence ends with its gift, so that whoever leaves before taking it finds it again.
        GameManager.Instance.Together(() =>
        {
            ResourcesUtil.Instance.ReceiveItem(gift);
            GameCounter.Instance.UpdateLastPlayTime();
        });
        GameManager.Instance.isCheckedRetention = true;
        Claiming.Collect(gifts, gift);
    }
}
