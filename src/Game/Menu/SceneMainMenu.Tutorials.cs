namespace Tavro.Menu;

/// <summary>Calls each lesson when the player first has a use for it. Whether it then begins is its own business, and the scene may lack any of them.</summary>
public sealed partial class SceneMainMenu
{
    public TutorialController? tutorialFirstGameMainMenu, tutorialAchievement, tutorialDailyQuest, tutorialUpgradeItem, tutorialUpgradeSkill;
    public TutorialController? tutorialShop, tutorialPowerUp, tutorialSkipBattle, tutorialPlaySurvival, tutorialClickAds, tutorialCollection;
    public TutorialController? tutorialAccessory, tutorialAccessoryCraft, tutorialAccessoryInventory, tutorialAccessoryEquip, tutorialAccessoryCombine;

    public void ActiveTutorialFirstGame() => Call(tutorialFirstGameMainMenu);
    public void ActiveTutorialAchievement() => Call(tutorialAchievement);
    public void ActiveTutorialDailyQuest() => Call(tutorialDailyQuest);
    public void ActiveTutorialUpgradeItem() => Call(tutorialUpgradeItem);
    public void ActiveTutorialUpgradeSkill() => Call(tutorialUpgradeSkill);
    public void ActiveTutorialShop() => Call(tutorialShop);
    public void ActiveTutorialSkipBattle() => Call(tutorialSkipBattle);
    public void ActiveTutorialPlaySurvival() => Call(tutorialPlaySurvival);
    public void ActiveTutorialClickAds() => Call(tutorialClickAds);
    public void ActiveTutorialCollection() => Call(tutorialCollection);

    static void Call(TutorialController? tutorial) => tutorial.IfAlive()?.Active();

    public bool CheckNotiUpdateEquipment() => MainMenuController.Instance?.CanUpdateEquipment() == true;

    public bool CheckNotiUpdateSkill() => MainMenuController.Instance?.CanUpdateSkill() == true;

    void RemoveCompletedTutorials()
    {
        TutorialController?[] givenOnce =
        [
            tutorialFirstGameMainMenu, tutorialUpgradeItem, tutorialDailyQuest, tutorialAchievement,
            tutorialShop, tutorialSkipBattle, tutorialUpgradeSkill, tutorialCollection,
        ];
        foreach (var tutorial in givenOnce)
            if (tutorial is { IsComplete: true })
            {
                // Some count as complete for what the player has done, which may not stay so.
                tutorial.IsComplete = true;
                tutorial.Object.Destroy();
            }
    }

    void UpdateTutorials()
    {
        if (tutorialFirstGameMainMenu.Alive())
        {
            if (Manager.isFirstGame) ActiveTutorialFirstGame();
            return;
        }
        var (hero, level) = (Manager.currentDataPlayer, Manager.HeroLv.Lv);
        if (Manager.questManager.IsCanRewardDailyQuest) ActiveTutorialDailyQuest();
        if (tutorialAchievement.Alive() && Manager.dataAccount.achievementData.achievementClaimed.Count == 0 && isCanRewardDaAchievement)
            ActiveTutorialAchievement();
        if (hero is { itemWeapon.level: 0, itemArmor.level: 0, itemRing.level: 0, itemVong.level: 0 } && level > 0 && CheckNotiUpdateEquipment())
            ActiveTutorialUpgradeItem();
        if (level > 3 && !hero.skillData.Exists(static skill => skill.indexSkill == 1)
            && CheckNotiUpdateSkill() && MainMenuController.Instance!.CheckGoldUpdateSkill(1))
            ActiveTutorialUpgradeSkill();
        if (Manager is { isNeedWatchAds: true, cdGift: false } && PopupManager.Instance.IsAllPopupClose && controlsUI.IsAllPopupClose)
            ActiveTutorialClickAds();
    }
}
