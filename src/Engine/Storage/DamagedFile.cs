using System.Buffers.Binary;
using System.Text;

namespace Tavro.Engine;

/// <summary>
/// What is left in a damaged file of preferences. SQLite gives up where it cannot follow the branches of its tree; the leaves
/// behind them lie there all the same, and each row can be read whose own pages stand.
/// </summary>
sealed class DamagedFile
{
    const int PageSize = 4096, Root = 2;
    const byte Branch = 2, Leaf = 10;

    /// <summary>Bytes of a row that its page holds; the rest of a longer one lies in a chain of pages.</summary>
    const int Most = 1002, Least = 489;

    static readonly UTF8Encoding text = new(false, true);

    readonly byte[] file;
    readonly HashSet<int> visited = [];
    readonly Dictionary<string, object> rows = new(StringComparer.Ordinal);
    bool isBroken;

    DamagedFile(byte[] file)
    {
        this.file = file;
        Follow(Root);
        // In a whole tree the other pages have only what was deleted.
        if (!isBroken) return;
        Try(PassOverFreePages);
        for (var page = Root; page <= file.Length / PageSize; page++)
            if (!visited.Contains(page) && Page(page)[0] is Branch or Leaf)
                Follow(page);
    }

    public static Dictionary<string, object> Read(string path)
    {
        using var source = File.OpenHandle(path);
        var file = new byte[(RandomAccess.GetLength(source) + PageSize - 1) / PageSize * PageSize];
        for (var place = 0; place < file.Length; place += PageSize)
            try
            {
                RandomAccess.Read(source, file.AsSpan(place, PageSize), place);
            }
            catch (IOException) { } // A sector has gone bad, and costs only its page.
        return new DamagedFile(file).rows;
    }

    ReadOnlySpan<byte> Page(int number) => file.AsSpan((number - 1) * PageSize, PageSize);

    static int Int(ReadOnlySpan<byte> bytes) => BinaryPrimitives.ReadInt32BigEndian(bytes);

    void Follow(int number) => Try(() =>
    {
        var page = Page(number);
        if (!visited.Add(number) || page[0] is not (Branch or Leaf)) throw new InvalidDataException();
        var isBranch = page[0] == Branch;
        for (var cell = 0; cell < BinaryPrimitives.ReadUInt16BigEndian(page[3..]); cell++)
        {
            var place = BinaryPrimitives.ReadUInt16BigEndian(page[((isBranch ? 12 : 8) + cell * 2)..]);
            if (isBranch) Follow(Int(page[place..]));
            Try(() => ReadRow(Page(number)[(isBranch ? place + 4 : place)..]));
        }
        if (isBranch) Follow(Int(page[8..]));
    });

    void Try(Action read)
    {
        try
        {
            read();
        }
        catch (Exception damage) when (damage is ArgumentException or IndexOutOfRangeException or InvalidDataException or OverflowException)
        {
            isBroken = true;
        }
    }

    void PassOverFreePages()
    {
        for (var trunk = Int(Page(1)[32..]); trunk != 0 && visited.Add(trunk); trunk = Int(Page(trunk)))
            for (var place = 0; place < Int(Page(trunk)[4..]); place++)
                visited.Add(Int(Page(trunk)[(8 + place * 4)..]));
    }

    void ReadRow(ReadOnlySpan<byte> cell)
    {
        var length = (int)Number(ref cell);
        if (length > file.Length) throw new InvalidDataException();
        var row = new byte[length];
        var filled = length <= Most ? length : Least + (length - Least) % (PageSize - 4);
        if (filled > Most) filled = Least;
        cell[..filled].CopyTo(row);
        for (var next = filled < length ? cell[filled..] : []; filled < length;)
        {
            next = Page(Int(next));
            var part = next.Slice(4, Math.Min(PageSize - 4, length - filled));
            if (!part.ContainsAnyExcept((byte)0)) throw new InvalidDataException();
            part.CopyTo(row.AsSpan(filled));
            filled += part.Length;
        }

        ReadOnlySpan<byte> kinds = row;
        ReadOnlySpan<byte> values = row.AsSpan((int)Number(ref kinds));
        var (keyKind, valueKind) = (Number(ref kinds), Number(ref kinds));
        var isWhole = kinds.Length == values.Length;
        var (key, value) = (Value(keyKind, ref values), Value(valueKind, ref values));
        // Damaged bytes may look like a row, but hardly like one that fills its place to the last byte.
        if (!isWhole || !values.IsEmpty || key is not string name) throw new InvalidDataException();
        rows.TryAdd(name, value);
    }

    /// <summary>SQLite writes whole numbers in up to nine bytes, seven bits in each but the last.</summary>
    static long Number(ref ReadOnlySpan<byte> bytes)
    {
        var number = 0L;
        for (var place = 0; ; place++)
        {
            var next = bytes[place];
            number = place == 8 ? number << 8 | next : number << 7 | (next & 0x7fL);
            if (place < 8 && next >= 0x80) continue;
            bytes = bytes[(place + 1)..];
            return number;
        }
    }

    static object Value(long kind, ref ReadOnlySpan<byte> bytes)
    {
        var length = kind switch
        {
            >= 1 and <= 4 => (int)kind,
            5 => 6,
            6 or 7 => 8,
            8 or 9 => 0,
            >= 13 when kind % 2 == 1 => checked((int)((kind - 13) / 2)),
            _ => throw new InvalidDataException(),
        };
        var value = bytes[..length];
        bytes = bytes[length..];
        if (kind >= 13) return text.GetString(value);
        if (kind == 7) return BinaryPrimitives.ReadDoubleBigEndian(value);
        if (kind >= 8) return kind - 8;
        var number = (long)(sbyte)value[0];
        foreach (var next in value[1..]) number = number << 8 | next;
        return number;
    }
}
