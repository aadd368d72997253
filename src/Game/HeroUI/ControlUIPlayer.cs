/*
 * Keeps the menu's card of the hero current: level, name, three stats, experience and face.
 * OnStart subscribes to equipment, skills, game events and the hero's name; apart from a rename,
 * these lead to UpdateInfoPlayerOnLevelChange, which reads everything afresh from GameManager. The
 * face is instead compared in OnFrame. OnDestroyed takes the name handler off the hero's data.
 */
using Tavro.Stat;

namespace Tavro.HeroUI;

/// <summary>The main menu's card of the selected hero. It follows whatever makes the hero stronger.</summary>
public sealed class ControlUIPlayer : Component
{
    public Label txtTilePlayer = null!, txtAttackPlayer = null!, txtDefPlayer = null!, txtHPPlayer = null!;
    public Bar sdExpPlayer = null!;
    public Sprite face = null!;

    /// <summary>Outlives the menu, unlike the pieces and nodes.</summary>
    DataPlayer? hero;

    /// <summary>
    /// The costume whose face is shown; null until the first one is loaded, so the first frame with
    /// a hero loads it.
    /// </summary>
    int? costume;

    static GameManager Manager => GameManager.Instance;

    protected override void OnStart()
    {
        // The hero is stored before the model is checked, so without a model OnFrame still shows
        // the face, though nothing is subscribed.
        if ((hero = Manager.currentDataPlayer) is null || MainMenuController.Instance is not { } model) return;
        foreach (var piece in model.EquipmentStatDict.Values) piece.LevelEquip.OnLevelChange += UpdateInfoPlayerOnLevelChange;
        foreach (var node in model.ListSkillPlayer) node.updateUI += UpdateInfoPlayerOnUpgradeSkillSuccess;
        this.RegisterListener(EventID.LevelUp, (_, _) =>
        {
            UpdateInfoPlayerOnLevelChange();
            Manager.CheckLevelUp(null);
        });
        this.RegisterListener(EventID.ChangeEXP, (_, _) => ExpChange());
        this.RegisterListener(EventID.ChangeAccessoryEquipped, (_, _) => UpdateInfoPlayerOnChangeEquipped());
        hero.onNameChange += UpdateInfoPlayerOnNameChange;
        UpdateInfoPlayerOnLevelChange();
        // Follows the first refresh, which sets the Value used here.
        sdExpPlayer.Jump(sdExpPlayer.Value);
    }

    protected override void OnFrame()
    {
        if (hero is null || costume == hero.activeSkinId) return;
        costume = hero.activeSkinId;
        face.Image = ObjectDataManager.Instance.GetFace(Manager.selectedHeroId, hero.activeSkinId);
    }

    /// <summary>
    /// Harmless when OnStart left early, as removing a handler that was never added does nothing.
    /// </summary>
    protected override void OnDestroyed() => hero?.onNameChange -= UpdateInfoPlayerOnNameChange;

    public void UpdateInfoPlayerOnLevelChange()
    {
        var stats = Manager.GetHeroStat();
        UpdateInfoPlayerOnNameChange(Manager.currentDataPlayer.Name);
        txtAttackPlayer.Text = $"{stats[StatType.PhysicalDamage]}";
        txtDefPlayer.Text = $"{stats[StatType.PhysicalDefense]}";
        txtHPPlayer.Text = $"{stats[StatType.Health]}";
        sdExpPlayer.Value = Manager.HeroLv.GetPercentExp();
        // Attack weighs 40, defence 20 and health 1: 10, 5 and 100 give 400 + 100 + 100 = 600. It
        // goes to the log only.
        Log.Info($"PowerUp: {40 * stats[StatType.PhysicalDamage] + 20 * stats[StatType.PhysicalDefense] + stats[StatType.Health]}");
    }

    public void UpdateInfoPlayerOnLevelChange(object sender, LevelChangeEventArgs args) => UpdateInfoPlayerOnLevelChange();

    public void UpdateInfoPlayerOnChangeEquipped() => UpdateInfoPlayerOnLevelChange();

    public void ExpChange() => UpdateInfoPlayerOnLevelChange();

    public void UpdateInfoPlayerOnUpgradeSkillSuccess(int skillIndex, int level)
    {
        // The index is a place in ListSkillPlayer. Upgrades of skills that are not passive leave
        // the card as it is.
        if (MainMenuController.Instance!.ListSkillPlayer[skillIndex].SkillBase.Type == SkillType.Passive) UpdateInfoPlayerOnLevelChange();
    }

    /// <summary>
    /// Also called by the full refresh, because the level shares this label with the name.
    /// </summary>
    public void UpdateInfoPlayerOnNameChange(string newName) => txtTilePlayer.Text = $"Lv:{Manager.HeroLv.UILevel} {newName}";

    public void OnClickPlayer() => SceneMainMenu.controls?.controlsUI.controllerPanel.OpenPopupAndKeepParent(TypeWindowInMainMenu.PersonalRecord);

    public void ShowNumbers() => ControlUIHeroNumbers.Show();
}
