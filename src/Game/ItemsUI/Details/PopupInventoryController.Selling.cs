namespace Tavro.ItemsUI;

/// <summary>Stacks that the player owns, and the sale of anything. The window pays; whoever opened it takes the goods.</summary>
public sealed partial class PopupInventoryController
{
    public Button? btnSell;

    /// <summary>Is switched with what it lies on.</summary>
    public Slider? slider;

    public Label? txtSlider, txtSell;

    /// <summary>For one, in gold.</summary>
    [Live] public Item priceSell = new();

    /// <summary>Gets how many were sold.</summary>
    public Action<int>? onSell;

    /// <summary>How many are chosen, from one to the whole stack.</summary>
    public int val => item is null || slider is null ? 1 : (int)(slider.Value * (item.count - 1)) + 1;

    Proceeds Offered => Proceeds.OfGold(priceSell.value * val, 1);

    public void InitMaterial(ItemMaterialUI item, Action<int>? onSell)
    {
        ShowStack(item, item.data, onSell);
        Offer(btnOptain);
    }

    public void InitOther(ItemOtherUI item, Action<int>? onSell)
    {
        ShowStack(item, item.data, onSell);
        var pieces = item.data switch { FragmentAccessoryData one => one.fragmentNeed, FragmentRarityData any => any.fragmentNeed, _ => 0 };
        foreach (var craft in new[] { btnCraft, btnCraftRandom }) craft?.LooksOff = item.item?.count < pieces;
        Offer(item.typeResource switch
        {
            TypeResources.FragmentAccessory => btnCraft,
            TypeResources.FragmentRarityAccessory => btnCraftRandom,
            TypeResources.ChestItem => btnOpenCheat,
            _ => null,
        });
    }

    void ShowStack(ItemStackUI cell, BaseItem data, Action<int>? sell)
    {
        onSell = sell;
        Show(cell.typeResources, data, cell.item, null);
        Offer(btnSell);
        SetSlider(true);
    }

    public void SetSlider(bool active)
    {
        slider?.Object.Parent!.Active = active;
        slider?.Value = 0;
        OnChangeValueSlider();
    }

    public void OnChangeValueSlider()
    {
        if (item is not null) txtSlider?.Text = $"{val}/{item.count}";
        txtSell?.Text = Offered.In("sell_for");
    }

    public void OnClickSell()
    {
        if (!IsOpened || item is not { } goods) return;
        var (count, proceeds) = (val, Offered);
        var question = goods.IsCanStack ? UtilityGame.Text("sell_material", count, txtName.Text) : UtilityGame.Text("sell_accessories", txtName.Text);
        var warning = AccessoriesHelper.GetItemData(typeResource, idItem)?.Rarity() >= RarityType.LENGENDARY ? "\n" + UtilityGame.Text("sell_legendary") : "";
        proceeds.Ask($"{question} ({proceeds}){warning}", () => Sell(goods, count, proceeds));
    }

    void Sell(ItemAccessories goods, int count, Proceeds proceeds)
    {
        if (!StillShows(goods, count)) return;
        proceeds.PayFor(() => onSell?.Invoke(count));
        Close();
    }

    /// <summary>For whoever has waited for an answer: the window may be gone by now, or the goods.</summary>
    bool StillShows(ItemAccessories goods, int count) => this.Alive() && IsOpened && item == goods && ResourcesUtil.Instance.Owns(typeResource, goods, count);
}
