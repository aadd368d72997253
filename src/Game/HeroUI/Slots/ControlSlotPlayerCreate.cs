namespace Tavro.HeroUI;

/// <summary>One slot: a hero, or at the row's end the way to a new one, or a lock when all slots are taken.</summary>
public sealed class ControlSlotPlayerCreate : Component
{
    const float StepOutDelay = .1f, StepOut = 36, StepSeconds = .12f;

    public Label txtNameChar = null!, txtLevel = null!, txtNameNhanVat = null!;

    /// <summary>The hero's card, which steps out of the row when it is chosen.</summary>
    public SceneObject btnSelect = null!;

    public Sprite face = null!;
    public SceneObject btnCreate = null!, btnUnlock = null!, bgSelected = null!;

    ManagerCreateSelectSlotPlayer control = null!;
    DataCreatePlayerInfo? dataPlayerInfo;
    int slotId;

    public void InfolInitDataListSlot(int slotId, ManagerCreateSelectSlotPlayer control, DataCreatePlayerInfo? info, bool isCreated, bool isUnlocked)
    {
        (this.slotId, this.control, dataPlayerInfo) = (slotId, control, info);
        btnCreate.Active = isCreated;
        btnUnlock.Active = isUnlocked;
        btnSelect.Active = info is not null;
        if (info is null) return;
        txtNameNhanVat.Text = ObjectDataManager.Instance.GetHero(info.idPlayer).NameLocalize;
        txtNameChar.Text = info.Name;
        txtLevel.Text = $"Lv.{LevelBase.Displayed(info.LvPlayer)}:";
        face.Image = Art.Of($"hero-selection/banner_hero{info.idPlayer}");
    }

    public void SelectCharacter()
    {
        if (dataPlayerInfo is null) return;
        control.ClearSelect();
        bgSelected.Active = true;
        control.Show(slotId, dataPlayerInfo);
        CallLater(SetSelected, StepOutDelay);
    }

    public void SetSelected() => btnSelect.TweenNumber(0, StepOut, StepSeconds, MoveTo).Ease(Easing.OutCubic).InRealTime();

    /// <summary>Also takes back a step that has not begun yet.</summary>
    internal void Clear()
    {
        CancelCalls(nameof(SetSelected));
        btnSelect.StopTweens();
        MoveTo(0);
        bgSelected.Active = false;
    }

    void MoveTo(float x) => btnSelect.LocalPosition = btnSelect.LocalPosition with { X = x };

    public void StartPlayer() => control.StartGamePlayer();

    public void DeletePlayer() => control.DeletePlayer();

    public void CreatePlayer() => control.CreatePlayer();

    public void UnlockSlot() => control.UnlockSlot();
}
