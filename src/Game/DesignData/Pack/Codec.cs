/*
 * Turns values into bytes and back, with one codec for each type. Of picks the codec by the kind
 * of type and keeps it, and lists, maps and records find the codecs of their parts through it.
 * Plain values carry no type mark, so Read must take exactly what Write of the same codec put
 * down.
 */
using System.Collections;
using System.Collections.Concurrent;

namespace Tavro.DesignData;

/// <summary>Knows how values of one type are packed.</summary>
abstract class Codec
{
    static readonly ConcurrentDictionary<Type, Codec> known = new();

    public abstract void Write(PackWriter writer, object value);

    public abstract object Read(PackReader reader);

    /// <summary>
    /// The order of the tests matters: an array is an IList too, so it is caught before ListCodec,
    /// and a game class derived from a dictionary becomes a map before it could count as a record.
    /// </summary>
    public static Codec Of(Type type) => known.GetOrAdd(type, static type =>
        type == typeof(string) ? new TextCodec()
        : type == typeof(int) ? new IntCodec()
        : type == typeof(float) ? new FloatCodec()
        : type == typeof(bool) ? new FlagCodec()
        : type.IsEnum ? new EnumCodec(type)
        : type.IsArray ? new ArrayCodec(type.GetElementType()!)
        : typeof(IDictionary).IsAssignableFrom(type) ? new MapCodec(type)
        : typeof(IList).IsAssignableFrom(type) ? new ListCodec(type)
        : type.Namespace?.StartsWith("Tavro", StringComparison.Ordinal) == true || type.IsValueType ? new RecordCodec(type)
        : throw new NotSupportedException($"{type} cannot be packed."));
}

/// <summary>
/// The texts a, b, a become 0 a, 1 b, 0: a number already given points back to its text.
/// </summary>
sealed class TextCodec : Codec
{
    public override void Write(PackWriter writer, object value) => writer.WriteText((string)value);
    public override object Read(PackReader reader) => reader.ReadText();
}

sealed class IntCodec : Codec
{
    public override void Write(PackWriter writer, object value) => writer.Write((int)value);
    public override object Read(PackReader reader) => reader.ReadInt32();
}

sealed class FloatCodec : Codec
{
    public override void Write(PackWriter writer, object value) => writer.Write((float)value);
    public override object Read(PackReader reader) => reader.ReadSingle();
}

sealed class FlagCodec : Codec
{
    /// <summary>
    /// Boxed once, so that reading a flag allocates nothing.
    /// </summary>
    static readonly object yes = true;
    static readonly object no = false;

    public override void Write(PackWriter writer, object value) => writer.Write((bool)value);
    public override object Read(PackReader reader) => reader.ReadBoolean() ? yes : no;
}

sealed class EnumCodec(Type type) : Codec
{
    /// <summary>
    /// The cast works only for enums that rest on int; others throw.
    /// </summary>
    public override void Write(PackWriter writer, object value) => writer.Write((int)value);
    public override object Read(PackReader reader) => Enum.ToObject(type, reader.ReadInt32());
}
