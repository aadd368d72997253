/*
 * Keeps the look of one element in step with a SelectController that several can share. InitSelect
 * binds it and draws the first look; after that a click only changes the controller's key, and its
 * changeSelect event makes each bound element compare that key with its own and redraw if its
 * state has changed.
 */
namespace Tavro.Windows;

/// <summary>A tab or button that shows whether it is the selected one.</summary>
public abstract class SelectBase : Component
{
    public string key = "";

    /// <summary>Selects itself when it is bound.</summary>
    public bool startSelect;

    [Live] public SelectController? controller { get; set; }
    [Live] public bool isSelect { get; set; }

    protected override void OnDestroyed() => RemoveEquip();

    public void InitSelect(SelectController controller)
    {
        // Binding again would otherwise leave the old subscription in place, and ListenSelect
        // would run twice.
        RemoveEquip();
        this.controller = controller;
        isSelect = false;
        controller.changeSelect += ListenSelect;
        if (startSelect && controller.currentKey != key)
        {
            // The subscription above must already stand: Select raises changeSelect, and
            // ListenSelect then sets isSelect and the look.
            controller.Select(key);
            return;
        }
        isSelect = controller.currentKey == key;
        if (isSelect) Select();
        else Normal();
    }

    /// <summary>The look before any selection.</summary>
    protected abstract void Normal();

    protected abstract void Select();

    /// <summary>The look after another one was selected.</summary>
    protected abstract void UnSelect();

    public void ButtonSelect()
    {
        if (IsBound) controller!.Select(key);
    }

    public void ButtonUnSelect()
    {
        if (IsBound) controller!.UnSelect(key);
    }

    bool IsBound
    {
        get
        {
            if (controller is null) Journal.Write(JournalLevel.Error, "Call InitSelect() on Awake", this);
            return controller is not null;
        }
    }

    public void RemoveEquip()
    {
        if (controller is not null) controller.changeSelect -= ListenSelect;
    }

    void ListenSelect()
    {
        var selected = controller!.currentKey == key;
        // ChangeSelect also tells when nothing changes; this keeps such calls from redrawing.
        if (selected == isSelect) return;
        isSelect = selected;
        if (selected) Select();
        else UnSelect();
    }
}
