namespace Tavro.BattleUI;

/// <summary>A dialog that takes skip tickets.</summary>
public abstract class ControlUISkipBase : AnimatorPanel
{
    const float RisesTo = 70, RiseSeconds = .5f;

    public Label txtGold = null!, txtEXP = null!, txtSkip = null!, txtStamina = null!;

    protected static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    protected override void OnFrame()
    {
        if (IsOpened) ShowCosts();
    }

    /// <summary>Anew in each frame: a skip takes some, and the shop is a click away.</summary>
    protected abstract void ShowCosts();

    /// <summary>Shows the packs of tickets in the dialog's place.</summary>
    public void OpenPanelBuyItems()
    {
        ClosePanelOnly();
        PopupManager.Instance.UpdateBuyItems(1, Localize.GetLocalizedString("skip"), TypeTabShop.Skip);
        Menu.OpenPanelBuyItems(Menu.controllerPanel.ShowCurrentPanel);
    }

    protected static void SpendTickets(int count) => ResourcesUtil.Instance.SubResource(TypeResources.Resources, (int)TypeResourcesValue.Skip, count, true);

    /// <summary>A copy of the label rises and fades; it may say something else.</summary>
    public static void ClaimEffect(Label label, string? text = null)
    {
        var copy = label.Object.Copy(label.Object.Parent!).Get<Label>()!;
        (copy.Text, copy.Depth, copy.Ink) = (text ?? label.Text, label.Depth + 1, Colour.Parse("#ffe9a0"));
        copy.Object.TweenSequence()
            .Then(copy.Object.TweenLocalPosition(copy.Object.LocalPosition with { Y = RisesTo }, RiseSeconds))
            .With(copy.TweenAlpha(0, RiseSeconds / 2).Delay(RiseSeconds / 2))
            .OnComplete(copy.Object.Destroy);
    }
}
