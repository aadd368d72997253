using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tavro.Engine;

/// <summary>One field or property that a template can set.</summary>
sealed class Member(MemberInfo info, Type type)
{
    readonly FieldInfo? field = info as FieldInfo ?? FieldBehind((PropertyInfo)info);
    PropertyCode? code;

    public string Name { get; } = info.Name;
    public Type Type { get; } = type;
    public bool IsField { get; } = info is FieldInfo;
    public bool IsTextKey { get; } = info.IsDefined(typeof(TextKeyAttribute));

    PropertyCode Code => code ??= PropertyCode.Of((PropertyInfo)info);

    public object? Get(object owner) => field is not null ? field.GetValue(owner) : Code.Get(owner);

    public void Set(object owner, object? value)
    {
        if (field is not null) field.SetValue(owner, value);
        else Code.Set(owner, value);
    }

    /// <summary>A property without code of its own is as good as its field, and quicker to reach.</summary>
    static FieldInfo? FieldBehind(PropertyInfo property) =>
        IsPlain(property.GetMethod!) && IsPlain(property.SetMethod!)
            ? property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic)
            : null;

    static bool IsPlain(MethodInfo method) => method.IsDefined(typeof(CompilerGeneratedAttribute)) && (!method.IsVirtual || method.IsFinal);
}

/// <summary>
/// Runs a property's code. Reflection would have the runtime write a method for each that is used twice, which takes
/// a new window's time and stays in memory; this takes one for each type of value.
/// </summary>
abstract class PropertyCode
{
    public abstract object? Get(object owner);

    public abstract void Set(object owner, object? value);

    public static PropertyCode Of(PropertyInfo property) => (PropertyCode)Activator.CreateInstance(
        property.DeclaringType!.IsValueType ? typeof(OfStruct) : typeof(OfClass<,>).MakeGenericType(property.DeclaringType, property.PropertyType), property)!;

    sealed class OfClass<TOwner, TValue>(PropertyInfo property) : PropertyCode where TOwner : class
    {
        readonly Func<TOwner, TValue?> get = property.GetMethod!.CreateDelegate<Func<TOwner, TValue?>>();
        readonly Action<TOwner, TValue?> set = property.SetMethod!.CreateDelegate<Action<TOwner, TValue?>>();

        public override object? Get(object owner) => get((TOwner)owner);

        public override void Set(object owner, object? value) => set((TOwner)owner, (TValue?)value);
    }

    /// <summary>The code of a struct changes the box it is called on, which only reflection can do.</summary>
    sealed class OfStruct(PropertyInfo property) : PropertyCode
    {
        public override object? Get(object owner) => property.GetValue(owner);

        public override void Set(object owner, object? value) => property.SetValue(owner, value);
    }
}
