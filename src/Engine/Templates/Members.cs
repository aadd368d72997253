using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Tavro.Engine;

/// <summary>Makes a private field, or a property that runs code, part of what templates set and copies carry over.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>Keeps a public member out of templates and copies: it is the state of one running object.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class)]
public sealed class LiveAttribute : Attribute;

/// <summary>A string that must be a key of the game's texts; checked when a template is loaded.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class TextKeyAttribute : Attribute;

/// <summary>
/// What templates may set and copies carry over: public fields and properties that can be written, and
/// private fields marked <see cref="AuthoredAttribute"/>; all of types that a template can express.
/// </summary>
static class Members
{
    static readonly ConcurrentDictionary<Type, Member[]> known = new();
    static readonly ConcurrentDictionary<Type, bool> records = new();

    public static Member[] Of(Type type) => known.GetOrAdd(type, static type => Collect(type).ToArray());

    public static Member? Find(Type type, string name) =>
        Array.Find(Of(type), member => member.Name.TrimStart('_').Equals(name, StringComparison.OrdinalIgnoreCase));

    static IEnumerable<Member> Collect(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        if (type.BaseType is { } above && above != typeof(object))
            foreach (var member in Of(above))
                yield return member;
        if (type == typeof(Component))
        {
            yield return new Member(type.GetProperty(nameof(Component.Enabled))!, typeof(bool));
            yield break;
        }
        foreach (var field in type.GetFields(own))
            if (!field.IsInitOnly && (field.IsPublic || field.IsDefined(typeof(AuthoredAttribute))) && IsOpen(field) && CanExpress(field.FieldType))
                yield return new Member(field, field.FieldType);
        foreach (var property in type.GetProperties(own))
            if (property is { CanRead: true, SetMethod: { IsPublic: true } set } && !IsOverride(set)
                && property.GetIndexParameters().Length == 0 && IsOpen(property) && IsHarmless(property) && CanExpress(property.PropertyType))
                yield return new Member(property, property.PropertyType);
    }

    static bool IsOpen(MemberInfo info) => !info.IsDefined(typeof(LiveAttribute));

    /// <summary>A copy reads and writes every member, so a game's property that saves or counts would do so for each copy.</summary>
    static bool IsHarmless(PropertyInfo property) =>
        property.DeclaringType!.Assembly == typeof(Members).Assembly || property.IsDefined(typeof(AuthoredAttribute))
        || property.SetMethod!.IsDefined(typeof(System.Runtime.CompilerServices.CompilerGeneratedAttribute));

    static bool IsOverride(MethodInfo method) => method.GetBaseDefinition().DeclaringType != method.DeclaringType;

    public static bool CanExpress(Type type) =>
        Values.IsSimple(type) || IsReference(type) || typeof(IAsset).IsAssignableFrom(type)
        || (ElementType(type) is { } element ? CanExpress(element) : IsRecord(type));

    public static bool IsReference(Type type) =>
        type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type)
        || type.IsInterface && !typeof(IEnumerable).IsAssignableFrom(type) && type.Assembly != typeof(object).Assembly;

    /// <summary>A class of plain data that belongs to its owner and is cloned with it.</summary>
    public static bool IsRecord(Type type) => records.GetOrAdd(type, static type =>
        !type.IsAbstract && !type.IsGenericTypeDefinition && !typeof(Delegate).IsAssignableFrom(type)
        && !type.IsDefined(typeof(LiveAttribute)) && !typeof(IAsset).IsAssignableFrom(type)
        && type.Assembly.GetName().Name!.StartsWith("Tavro", StringComparison.Ordinal)
        && (type.IsValueType || type.GetConstructor(Type.EmptyTypes) is not null));

    /// <summary>The type of a list's or an array's elements, else null.</summary>
    public static Type? ElementType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;
}
