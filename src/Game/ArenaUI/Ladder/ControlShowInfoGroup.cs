/*
 * Lists the members of a ladder group and draws their rows. FillData stores the group and hands
 * the wrap list its places; the list calls back UpdateInfo, which fills a LadderInfoRow or clears
 * it where no member stands. A click goes from the row up to ControlUILadder.SelectRowDashboard,
 * which returns through SelectedRow to redraw the highlight. The same window fills the
 * ViewAccessoriesOther cells for the chosen member.
 */
namespace Tavro.ArenaUI;

/// <summary>The members of the hero's group, one of whom is chosen.</summary>
public sealed class ControlShowInfoGroup : Component
{
    const int RowsInView = 6;

    public KavrelWrapContentInfo wrapInfo = null!;

    /// <summary>Shown for a group without members.</summary>
    public SceneObject nobody = null!;

    [Live] public AllDataGroupMem? allGroupDataLadder;
    [Live] public int selectedDataIndex;

    readonly KavrelWrap<LadderInfoRow> wrapContent = new();

    /// <summary>
    /// Leaves selectedDataIndex as it was, so the caller has to select a row afterwards, as
    /// ShowGroup does with row 0.
    /// </summary>
    public void FillData(AllDataGroupMem group)
    {
        (allGroupDataLadder, nobody.Active) = (group, group.ldtu.Count == 0);
        // Places pads a short group to RowsInView: 4 members give places 0 to 5, of which 4 and 5
        // are vacant. An empty group gives none, and nobody is shown instead.
        wrapContent.Show(wrapInfo, LadderRanks.Places(group.ldtu.Count, RowsInView), UpdateInfo);
        ResetDashboard();
    }

    public void ResetDashboard() => wrapContent.ResetScroll();

    void UpdateInfo(LadderInfoRow row, int index)
    {
        if (GetDataUserByIndex(index) is { } member) row.FillData(member, IsDefeated(member), index == selectedDataIndex, index);
        else row.Clear();
    }

    /// <summary>
    /// Null before a group is set and for an index past the last member; UpdateInfo relies on this
    /// to clear vacant rows.
    /// </summary>
    public DataUser? GetDataUserByIndex(int index) => allGroupDataLadder?.ldtu.ElementAtOrDefault(index);

    /// <summary>
    /// Needs a group to be set. The beaten are known by their ids in ldid, apart from the members
    /// in ldtu.
    /// </summary>
    public bool IsDefeated(DataUser member) => allGroupDataLadder!.ldid.Contains(member.dtl.id);

    public void SelectedRow(int dataIndex)
    {
        selectedDataIndex = dataIndex;
        wrapContent.ReloadContent();
    }
}

/// <summary>A member of the group. Those who were beaten are pale, and have no swords.</summary>
public sealed class LadderInfoRow : Component
{
    public Label rank = null!, nameUser = null!, level = null!, battlePoint = null!, win = null!, playOff = null!;
    public Sprite emblem = null!, iconDefeat = null!;
    public SceneObject selectedObj = null!, unSelectedObj = null!;
    public Colour colorTextSelect, colorTextUnSelect;
    public float alphaDefeat;

    /// <summary>-1 in a vacant row.</summary>
    [Live] public int dataIndex;

    [Live] public string id = "";

    /// <summary>
    /// The labels that change colour with the selection. playOff keeps its own colour and joins
    /// them only for fading and for the vacant text.
    /// </summary>
    Label[] Texts => [rank, nameUser, level, battlePoint, win];

    public void FillData(DataUser member, bool defeated, bool selected, int index)
    {
        (dataIndex, id) = (index, member.dt.id);
        ResetSelected(selected);
        ShowDefeated(defeated);
        LadderRanks.Show(member.dtl.rk, rank, emblem);
        (nameUser.Text, level.Text, battlePoint.Text, win.Text) = (member.dt.n, $"{LevelBase.Displayed(member.dt.l)}", $"{member.dt.po}", $"{member.dtl.wi}");
        LadderRanks.ShowLosses(playOff, member.dtl.wa);
    }

    public void Clear()
    {
        (dataIndex, id, emblem.Image) = (-1, "", null);
        ResetSelected(false);
        ShowDefeated(true);
        foreach (var label in Texts.Append(playOff)) label.Text = LadderRanks.Vacant;
    }

    /// <summary>
    /// Despite its name, iconDefeat is shown for a member who is not beaten yet. Clear passes true
    /// to give vacant rows the same pale look.
    /// </summary>
    void ShowDefeated(bool defeated)
    {
        (iconDefeat.Object.Active, emblem.Alpha) = (!defeated, defeated ? alphaDefeat : 1);
        foreach (var label in Texts.Append(playOff)) label.Alpha = emblem.Alpha;
    }

    public void ResetSelected(bool selected)
    {
        (selectedObj.Active, unSelectedObj.Active) = (selected, !selected);
        foreach (var label in Texts) label.Ink = selected ? colorTextSelect : colorTextUnSelect;
    }

    public void OnClickSelect()
    {
        if (dataIndex >= 0) GetInParents<ControlUILadder>()!.SelectRowDashboard(dataIndex);
    }

    /// <summary>For testers: a win without a fight.</summary>
    public void Win()
    {
        if (GameManager.Instance.isTest) ServerManager.Instance!.ModuleLadder.ReportFight(id);
    }
}

/// <summary>An accessory that the chosen member wears.</summary>
public sealed class ViewAccessoriesOther : Component
{
    const int TopLevel = 10;

    public Sprite accessorySprite = null!;
    public RarityFrame frame = null!;

    /// <summary>Lies on a plate that is shown with it.</summary>
    public Label level = null!;

    /// <summary>
    /// A raised of 0 hides the plate with the level, 3 reads "+3", and 10 or more reads "Max".
    /// </summary>
    public void Show(int id, int raised)
    {
        accessorySprite.ShowItem(AccessoriesHelper.GetAccessoryData(id), frame, null);
        (Object.Active, level.Object.Parent!.Active, level.Text) = (true, raised > 0, raised >= TopLevel ? "Max" : $"+{raised}");
    }

    public void Clear() => (Object.Active, level.Text) = (false, "");
}
