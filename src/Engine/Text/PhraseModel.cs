using System.Text.Json;

namespace Tavro.Engine;

/// <summary>
/// Tells where a new word or phrase begins in a script without blanks, from the letters around the place.
/// The weights are those of BudouX (Apache licence 2.0, Google).
/// </summary>
sealed class PhraseModel
{
    /// <summary>The model would tear these: their halves are words, too, or look like it.</summary>
    const string WholeThaiWords =
        "โจมตี อันดับ บันทึก วัตถุดิบ ฤดูกาล วิดีโอ แคมเปญ คะแนน อัปเดต กุญแจ จังหวะ ชนะ สมาคม กลุ่ม มงกุฎ อำพัน ภารกิจ โฟลเดอร์ ป้องกัน " +
        "เสียหาย ของขวัญ ล้มเหลว เครื่องประดับ ฟักทอง ออนดีน บรุนนา มหาศาล ปฐพี กังหัน คอนเสิร์ต ปะการัง พิทักษ์ กัปตัน ซุบซิบ บังคับ ไอเทม ยกเลิก " +
        "หงุดหงิด คางคก ดักแด้ องครักษ์ ดินสอ ขอโทษ คูลดาวน์ หัวเราะ ติดตั้ง แผนที่ พื้นฐาน ผีเสื้อ หมาป่า น้ำแข็ง " +
        "ทั้งหมด รวบรวม โคมไฟ ที่สุด เดียวกัน เดินทาง ต่อสู้ ทั่วไป ร้านค้า ทุกชิ้น ชนิดเดียวกัน";

    static readonly Lazy<PhraseModel> thai = new(() => new PhraseModel("th", WholeThaiWords.Split(' ')));
    static readonly Lazy<PhraseModel> japanese = new(() => new PhraseModel("ja"));

    /// <summary>Which letters each group of weights looks at: the first one's distance from the place, and how many.</summary>
    static readonly (string Name, int From, int Length)[] groups =
    [
        ("UW1", -3, 1), ("UW2", -2, 1), ("UW3", -1, 1), ("UW4", 0, 1), ("UW5", 1, 1), ("UW6", 2, 1),
        ("BW1", -2, 2), ("BW2", -1, 2), ("BW3", 0, 2),
        ("TW1", -3, 3), ("TW2", -2, 3), ("TW3", -1, 3), ("TW4", 0, 3),
    ];

    readonly Dictionary<string, int>.AlternateLookup<ReadOnlySpan<char>>[] weights;
    readonly int half;
    readonly string[] whole;

    PhraseModel(string language, params string[] whole)
    {
        this.whole = whole;
        using var file = typeof(PhraseModel).Assembly.GetManifestResourceStream("Phrases." + language)!;
        var known = JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, int>>>(file)!;
        weights = [.. groups.Select(group => known.GetValueOrDefault(group.Name, []).GetAlternateLookup<ReadOnlySpan<char>>())];
        half = known.Values.Sum(group => group.Values.Sum()) / 2;
    }

    public static PhraseModel Thai => thai.Value;
    public static PhraseModel Japanese => japanese.Value;

    /// <summary>Makes good places of the poor ones where something new begins.</summary>
    public void Improve(ReadOnlySpan<char> text, Span<LineBreak> breaks)
    {
        for (var i = 1; i < text.Length; i++)
            if (breaks[i] == LineBreak.Poor && Begins(text, i))
                breaks[i] = LineBreak.Good;
        foreach (var word in whole) KeepWhole(word, text, breaks);
    }

    static void KeepWhole(string word, ReadOnlySpan<char> text, Span<LineBreak> breaks)
    {
        for (var start = 0; text[start..].IndexOf(word) is var found and >= 0; start += found + word.Length)
            for (var i = start + found + 1; i < start + found + word.Length; i++)
                if (breaks[i] == LineBreak.Good)
                    breaks[i] = LineBreak.Poor;
    }

    bool Begins(ReadOnlySpan<char> text, int place)
    {
        var score = -half;
        for (var i = 0; i < groups.Length; i++)
        {
            var from = place + groups[i].From;
            if (from < 0 || from + groups[i].Length > text.Length) continue;
            if (weights[i].TryGetValue(text.Slice(from, groups[i].Length), out var weight)) score += weight;
        }
        return score > 0;
    }
}
