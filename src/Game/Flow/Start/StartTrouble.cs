namespace Tavro.Flow;

/// <summary>Stands in for the first scene when the saves or the settings cannot be opened: says why, and ends the game.</summary>
public sealed class StartTrouble : Component
{
    StorageError trouble = null!;

    public static void Open(StorageError trouble) => World.Current.ChangeScene(() =>
    {
        var scene = Templates.Current.Get("UI/Start/Trouble").CopyAsleep();
        scene.Get<StartTrouble>()!.trouble = trouble;
        return scene;
    });

    protected override void OnStart()
    {
        LanguageManager.Instance.InitLanguage();
        LanguageManager.Instance.SetLanguageSelected(); // This is no time to ask for one.
        var text = trouble.IsInUse
            ? Localize.GetLocalizedString("game_runs_already")
            : UtilityGame.Format(Localize.GetLocalizedString(trouble.IsInSettings ? "settings_mistake" : "saves_closed"), trouble.Message);
        PopupManager.Instance.OpenNotification(text, null, false, Host.Quit);
    }
}
