namespace Tavro.BattleUI;

/// <summary>The lucky wheel after a run of the trick mode. It turns once, and multiplies what the run has brought or takes its gold and soul.</summary>
public sealed class ControlSpinTrickMode : BattlePanel
{
    public const string keyUnLucky = "unlucky", keyBonus = "bonus";

    public SpinWheel spin = null!;
    public Button btnRotate = null!, btnBack = null!, btnOdds = null!;
    public SceneObject itemSpinParent = null!;

    /// <summary>The lamps on its rim, which blink while it turns.</summary>
    public ClipPlayer light = null!;

    /// <summary>Seconds for which the player sees where it has stopped.</summary>
    public float rest;

    int indexRandom;
    ControlUIPopupPercent? odds;

    [Live] public bool IsSpinning { get; private set; }

    static List<ItemSpinLuckyTrickModeData> spinData => ObjectDataManager.Instance.spinTrickModeData.data;

    static ManagerTrickMode managerTrickMode => (ManagerTrickMode)Mode;

    protected override void OnWake()
    {
        base.OnWake();
        spin.finishSpin += RewardSpin;
    }

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        SetUpSpin();
        Refresh();
    }

    public void SetUpSpin()
    {
        foreach (var (cell, slice) in itemSpinParent.GetAll<ItemUISpinHalloween>(true).Zip(spinData))
        {
            cell.SetValue(NameOf(slice));
            cell.SetIcon(null, "");
        }
    }

    public void Refresh() => (btnBack.Usable, btnOdds.Usable, IsSpinning) = (true, true, false);

    /// <summary>The slots are equally wide, and their chances differ.</summary>
    public void ShowOdds()
    {
        if (!IsOpened) return;
        odds ??= Templates.Current.Get("UI/PopupPercent").Copy(Object.Parent!).Get<ControlUIPopupPercent>()!;
        odds.Get<Panel>()!.BringToFront();
        odds.Open();
        odds.Init(
        [
            .. from slice in spinData
            orderby slice.GetIntBonus
            group slice.rate by NameOf(slice) into outcome
            select new PercentData(outcome.Key, outcome.Sum(), Item.Gold(1)),
        ]);
    }

    /// <summary>Closes what lies over the wheel, if anything does, and else the wheel, unless that turns.</summary>
    public void GoBack()
    {
        if (odds is { IsOpened: true }) odds.Close();
        else if (!IsSpinning) Close();
    }

    static string NameOf(ItemSpinLuckyTrickModeData slice) => slice.type == keyUnLucky ? Localize.GetLocalizedString("bad_luck") : "x" + slice.GetIntBonus;

    /// <summary>The slot that a draw between 0 and the sum of all weights falls into.</summary>
    public static int SlotOf(float drawn)
    {
        var sum = 0f;
        return Math.Max(spinData.FindIndex(slice => (sum += slice.rate) > drawn), 0);
    }

    public void Rotate()
    {
        if (!IsOpened || !btnRotate.Usable) return;
        (btnRotate.Usable, btnBack.Usable, btnOdds.Usable, IsSpinning) = (false, false, false, true);
        spin.Rotate(indexRandom = SlotOf(RandNumber.Random(0, spinData.Sum(static slice => slice.rate))));
        Settle(spinData[indexRandom]);
        light.Replay();
    }

    /// <summary>Before it turns, or whoever sees it come to a bad end would end the game first.</summary>
    static void Settle(ItemSpinLuckyTrickModeData slice)
    {
        if (slice.type == keyUnLucky) managerTrickMode.UnLuckySpin();
        else if (slice.type == keyBonus) managerTrickMode.RewardSpin(slice.GetIntBonus);
        Preferences.Save();
        SaveCloudManager.BackUpIfOwn();
    }

    /// <summary>It has come to rest.</summary>
    public void RewardSpin()
    {
        light.Jump(false);
        itemSpinParent.Children[indexRandom].GetInChildren<ClipPlayer>()?.Replay();
        CallLater(ShowPrize, rest);
    }

    void ShowPrize()
    {
        ((ControlUITrickMode)Mode.controlUI).OpenPanelSpinReward();
        Refresh();
    }
}

/// <summary>A slot of a wheel in a window.</summary>
public sealed class ItemUISpinHalloween : Component
{
    public Label txtValue = null!;
    public Sprite icon = null!;

    public void SetValue(string val) => txtValue.Text = val;

    /// <summary>Without either it shows none.</summary>
    public void SetIcon(SpriteAtlas? atlas, string spriteName)
    {
        icon.Image = spriteName == "" ? null : atlas?.GetSprite(spriteName);
        icon.Object.Active = icon.Image is not null;
    }
}
