namespace Tavro.BattleUI;

/// <summary>One power-up of the box. A press selects it, and switches it on if one is owned; a press on the selected one switches it off.</summary>
public sealed class ButtonSelectPowerUp : Component
{
    [Authored] int _indexPowerUp;
    [Authored] DataButtonPowerUp _data = null!;

    [Live] public Action<int> onSelectPowerUp = static _ => { }, onBuyPowerUp = static _ => { }, OnSelected = static _ => { };
    [Live] public Action onDeselected = static () => { };

    public DataButtonPowerUp Data => _data;

    public void SelectPower() => onSelectPowerUp(_indexPowerUp);

    public void BuyPower() => onBuyPowerUp(_indexPowerUp);

    public void SetInfoBtnPower(string txtDes, int total, int price)
    {
        Data.max = MapLevelManager.Instance.MaxItemsPowerUp;
        Data.isSelected = Data.isActive = false;
        Data.txtDes = txtDes;
        Data.UpdatePrice(price);
        Data.UpdateTotal(total);
        Data.UpdateButtonBuy();
    }

    public void UpdatePowerUpState()
    {
        Data.isSelected = !Data.isSelected;
        Data.isActive = Data is { isSelected: true, total: > 0 };
        if (Data.isSelected) OnSelected(_indexPowerUp);
        else onDeselected();
    }

    public void Active() => Data.isSelected = true;

    public void Deactive() => Data.isSelected = false;

    /// <summary>One more is owned.</summary>
    public void UpdateTotal()
    {
        Data.UpdateTotal(Data.total + 1);
        Data.UpdateButtonBuy();
    }
}

/// <summary>What a power-up's button knows and shows.</summary>
public sealed class DataButtonPowerUp : Component
{
    public Label txtNum = null!, txtPrice = null!;
    public SceneObject active = null!, selected = null!;

    /// <summary>An empty box on what is owned and stays behind, since buying ticks nothing.</summary>
    public SceneObject canTick = null!;

    public Button btnBuy = null!;

    [Live] public string txtDes = "";

    /// <summary>How many are owned, at how many buying stops, and the souls that one costs.</summary>
    [Live] public int total, max, price;

    [Live] public bool isSelected { get => selected.Active; set => selected.Active = value; }

    /// <summary>Switched on for the next battle.</summary>
    [Live] public bool isActive { get => active.Active; set => active.Active = value; }

    protected override void OnFrame()
    {
        Costs.Show(txtPrice, TypeResourcesValue.Soul, price);
        canTick.Active = total > 0 && !isActive;
    }

    public void UpdatePrice(int price) => txtPrice.Text = (this.price = price).ToString();

    public void UpdateTotal(int total) => txtNum.Text = (this.total = total).ToString();

    public void UpdateButtonBuy() => btnBuy.UsableUnless(total < max ? null : UtilityGame.Format(Localize.GetLocalizedString("why_enough_of_these"), max));
}
