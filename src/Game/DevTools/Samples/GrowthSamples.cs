namespace Tavro.DevTools;

static class GrowthSamples
{
    [Sample("UI/Costume/Owned")]
    static void FullWardrobe()
    {
        GiveCostumes();
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.Costume);
        SampleMenu.Windows.GetControllerUI(TypeWindowInMainMenu.Costume)!.GetInChildren<TabHost>()!.Select("wardrobe");
    }

    [Sample("UI/SkinEquip")]
    static void CostumeDetail() =>
        SampleMenu.Window<PanelEquipController>(TypeWindowInMainMenu.SkinEquip).Show(CostumeTrade.Of(GameManager.Instance.selectedHeroId), 7, true);

    [Sample("UI/Shop/Skin")]
    static void ShopTab()
    {
        GiveCostumes();
        SceneMainMenu.controls!.controlsUI.OpenShop(TypeTabShop.Skin);
    }

    /// <summary>Everybody of the first three maps has been met.</summary>
    [Sample("UI/Collection")]
    static void Book()
    {
        MeetEnemies();
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.Collection);
    }

    [Sample("UI/Book/AllEnemies")]
    static void AllEnemies()
    {
        MeetEnemies();
        SampleMenu.OpenPage("UI/Book/AllEnemies", "hud_enemies");
    }

    [Sample("Gallery/SkillCorners")]
    static void SkillCorners() => SampleMenu.OpenPage("Gallery/SkillCorners", "title_skills");

    static void MeetEnemies() => GameCounter.Instance.allTimeCounterData.sawEnemies = [.. Enumerable.Range(0, 24)];

    static void GiveCostumes()
    {
        var hero = GameManager.Instance.selectedHeroId;
        foreach (var (heroId, skinId) in new[] { (hero, 2), (hero, 4), (hero, 5), (1, 1), (4, 2) }) GameManager.Instance.SetSkinOwned(heroId, skinId);
        MainMenuController.Instance!.EquipSkin(5);
    }
}
