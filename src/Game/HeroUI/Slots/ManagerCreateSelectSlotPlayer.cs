/*
 * Builds the row of slot cells and shows the details of the hero whose cell is chosen.
 * InitDataListSlot adds one cell per call; a chosen cell calls back to ClearSelect and then Show,
 * which keeps its place in slotIndex. Starting and deleting later send that place up through
 * controlUI, so Show has to run before they mean the right hero.
 */
using Tavro.Stat;

namespace Tavro.HeroUI;

/// <summary>The row of slots, and what is told of the hero in the chosen one.</summary>
public sealed class ManagerCreateSelectSlotPlayer : Component
{
    public ControlUISelectPlayer controlUI = null!;
    public SceneObject rootList = null!;
    public SceneObject slotPrefabs = null!;
    public HeroStand skinPlayers = null!;
    public Label txtNameChar2 = null!, txtlevelInfoSlot = null!, txtAtack = null!, txtDef = null!, txtHP = null!;
    public Bar slideExpChar = null!;
    public InfoItem itemEquipInfo = null!;

    public readonly List<ControlSlotPlayerCreate> listSlotPlayer = [];

    /// <summary>The chosen cell's place in the row.</summary>
    [Live] public int slotIndex { get; private set; }

    public void InitDataListSlot(int idSlot, DataCreatePlayerInfo? dataPlay, bool isCreate, bool isUnLock)
    {
        var cell = slotPrefabs.Copy(rootList).Get<ControlSlotPlayerCreate>()!;
        cell.Object.Name = $"slot-{idSlot}";
        // Cells are only appended, so calls must come in the order of idSlot for a cell's place in
        // the list to equal its slot. With three heroes, cells 0 to 2 hold them and cell 3 leads
        // to a new one.
        listSlotPlayer.Add(cell);
        cell.InfolInitDataListSlot(idSlot, this, dataPlay, isCreate, isUnLock);
    }

    public void RemoveCells()
    {
        foreach (var cell in listSlotPlayer)
        {
            cell.Object.Active = false; // It keeps no room in the row until it is gone.
            cell.Object.Destroy();
        }
        // Emptied after the loop, since a list cannot change while it is walked, and needed so
        // that index 0 means a new cell once the row is rebuilt.
        listSlotPlayer.Clear();
    }

    public void ClearSelect()
    {
        // This also cancels a step out of the row that a cell has planned but not begun.
        foreach (var cell in listSlotPlayer) cell.Clear();
    }

    public void Show(int place, DataCreatePlayerInfo hero)
    {
        var manager = GameManager.Instance;
        // Set before anything can fail, so that starting and deleting act on this hero even if its
        // stats are missing.
        slotIndex = place;
        LoadAnimCharSelect(hero.idPlayer);
        txtlevelInfoSlot.Text = "Lv." + LevelBase.Displayed(hero.LvPlayer);
        txtNameChar2.Text = hero.Name;
        if (GameManager.GetHeroStat(hero.idPlayer, manager.GetDataPlayer(place), manager.GetAccessoryIdAndLevelEquipped(place)) is not { } stats)
        {
            Log.Error("Stats can't be null");
            // Name and level are already the new hero's by now; the numbers, the experience bar,
            // the skin and the equipment stay untouched.
            return;
        }
        txtAtack.Text = $"{stats[StatType.PhysicalDamage]}";
        txtDef.Text = $"{stats[StatType.PhysicalDefense]}";
        txtHP.Text = $"{stats[StatType.Health]}";
        slideExpChar.Jump(hero.ExpPlayer / ObjectDataManager.Instance.GetHeroDataLevel(hero.idPlayer, hero.LvPlayer).NextExp);
        // Works on the figure that skinPlayers shows, so it has to follow LoadAnimCharSelect. With
        // no figure shown it does nothing.
        InitCharacterDataSpineSkin(hero);
        LoadListInfoEquip(hero);
    }

    public void LoadAnimCharSelect(int idChar) => skinPlayers.Show(idChar);

    public void InitCharacterDataSpineSkin(DataCreatePlayerInfo hero) => skinPlayers.Shown?.UpdateInfoSkin(hero);

    public void LoadListInfoEquip(DataCreatePlayerInfo hero)
    {
        ShowPiece(EquipmentType.Weapon, hero.LvWeapon);
        ShowPiece(EquipmentType.Armor, hero.LvArmor);
        ShowPiece(EquipmentType.Ring, hero.LvRing);
        ShowPiece(EquipmentType.Amulet, hero.LvVong);

        // The level leads to its data and that to the icon; a level without data gives icon 0.
        void ShowPiece(EquipmentType type, int level) =>
            itemEquipInfo.LoadIconEquipment(type, hero.idPlayer, ObjectDataManager.Instance.equipmentCollection.GetDataLevel(level)?.IconId ?? 0);
    }

    public void StartGamePlayer() => controlUI.StartGame(slotIndex);

    public void DeletePlayer() => controlUI.DeletePlayer(slotIndex);

    public void CreatePlayer()
    {
        controlUI.ChangeToCreateChar();
        // The cell for a new hero is built only when others exist, so there is a row to go back
        // to. SceneLoadCharacter hides the button when there is none.
        controlUI.SetActiveButtonBackCreateChar(true);
    }

    /// <summary>No slot is for sale, so the lock at the row's end is only a picture.</summary>
    public void UnlockSlot() { }
}
