namespace Tavro.EventsUI;

/// <summary>Each has a template of its name in UI/EventNoel.</summary>
public enum UiTabNoel { Summary, Introduce, AccumulateSpend, Bank, Quest, Spin, Chest, Shop }

/// <summary>A row of tab buttons, of which one has the focus.</summary>
public class BaseControlUiTab : Component
{
    /// <summary>In their order on the screen.</summary>
    public List<BaseTabNoel> allTabButton => field ??= Object.GetAll<BaseTabNoel>(true);

    public virtual void Init()
    {
        foreach (var button in allTabButton) button.Init(this);
    }

    public virtual void Focus(BaseTabNoel tab)
    {
        foreach (var button in allTabButton)
            if (button == tab) button.Focus();
            else button.UnFocus();
    }

    public void Refresh()
    {
        foreach (var button in allTabButton) button.content?.Refresh();
    }
}

/// <summary>The fair's tabs. The first stands in the open scene, the others before a veil.</summary>
public sealed class ControlTabNoel : BaseControlUiTab
{
    public SceneObject fadeBG = null!;

    /// <summary>Where the tabs' contents are made.</summary>
    public SceneObject contentGroup = null!;

    public override void Init()
    {
        base.Init();
        Focus(allTabButton[0]);
    }

    public override void Focus(BaseTabNoel tab)
    {
        if (GetInParents<ControlUIEventNoel>() is { isSpinning: true }) return;
        base.Focus(tab);
        fadeBG.Active = tab != allTabButton[0];
    }

    /// <summary>As a click on its button does; returns what it shows.</summary>
    public BaseTabContent? Focus(UiTabNoel tab)
    {
        var button = ButtonOf(tab);
        button?.ClickButton();
        return button?.content;
    }

    public void TrySetNotifacation(UiTabNoel tab, bool isSet) => ButtonOf(tab)?.SetNotification(isSet);

    UITabNoel? ButtonOf(UiTabNoel tab) => allTabButton.OfType<UITabNoel>().FirstOrDefault(button => button.tab == tab);
}

public abstract class BaseTabNoel : Component
{
    /// <summary>Once it has had the focus.</summary>
    [Live] public BaseTabContent? content;

    [Live] public BaseControlUiTab controlTab = null!;

    public abstract void Focus();

    public abstract void UnFocus();

    public abstract void SetNotification(bool isActice);

    public void Init(BaseControlUiTab control) => controlTab = control;

    public void ClickButton()
    {
        controlTab.Focus(this);
        content?.Refresh();
    }
}

/// <summary>A tab button of the fair; it makes its content when that is first wanted.</summary>
public sealed class UITabNoel : BaseTabNoel
{
    public UiTabNoel tab;
    public Sprite buttonSprite = null!;
    public Label? txtButton;
    public SceneObject? notiObj;
    public Colour colorFocus, colorUnFocus;

    public override void Focus()
    {
        if (content is null)
        {
            content = Templates.Current.Get($"UI/EventNoel/{tab}").Copy(((ControlTabNoel)controlTab).contentGroup).Get<BaseTabContent>()!;
            content.Object.Name = tab.ToString();
            SceneMainMenu.controls?.controlResource?.Add(content.Object);
        }
        Show(true);
    }

    public override void UnFocus() => Show(false);

    void Show(bool isFocused)
    {
        buttonSprite.Enabled = isFocused;
        content?.Object.Active = isFocused;
        txtButton?.Ink = isFocused ? colorFocus : colorUnFocus;
    }

    public override void SetNotification(bool isActice) => notiObj?.Active = isActice;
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
