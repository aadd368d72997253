using R3;

namespace Tavro.Windows;

/// <summary>One of several tabs that exclude each other. They share a stream of the chosen one's name.</summary>
public abstract class ITabUi : Component
{
    public string tabName = "";

    /// <summary>As authored, it says which tab a window begins with.</summary>
    public bool isSelect;

    Subject<string>? currentTab;

    public Observable<string>? CurrentTab => currentTab;

    protected abstract Subject<string> GetcCurrentTab();

    protected abstract void Open();

    protected abstract void Close();

    protected override void OnWake()
    {
        currentTab = GetcCurrentTab();
        currentTab.Subscribe(Follow).AddTo(this);
        Show();
    }

    public virtual void OnSelectTab() => currentTab?.OnNext(tabName);

    void Follow(string chosen)
    {
        if (isSelect == (chosen == tabName)) return;
        isSelect = !isSelect;
        Show();
    }

    void Show()
    {
        if (isSelect) Open();
        else Close();
    }
}
