namespace Tavro.Windows;

/// <summary>Pages side by side, one at a time, to swipe or to turn with two buttons.</summary>
public sealed class ControlUIPage : Component
{
    public CentreOnChild controlCenterChildren = null!;
    public Button nextBtn = null!;
    public Button backbtn = null!;

    /// <summary>The pages in their order; unless set, all that lies beside each other there.</summary>
    public List<SceneObject> allChildren = [];

    public PointSelectItemPackage? dots;

    /// <summary>They stand where a first page has no page before it, and a last one none behind it.</summary>
    public SceneObject? beforeFirst, behindLast;

    [Live] public int numberChild;
    [Live] public int indexCurrentChild;

    protected override void OnWake()
    {
        controlCenterChildren.Changed += OnCenter;
        if (allChildren.Count == 0) allChildren = [.. controlCenterChildren.Object.Children];
        indexCurrentChild = 0;
        numberChild = allChildren.Count;
        ShowButtons();
    }

    public void Next() => CenterIndex(indexCurrentChild + 1);

    public void Back() => CenterIndex(indexCurrentChild - 1);

    public void OpenLast() => CenterIndex(indexCurrentChild);

    public void CenterFirstPage() => CenterIndex(0);

    public void CenterIndex(int index)
    {
        if (numberChild == 0) return;
        indexCurrentChild = Math.Clamp(index, 0, numberChild - 1);
        controlCenterChildren.CentreOn(allChildren[indexCurrentChild]);
        ShowButtons();
    }

    public void OnCenter(SceneObject? centerObj)
    {
        if (centerObj is null) return;
        if (allChildren.IndexOf(centerObj) is var page and >= 0) indexCurrentChild = page;
        ShowButtons();
    }

    void ShowButtons()
    {
        backbtn.Object.Active = indexCurrentChild > 0;
        nextBtn.Object.Active = indexCurrentChild == 0 || indexCurrentChild < numberChild - 1;
        beforeFirst?.Active = indexCurrentChild == 0;
        behindLast?.Active = indexCurrentChild == numberChild - 1;
        dots?.Init(numberChild, indexCurrentChild);
    }
}
