namespace Tavro.RewardsUI;

/// <summary>The tabs of the gifts' window. Each has its page in the template of its name under UI/Event.</summary>
public enum EventTab { None, StarterGift, AccumulateSpend, LevelUpPackage, LevelUpPackageSkip, GiftCode }

/// <summary>A tab of the gifts' window; its page is made when it is first chosen.</summary>
public sealed class TabUiEvent : PageTab
{
    public EventTab typeTab;

    protected override void OnWake()
    {
        tabName = typeTab.ToString().ToLowerInvariant();
        base.OnWake();
    }

    protected override void Open()
    {
        page ??= Templates.Current.Get($"UI/Event/{typeTab}");
        base.Open();
        if (content is not null) SceneMainMenu.controls?.controlResource?.Add(content);
    }
}

/// <summary>A page of the gifts' window, 950 × 580.</summary>
public abstract class ContentUIEvent : Component
{
    public EventTab typeTabEvent;

    /// <summary>Runs once, when the page is made.</summary>
    public abstract void Init();

    protected override void OnWake() => Init();
}

/// <summary>Lets a template point at a fund's page.</summary>
public sealed class ControlUiEvent : Component
{
    public UiTabGrowUp? growUp;
}
