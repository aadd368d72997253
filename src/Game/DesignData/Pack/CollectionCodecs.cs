/*
 * Packs lists, arrays and maps as a count followed by their entries, each handled by the codec of
 * its type. Reading makes a new collection and fills it in the written order, so an empty one is
 * just a count of 0. A collection that is itself null is marked by RecordCodec in the field that
 * holds it; entries have no such mark.
 */
using System.Collections;

namespace Tavro.DesignData;

sealed class ListCodec(Type type) : Codec
{
    readonly Codec element = Of(type.GetGenericArguments()[0]);

    public override void Write(PackWriter writer, object value)
    {
        var list = (IList)value;
        writer.Write7BitEncodedInt(list.Count);
        foreach (var item in list) element.Write(writer, item!);
    }

    public override object Read(PackReader reader)
    {
        var count = reader.Read7BitEncodedInt();
        var list = (IList)Activator.CreateInstance(type)!;
        for (var i = 0; i < count; i++) list.Add(element.Read(reader));
        return list;
    }
}

/// <summary>
/// Takes the type of the elements, where ListCodec takes that of the whole list.
/// </summary>
sealed class ArrayCodec(Type type) : Codec
{
    readonly Codec element = Of(type);

    public override void Write(PackWriter writer, object value)
    {
        var array = (Array)value;
        writer.Write7BitEncodedInt(array.Length);
        foreach (var item in array) element.Write(writer, item!);
    }

    public override object Read(PackReader reader)
    {
        var array = Array.CreateInstance(type, reader.Read7BitEncodedInt());
        for (var i = 0; i < array.Length; i++) array.SetValue(element.Read(reader), i);
        return array;
    }
}

sealed class MapCodec : Codec
{
    readonly Type type;
    readonly Codec key;
    readonly Codec value;

    public MapCodec(Type type)
    {
        this.type = type;
        // A class derived from a dictionary has no type arguments of its own, so the walk goes up
        // to the generic base; type stays the class itself, which Read has to create.
        var map = type;
        while (!map.IsGenericType) map = map.BaseType!;
        key = Of(map.GetGenericArguments()[0]);
        value = Of(map.GetGenericArguments()[1]);
    }

    public override void Write(PackWriter writer, object value)
    {
        var map = (IDictionary)value;
        writer.Write7BitEncodedInt(map.Count);
        foreach (DictionaryEntry entry in map)
        {
            key.Write(writer, entry.Key);
            this.value.Write(writer, entry.Value!);
        }
    }

    public override object Read(PackReader reader)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        // Arguments are evaluated from left to right, so the key is read before its value, as
        // Write put them.
        for (var left = reader.Read7BitEncodedInt(); left > 0; left--) map.Add(key.Read(reader), value.Read(reader));
        return map;
    }
}
