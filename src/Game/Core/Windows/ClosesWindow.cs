namespace Tavro.Core;

/// <summary>Lets the button on its object close the window that it lies on.</summary>
public sealed class ClosesWindow : Component
{
    protected override void OnStart() => Get<Button>()?.OnClick.Add(() => GetInParents<MainMenuBasePanel>()?.Close());
}
