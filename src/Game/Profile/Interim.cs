/*
 * Offers two independent helpers for storing data. Json turns records into text and back by their
 * fields alone, while Preferences keeps single values by key in a dictionary held in a WorldSlot.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Tavro.Profile;

// Both stand in until the engine's storage is there, and remember nothing beyond the run.

public static class Json
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { Strip } },
    };

    /// <summary>
    /// Runs for each type the serializer meets, and shapes both writing and reading.
    /// </summary>
    static void Strip(JsonTypeInfo info)
    {
        // Goes backwards because RemoveAt moves the later entries down; going forwards would skip
        // the one after each removal.
        for (var i = info.Properties.Count - 1; i >= 0; i--)
            if (info.Properties[i].AttributeProvider is PropertyInfo)
                info.Properties.RemoveAt(i);
        // A null in the text leaves the field's initial value in place. Reading {"rs":null} into a
        // ShortInventory keeps its empty list.
        foreach (var member in info.Properties)
            if (member.Set is { } set && !member.PropertyType.IsValueType)
                member.Set = (owner, value) =>
                {
                    if (value is not null) set(owner, value);
                };
    }

    /// <summary>
    /// Passes the runtime type so that the fields of the actual record are written, although the
    /// parameter is only an object.
    /// </summary>
    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), options);

    /// <summary>
    /// Gives null for the text null, and throws JsonException on malformed text.
    /// </summary>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, options);
}

public static class Preferences
{
    static readonly WorldSlot<Dictionary<string, object>> values = new(static () => []);

    public static bool HasKey(string key) => values.Value.ContainsKey(key);

    /// <summary>
    /// The fallback serves only an absent key. The cast needs the exact type that was stored: a key
    /// set as a string throws here.
    /// </summary>
    public static int GetInt(string key, int other = 0) => values.Value.TryGetValue(key, out var value) ? (int)value : other;

    public static float GetFloat(string key, float other = 0) => values.Value.TryGetValue(key, out var value) ? (float)value : other;

    public static string GetString(string key, string other = "") => values.Value.TryGetValue(key, out var value) ? (string)value : other;

    public static void SetInt(string key, int value) => values.Value[key] = value;

    public static void SetString(string key, string value) => values.Value[key] = value;

    public static void DeleteKey(string key) => values.Value.Remove(key);

    public static void Save() { }
}
