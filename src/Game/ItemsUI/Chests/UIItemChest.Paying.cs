namespace Tavro.ItemsUI;

/// <summary>Paying for an opening. The price and what the chest held are one save.</summary>
public sealed partial class UIItemChest
{
    static ResourcesUtil Owned => ResourcesUtil.Instance;

    public void RequestOpenSingleChest()
    {
        // A button that said "free" takes nothing, whatever the page hears while the reply is on its way.
        var wasFree = isFree;
        Request(now =>
        {
            if (wasFree || isFree) dataOpen.Trade(() => UseFreeOpening(now), OpenSingleChest);
            else if (keyData.count >= 1) dataOpen.Trade(() => UseKeys(1), OpenSingleChest);
            else if (Costs.Check(Data.priceSingle)) dataOpen.Trade(OpenSingleChest, () => Owned.SubResource(Data.priceSingle, true));
        });
    }

    public void RequestOpenMultiChest() => Request(_ =>
    {
        if (keyData.count >= KeysForMulti) dataOpen.Trade(() => UseKeys(KeysForMulti), OpenMultiChest);
        else if (Costs.Check(Data.priceMulti)) dataOpen.Trade(() => Owned.SubResource(Data.priceMulti, true), OpenMultiChest);
    });

    void Request(Action<DateTime> open) => ServerCheck.Then(this, now =>
    {
        if (this.HasRoomOrTell(TypeResources.Recipes)) open(now);
    });

    void UseFreeOpening(DateTime now)
    {
        FreeChest.Use(Data, now);
        isFree = false;
    }

    void UseKeys(int count)
    {
        keyData.count -= count;
        Owned.SubResource(TypeResources.KeyItem, keyData.idOnInventory, count, true);
    }

    public void OpenSingleChest() => Announce(false);

    public void OpenMultiChest() => Announce(true);

    void Announce(bool isMulti)
    {
        dataOpen.isMultiChest = isMulti;
        this.PostEvent(EventID.OpenChest, dataOpen);
    }
}
