namespace Tavro.Windows;

/// <summary>
/// A window of the main menu. It remembers from which windows it was opened, and what to run when it comes to the
/// front again; both are stacks with their top at the end, and they need not be equally long.
/// </summary>
public abstract class MainMenuBasePanel : Component
{
    public TypeWindowInMainMenu windowType;
    public bool isCanDestroyOnClose;
    [Live] public List<TypeWindowInMainMenu> originPanelTypes = [];

    public readonly List<Action?> listActionCallBackOpenParentAgain = [];

    /// <summary>The window that it was opened from last. Setting None takes that one off instead.</summary>
    [Live]
    public TypeWindowInMainMenu originPanelType
    {
        get => originPanelTypes.Count > 0 ? originPanelTypes[^1] : TypeWindowInMainMenu.None;
        set
        {
            if (value == TypeWindowInMainMenu.None) RemoveParent();
            else originPanelTypes.Add(value);
        }
    }

    public Action? actionCallBackOpenParentAgain =>
        listActionCallBackOpenParentAgain.Count > 0 ? listActionCallBackOpenParentAgain[^1] : null;

    protected static PanelController? Manager => SceneMainMenu.controls?.controlsUI?.controllerPanel;

    public abstract bool IsOpened { get; }

    /// <summary>A window that says no handles Back itself.</summary>
    public virtual bool CanClose => true;

    public virtual void Open() { }

    public abstract void Close();

    public virtual void ProcessBackButton() { }

    public abstract void OpenPanelOnly();

    public abstract void ClosePanelOnly();

    public abstract void CloseNotPlayAnimation();

    public void RemoveParent()
    {
        if (originPanelTypes.Count > 0) originPanelTypes.RemoveAt(originPanelTypes.Count - 1);
    }

    public void AddCallBack(Action? callback) => listActionCallBackOpenParentAgain.Add(callback);

    /// <summary>The callback is forgotten before it runs: it may open and close windows that lead back here.</summary>
    public void CallActionOpenParentAgain()
    {
        var callback = actionCallBackOpenParentAgain;
        if (listActionCallBackOpenParentAgain.Count > 0) listActionCallBackOpenParentAgain.RemoveAt(listActionCallBackOpenParentAgain.Count - 1);
        callback?.Invoke();
    }

    public void OpenPanelParent()
    {
        Manager?.OpenPopupOnly(originPanelType);
        RemoveParent();
    }

    public void OpenPanelWithoutCloseParent() => OpenPanelOnly();

    public void ClosePanelWithoutOpenParent() => ClosePanelOnly();
}
