namespace Tavro.Engine;

/// <summary>Two colliders that touch, as one of them sees it. <see cref="Other"/> may be switched off or gone by the time it is told.</summary>
public readonly record struct Contact(Collider Own, Collider Other)
{
    public SceneObject Object => Other.Object;
    public string Tag => Other.Object.Tag;
    public int Layer => Other.Object.Layer;
}

public abstract partial class Component
{
    /// <summary>
    /// A collider of this object, or one below this object's <see cref="Body"/>, has begun to touch another. Told after
    /// all contacts are found: anything may be moved, switched off, created or destroyed here. Both sides hear it
    /// even if the first ends the contact; a component that is not enabled hears it, too.
    /// </summary>
    protected internal virtual void OnContactBegin(Contact contact) { }

    /// <summary>Each further physics step of the contact.</summary>
    protected internal virtual void OnContactStay(Contact contact) { }

    /// <summary>The two have parted, or one of them was switched off or destroyed.</summary>
    protected internal virtual void OnContactEnd(Contact contact) { }
}
