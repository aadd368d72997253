namespace Tavro.DevTools;

/// <summary>One thing that can be looked at alone.</summary>
/// <param name="Build">Puts it into an empty scene; widgets go onto the screen object.</param>
public sealed record Exhibit(string Room, string Name, Action<SceneObject, SceneObject> Build);

/// <summary>Shows any window, fighter, effect or map alone, and everything that there is to choose from.</summary>
public sealed class Gallery(World world, Content content)
{
    readonly List<Exhibit> exhibits = [.. Rooms.All(content)];
    string shown = "";

    public IReadOnlyList<Exhibit> Exhibits => exhibits;

    /// <summary>Opens what has this name with the next step, or the entrance for an empty one; false if there is no such thing.</summary>
    public bool Show(string name)
    {
        var exhibit = exhibits.Find(exhibit => exhibit.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        if (exhibit is null && name != "") return false;
        shown = name;
        if (Localize.CurrentLanguage == LanguageType.Unknown)
        {
            LanguageManager.Instance.LoadSelectedLanguage();
            Localize.CurrentLanguage = LanguageManager.Instance.selectedLanguage;
        }
        if (name.Split('/') is ["Scenes", var known] && Enum.TryParse<NameScene>(known, true, out var whole))
        {
            // A whole scene is nothing to hang into another one, and it counts on a profile.
            SamplePlayer.Enter();
            SceneManager.Open(whole);
            return true;
        }
        if (name.Split('/') is ["UI", var kind] && Enum.TryParse<TypeWindowInMainMenu>(kind, true, out var window))
        {
            SamplePlayer.Enter();
            SamplePlayer.Open(window);
            return true;
        }
        world.ChangeScene(() =>
        {
            var scene = new SceneObject(name == "" ? "gallery" : name);
            var screen = Stage.AddScreen(scene);
            if (exhibit is null) Entrance.Build(this, content, scene, screen);
            else exhibit.Build(scene, screen);
            if (exhibit is not null) screen.Add(new WayBack { Gallery = this });
            return scene;
        });
        return true;
    }

    /// <summary>Looks at everything anew, after a file was saved.</summary>
    public void Reload()
    {
        content.Forget();
        Templates.Current.Forget();
        Show(shown);
    }

    /// <summary>Escape leads back to the entrance, unless a pop-up or window has a use for it.</summary>
    sealed class WayBack : Component
    {
        public required Gallery Gallery { get; init; }

        protected override void OnWake()
        {
            PopupManager.Instance.RegisterListener(EventID.EscapeButton, (_, _) =>
            {
                if (SceneMainMenu.controls?.controlsUI?.controllerPanel is not { currentWindow: not TypeWindowInMainMenu.None })
                    World.Post(() => Gallery.Show(""));
            });
        }
    }
}
