namespace Tavro.Engine;

/// <summary>
/// One thing in a tree of things: a place, switches, children and the components that make it do something.
/// A tree that no world has planted is asleep: code may read and write it, nothing in it runs.
/// </summary>
public sealed partial class SceneObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    World? world;
    bool active = true;
    Stage stage;

    public SceneObject(string name = "") => Name = name;

    public string Name { get; set; }

    /// <summary>What kind of thing contacts take it for.</summary>
    public string Tag { get; set => field = Vocabulary.Checked(NameKind.Tag, value); } = "";

    /// <summary>
    /// One of 32 groups that contacts, rays and cameras can leave out; see <see cref="Layers"/>.
    /// An object that was given none belongs to its parent's.
    /// </summary>
    public int Layer
    {
        get => layer;
        set
        {
            OwnLayer = value;
            InheritLayer();
        }
    }

    int layer;

    internal int OwnLayer { get; private set; }

    void InheritLayer()
    {
        layer = OwnLayer != 0 ? OwnLayer : Parent?.layer ?? 0;
        foreach (var child in children)
            if (child.OwnLayer == 0)
                child.InheritLayer();
    }

    public SceneObject? Parent { get; private set; }

    public bool Destroyed { get; private set; }

    public World World => world ?? throw InNoTree();

    // Apart, as in Component.
    InvalidOperationException InNoTree() => new($"'{Name}' is in no running tree.");

    public SafeList<SceneObject> Children => new(children);

    /// <summary>This object's own switch. It runs only when every object above it is on, too.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || Destroyed) return;
            active = value;
            if (Parent is { ActiveInTree: false }) return;
            // Parents first: while those above are still being switched on, this one waits for its turn.
            if (value && Parent is { stage: not Stage.Running }) Join(Parent.stage);
            else Switch(value && world is not null);
        }
    }

    public bool ActiveInTree { get; private set; }

    // ---- family ----

    public SceneObject Add(SceneObject child)
    {
        child.MoveTo(this);
        return child;
    }

    /// <summary>A new, empty child.</summary>
    public SceneObject Add(string name) => Add(new SceneObject(name));

    /// <summary>Hangs this object on another one, where it keeps its local place.</summary>
    public void MoveTo(SceneObject parent)
    {
        if (Destroyed) return;
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"'{Name}' cannot hang on its own child '{parent.Name}'.");
        if (parent.Destroyed) throw new InvalidOperationException($"'{Name}' cannot hang on '{parent.Name}', which is gone.");
        Parent?.children.Remove(this);
        Parent = parent;
        parent.children.Add(this);
        InheritLayer();
        world?.Life.Drawn.TreeChanged();
        Moved();
        Appear();
        if (parent.world is not null && world is null) Plant(parent.world);
        else if (ActiveInTree != (active && parent.ActiveInTree)) Switch(active && parent.ActiveInTree);
        else if (ActiveInTree && stage != Stage.Running) world!.Movers.Add(this);
    }

    /// <summary>The place among its brothers and sisters; a later one is drawn in front of an earlier one.</summary>
    public int Index
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null) return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            world?.Life.Drawn.TreeChanged();
        }
    }

    /// <summary>The first descendant of this name, nearest to the root first; "a/b" follows a path.</summary>
    public SceneObject? Find(ReadOnlySpan<char> path)
    {
        var cut = path.IndexOf('/');
        if (cut >= 0) return Find(path[..cut])?.Find(path[(cut + 1)..]);
        foreach (var child in children)
            if (path.SequenceEqual(child.Name))
                return child;
        foreach (var child in children)
            if (child.Find(path) is { } found)
                return found;
        return null;
    }

    /// <summary>The first active descendant with these names on the way to it, whatever lies between them.</summary>
    public SceneObject? FindActive(ReadOnlySpan<char> path)
    {
        var cut = path.IndexOf('/');
        var name = cut < 0 ? path : path[..cut];
        foreach (var child in children)
        {
            if (!child.ActiveInTree) continue;
            var isNamed = name.SequenceEqual(child.Name);
            if (isNamed && cut < 0) return child;
            if (child.FindActive(isNamed ? path[(cut + 1)..] : path) is { } found) return found;
        }
        return null;
    }

    // ---- components ----

    public SafeList<Component> Components => new(components);

    /// <summary>What any of the components wants to hear of.</summary>
    internal Moments Moments { get; private set; }

    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        Attach(component);
        return component;
    }

    void Attach(Component component)
    {
        if (component.HasObject) throw new InvalidOperationException($"{component.GetType().Name} is on '{component.Object.Name}' already.");
        component.Attach(this);
        if (component is Widget) world?.Life.Drawn.TreeChanged();
        components.Add(component);
        Moments |= component.Moments;
        if (Destroyed) component.End();
        if (!ActiveInTree) return;
        component.Wake();
        component.Refresh();
    }

    internal void Remove(Component component)
    {
        component.End();
        components.Remove(component);
        Moments = Moments.None;
        foreach (var other in components) Moments |= other.Moments;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T wanted)
                return wanted;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public T? GetInParents<T>() where T : class
    {
        for (var place = this; place is not null; place = place.Parent)
            if (place.Get<T>() is { } found)
                return found;
        return null;
    }

    public T? GetInChildren<T>(bool inactiveToo = false) where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if ((inactiveToo || child.active) && child.GetInChildren<T>(inactiveToo) is { } found)
                return found;
        return null;
    }

    public List<T> GetAll<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        Collect(found, inactiveToo);
        return found;
    }

    void Collect<T>(List<T> found, bool inactiveToo) where T : class
    {
        foreach (var component in components)
            if (component is T wanted)
                found.Add(wanted);
        foreach (var child in children)
            if (inactiveToo || child.active)
                child.Collect(found, inactiveToo);
    }
}
