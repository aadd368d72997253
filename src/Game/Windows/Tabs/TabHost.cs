using R3;

namespace Tavro.Windows;

/// <summary>Makes one group of the <see cref="PageTab"/>s below it; a page may have a host and tabs of its own.</summary>
public sealed class TabHost : Component
{
    /// <summary>Where pages are made; on this object unless set.</summary>
    public SceneObject? pages;

    internal Subject<string> Chosen { get; } = new();

    List<PageTab> Tabs => Object.GetAll<PageTab>(true).FindAll(tab => tab.GetInParents<TabHost>() == this);

    /// <summary>The chosen tab's name.</summary>
    public string Current => Tabs.Find(static tab => tab.isSelect)?.tabName ?? "";

    /// <summary>Works before the window was ever shown, too.</summary>
    public void Select(string tabName)
    {
        Chosen.OnNext(tabName);
        foreach (var tab in Tabs) tab.isSelect = tab.tabName == tabName;
    }
}

/// <summary>A tab that shows its page while it is chosen. On a <c>Tab</c> or any button it needs no wiring.</summary>
public class PageTab : ITabUi
{
    /// <summary>The page, where it is a part of the window.</summary>
    public SceneObject? content;

    /// <summary>Else its template, made when the tab is first chosen.</summary>
    public SceneObject? page;

    public SceneObject? selectIcon;
    public SceneObject? unSelectIcon;

    /// <summary>Cannot be clicked while the tab is chosen.</summary>
    public Button? button;

    /// <summary>The tab has come into sight as the chosen one.</summary>
    public Signal onEnableSelected = new();

    TabHost Host => GetInParents<TabHost>() ?? throw new InvalidOperationException($"The tab {Object.Name} lies on no TabHost.");

    protected override Subject<string> GetcCurrentTab() => Host.Chosen;

    protected override void OnWake()
    {
        base.OnWake();
        Get<Button>()?.OnClick.Add(OnSelectTab);
        if (Get<Toggle>() is not { } toggle) return;
        toggle.OnChange.Add(() =>
        {
            if (toggle.On && !isSelect) OnSelectTab();
            else toggle.On = isSelect;
        });
    }

    protected override void OnEnabled()
    {
        if (isSelect) onEnableSelected.Invoke();
    }

    protected override void Open()
    {
        content ??= page?.Copy(Host.pages ?? Host.Object);
        Show(true);
    }

    protected override void Close() => Show(false);

    void Show(bool chosen)
    {
        content?.Active = chosen;
        selectIcon?.Active = chosen;
        unSelectIcon?.Active = !chosen;
        button?.Usable = !chosen;
        Get<Toggle>()?.On = chosen;
    }
}
