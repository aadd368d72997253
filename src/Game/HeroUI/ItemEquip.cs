namespace Tavro.HeroUI;

/// <summary>
/// A cell of a list whose choice is kept in one shared index: setting the index chooses one cell, and every cell shows
/// for itself whether it is that one.
/// </summary>
public abstract class ItemEquip : Component
{
    const string NotReady = "Call InitEquip when a cell is created and RemoveEquip when it is destroyed";

    public DataIndex? dataIndex;

    /// <summary>This cell's place in the list.</summary>
    [Live] public int index { get; private set; }

    [Live] public bool isEquip { get; private set; }

    /// <summary>Looks like one of many.</summary>
    public abstract void Normal();

    /// <summary>Becomes the chosen one.</summary>
    public abstract void Equip();

    /// <summary>Is the chosen one no longer.</summary>
    public abstract void UnEquip();

    public void InitEquip(DataIndex dataIndex, int index)
    {
        if (this.dataIndex != dataIndex) RemoveEquip();
        this.dataIndex = dataIndex;
        InitEquip(index);
    }

    public void InitEquip(int index)
    {
        this.index = index;
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        isEquip = false;
        Normal();
        if (dataIndex is null) return;
        if (dataIndex.Index == index)
        {
            isEquip = true;
            Equip();
        }
        RemoveEquip();
        dataIndex.changeIndex.Add(CheckEquip);
    }

    public void RemoveEquip() => dataIndex?.changeIndex.Remove(CheckEquip);

    void CheckEquip()
    {
        var chosen = dataIndex!.Index == index;
        if (chosen == isEquip) return;
        isEquip = chosen;
        if (chosen) Equip();
        else UnEquip();
    }

    public void ButtonEquip()
    {
        if (dataIndex is null) Log.Error(NotReady);
        else dataIndex.Index = index;
    }

    public void ButtonUnEquip(string key)
    {
        if (dataIndex is null) Log.Error(NotReady);
        else if (dataIndex.Index == index) dataIndex.Index = -1;
    }

    protected override void OnDestroyed() => RemoveEquip();
}
