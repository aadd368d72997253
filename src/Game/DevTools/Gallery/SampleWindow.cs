namespace Tavro.DevTools;

/// <summary>A window that opens others in every way, to see how they go back.</summary>
public sealed class SampleWindow : AnimatorPanel
{
    public Label log = null!;

    int comebacks;

    public void Over(TypeWindowInMainMenu type) => Manager!.OpenPopupAndKeepParent(type, CameBack);

    public void Instead(TypeWindowInMainMenu type) => Manager!.OpenPopupAndCloseParent(type, CameBack);

    public void Alone(TypeWindowInMainMenu type) => Manager!.OpenPopupAndCloseAllParentBefore(type, CameBack);

    public void CloseAll() => Manager!.CloseToNonePopup();

    public void Say() => PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("notification_choose_skill_branch"), CameBack, true);

    void CameBack() => log.Text = $"Called back {++comebacks}×";
}

/// <summary>Fills a strip with some rewards.</summary>
public sealed class SampleRewards : Component
{
    public List<string> rewards = [];

    protected override void OnStart() => Get<UIShowItemsData>()!.GenerateItems(new ItemGroup { allItem = [.. rewards.Select(static text => new Item(text))] });
}
