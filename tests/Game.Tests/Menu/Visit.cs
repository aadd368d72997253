using System.Runtime.CompilerServices;
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>The sample player in the main menu. No fault may be logged.</summary>
sealed class Visit : IDisposable
{
    /// <param name="level">Of the hero, who has won a stage for each level before it.</param>
    /// <param name="before">Sets the scene, before the menu opens.</param>
    /// <param name="line">How far requests get.</param>
    public Visit(int level = 1, Action? before = null, WebLine line = WebLine.ByHand)
    {
        Game = new SampleGame(new SamplePlayer(Level: level), line, () =>
        {
            before?.Invoke();
            SampleMenu.Open(static () => { });
        });
        Game.World.Run(.4);
    }

    public SampleGame Game { get; }

    public static SceneMainMenu Hub => SceneMainMenu.controls!;
    public static ControlUIMainMenu UI => Hub.controlsUI;
    public static ControlUIPanelRight Right => UI.controlPanelRight;
    public static TypeWindowInMainMenu Window => UI.controllerPanel.currentWindow;

    /// <summary>What comes out to catch gold that was just given.</summary>
    public static Counter GoldPurse => PurseOf(TypeResourcesValue.Gold);

    public static Counter PurseOf(TypeResourcesValue currency) =>
        Hub.rewardPurses!.Object.GetAll<ShowsCurrency>().Single(purse => purse.currency == currency).Get<Counter>()!;

    /// <summary>What the open notice says.</summary>
    public static string? Notice => PopupManager.Instance.IsNotificationOpening ? PopupManager.Instance.controlNotification!.txtDes.Text : null;

    public static bool Seen(Component button) => button.Object.ActiveInTree;

    public static bool HasDot(ButtonWithNotification button) => button.notification.ActiveInTree;

    /// <summary>As if it opened far ahead, and never had been open.</summary>
    public static void Lock(DataUnlock feature)
    {
        feature.mapId = 5;
        Preferences.DeleteKey(UnlockButtonControl.KeyShown + feature.id);
    }

    public void Play(string script) => Game.Play(script);

    /// <summary>Opens the menu anew, so many hours later.</summary>
    public void Again(double hours = 0)
    {
        Game.Calendar.Advance(TimeSpan.FromHours(hours));
        SampleMenu.Open(static () => { });
        Game.World.Run(.4);
    }

    /// <summary>The remote switches, to be changed.</summary>
    public static Dictionary<string, string> Switches => ValuesOf((RemoteConfigServices)RemoteConfig.Instance);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "values")]
    static extern ref Dictionary<string, string> ValuesOf(RemoteConfigServices service);

    /// <summary>Ends all limited events but this one.</summary>
    public static void OnlyEvent(string key)
    {
        foreach (var other in Switches.Keys.Where(other => other.StartsWith("event_") && other != key).ToList()) Switches[other] = "false";
    }

    public static void SetCurrency(TypeResourcesValue currency, int amount)
    {
        var owned = (int)ResourcesUtil.Instance.GetCountItemByIdItem(TypeResources.Resources, (int)currency);
        if (owned > amount) ResourcesUtil.Instance.SubResource(TypeResources.Resources, (int)currency, owned - amount, true);
        else ResourcesUtil.Instance.AddResource(TypeResources.Resources, (int)currency, amount - owned, true);
    }

    public void Dispose()
    {
        var faults = Game.Faults.ToList();
        Game.Dispose();
        Assert.Empty(faults);
    }
}
