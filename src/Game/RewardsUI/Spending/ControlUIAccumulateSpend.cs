namespace Tavro.RewardsUI;

/// <summary>Shows what a tier of spending gives, before it is taken from its marker.</summary>
public sealed class ControlUIAccumulateSpend : AnimatorPanel
{
    public UIShowItemsData scrollItem = null!;
    public Sprite present = null!;

    Action? onReceive;

    public void Open(AccumulateSpendData data, Action? onReceive)
    {
        this.onReceive = onReceive;
        Manager?.OpenPopupAndCloseParent(windowType);
        present.Image = Spending.PresentOf(data);
        scrollItem.GenerateItems(data);
        scrollItem.AddPowerUps(data.pu);
        scrollItem.Arrange();
    }

    public void Receive()
    {
        var claim = onReceive;
        onReceive = null;
        if (Leave()) claim?.Invoke();
    }
}
