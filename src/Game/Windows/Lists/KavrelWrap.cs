namespace Tavro.Windows;

/// <summary>
/// Shows hundreds of rows with a handful of cells: one that scrolls out at an end goes to the other, and its owner
/// fills it for the row that now belongs there. Cells that no row belongs to are switched off.
/// </summary>
/// <typeparam name="T">The component that each cell carries.</typeparam>
public sealed class KavrelWrap<T> where T : class
{
    /// <param name="wrapIndex">The cell's place among the cells.</param>
    /// <param name="realIndex">The row, counted as in <see cref="KavrelWrapContentInfo.minIndex"/>.</param>
    public delegate void OnInitializeItem(T? cell, int wrapIndex, int realIndex);

    public OnInitializeItem? onInitializeItem;

    readonly List<SceneObject> mChildren = [];
    readonly Dictionary<SceneObject, T?> mChildrenT = [];

    KavrelWrapContentInfo infoWrap = null!;
    SceneObject mTrans = null!;
    Panel? mPanel;
    ScrollView? mScroll;
    bool mHorizontal;
    bool mFirstTime = true;

    int Step => infoWrap.itemSize;

    /// <summary>Lays the list out; later calls only fill the cells again.</summary>
    public void Start(KavrelWrapContentInfo wrapInfo)
    {
        if (!mFirstTime)
        {
            ReloadContent();
            return;
        }
        infoWrap = wrapInfo;
        if (!FindScrollView()) return;
        infoWrap.grid.Enabled = false; // From now on each cell has a place of its own.
        if (infoWrap.cell is { } cell && mTrans.Children.Count == 0)
            for (var room = -2 * Step; room < (mHorizontal ? mPanel!.Size.X : mPanel!.Size.Y); room += Step) cell.Copy(mTrans);
        SortBasedOnScrollMovement();
        mFirstTime = false;
        mPanel!.ClipMoved = OnMove;
        mScroll!.Whole = infoWrap.endless ? null : WholeList;
        mScroll.Restrict = !infoWrap.endless;
        WrapContent();
    }

    /// <summary>Shows these rows, first to last, in the place of whatever was shown.</summary>
    public void Show<TRow>(KavrelWrapContentInfo wrapInfo, IReadOnlyList<TRow> rows, Action<T, TRow> fill)
    {
        var sideways = wrapInfo.grid.GetInParents<ScrollView>()?.Movement == ScrollMovement.Horizontal;
        (wrapInfo.minIndex, wrapInfo.maxIndex) = sideways ? (0, rows.Count - 1) : (1 - rows.Count, 0);
        onInitializeItem = (cell, _, index) => fill(cell!, rows[Math.Abs(index)]);
        Start(wrapInfo);
    }

    /// <summary>Something that moves freely in two directions is no list.</summary>
    bool FindScrollView()
    {
        mTrans = infoWrap.grid.Object;
        mPanel = mTrans.GetInParents<Panel>();
        mScroll = mPanel?.Get<ScrollView>();
        mHorizontal = mScroll?.Movement == ScrollMovement.Horizontal;
        if (mScroll is not { Movement: not ScrollMovement.Both }) mScroll = null;
        return mScroll is not null;
    }

    void OnMove(Panel panel) => WrapContent();

    void SortBasedOnScrollMovement()
    {
        mChildren.Clear();
        foreach (var cell in mTrans.Children)
            if (cell.Active || !infoWrap.hideInactive)
                mChildren.Add(cell);
        mChildren.Sort((a, b) => mHorizontal ? Along(a).CompareTo(Along(b)) : Along(b).CompareTo(Along(a)));
        foreach (var cell in mChildren) mChildrenT[cell] = cell.Get<T>();
        ResetChildPositions();
    }

    void ResetChildPositions()
    {
        for (var i = 0; i < mChildren.Count; i++)
        {
            Put(mChildren[i], mHorizontal ? i : -i);
            UpdateItem(mChildren[i], i);
        }
    }

    // ---- scrolling ----

    /// <summary>Brings each cell that is more than half of all cells away from the view's middle to the other side.</summary>
    void WrapContent()
    {
        var span = (float)Step * mChildren.Count;
        var (from, to) = VisiblePart();
        var centre = (from + to) / 2;
        for (var i = 0; i < mChildren.Count; i++)
        {
            var cell = mChildren[i];
            var distance = Along(cell) - centre;
            if (Math.Abs(distance) > span / 2)
            {
                var realIndex = (int)MathF.Round((Along(cell) - span * MathF.Round(distance / span)) / Step);
                if (IsRow(realIndex))
                {
                    Put(cell, realIndex);
                    UpdateItem(cell, i);
                }
            }
            Cull(cell, from - Step, to + Step);
        }
    }

    /// <summary>What a finger holds stays, or it would lose what it drags.</summary>
    void Cull(SceneObject cell, float from, float to)
    {
        var seen = IsRow(RealIndex(cell)) && (!infoWrap.cullContent || Along(cell) > from && Along(cell) < to);
        if (seen || Pointing.Current?.IsHeld(cell) != true) cell.Active = seen;
    }

    bool IsRow(int realIndex) => infoWrap.endless || realIndex >= infoWrap.minIndex && realIndex <= infoWrap.maxIndex;

    /// <summary>From where to where the view reaches along the list, as the cells see it.</summary>
    (float From, float To) VisiblePart()
    {
        var low = mTrans.ToLocal(mPanel!.Object.ToWorld(mPanel.Box.Low));
        var high = mTrans.ToLocal(mPanel.Object.ToWorld(mPanel.Box.High));
        return mHorizontal ? (low.X, high.X) : (low.Y, high.Y);
    }

    /// <summary>The room that all rows would take, as the scroll view sees it.</summary>
    Box WholeList()
    {
        var start = mPanel!.Object.ToLocal(mTrans.ToWorld(Vector2.Zero));
        var cell = mChildren.Count > 0 && mChildren[0].Get<Widget>() is { } widget ? widget.Box : Box.Around(default, new Vector2(Step));
        var along = mHorizontal ? Vector2.UnitX : Vector2.UnitY;
        return new Box(cell.Low + start + along * infoWrap.minIndex * Step, cell.High + start + along * infoWrap.maxIndex * Step);
    }

    // ---- filling ----

    void UpdateItem(SceneObject item, int index)
    {
        if (IsRow(RealIndex(item))) onInitializeItem?.Invoke(mChildrenT[item], index, RealIndex(item));
    }

    int RealIndex(SceneObject cell) => (int)MathF.Round(Along(cell) / Step);

    /// <summary>Fills every cell again, after the rows or their number have changed.</summary>
    public void ReloadContent()
    {
        if (mFirstTime) return;
        for (var i = 0; i < mChildren.Count; i++) UpdateItem(mChildren[i], i);
        WrapContent();
    }

    public void UpdateElementIndex(int index, int realindex)
    {
        if (!mFirstTime) UpdateItem(mChildren[index], index);
    }

    // ---- jumping ----

    /// <summary>Brings a row to the top of the view, or the list's end to its foot when fewer rows follow.</summary>
    public void GoToIndex(int index)
    {
        if (mFirstTime) return;
        var rows = infoWrap.maxIndex - infoWrap.minIndex + 1;
        var most = infoWrap.endless ? int.MaxValue : Math.Max(0, rows * Step - (int)mPanel!.Size.Y);
        var way = Math.Clamp(index * Step, 0, most);
        ScrollTo(way);
        RecalculatorChildToJump(way / Step);
        WrapContent();
    }

    /// <summary>From the top only as far down as it takes to see this row.</summary>
    public void BringIntoSight(int index)
    {
        if (!mFirstTime) GoToIndex(Math.Max(0, index + 1 - (int)mPanel!.Size.Y / Step));
    }

    public void ResetScroll()
    {
        if (mFirstTime) return;
        ScrollTo(0);
        ResetChildPositions();
        WrapContent();
    }

    /// <summary>The cells follow in one go, not one by one.</summary>
    void ScrollTo(int way)
    {
        mPanel!.ClipMoved = null;
        var along = mHorizontal ? new Vector2(-way, 0) : new Vector2(0, way);
        mScroll!.Shift(along - infoWrap.startOffsetScroll + mPanel.ClipOffset);
        mPanel.ClipMoved = OnMove;
    }

    void RecalculatorChildToJump(int index)
    {
        var before = 0;
        for (var i = 0; i < mChildren.Count; i++)
        {
            // Where the rows end, cells wait in front of the first one.
            var row = IsRow(mHorizontal ? index + i : -index - i) ? index + i : index - ++before;
            Put(mChildren[i], mHorizontal ? row : -row);
            UpdateItem(mChildren[i], i);
        }
    }

    float Along(SceneObject cell) => mHorizontal ? cell.LocalPosition.X : cell.LocalPosition.Y;

    void Put(SceneObject cell, int realIndex) =>
        cell.LocalPosition = mHorizontal ? new Vector3(realIndex * Step, 0, 0) : new Vector3(0, realIndex * Step, 0);
}
