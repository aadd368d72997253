using System.Collections;
using System.Diagnostics;

namespace Tavro.Engine;

/// <summary>A component that needs more than its authored fields tell: what its code asks for by name. It may be asleep in a template.</summary>
public interface IPreloads
{
    void Preload(Preloader ahead);
}

/// <summary>
/// Loads now what would else be loaded when it is first seen. It follows everything that a tree refers to, other templates too,
/// and leaves the pictures and letters that it meets to the renderer as <see cref="Wishes"/>. Naming something only queues it.
/// </summary>
public sealed class Preloader
{
    /// <summary>With the forms that signs take beside figures and capitals.</summary>
    static readonly string commonLetters = string.Join(' ', Enumerable.Range('!', '~' - '!' + 1).Select(static code => (char)code))
        + " … 1:1 1x1 1-1 +1 (1) a: A A-A (A) +A";

    readonly Queue<Action> jobs = [];
    readonly Queue<Action> extras = [];
    readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
    readonly HashSet<string> paths = [];
    readonly HashSet<(int Weight, bool Italic, bool HasEdge)> types = [];
    readonly TextLayout layout = new();

    /// <summary>Looks only at what can be seen as it stands.</summary>
    bool atOnce;

    /// <summary>What texts that nobody knows yet will be made of, beside the Latin letters.</summary>
    public string Letters { get; init; } = "";

    /// <summary>Nothing is left but what is only rehearsed.</summary>
    public bool IsDone => jobs.Count == 0;

    /// <summary>What was loaded so far may go when nobody uses it any more: a place was left, and the next scene asks for what it needs.</summary>
    public static void Release()
    {
        if (Wishes.Current.AreHeard && Templates.CurrentOrNull is { } templates)
        {
            templates.LetGo();
            templates.Assets.LetGo();
        }
        // Due with nothing to wait for: what the last place leaves is cleared away before the next one is read, or both lie in memory.
        Wishes.Current = new Wishes { AreDue = true, HaveLitter = true };
    }

    /// <param name="path">The template's, or with a closing slash that of a folder.</param>
    /// <param name="atOnce">As in <see cref="AddAtOnce"/>.</param>
    public void Template(string path, bool atOnce = false)
    {
        if (!paths.Add(path)) return;
        var templates = Templates.Current;
        if (path.EndsWith('/'))
        {
            foreach (var inside in templates.In(path)) Template(inside);
            return;
        }
        ReadParts(path);
        Later(() =>
        {
            var tree = templates.Find(path);
            if (atOnce) AddAtOnce(tree);
            Add(tree);
        });
    }

    /// <summary>
    /// A template that may be asked for or not, such as a window. If somebody watches and there is time, it is read and copied,
    /// which is what makes the first time slow; its pictures stay on the disk.
    /// </summary>
    public void Rehearse(string path) => extras.Enqueue(() =>
    {
        ReadParts(path);
        Later(() => Templates.Current.Find(path)?.CopyAsleep());
    });

    /// <summary>One by one, or a screen with all its dialogs would hold a frame up.</summary>
    void ReadParts(string path)
    {
        foreach (var part in Templates.Current.PartsOf(path)) Later(() => Templates.Current.Find(part));
    }

    /// <summary>All pictures of a folder, of which code picks some.</summary>
    public void Pictures(string group) => Later(() => Add((Templates.Current.Assets as Content)?.PicturesIn(group)));

    /// <summary>For a place that has very much read: what was left behind until then goes before the rest is begun.</summary>
    public void ClearAway() => Later(static () => Wishes.Current.HaveLitter = true);

    /// <summary>Any other work that takes a moment.</summary>
    public void Later(Action job) => jobs.Enqueue(job);

    /// <summary>A tree or assets that the next scene begins with: where there is no room for everything, there is for these.</summary>
    public void AddAtOnce(object? thing)
    {
        var first = new Preloader { atOnce = true };
        first.Add(thing);
        first.WorkToTheEnd();
    }

    /// <summary>A tree, an asset, or a record or list that holds some.</summary>
    public void Add(object? thing)
    {
        if (thing is null || Values.IsSimple(thing.GetType()) || !seen.Add(thing)) return;
        switch (thing)
        {
            case SceneObject tree: Later(() => Visit(tree)); break;
            case Component component: Add(component.Object); break;
            case SpriteImage picture: Wishes.Current.Pictures.Add((picture, atOnce)); break;
            case FrameAnimation strip: Add(strip.Frames); break;
            case Backdrop backdrop: Add(backdrop.Pieces); break;
            case Clip clip: Add(clip.Pictures.Select(Templates.Current.Assets.Find<SpriteImage>)); break;
            case IEnumerable items:
                foreach (var item in items) Add(item);
                break;
            default:
                if (Members.IsRecord(thing.GetType())) AddMembers(thing);
                break;
        }
    }

    /// <summary>The letters of this text, and the common ones of its type.</summary>
    public void Text(string text, TextStyle style)
    {
        if (types.Add((style.Weight, style.Italic, style.OutlineWidth > 0))) Text(commonLetters + Letters, style with { Markup = false });
        layout.Set(text, style);
        foreach (var look in layout.Looks) Add(look.Icon);
        foreach (var glyph in layout.Glyphs)
        {
            if (glyph.Face is null) continue;
            Wishes.Current.AddGlyph(glyph.Face, glyph.Id, 0);
            if (style.OutlineWidth > 0) Wishes.Current.AddGlyph(glyph.Face, glyph.Id, style.OutlineWidth / style.Size);
        }
    }

    /// <summary>Goes on for about so long.</summary>
    public void Work(TimeSpan time)
    {
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start) < time && (jobs.TryDequeue(out var job) || Wishes.Current.AreHeard && extras.TryDequeue(out job)))
            Failures.Guard(job);
    }

    /// <summary>Does all that is left. Loading leaves much behind, which is cleared away while there is still time for it.</summary>
    public void Finish()
    {
        WorkToTheEnd();
        Wishes.Current.HaveLitter = true;
    }

    /// <summary>The scene is there, and may show more than its template told. Its first picture waits until the renderer has done its part, too.</summary>
    public void Finish(SceneObject scene)
    {
        Add(scene);
        WorkToTheEnd();
        Wishes.Current.AreDue = Wishes.Current.AreOfThisScene = true;
    }

    /// <summary>There is no time left to rehearse.</summary>
    void WorkToTheEnd()
    {
        while (jobs.TryDequeue(out var job)) Failures.Guard(job);
        extras.Clear();
    }

    void Visit(SceneObject item)
    {
        if (atOnce)
        {
            if (item.Active) Look(item);
            return;
        }
        // The first copies of a component are slow, since the runtime writes the code for them meanwhile.
        if (item.Parent is null && !item.ActiveInTree) item.CopyAsleep();
        foreach (var component in item.Components)
        {
            AddMembers(component);
            (component as IPreloads)?.Preload(this);
        }
        foreach (var child in item.Children) Add(child);
    }

    void Look(SceneObject item)
    {
        foreach (var component in item.Components.OfType<Drawable>())
        {
            AddMembers(component);
            (component as IPreloads)?.Preload(this);
        }
        foreach (var child in item.Children) Add(child);
    }

    void AddMembers(object owner)
    {
        foreach (var member in Members.Of(owner.GetType()))
            if (!Values.IsSimple(member.Type))
                Add(member.Get(owner));
    }
}
