namespace Tavro.ItemsUI;

/// <summary>Asked in the main menu before anything that brings things into the bag.</summary>
public static class BagRoom
{
    /// <summary>Whether this kind has a free place; if not, the window of the full bag opens.</summary>
    /// <param name="anyway">Offered there to a player who goes on all the same.</param>
    public static bool HasRoomOrTell(this Component asker, TypeResources kind, Action? anyway = null)
    {
        if (!GameManager.Instance.dataPlayerCreated.Inventory.IsFullSlot(kind)) return true;
        asker.PostEvent(EventID.ShowFullSlotPopup, new FullSlotOutbound { callBackPlay = anyway, typeSlot = kind });
        return false;
    }

    /// <summary>At once, or when a player whose loot has no room wants it all the same.</summary>
    public static void IfLootFits(this Component asker, Action goOn)
    {
        if (asker.HasRoomOrTell(TypeResources.Materials, goOn)) goOn();
    }
}
