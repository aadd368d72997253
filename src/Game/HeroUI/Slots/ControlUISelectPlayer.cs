/*
 * Keeps one of two windows open and relays calls between them and SceneLoadCharacter, which
 * decides what may happen. On loading, SceneLoadCharacter fills the cells through SetInitDataSlot
 * and then picks a window; a press in the row comes back through here with the place of its slot.
 * The cells must be built before ChangeToSelectChar, because it chooses the first of them at once.
 */
namespace Tavro.HeroUI;

/// <summary>The two windows of the scene with slots, one at a time: the heroes that there are, and the making of a new one.</summary>
public sealed class ControlUISelectPlayer : Component
{
    public SceneLoadCharacter controlData = null!;
    public ControlUILoading controlUILoading = null!;
    public ManagerCreateSelectSlotPlayer slotPlayerControl = null!;
    public CreateCharacterUI createChar = null!;
    public SceneObject windowSelectChar = null!, windowCreateChar = null!;
    public Arranger GridSelectSlot = null!;

    public void BackWindow()
    {
        // Each press undoes one layer: first an open notification, then the making of a hero.
        // Without any hero there is no row to return to, so the scene is quit instead.
        if (!controlData.isClickStart) return;
        if (PopupManager.Instance.IsNotificationOpening) PopupManager.Instance.CloseNotificationPopUp(false);
        else if (windowCreateChar.Active && SceneLoadCharacter.numberHeroesCreated > 0) ChangeToSelectChar();
        else SelectCharacterManager.Quit();
    }

    public void ChangeToSelectChar()
    {
        ClosewindowCreateChar();
        OpenwindowSelectChar();
        // Cell 0 holds a hero whenever there is one, and choosing it also fills the details of the
        // row's window. An empty list would throw here.
        slotPlayerControl.listSlotPlayer[0].SelectCharacter();
    }

    public void ChangeToCreateChar()
    {
        ClosewindowSelectChar();
        OpenwindowCreateChar();
        controlData.LoadDataCreatePlayer();
    }

    public void OpenwindowSelectChar() => windowSelectChar.Active = true;
    public void ClosewindowSelectChar() => windowSelectChar.Active = false;
    public void OpenwindowCreateChar() => windowCreateChar.Active = true;
    public void ClosewindowCreateChar() => windowCreateChar.Active = false;
    public void TurnOnLoading() => controlUILoading.TurnOnLoading();
    public void TurnOffLoading() => controlUILoading.TurnOffLoading();

    // ---- the slots ----

    public void SetInitDataSlot(int idSlot, DataCreatePlayerInfo? dataPlay, bool isCreate, bool isUnLock) =>
        slotPlayerControl.InitDataListSlot(idSlot, dataPlay, isCreate, isUnLock);

    public void GirdRefresh() => GridSelectSlot.Reposition();
    public void StartGame(int slotIndex) => controlData.StartGameWithChar(slotIndex);
    public void DeletePlayer(int slotIndex) => controlData.DeletePlayer(slotIndex);
    /// <summary>
    /// Takes no place, because DeletePlayer has stored it in SelectedSlotIndex before the question
    /// is asked.
    /// </summary>
    public void RemovePlayer() => controlData.RemovePlayer();

    /// <summary>Builds the row anew from the heroes that there are now.</summary>
    public void ClearList()
    {
        // LoadData only appends cells, so the old ones must go first or they would stay in front
        // of the new.
        slotPlayerControl.RemoveCells();
        LoadDataRefresh();
    }

    public void LoadDataRefresh() => controlData.LoadData();

    // ---- a new hero ----

    public void LoadInfoCharCreate(int index) => createChar.LoadDataListChar(index);
    public void SelectCharCreate(int index) => createChar.SelectCharCreate(index);
    public void SetActiveButtonBackCreateChar(bool isShown) => createChar.SetActiveButtonBack(isShown);
}
