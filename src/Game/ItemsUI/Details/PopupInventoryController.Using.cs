/*
 * Spends the stack held in item: fragments are exchanged for an accessory, chests for drawn
 * rewards. The click handlers first look for room in the bag, and StillShows confirms that the
 * window still shows the stack and the player owns enough. Trade then takes the stack's pieces,
 * hands over the goods and closes the window. So results are drawn before Trade, and sounds,
 * messages and callbacks follow it.
 */
namespace Tavro.ItemsUI;

/// <summary>Things that are used up: fragments become accessories, chests are opened.</summary>
public sealed partial class PopupInventoryController
{
    public Button? btnCraft, btnCraftRandom, btnOpenCheat;

    public Action? onCraft, onOpenChest;

    static AccessoriesData Catalogue => ObjectDataManager.Instance.accessoriesData;

    static bool IsFull(TypeResources kind) => Game.dataPlayerCreated.Inventory.IsFullSlot(kind);

    /// <summary>Gives way to the window of the full bag where this kind has no room, and says whether it did.</summary>
    public bool CheckFullSlot(TypeResources typeResources)
    {
        // On true the window is already closed, so callers must stop there. The event carries no
        // callBackPlay, so the player is offered no way to go on regardless.
        if (!IsFull(typeResources)) return false;
        Close();
        this.PostEvent(EventID.ShowFullSlotPopup, new FullSlotOutbound { typeSlot = typeResources });
        return true;
    }

    // ---- fragments ----

    public void OnClickCraftFragmentAccessory()
    {
        if (!IsOpened || item is not { } stack || CheckFullSlot(TypeResources.Accessory)) return;
        var fragment = AccessoriesHelper.GetFragmentAccessoryData(stack.idItem);
        Assemble(stack, fragment.fragmentNeed, fragment.Accessory);
    }

    public void OnClickCraftFragmentAccessoryRandom()
    {
        if (!IsOpened || item is not { } stack || CheckFullSlot(TypeResources.Accessory)) return;
        ServerCheck.Then(this, _ =>
        {
            // The answer comes later, when the window, the stack or the free place may be gone, so
            // all are checked again. One piece is enough here, as Assemble checks the full number.
            if (!StillShows(stack, 1) || CheckFullSlot(TypeResources.Accessory)) return;
            var pieces = AccessoriesHelper.GetFragmentRarityData(stack.idItem).fragmentNeed;
            // The stack's idItem serves as the rarity. The first accessory of it whose
            // fragmentRate exceeds the roll wins: with rates 30 and 100, roll 29 gives the first
            // and roll 30 the second.
            Assemble(stack, pieces, () => DrawAccessory((RarityType)stack.idItem, RandNumber.Random(0, 100)));
            SaveCloudManager.BackUpIfOwn();
        });
    }

    /// <param name="roll">From 0 to 99.</param>
    public static AccessoryData? DrawAccessory(RarityType rarity, int roll) =>
        Catalogue.listAccessoriesData.Find(accessory => accessory.rarity == rarity && accessory.fragmentRate > roll);

    void Assemble(ItemAccessories stack, int pieces, Func<AccessoryData?> result)
    {
        if (!StillShows(stack, pieces))
        {
            PopupManager.Instance.OpenNotification(UtilityGame.Text("not_enough_fragments"));
            return;
        }
        // Drawn before anything is taken, so a draw that finds no accessory costs no fragments.
        if (result() is not { } accessory) return;
        Trade(stack, pieces, new ItemGroup { allItem = [new Item(TypeResources.Accessory, accessory.id, 1)] });
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.Unlock);
        var name = XMathf.ToUITextFormat(accessory.NameLocalize, UtilityGame.GetStringColorRarity(accessory.rarity));
        PopupManager.Instance.OpenNotificationNext(UtilityGame.Text("you_receive", name), onCraft);
    }

    // ---- chests ----

    public void OnClickOpenChest()
    {
        // Fixed once, because val follows the slider and the stack: with 5 chests and the slider
        // at 0.5 it is (int)(0.5 * 4) + 1 = 3.
        var count = val;
        if (item is not { } stack || !StillShows(stack, count)) return;
        var tables = Catalogue.ChestItemRateData;
        // Looks through the rewards of all chest tables, not just this chest's, and stops at the
        // first kind without room.
        if (tables.SelectMany(static table => table.itemAndRate).Any(entry => CheckFullSlot(entry.itemRange.type))) return;
        var finds = new ItemGroup();
        // The pattern demands at least one entry, which DrawReward needs for its fallback to the
        // last one. Each chest gets its own roll.
        if (tables.Find(table => table.id == stack.idItem) is { itemAndRate.Count: > 0 } own)
            for (var i = 0; i < count; i++)
                finds.allItem.Add(DrawReward(own, RandNumber.Random01()));
        Trade(stack, count, finds);
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.OpenChest);
        this.PostEvent(EventID.ReceiveItemData, ItemDataPost.Received(finds, UtilityGame.Text("reward")));
        onOpenChest?.Invoke();
    }

    /// <summary>Rounding may leave the last share a hair below 1; what falls in between is the last entry's.</summary>
    public static Item DrawReward(ChestItemRate table, float roll) =>
        (table.itemAndRate.Find(entry => roll <= entry.rate) ?? table.itemAndRate[^1]).itemRange.GetValueGrowUp(Game.dataPlayerCreated.bonusLevelUp);

    /// <summary>In one save; the window has done its work then.</summary>
    void Trade(ItemAccessories stack, int count, ItemGroup goods)
    {
        Game.Together(() =>
        {
            ResourcesUtil.Instance.SubResource(typeResource, stack.idOnInventory, count, true);
            ResourcesUtil.Instance.ReceiveItem(goods);
        });
        Close();
    }
}
