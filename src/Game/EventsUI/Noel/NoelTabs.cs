namespace Tavro.EventsUI;

/// <summary>Each has a template of its name in UI/EventNoel.</summary>
public enum UiTabNoel { Summary, Introduce, AccumulateSpend, Bank, Quest, Spin, Chest, Shop }

/// <summary>The fair's tabs by their kind.</summary>
public sealed class ControlTabNoel : Component
{
    public List<UITabNoel> allTabButton => field ??= Object.GetAll<UITabNoel>(true);

    public UiTabNoel Current => allTabButton.Find(static button => button.isSelect)!.tab;

    /// <summary>As a click on its button does; returns what it shows.</summary>
    public BaseTabContent? Focus(UiTabNoel tab)
    {
        var button = ButtonOf(tab);
        button.OnSelectTab();
        return button.Page;
    }

    public void Refresh()
    {
        foreach (var button in allTabButton) button.Page?.Refresh();
    }

    public void TrySetNotifacation(UiTabNoel tab, bool isSet) => ButtonOf(tab).notiObj.Active = isSet;

    UITabNoel ButtonOf(UiTabNoel tab) => allTabButton.Find(button => button.tab == tab)!;
}

/// <summary>One of them. It brings its page up to date with each click.</summary>
public sealed class UITabNoel : PageTab
{
    public Label txtButton = null!;
    public SceneObject notiObj = null!;
    public Colour colorFocus, colorUnFocus;

    public UiTabNoel tab => Enum.Parse<UiTabNoel>(tabName);

    public BaseTabContent? Page => content?.Get<BaseTabContent>();

    public override void OnSelectTab()
    {
        if (GetInParents<ControlUIEventNoel>() is not { isSpinning: true }) base.OnSelectTab();
        Page?.Refresh();
    }

    protected override void Open()
    {
        page ??= Templates.Current.Get($"UI/EventNoel/{tabName}");
        base.Open();
        content!.Name = tabName;
        txtButton.Ink = colorFocus;
    }

    protected override void Close()
    {
        base.Close();
        txtButton.Ink = colorUnFocus;
    }
}

/// <summary>What a tab of the fair shows.</summary>
public abstract class BaseTabContent : Component
{
    public virtual bool IsNotification => false;

    protected ControlUIEventNoel controlUIEventNoel => GetInParents<ControlUIEventNoel>()!;

    protected static NoelEventData Design => ObjectDataManager.Instance.dataNoelEvent;
    protected static DataCreatePlayer Profile => GameManager.Instance.dataPlayerCreated;

    protected override void OnWake() => Init();

    /// <summary>Once, when it has been made.</summary>
    public virtual void Init() { }

    /// <summary>Whenever its button is clicked, and when the window opens.</summary>
    public virtual void Refresh() { }

    public virtual void TryShowNoti() { }
}
