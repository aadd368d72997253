/*
 * Opens the settings and contact windows of the main menu in states that otherwise take further
 * clicks or filled-in addresses.
 */
namespace Tavro.DevTools;

static class SettingsSamples
{
    [Sample("Settings/Community")]
    static void SecondTab()
    {
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.Setting);
        var settings = SampleMenu.Window<ControlUISetting>(TypeWindowInMainMenu.Setting);
        // The tab is chosen a tenth of a second after the opening, not within the same call.
        settings.CallLater(settings.ChooseCommunity, .1f);
    }

    /// <summary>As it is once the game has pages in the web.</summary>
    [Sample("Settings/HelpWithPages")]
    static void HelpWithPages()
    {
        // Filled in before the window opens, so that it opens with them in place.
        CommunitySamples.FillAddresses();
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.ContactUs);
    }

    /// <summary>
    /// Clicks the first problem found in the window, which this sample does not open itself;
    /// without a problem there the call fails.
    /// </summary>
    [Sample("UI/QAndA")]
    static void Answer() => SampleMenu.Window<ControlUIContactUs>(TypeWindowInMainMenu.ContactUs).GetInChildren<ItemProblem>(true)!.OnClickProblem();
}
