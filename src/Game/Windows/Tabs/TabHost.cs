using R3;

namespace Tavro.Windows;

/// <summary>Makes one group of the <see cref="PageTab"/>s below it.</summary>
public sealed class TabHost : Component
{
    /// <summary>Where pages are made; on this object unless set.</summary>
    public SceneObject? pages;

    internal Subject<string> Chosen { get; } = new();

    /// <summary>The chosen tab's name.</summary>
    public string Current => Object.GetAll<PageTab>(true).Find(static tab => tab.isSelect)?.tabName ?? "";

    /// <summary>Works before the window was ever shown, too.</summary>
    public void Select(string tabName)
    {
        Chosen.OnNext(tabName);
        foreach (var tab in Object.GetAll<PageTab>(true)) tab.isSelect = tab.tabName == tabName;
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
        Get<Toggle>()?.On = chosen;
    }
}
