namespace Tavro.Engine;

/// <summary>A button that opens a list to choose one entry from.</summary>
public sealed class PopupList : Component, IPressTarget
{
    readonly List<SceneObject> rows = [];

    public List<string> Items { get; set; } = [];

    /// <summary>Shows the chosen entry.</summary>
    public Label? Label { get; set; }

    /// <summary>Holds the entries; hidden while the list is closed.</summary>
    public SceneObject? Sheet { get; set; }

    /// <summary>What one entry looks like: something with a button and a label.</summary>
    public SceneObject? Row { get; set; }

    public Signal OnChange { get; set; } = new();

    public int Chosen { get; private set; } = -1;

    public string Value => Chosen >= 0 && Chosen < Items.Count ? Items[Chosen] : "";

    public bool IsOpen => Sheet.Alive() && Sheet.Active;

    protected internal override void OnStart() => Close();

    public void PressBegins(Press press) { }

    public void PressEnds(Press press, bool counts)
    {
        if (!counts) return;
        if (IsOpen) Close();
        else Open();
    }

    public void Choose(int index)
    {
        Close();
        if (index == Chosen || index < 0 || index >= Items.Count) return;
        Chosen = index;
        if (Label.Alive()) Label.Text = Value;
        OnChange.Invoke();
    }

    void Open()
    {
        if (!Sheet.Alive() || !Row.Alive()) return;
        Sheet.Active = true;
        for (var i = 0; i < Items.Count; i++)
        {
            if (i == rows.Count) rows.Add(Row.Copy(Sheet));
            var index = i;
            rows[i].Active = true;
            if (rows[i].GetInChildren<Label>() is { } label) label.Text = Items[i];
            if (rows[i].GetInChildren<Button>() is { } button) button.OnClick.Set(() => Choose(index));
        }
        for (var i = Items.Count; i < rows.Count; i++) rows[i].Active = false;
    }

    public void Close()
    {
        if (Sheet.Alive()) Sheet.Active = false;
    }
}
