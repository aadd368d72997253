namespace Tavro.DevTools;

/// <summary>Somebody who has played for a while, for whoever looks at a window or tests it.</summary>
public static class SamplePlayer
{
    const int Level = 34;

    /// <summary>Selects the first hero; where the profile has none, one is made and fitted out.</summary>
    public static void Enter()
    {
        var manager = GameManager.Instance;
        if (!manager.IsLoaded) manager.LoadPlayerCreated();
        var isNew = manager.dataPlayerCreated.listPlayerCreated.Count == 0;
        if (isNew) manager.CreateHero(0, "Marlow");
        manager.SelectPlayerStartGame(0);
        (UtilityGame.currentTimeServerTimeZoneZero, UtilityGame.haveTimeServer) = (World.Current.Calendar.GetUtcNow().UtcDateTime, true);
        if (!isNew) return;
        manager.UpdateLevelPlayer(Level, 0);
        ResourcesUtil.Instance.AddResource(
        [
            new Item(TypeResources.Resources, (int)TypeResourcesValue.Gold, 250_000),
            new Item(TypeResources.Resources, (int)TypeResourcesValue.Soul, 900),
            .. Enumerable.Range(0, 12).Select(static id => new Item(TypeResources.Accessory, id, 1)),
        ]);
    }

    /// <summary>Goes to the main menu and opens the window there, as a button would.</summary>
    public static void Open(TypeWindowInMainMenu window) => World.Current.ChangeScene(() =>
    {
        var menu = Templates.Current.Find(SceneManager.PathOf(NameScene.mainMenu))!.CopyAsleep();
        menu.Name = nameof(NameScene.mainMenu);
        menu.Add(new Opener { Window = window });
        return menu;
    });

    sealed class Opener : Component
    {
        public required TypeWindowInMainMenu Window { get; init; }

        protected override void OnStart() => SceneMainMenu.controls!.controlsUI!.controllerPanel!.OpenPopupAndKeepParent(Window);
    }
}
