using System.Collections;

namespace Tavro.Engine;

/// <summary>
/// Copies a tree, asleep or running. Records and lists are cloned, references inside the tree lead to the
/// copy's own parts, assets and everything outside are shared.
/// </summary>
sealed class Copier
{
    readonly Dictionary<object, object> twins = new(ReferenceEqualityComparer.Instance);

    /// <param name="source">The root.</param>
    /// <param name="heirs">Each takes the place of the root's component that it derives from, with all that one's settings.</param>
    public static SceneObject Copy(SceneObject source, Type[]? heirs = null)
    {
        var copier = new Copier();
        var copy = copier.Build(source, heirs);
        copier.Fill();
        return copy;
    }

    SceneObject Build(SceneObject source, Type[]? heirs = null)
    {
        var copy = new SceneObject(source.Name)
        {
            Tag = source.Tag,
            Layer = source.OwnLayer,
            LocalPosition = source.LocalPosition,
            LocalRotation = source.LocalRotation,
            LocalScale = source.LocalScale,
            Active = source.Active,
        };
        twins[source] = copy;
        foreach (var component in source.Components)
        {
            var twin = (Component)Activator.CreateInstance(heirs is null ? component.GetType() : HeirOf(component.GetType(), heirs))!;
            twins[component] = twin;
            copy.Add(twin);
        }
        foreach (var child in source.Children) copy.Add(Build(child));
        return copy;
    }

    static Type HeirOf(Type type, Type[] heirs) => Array.Find(heirs, heir => heir.IsSubclassOf(type)) ?? type;

    void Fill()
    {
        foreach (var (source, copy) in twins.ToArray())
            if (source is Component)
                FillMembers(source, copy);
    }

    void FillMembers(object source, object copy)
    {
        foreach (var member in Members.Of(source.GetType())) member.Set(copy, Clone(member.Get(source)));
    }

    object? Clone(object? value)
    {
        if (value is null || value is string or IAsset || value.GetType() is { IsPrimitive: true } or { IsEnum: true }) return value;
        if (twins.TryGetValue(value, out var twin)) return twin;
        if (value is SceneObject or Component || Values.IsSimple(value.GetType())) return value;
        if (value is Array array)
        {
            var items = Array.CreateInstance(value.GetType().GetElementType()!, array.Length);
            twins[value] = items;
            for (var i = 0; i < array.Length; i++) items.SetValue(Clone(array.GetValue(i)), i);
            return items;
        }
        if (value is IList list && Members.ElementType(value.GetType()) is not null)
        {
            var items = (IList)Activator.CreateInstance(value.GetType())!;
            twins[value] = items;
            foreach (var item in list) items.Add(Clone(item));
            return items;
        }
        if (!Members.IsRecord(value.GetType())) return value;
        var record = Activator.CreateInstance(value.GetType())!;
        if (!value.GetType().IsValueType) twins[value] = record;
        FillMembers(value, record);
        return record;
    }
}
