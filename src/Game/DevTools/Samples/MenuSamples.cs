/*
 * Shows the main menu with every notification button lit, a trio of gallery windows, and the gift
 * for returning players. AllButtons is not run inside the menu: it changes the player first and
 * then opens the menu itself, so that the menu builds itself from the new state. The other two
 * work in a menu that is already open.
 */
namespace Tavro.DevTools;

static class MenuSamples
{
    /// <summary>As full as it can get.</summary>
    [Sample("Menu/AllButtons", InMenu = false)]
    static void AllButtons()
    {
        ResourcesUtil.Instance.SubResource(TypeResources.Resources, (int)TypeResourcesValue.Stamina, 66, true);
        GameManager.Instance.HeroLv.SetCurrentExp(GameManager.Instance.HeroLv.ExpRequired * .64f);
        // WinStages stops at the last stage of the last map, so the largest number means all of
        // them.
        SamplePlayer.WinStages(int.MaxValue);
        SampleMenu.Open(static () =>
        {
            var menu = SceneMainMenu.controls!;
            // No offer shall open its window over the picture, or take its button away again.
            menu.controlsTimes.StopRoutines();
            menu.CancelCalls(nameof(menu.TryShowInvestmentDaily));
            menu.controlsUI.SetButtonInvestmentProfit(true);
            // With true the search takes in hidden buttons too, which are the ones to be switched
            // on.
            foreach (var button in menu.Object.GetAll<ButtonWithNotification>(true))
            {
                button.Object.Active = true;
                // A button without a timer, or one whose timer already has text, keeps what it
                // shows; an empty timer gets a made-up time.
                if (button is not ButtonWithNotificationAndTime { timeRemainingText.Text: "" } timed) continue;
                timed.timeRemainingText.Text = "23:41:09";
                timed.timeTag.Active = true;
            }
        });
    }

    /// <summary>Three windows that open each other in every way.</summary>
    [Sample("Gallery/Windows")]
    static void WaysBack()
    {
        string[] templates = ["Gallery/SampleWindow", "Gallery/SecondWindow", "Gallery/ThirdWindow"];
        var windows = templates.Select(static path => Templates.Current.Get(path).Get<MainMenuBasePanel>()!).ToList();
        // The windows must be among the panel's prefabs before one can be opened by its type.
        SampleMenu.Windows.allPanelMainMenuPrefabs.AddRange(windows);
        SampleMenu.Windows.OpenPopupAndKeepParent(windows[0].windowType);
    }

    [Sample("UI/GiftRetention")]
    static void WelcomeBack()
    {
        var gift = new ItemGroup { allItem = [.. ObjectDataManager.Instance.listNotificationData[^1].rewards] };
        SampleMenu.Window<ControlUIGiftRetention>(TypeWindowInMainMenu.GiftRetention).GenerateItems(gift);
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.GiftRetention);
    }
}
