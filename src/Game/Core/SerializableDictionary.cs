namespace Tavro.Core;

/// <summary>A map that templates and copies can carry, since to them it is two lists: <c>keys="1, 2" values="5, 7"</c>.</summary>
public class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue> where TKey : notnull
{
    List<TKey>? givenKeys;
    List<TValue>? givenValues;

    public List<TKey> keys
    {
        get => [.. Keys];
        set => Load(value, givenValues);
    }

    public List<TValue> values
    {
        get => [.. Values];
        set => Load(givenKeys, value);
    }

    /// <summary>The lists come one after the other; the map is made when both are there.</summary>
    void Load(List<TKey>? newKeys, List<TValue>? newValues)
    {
        (givenKeys, givenValues) = (newKeys, newValues);
        if (newKeys is null || newValues is null) return;
        (givenKeys, givenValues) = (null, null);
        Clear();
        if (newKeys.Count != newValues.Count)
            throw new InvalidDataException(UtilityGame.Format(
                "there are {0} keys and {1} values after deserialization. Make sure that both key and value types are serializable.",
                newKeys.Count, newValues.Count));
        for (var i = 0; i < newKeys.Count; i++) Add(newKeys[i], newValues[i]);
    }

    public override string ToString() =>
        Count == 0 ? "Empty!" : string.Join('&', this.Select(static pair => UtilityGame.Format("{0}:{1}", pair.Key, pair.Value)));
}

public sealed class DictionaryOfNumberAndNumber : SerializableDictionary<int, int>;

public sealed class DictionaryOfStringAndString : SerializableDictionary<string, string>;
