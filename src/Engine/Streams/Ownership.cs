using R3;

namespace Tavro.Engine;

public abstract partial class Component
{
    List<IDisposable>? owned;

    internal void Own(IDisposable thing)
    {
        if (Gone) thing.Dispose();
        else (owned ??= []).Add(thing);
    }

    void DisposeOwned()
    {
        if (owned is null) return;
        foreach (var thing in owned) Failures.Guard(thing.Dispose);
        owned = null;
    }
}

public static class Ownership
{
    /// <summary>Ends a subscription, or anything else that can be disposed, together with a component.</summary>
    public static T AddTo<T>(this T thing, Component component) where T : IDisposable
    {
        component.Own(thing);
        return thing;
    }

    /// <summary>Completes a subject together with a component. A value that comes later does no harm and reaches nobody.</summary>
    public static Subject<T> AddTo<T>(this Subject<T> subject, Component component)
    {
        component.Own(Disposable.Create(subject, static subject => subject.OnCompleted()));
        return subject;
    }

    /// <inheritdoc cref="AddTo{T}(Subject{T}, Component)"/>
    public static ReactiveProperty<T> AddTo<T>(this ReactiveProperty<T> property, Component component)
    {
        component.Own(Disposable.Create(property, static property => property.OnCompleted()));
        return property;
    }
}
