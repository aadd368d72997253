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
        var body = new MemoryStream();
        var records = new List<RecordCodec>();
        using (var writer = new PackWriter(body, records)) RecordCodec.Of(root.GetType()).WriteFields(writer, root);

        // The fields stand in front by name, so that a file for other code is refused and reading need not ask for marks.
        using var file = new BinaryWriter(stream, Encoding.UTF8, true);
        file.Write7BitEncodedInt(records.Count);
        foreach (var record in records) record.WriteShape(file);
        file.Flush();
        body.WriteTo(stream);
    }

    /// <summary>Sets the fields of an object that exists already.</summary>
    public static void Read(Stream stream, object root)
    {
        using var reader = new PackReader(stream);
        var records = new RecordCodec[reader.Read7BitEncodedInt()];
        for (var i = 0; i < records.Length; i++) records[i] = RecordCodec.ReadShape(reader, root.GetType());
        // The root is always the first that a file describes.
        if (records.FirstOrDefault() != RecordCodec.Of(root.GetType())) throw RecordCodec.Stale(root.GetType());
        records[0].ReadFields(reader, root);
    }
}

/// <summary>Texts come again and again, so each is written once.</summary>
sealed class PackWriter(Stream stream, List<RecordCodec> records) : BinaryWriter(stream, Encoding.UTF8, true)
{
    readonly Dictionary<string, int> texts = [];
    readonly HashSet<RecordCodec> met = [];

    public void Meet(RecordCodec record)
    {
        if (met.Add(record)) records.Add(record);
    }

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
