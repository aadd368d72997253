namespace Tavro.DevTools;

/// <summary>Finds everything that the gallery can show.</summary>
static class Rooms
{
    /// <summary>What the gallery itself is made of, and what shows nothing or cannot live without the game around it.</summary>
    static readonly string[] backstage =
    [
        "Gallery/Entrance", "Gallery/ExhibitButton", "Gallery/RoomButton", "Gallery/Library/", "Gallery/Sparring",
        "Enemy/Heads/", "Managers/", "Map/Parts/", "Map/Scenery/", "Parts/CaveNoises", "Pickups/", "Scenes/",
    ];

    /// <summary>Of several with one name, the first counts.</summary>
    public static IEnumerable<Exhibit> All(Content content)
    {
        foreach (var sample in SampleAttribute.All.Concat(BattleSamples.All)) yield return sample;
        foreach (var window in Enum.GetValues<TypeWindowInMainMenu>().Where(static window => Templates.Current.Has($"UI/{window}")))
            yield return Exhibit.Played($"UI/{window}", () => SampleMenu.Open(() => SampleMenu.Windows.OpenPopupAndKeepParent(window)));
        foreach (var scene in (NameScene[])[NameScene.SelectCharacter, NameScene.mainMenu])
            yield return Exhibit.Played($"Scenes/{scene}", () => SceneManager.Open(scene));
        foreach (var book in Book.All)
            yield return new Exhibit("Library", book.Name, (scene, screen) =>
            {
                Backdrop(scene);
                LibraryPage.Show(book, screen);
            });
        foreach (var path in Templates.Current.All)
            if (!Array.Exists(backstage, hidden => path.StartsWith(hidden, StringComparison.Ordinal)))
                yield return new Exhibit(path.Split('/')[0], path, (scene, screen) => ShowTemplate(path, scene, screen));
        foreach (var figure in FigureNames(content))
            yield return new Exhibit("Figures", figure, (scene, screen) =>
            {
                Backdrop(scene);
                FigureStand.Build(content.Get<Figure>(figure), scene, screen);
            });
        foreach (var name in content.AnimationNames)
            yield return new Exhibit("Effects", name, (scene, screen) =>
            {
                Backdrop(scene);
                var effect = scene.Add("effect");
                effect.LocalPosition = new Vector3(0, 1.5f, -1);
                var pictures = effect.Add(new AnimatedSprite { Animation = content.Get<FrameAnimation>(name) });
                pictures.OnEnd.Add(pictures.Restart);
            });
    }

    static IEnumerable<string> FigureNames(Content content) =>
        Directory.EnumerateFiles(content.PathOf("figures"), "*.rig").Select(static file => Path.GetFileNameWithoutExtension(file)!)
            .OrderBy(static name => name.Split('-')[0], StringComparer.Ordinal).ThenBy(static name => name.Length)
            .ThenBy(static name => name, StringComparer.Ordinal);

    static void ShowTemplate(string path, SceneObject scene, SceneObject screen)
    {
        var template = Templates.Current.Get(path);
        Backdrop(scene);
        if (template.GetInChildren<Widget>(true) is not null)
        {
            screen.Add(Bare(template)).Add<OpensWindow>();
            return;
        }
        // What belongs into the world stands on its ground, and begins again for who looked away.
        var effect = Bare(template);
        effect.LocalPosition = new Vector3(0, .1f, -1);
        scene.Add(new SceneObject("again")).Add(new Again { Effect = scene.Add(effect) });
    }

    /// <summary>A copy without the classes of screens and battles, which count on the game around them; a sample shows those at work.</summary>
    internal static SceneObject Bare(SceneObject template)
    {
        var copy = template.CopyAsleep();
        foreach (var component in copy.GetAll<Component>(true))
            if (component is not (MainMenuBasePanel or SkinPlayer or StageScale)
                && component.GetType().Namespace is not ("Tavro.Engine" or "Tavro.Core" or "Tavro.Windows" or "Tavro.DevTools"))
                component.Remove();
        return copy;
    }

    /// <summary>Shows a window coming, as the main menu would.</summary>
    sealed class OpensWindow : Component
    {
        protected override void OnStart()
        {
            if (Get<MainMenuBasePanel>() is not { } window) return;
            window.CloseNotPlayAnimation();
            window.OpenPanelOnly();
        }
    }

    sealed class Again : Component
    {
        public required SceneObject Effect { get; init; }

        protected override void OnStart() => CallEvery(Restart, 4, 4);

        void Restart()
        {
            Effect.Active = false;
            Effect.Active = true;
        }
    }

    public static void Backdrop(SceneObject scene)
    {
        GameWorld.AddCamera(scene);
        Templates.Current.Make("Map/Scenery/Amberwood", scene);
    }
}
