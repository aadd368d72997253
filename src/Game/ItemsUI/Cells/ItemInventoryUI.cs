namespace Tavro.ItemsUI;

/// <summary>A cell of a list of things. It does nothing by itself: its screen fills it, marks it and hears of its clicks.</summary>
public abstract class ItemInventoryUI : Component
{
    /// <summary>How much is left to see of something that cannot be sold.</summary>
    const float Faded = .4f;

    public SceneObject? tickSell;

    /// <summary>The one on its own object unless set.</summary>
    public Button? btn;

    /// <summary>None in a cell of the catalogue.</summary>
    [Live] public ItemAccessories? item;

    public abstract TypeResources typeResources { get; }

    public virtual bool canSelectSell => true;

    public virtual RarityType rarity => RarityType.BASIC;

    /// <summary>What it is worth in the currency that sales pay today.</summary>
    public abstract int GetGollSell();

    public abstract void OnClickItem();

    protected override void OnWake()
    {
        btn ??= Get<Button>();
        btn?.OnClick.Add(OnClickItem);
    }

    public void NonSell() => Mark(false, true);

    public void SelectSell() => Mark(true, true);

    public void UnSelectSell() => Mark(false, canSelectSell);

    void Mark(bool isTicked, bool isUsable)
    {
        tickSell?.Active = isTicked;
        btn?.UsableIf(isUsable, "sell_worn");
        Get<Widget>()?.Alpha = isUsable ? 1 : Faded;
    }
}
