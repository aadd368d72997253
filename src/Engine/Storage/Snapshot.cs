using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json.Serialization;

namespace Tavro.Engine;

/// <summary>
/// Remembers what records hold, with all their lists and parts, and can put it back into the very same objects:
/// whoever holds on to a list of a record still has the right one afterwards.
/// </summary>
public sealed class Snapshot
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, FieldInfo[]> partsOf = new();

    readonly List<(object Original, object Copy)> kept = [];

    public Snapshot(IEnumerable<object?> records)
    {
        foreach (var record in records) Take(record);
    }

    public void PutBack()
    {
        foreach (var (original, copy) in kept)
            if (copy is Array values) values.CopyTo((Array)original, 0);
            else
                foreach (var field in FieldsOf(original.GetType()))
                    field.SetValue(original, field.GetValue(copy));
    }

    void Take(object? thing)
    {
        if (thing is null or string) return;
        kept.Add((thing, Copy(thing)));
        if (thing is object?[] elements)
            foreach (var element in elements) Take(element);
        else
            foreach (var part in partsOf.GetOrAdd(thing.GetType(), static type => [.. FieldsOf(type).Where(IsPart)]))
                Take(part.GetValue(thing));
    }

    /// <summary>What <see cref="Json"/> writes, and the arrays inside collections; links to the rest of the game are not followed.</summary>
    static bool IsPart(FieldInfo field) =>
        !field.FieldType.IsValueType && !field.IsDefined(typeof(LiveAttribute)) && !field.IsDefined(typeof(JsonIgnoreAttribute)) &&
        (field.IsPublic || field.FieldType.IsArray || field.IsDefined(typeof(JsonIncludeAttribute)) || field.IsDefined(typeof(AuthoredAttribute)));

    static IEnumerable<FieldInfo> FieldsOf(Type? type) => type is null ? [] : type.GetFields(Own).Concat(FieldsOf(type.BaseType));

    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = nameof(MemberwiseClone))]
    static extern object Copy(object thing);
}
