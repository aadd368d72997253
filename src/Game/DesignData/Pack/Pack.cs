using System.Security.Cryptography;
using System.Text;

namespace Tavro.DesignData;

/// <summary>
/// Writes a tree of records to a file and reads it back, quickly and without a word of code in any of them: every
/// field counts that is not marked <see cref="LiveAttribute"/>. Records may not share others or go round in a ring.
/// </summary>
public static class Pack
{
    public static void Write(Stream stream, object root)
    {
        using var writer = new PackWriter(stream);
        writer.Write(PrintOf(root.GetType()));
        RecordCodec.Of(root.GetType()).WriteFields(writer, root);
    }

    /// <summary>Sets the fields of an object that exists already.</summary>
    public static void Read(Stream stream, object root)
    {
        using var reader = new PackReader(stream);
        if (reader.ReadString() != PrintOf(root.GetType()))
            throw new InvalidDataException($"The tables of {root.GetType().Name} were built for other code; build them anew.");
        RecordCodec.Of(root.GetType()).ReadFields(reader, root);
    }

    /// <summary>Stands for the names and types of all fields, which reader and writer must agree on.</summary>
    static string PrintOf(Type root)
    {
        var shape = new StringBuilder();
        RecordCodec.Of(root).Describe(shape, []);
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(shape.ToString())).AsSpan(0, 8));
    }
}

/// <summary>Texts come again and again, so each is written once.</summary>
sealed class PackWriter(Stream stream) : BinaryWriter(stream, Encoding.UTF8, true)
{
    readonly Dictionary<string, int> texts = [];

    public void WriteText(string text)
    {
        if (texts.TryGetValue(text, out var place))
        {
            Write7BitEncodedInt(place);
            return;
        }
        Write7BitEncodedInt(texts.Count);
        texts.Add(text, texts.Count);
        Write(text);
    }
}

sealed class PackReader(Stream stream) : BinaryReader(stream, Encoding.UTF8, true)
{
    readonly List<string> texts = [];

    public string ReadText()
    {
        var place = Read7BitEncodedInt();
        if (place == texts.Count) texts.Add(ReadString());
        return texts[place];
    }
}
