namespace Tavro.ItemsUI;

/// <summary>Paying for an opening. The price and what the chest held are one save.</summary>
public sealed partial class UIItemChest
{
    /// <summary>How many openings this cell has begun.</summary>
    int openings;

    static ResourcesUtil Owned => ResourcesUtil.Instance;

    public void RequestOpenSingleChest()
    {
        // A button that said "free" takes nothing, whatever the page hears while the reply is on its way.
        var wasFree = isFree;
        Request(now =>
        {
            if (wasFree || isFree) Trade(() => UseFreeOpening(now), OpenSingleChest);
            else if (keyData.count >= 1) Trade(() => UseKeys(1), OpenSingleChest);
            else if (Owned.CheckOrSuggest(Data.priceSingle)) Trade(OpenSingleChest, () => Owned.SubResource(Data.priceSingle, true));
        });
    }

    public void RequestOpenMultiChest() => Request(_ =>
    {
        if (keyData.count >= KeysForMulti) Trade(() => UseKeys(KeysForMulti), OpenMultiChest);
        else if (Owned.CheckOrSuggest(Data.priceMulti)) Trade(() => Owned.SubResource(Data.priceMulti, true), OpenMultiChest);
    });

    /// <summary>Another request's reply can lift the waiting panel, and then a button can be pressed twice before its own: that opens one chest.</summary>
    void Request(Action<DateTime> open)
    {
        var begun = openings;
        ServerCheck.Then(this, now =>
        {
            if (begun == openings && this.HasRoomOrTell(TypeResources.Recipes)) open(now);
        });
    }

    void Trade(Action first, Action second)
    {
        openings++;
        dataOpen.Trade(first, second);
    }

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
