using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Tavro.Engine;

/// <summary>
/// Records as text, field by field under the fields' own names: public fields, and private ones marked
/// <see cref="AuthoredAttribute"/> or JsonInclude, without those marked <see cref="LiveAttribute"/> or JsonIgnore.
/// Properties are never written. Enumerations are numbers; what is null is left out.
/// </summary>
public static class Json
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFields } },
    };

    /// <summary>Learns a record's fields, which takes a while at the first writing or reading.</summary>
    public static void Learn(Type record)
    {
        options.MakeReadOnly();
        options.GetTypeInfo(record);
    }

    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), options);

    /// <summary>
    /// Reads a record that starts with its own defaults: what the text lacks keeps them, what the record does not know
    /// is passed over. Null for an empty text.
    /// </summary>
    /// <exception cref="JsonException">The text is damaged or holds something else.</exception>
    public static T? Read<T>(string text) => Read(text, typeof(T)) is T record ? record : default;

    /// <inheritdoc cref="Read{T}"/>
    public static object? Read(string text, Type kind) => string.IsNullOrWhiteSpace(text) ? null : JsonSerializer.Deserialize(text, kind, options);

    /// <summary>For a text that may be damaged, in its packing or within: such a one comes to null, and whoever asks is told why.</summary>
    public static T? NullIfDamaged<T>(Func<T?> read, Action<string>? tell = null) where T : class
    {
        try
        {
            return read();
        }
        catch (Exception damage) when (damage is FormatException or JsonException)
        {
            tell?.Invoke($"A {typeof(T).Name} cannot be read: {damage.Message}");
            return null;
        }
    }

    static void KeepFields(JsonTypeInfo info)
    {
        if (info.Kind != JsonTypeInfoKind.Object) return;
        var found = info.Properties.Where(static member => member.AttributeProvider is FieldInfo)
            .ToDictionary(static member => KeyOf((FieldInfo)member.AttributeProvider!));
        info.Properties.Clear();
        foreach (var field in FieldsOf(info.Type))
        {
            if (field.IsDefined(typeof(LiveAttribute))) continue;
            if (found.TryGetValue(KeyOf(field), out var member))
            {
                // Pairs of numbers have been x and y since the first saves.
                if (info.Type.Namespace == "System.Numerics") member.Name = member.Name.ToLowerInvariant();
                info.Properties.Add(KeepDefault(member));
            }
            else if (field.IsDefined(typeof(AuthoredAttribute))) info.Properties.Add(KeepDefault(Make(info, field)));
        }
    }

    static (Type?, string) KeyOf(FieldInfo field) => (field.DeclaringType, field.Name);

    /// <summary>In the order in which they are declared, those of the base first.</summary>
    static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var above = type.BaseType is { } and not { FullName: "System.Object" or "System.ValueType" } ? FieldsOf(type.BaseType) : [];
        return above.Concat(type.GetFields(own).OrderBy(static field => field.MetadataToken));
    }

    static JsonPropertyInfo Make(JsonTypeInfo info, FieldInfo field)
    {
        var member = info.CreateJsonPropertyInfo(field.FieldType, field.Name);
        member.Get = field.GetValue;
        member.Set = field.SetValue;
        return member;
    }

    /// <summary>A null in the text would take away the default that the record's code counts on.</summary>
    static JsonPropertyInfo KeepDefault(JsonPropertyInfo member)
    {
        if (member.Set is { } set && !member.PropertyType.IsValueType)
            member.Set = (owner, value) =>
            {
                if (value is not null) set(owner, value);
            };
        return member;
    }
}
