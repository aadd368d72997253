/*
 * Holds whether the first-purchase present has been claimed, on top of the state it inherits, and
 * copies both to and from a form with short field names.
 */
namespace Tavro.Shop;

/// <summary>The present that comes with the first purchase.</summary>
public sealed class UserFirstPurchaseData : StateEventAndFeature
{
    public bool wasClaim;

    public UserFirstPurchaseData() { }

    public UserFirstPurchaseData(ShortUserFirstPurchaseData form)
    {
        state = form.st;
        wasClaim = form.wc;
    }

    /// <summary>
    /// Sets the state through SetState, where the constructor above assigns it directly.
    /// </summary>
    public UserFirstPurchaseData(bool wasClaim)
    {
        SetState(true);
        this.wasClaim = wasClaim;
    }

    public bool IsShow
    {
        // Derived from wasClaim, so setting it to true makes the present claimable again.
        get => !wasClaim;
        set => wasClaim = !value;
    }
}

/// <summary><see cref="UserFirstPurchaseData"/> in the cloud backup.</summary>
public sealed class ShortUserFirstPurchaseData
{
    public StateFeatureAndEvent st;
    public bool wc;

    public ShortUserFirstPurchaseData() { }

    public ShortUserFirstPurchaseData(UserFirstPurchaseData data)
    {
        st = data.state;
        wc = data.wasClaim;
    }
}
