using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>A new player with all managers and stand-ins, in an empty scene where nothing happens by itself.</summary>
sealed class Desk : Start
{
    bool keepsFolder;

    /// <param name="before">Runs before the managers are brought up.</param>
    public Desk(Action? before = null, string? folder = null) : this(folder ?? Directory.CreateTempSubdirectory("tavro-desk-").FullName, before) { }

    Desk(string folder, Action? before) : base(folder, new HandCalendar(SampleGame.Noon), ownContent: false, () =>
    {
        Device.Language = "en";
        Numbers.SetPacks();
        before?.Invoke();
        GameWorld.AddScreen(World.Current.Scene);
        new SamplePlayer(Level: 1).Enter();
    }) => Folder = folder;

    public string Folder { get; }

    /// <summary>What the open notice says; empty without one.</summary>
    public static string Notice => PopupManager.Instance is { IsNotificationOpening: true } popups ? popups.controlNotification!.txtDes.Text : "";

    public static string Text(string key) => key == "" ? "" : Localize.GetLocalizedString(key);

    /// <param name="between">Does something to the folder while no game runs.</param>
    public Desk Restart(Action<string>? between = null, Action? before = null)
    {
        keepsFolder = true;
        Dispose();
        between?.Invoke(Folder);
        return new Desk(before, Folder);
    }

    /// <summary>The real game takes over the folder; end it before this desk.</summary>
    public Start RestartAtTitle()
    {
        base.Dispose();
        var game = new Start(Folder);
        Numbers.SetPacks();
        return game;
    }

    public override void Dispose()
    {
        if (!IsOver) base.Dispose();
        if (!keepsFolder && Directory.Exists(Folder)) Directory.Delete(Folder, true);
    }
}
