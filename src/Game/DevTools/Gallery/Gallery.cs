namespace Tavro.DevTools;

/// <summary>One thing that can be looked at.</summary>
/// <param name="Build">Puts it into an empty scene; widgets go onto the screen object.</param>
public sealed record Exhibit(string Room, string Name, Action<SceneObject, SceneObject>? Build)
{
    /// <summary>In the place of <see cref="Build"/>: goes to a scene of the game itself, with the sample player selected.</summary>
    public Action? Play { get; private init; }

    public static Exhibit Played(string name, Action play) => new(name.Split('/')[0], name, null) { Play = play };
}

/// <summary>Shows any window, fighter, effect, map or battle, and everything that there is to choose from.</summary>
public sealed class Gallery(World world, Content content, SamplePlayer player)
{
    readonly List<Exhibit> exhibits = [.. Rooms.All(content).DistinctBy(static exhibit => exhibit.Name)];
    string shown = "";

    public IReadOnlyList<Exhibit> Exhibits => exhibits;

    /// <summary>Opens what has this name with the next step, or the entrance for an empty one; false if there is no such thing.</summary>
    public bool Show(string name)
    {
        var exhibit = exhibits.Find(exhibit => exhibit.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        if (exhibit is null && name != "") return false;
        shown = name;
        if (Templates.Current.Has(name)) Log.Try(() => TellFaults(name, exhibit is { Room: "UI", Play: not null }));
        GameManager.Instance.StopRoutines(); // As every change of scene does: a battle leaves its timers there.
        if (Localize.CurrentLanguage == LanguageType.Unknown) Localize.CurrentLanguage = player.Language;
        if (exhibit?.Play is { } play)
        {
            player.Enter();
            play();
            return true;
        }
        world.ChangeScene(() =>
        {
            var scene = new SceneObject(name == "" ? "gallery" : name);
            var screen = GameWorld.AddScreen(scene);
            if (exhibit is null) Entrance.Build(this, scene, screen);
            else exhibit.Build!(scene, screen);
            if (exhibit is not null) screen.Add(new WayBack { Gallery = this });
            return scene;
        });
        return true;
    }

    /// <summary>Whoever writes a template would else meet them as failures somewhere in its classes, or not at all.</summary>
    /// <param name="template">What is shown.</param>
    /// <param name="isWindow">A part of a window may leave fields to whoever uses it.</param>
    static void TellFaults(string template, bool isWindow)
    {
        foreach (var fault in TemplateCheck.Idle(template).Concat(isWindow ? TemplateCheck.Unbound(template) : [])) Log.Error(fault);
    }

    /// <summary>Outlines every collider from now on: bodies green, what heroes and companions strike with blue, all else red.</summary>
    public static void ShowBoxes() => World.Current.Kept.Add("boxes").Add(new ColliderOutlines
    {
        SortingLayer = "Front",
        Order = short.MaxValue,
        ColourOf = static collider => Colour.Parse(collider.Object.Tag switch
        {
            Tags.Player or Tags.Enemy => "#58f08a",
            Tags.PlayerAttack or Tags.PetAttack => "#58b8ff",
            Tags.Ground => "#ffffff",
            _ => "#ff4858",
        }),
    });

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
