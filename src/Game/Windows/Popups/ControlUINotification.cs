namespace Tavro.Windows;

/// <summary>A notice with one button, or a question with two.</summary>
public sealed class ControlUINotification : Component
{
    /// <summary>How large a prize is; a new hero or costume is worth a longer look.</summary>
    const float SizeOfThing = 96, SizeOfFigure = 190;

    /// <summary>How much higher the board grows, on top of that.</summary>
    const float RoomAroundPrize = 42;

    public Label txtLabel = null!;
    public Label txtDes = null!;
    public SceneObject btnNormal = null!;
    public SceneObject btnYesNo = null!;
    public SceneObject btnYesNoCancel = null!;

    /// <summary>Stands for <see cref="btnYesNo"/> where a hand that is used to the bright button must not spend money.</summary>
    public SceneObject btnBrightNo = null!;

    /// <summary>Stands above the words in front of its rays, where something was won.</summary>
    public Sprite? prize;

    /// <summary>Nobody celebrates what is only on offer.</summary>
    public SceneObject? confetti;

    float roomTaken, prizeSize = SizeOfThing;

    /// <summary>Whether a button closes it without its animation.</summary>
    [Live] public bool closeImidiate;

    [Live] public TypeNotificationWindow typeNotice;

    public Action? ClickYes;

    /// <summary>Whoever wants to hear of a no says so after opening the notice.</summary>
    public Action? ClickNo;

    internal void Ask(string text, Action? action, bool isYesNo, bool closeAtOnce)
    {
        if (txtLabel.Get<Localize>() is { localizationKey: not "" and var usual }) txtLabel.Text = Localize.GetLocalizedString(usual);
        txtDes.Text = text;
        closeImidiate = closeAtOnce;
        typeNotice = action is null ? TypeNotificationWindow.Normal : TypeNotificationWindow.YesNo;
        ClickYes = action;
        ClickNo = null;
        Init(isYesNo);
        if (roomTaken > 0) ShowPrize(null);
    }

    /// <summary>For this notice alone: the next has the usual one again.</summary>
    internal void SetTitle(string title) => txtLabel.Text = title;

    /// <summary>For this notice alone, too.</summary>
    internal void ShowPrize(Item? won, bool isOffer = false)
    {
        if (prize?.Object.Parent is not { } stage) return;
        confetti?.Active = !isOffer;
        stage.Active = won is not null;
        if (won is not null) prize.ShowPrize(won);
        var size = won?.type is TypeResources.Hero or TypeResources.Skin ? SizeOfFigure : SizeOfThing;
        prize.Size = new Vector2(size);
        stage.LocalPosition += new Vector3(0, (prizeSize - size) / 2, 0);
        prizeSize = size;
        var more = (won is null ? 0 : size + RoomAroundPrize) - roomTaken;
        roomTaken += more;
        txtDes.Margin += new Vector4(0, 0, 0, more);
        txtDes.GetInParents<FitsText>()!.Padding += new Vector2(0, more / 2);
    }

    public void Init(bool isYesNo)
    {
        var asks = typeNotice == TypeNotificationWindow.YesNo;
        btnNormal.Active = !asks;
        btnYesNo.Active = asks && isYesNo;
        btnYesNoCancel.Active = asks && !isYesNo;
        btnBrightNo.Active = false;
    }

    /// <summary>For this question alone: the bright button is the one that leaves everything as it is.</summary>
    internal void BrightenNo() => (btnYesNo.Active, btnBrightNo.Active) = (false, true);

    public void ClickBtnYes() => Answer(ClickYes);

    public void ClickBtnNo() => Answer(ClickNo);

    /// <summary>The answer may lead to the next notice, so this one is over and forgotten before it runs.</summary>
    void Answer(Action? answer)
    {
        var atOnce = closeImidiate;
        closeImidiate = false;
        ClickYes = ClickNo = null;
        PopupManager.Instance.CloseNotificationPopUp(atOnce);
        answer?.Invoke();
    }
}
