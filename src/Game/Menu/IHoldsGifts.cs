namespace Tavro.Menu;

/// <summary>
/// A window with several pages, whose button at home wears a golden sign while one of them gives something. The button leads on to that page, or nobody
/// would find it behind the one that the window opens with.
/// </summary>
public interface IHoldsGifts
{
    /// <summary>Stays where it is if the open page gives something itself.</summary>
    void ShowGift();
}
