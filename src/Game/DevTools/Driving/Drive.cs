namespace Tavro.DevTools;

/// <summary>
/// Plays the game from a text, with the same input that a hand would give. It fails when what it waits for does not come,
/// or something lies over what it clicks. A line is a word and what it is about:
/// <code>
/// wait   Shop            until an object (or a path: Shop/close) or scene of this name is there, 10 s at most
/// gone   Shop            until there is none
/// click  Shop/close      or the label's text: click "Buy"; or a place in units of the interface, from its middle: click 100 -50
/// point  Shop/close      only brings the pointer there
/// drag   100 0 to 100 200
/// press  Escape          a key; or several for so many seconds: hold Right+J 1.5; or until further notice: down J, up J
/// type   Marlow            or, with blanks at its ends: type " Marlow "
/// expect title "Shop"    the text of the label on or in an object
/// fight                  with the keys until the battle ends; or for so many seconds: fight 5
/// gather on              from here on the fighter also fetches the materials and recipes that fall
/// follow Tutorial Shop   waits for this lesson and does what its hand points at, to the end; or so many steps: follow Tutorial Shop 1
/// run    2               seconds
/// patience 120           how long everything waits from here on
/// size   1024x768        the window takes another shape
/// repeat 11              does the lines up to "end" as often
/// shot   shop            a picture, where pictures are taken
/// sample 35 1            straight to the main menu as the sample player, of this level and class if any are said
/// open   Shop            a window of the main menu;  show Battle/1-5  anything of the gallery
/// give   Soul 50         or Accessory:12 1;  take Gold 100;  owns Soul 950, or 900..1000, or 900..;  also Stars and EXP
/// later  2 days          moves the calendar: seconds, minutes, hours, days;  zone -8  sets the device's clock so many hours from UTC
/// offers on              lets the timed offers come to the sample player
/// tutorials on           lets the lessons come to the sample player; "off" keeps them from anybody until the game ends
/// seed   7               the dice;  language German;  server off, silent or on
/// </code>
/// </summary>
public sealed partial class Drive(World world, Action<string>? takePicture = null)
{
    /// <summary>A finger needs this many frames on a button, or nobody would see it go down.</summary>
    const int TapFrames = 6;

    const int MostFramesOfOpening = 60, FramesOfWheel = 20, MostTurnsOfWheel = 60;

    double patience = 10;

    /// <param name="name">What its mistakes are told by.</param>
    /// <param name="script">The lines.</param>
    public void Play(string name, string script)
    {
        var lines = SourceLine.Read(name, script);
        Play(lines, 0, lines.Count);
    }

    void Play(List<SourceLine> lines, int first, int end)
    {
        for (var i = first; i < end; i++)
        {
            var word = lines[i].Words[0];
            var rest = lines[i].Text[word.Length..].Trim();
            try
            {
                if (word == "repeat")
                {
                    var last = lines.FindIndex(i, static line => line.Text == "end");
                    if (last < 0) throw new FormatException("It has no end.");
                    for (var turn = (int)Number(rest); turn > 0; turn--) Play(lines, i + 1, last);
                    i = last;
                }
                else Do(word, rest);
            }
            catch (Exception failure) when (failure is FormatException or InvalidOperationException)
            {
                throw lines[i].Wrong($"{lines[i].Text}: {failure.Message}", failure);
            }
        }
    }

    void Do(string word, string rest)
    {
        switch (word)
        {
            case "wait": Until(() => Find(rest) is not null, () => $"'{rest}' did not come."); break;
            case "gone": Until(() => Find(rest) is null, () => $"'{rest}' is still there."); break;
            case "click": Tap(Reach(rest)); break;
            case "point":
                Input.Current.Move(Reach(rest));
                world.Step();
                break;
            case "drag" when rest.Split(" to ") is [var from, var to]: Drag(PlaceOf(from), PlaceOf(to)); break;
            case "press": Hold(KeysOf(rest), TapFrames / 60.0); break;
            case "hold" when rest.Split(' ') is [var key, var seconds]: Hold(KeysOf(key), Number(seconds)); break;
            case "down": KeysOf(rest).ForEach(Input.Current.Press); break;
            case "up": KeysOf(rest).ForEach(Input.Current.Release); break;
            case "fight": Fight(rest); break;
            case "follow": Follow(rest); break;
            case "patience": patience = Number(rest); break;
            case "type":
                Input.Current.Type(rest.Trim('"'));
                world.Step(rest.Length + 1);
                break;
            case "expect" when rest.IndexOf('"') is var quote and > 0: Expect(rest[..quote].Trim(), rest[quote..].Trim('"').Replace("\\n", "\n")); break;
            case "run": world.Run(Number(rest)); break;
            case "size" when rest.Split('x') is [var width, var height]:
                Screen.Size = new Vector2((float)Number(width), (float)Number(height));
                world.Step();
                break;
            case "shot": takePicture?.Invoke(rest); break;
            default: Set(word, rest); break;
        }
    }

    void Until(Func<bool> condition, Func<string> complaint)
    {
        if (!Await(condition)) throw new InvalidOperationException(complaint());
    }

    bool Await(Func<bool> condition)
    {
        for (var end = world.Clock.RealTime + patience; !condition(); world.Step())
            if (world.Clock.RealTime > end)
                return false;
        return true;
    }

    /// <summary>Only what runs counts: a closed window's parts are in the tree, too.</summary>
    SceneObject? Find(string path)
    {
        if (path.StartsWith('"')) return FindText(world.Kept, path.Trim('"')) ?? FindText(world.Scene, path.Trim('"'));
        if (path == world.Scene.Name) return world.Scene;
        return world.Kept.FindActive(path) ?? world.Scene.FindActive(path);
    }

    static SceneObject? FindText(SceneObject place, string text) =>
        place.GetAll<Label>().Find(label => label.Text == text && label.Object.ActiveInTree)?.Object ??
        place.GetAll<TextRenderer>().Find(floating => floating.Text == text)?.Object;

    Vector2 PlaceOf(string target)
    {
        if (target.Split(' ') is [var x, var y] && float.TryParse(x, out var right))
            return Screen.Size / 2 + new Vector2(right, -(float)Number(y)) * (Screen.Size.Y / Screen.Units);
        Until(() => Find(target) is not null, () => $"'{target}' did not come.");
        return AtRest(() => Find(target));
    }

    /// <summary>Where it comes to rest: a window that is just opening would slip away from under the finger.</summary>
    Vector2 AtRest(Func<SceneObject?> find)
    {
        var place = PlaceOf(find()!);
        for (var frame = 0; frame < MostFramesOfOpening; frame++)
        {
            world.Step();
            if (find() is not { } thing || PlaceOf(thing) is var now && now == place) break;
            place = now;
        }
        return place;
    }

    /// <summary>The place of a target, as soon as no other button or ground lies over it.</summary>
    Vector2 Reach(string target)
    {
        var place = PlaceOf(target);
        if (Find(target) is not { } thing) return place;
        return Reach(thing, BringToLight(thing) ? AtRest(() => Find(target)) : place);
    }

    Vector2 Reach(SceneObject thing, Vector2 place)
    {
        SceneObject? Foremost() => Pointing.Current?.Find<IPressTarget>(place, out _)?.Object;
        if (!Await(() => Foremost() is not { } hit || IsOn(thing, hit) || IsOn(hit, thing))) throw new CoveredError(Foremost()?.Name);
        while (Pointing.Current?.IsUnread(place) == true) world.Step();
        return place;
    }

    /// <summary>As the word does, for one of several that have the same name, and wherever its list stands.</summary>
    public void Click(SceneObject thing)
    {
        try
        {
            BringToLight(thing);
            Tap(Reach(thing, AtRest(() => thing.Destroyed ? null : thing)));
        }
        catch (InvalidOperationException failure)
        {
            throw new InvalidOperationException($"{thing.Parent?.Name}/{thing.Name}: {failure.Message}", failure);
        }
    }

    /// <returns>Whether there was anything to do before it could be seen.</returns>
    bool BringToLight(SceneObject thing) => Unfold(thing) | ScrollTo(thing);

    /// <summary>Opens the group of buttons in which it lies at home.</summary>
    bool Unfold(SceneObject thing)
    {
        if (thing.GetInParents<DockGroup>() is not { IsOut: false, door.Object: var door } group) return false;
        if (!group.IsOpen) Tap(Reach(door, AtRest(() => door.Destroyed ? null : door)));
        Until(() => group.IsOut, () => $"'{door.Name}' does not open.");
        return true;
    }

    /// <summary>Turns the wheel over its list until it can be seen.</summary>
    bool ScrollTo(SceneObject thing)
    {
        if (thing.Parent?.GetInParents<ScrollView>() is not { } list) return false;
        for (var turn = 0; turn < MostTurnsOfWheel; turn++)
        {
            var place = list.Object.ToLocal(thing.ToWorld(thing.Get<Widget>()?.Box.Centre ?? default));
            // The view moves over what it shows.
            var view = list.Get<Panel>()!.Box;
            if (view.Contains(place)) return turn > 0;
            Input.Current.Move(PlaceOf(list.Object));
            Input.Current.TurnWheel(place.Y < view.Low.Y || place.X > view.High.X ? -1 : 1);
            world.Step(FramesOfWheel);
        }
        return true;
    }

    static bool IsOn(SceneObject? thing, SceneObject ground) => thing is not null && (thing == ground || IsOn(thing.Parent, ground));

    /// <summary>Where on the screen a finger would touch it.</summary>
    public static Vector2 PlaceOf(SceneObject thing)
    {
        var camera = Camera.All.Last(camera => (camera.Mask >> thing.Layer & 1) != 0);
        return camera.ToScreen(thing.Get<Widget>() is { } widget ? thing.ToWorld(widget.Box.Centre) : new Vector2(thing.Position.X, thing.Position.Y));
    }

    void Tap(Vector2 pixel)
    {
        Input.Current.Press(pixel);
        world.Step(TapFrames);
        Input.Current.Release();
        world.Step(2);
    }

    void Drag(Vector2 from, Vector2 to)
    {
        const int frames = 20;
        Input.Current.Press(from);
        for (var i = 1; i <= frames; i++)
        {
            Input.Current.Move(Vector2.Lerp(from, to, (float)i / frames));
            world.Step();
        }
        world.Step(frames);
        Input.Current.Release();
        world.Step(2);
    }

    void Hold(List<Key> keys, double seconds)
    {
        keys.ForEach(Input.Current.Press);
        world.Run(seconds);
        keys.ForEach(Input.Current.Release);
        world.Step(2);
    }

    void Expect(string name, string text)
    {
        string? Text() => Find(name)?.GetInChildren<Label>()?.Text;
        Until(() => Text() == text, () => $"It says '{Text() ?? "nothing"}'.");
    }

    static List<Key> KeysOf(string names) => [.. names.Split('+').Select(static name => Member<Key>(name is [>= '0' and <= '9'] ? "D" + name : name))];

    static T Member<T>(string name) where T : struct, Enum =>
        Enum.TryParse<T>(name, true, out var member) ? member : throw new FormatException($"There is no {typeof(T).Name} '{name}'.");

    static double Number(string text) =>
        double.TryParse(text, out var number) ? number : throw new FormatException($"'{text}' is no number.");
}
