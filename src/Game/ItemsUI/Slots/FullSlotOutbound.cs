namespace Tavro.ItemsUI;

/// <summary>Comes with <see cref="EventID.ShowFullSlotPopup"/>: something has found no room in the bag.</summary>
public sealed class FullSlotOutbound
{
    /// <summary>For a player who goes on anyway; none where that cannot be done.</summary>
    public Action? callBackPlay;

    public TypeResources typeSlot;
}
