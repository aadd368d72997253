namespace Tavro.BattleUI;

/// <summary>The four power-ups that may be bought and taken along into a battle, which then spends one of each.</summary>
public sealed class BoxPowerUp : Component
{
    [Authored] Label _description = null!;
    [Authored] ButtonSelectPowerUp[] _listPowerUp = [];

    /// <summary>Souls are missing; <see cref="GameManager.deltaSoul"/> says how many.</summary>
    [Live] public Action onLackResource = static () => { };

    protected override void OnWake()
    {
        foreach (var button in _listPowerUp)
        {
            button.onSelectPowerUp += SelectPowerUp;
            button.onBuyPowerUp += BuyPowerUp;
            button.onDeselected += Deselected;
            button.OnSelected += UpdateDescription;
            button.OnSelected += UpdateSelected;
        }
    }

    /// <param name="id">The player's next stage, counted through all maps: worth and price grow with it.</param>
    public void UpdateInfoListPowerUp(int id)
    {
        var design = ObjectDataManager.Instance;
        foreach (var (index, button) in _listPowerUp.Index())
        {
            // As a decimal number, or the dust of its binary form would cost a share such as .53 a whole percent.
            var percent = (int)((decimal)design.GetPercentPowerUp(id, index) * 100);
            var description = DataPowerUp.GetNamePower(UtilityGame.listNamePowerUp[index], percent);
            button.SetInfoBtnPower(description, MapLevelManager.Instance.GetTotalPowerUp(index), design.GetPricePowerUp(id, index));
        }
        Init();
    }

    public void Init()
    {
        SelectPowerUp(0);
        UpdateDescription(0);
        UpdateSelected(0);
    }

    /// <summary>Which of them are switched on.</summary>
    public bool[] GetListPowerUp() => [.. _listPowerUp.Select(static button => button.Data.isActive)];

    public bool IsSwitchedOn(int index) => _listPowerUp[index].Data.isActive;

    public void SelectPowerUp(int index) => Log.Try(() => _listPowerUp[index].UpdatePowerUpState());

    /// <summary>Buying switches nothing on.</summary>
    public void BuyPowerUp(int index) => Log.Try(() =>
    {
        var (button, owned) = (_listPowerUp[index], ResourcesUtil.Instance);
        var price = Item.Soul(button.Data.price);
        if (!owned.CheckResource(price))
        {
            GameManager.Instance.deltaSoul = owned.Missing(price);
            onLackResource();
            return;
        }
        GameManager.Instance.Together(() =>
        {
            owned.SubResource(price, true);
            owned.AddResource(TypeResources.PowerUp, index, 1, true);
        });
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.BuyPackage);
        button.UpdateTotal();
        if (button.Data.isActive) return;
        // A click on the one that is selected would only give it up.
        button.Deactive();
        _description.Text = Localize.GetLocalizedString("power_up_take_along");
    });

    public void UpdateDescription(int index) => _description.Text = _listPowerUp[index].Data.txtDes;

    public void Deselected() => _description.Text = "";

    public void UpdateSelected(int index)
    {
        ClearPowerUpActive();
        _listPowerUp[index].Active();
    }

    /// <summary>Takes the frame away; what is switched on stays so.</summary>
    public void ClearPowerUpActive()
    {
        foreach (var button in _listPowerUp) button.Deactive();
    }
}
