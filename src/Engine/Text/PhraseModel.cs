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
        "ทั้งหมด รวบรวม โคมไฟ ที่สุด เดียวกัน เดินทาง ต่อสู้ ทั่วไป ร้านค้า ทุกชิ้น ชนิดเดียวกัน " +
        "สิ้นสุด ที่ไหน ทีหลัง เสร็จสิ้น ตะวัน หน้าต่าง ผิดพลาด เริ่มต้น ต้อนรับ ตลาดนัด เพื่อนฝูง เก็บเกี่ยว กลางคืน ช่วยเหลือ เรื่องราว " +
        "ยินดี ทีนี้ ชิมลาง มือปืน ว่องไว หุบเขา ร่าเริง ประดาน้ำ นายอำเภอ ค้างคาว จิ้งจอก จาก จัดการ ลมหายใจ ลูกเห็บ เบ้อเริ่ม ลำแสง ตามใจ " +
        "ลมบ้าหมู บางที ทั้งสิ้น เคลื่อนที่ ต้องการ เครื่องราง ช่องเขา รู้ตัว ดอกบัว เทวรูป เหลือเฟือ ความเห็น ยกเว้น แล้วกัน เรืองแสง " +
        "เหลือเกิน นาคี น้ำค้างแข็ง สาปแช่ง ว่าว นางรำ แต่ละ ปากขอ ภายใน มั่งคั่ง ทองคำ พรุ่งนี้ อัตโนมัติ เรียนรู้ เล็กน้อย ทวีคูณ สิ่งของ " +
        "ดีบุก ทุกที เจ้าของ เจรจา ยืนกราน รองเท้า ปากกา เรียก ผ้าพันแผล ร้องไห้ ทองแดง น้ำผึ้ง มากมาย หิ่งห้อย ได้ยิน ลูกเต๋า ทราย เข็มกลัด " +
        "แมลงปอ ดอกไม้ มีดโกน นิดเดียว ลูกคิด เพื่อนบ้าน ไหมพรม ไวโอลิน พลบค่ำ ดาวเคราะห์ คุณนาย มือจับ ตะปู บันได ก้าว แผนการ เส้นใย จั๊กจี้ " +
        "นั่นแหละ กางเกง บานพับ กับข้าว หวังดี หนาว ฟันเฟือง แม่กุญแจ ตัวเลข ติดต่อ โควตา สัดส่วน ก่อนหน้า คบเพลิง เมื่อไร ละคร เรื่องสั้น " +
        "รถเข็น สัมภาระ กองทุน ลิ้นชัก เถ้าแก่ เดือนหงาย ทันตา แมลงเม่า ดรอป นิดหน่อย ทั่วถึง เงียบเหงา พอดี ท้องถิ่น ทั้งนั้น มิดชิด หยากไย่ " +
        "ขาประจำ หมายเลข รหัส ภายนอก รับรู้ ปานกลาง ทุกเมื่อ ยังไง ขยับ ใบไม้ ทะลุ เอาจริง ฝาแฝด ทีละ " +
        "นักเดินทาง นักประดาน้ำ ทะเลทราย ข้อผิดพลาด ทิศตะวันออก จันทร์เสี้ยว เส้นใยกก วงล้อ ซินเดอร์";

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
        // A longer word comes later and has the last say about the shorter ones in it.
        this.whole = [.. whole.OrderBy(static word => word.Length)];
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

    /// <summary>Lines may end on either side of it, so that they need not end within.</summary>
    static void KeepWhole(string word, ReadOnlySpan<char> text, Span<LineBreak> breaks)
    {
        for (var start = 0; text[start..].IndexOf(word) is var found and >= 0; start += found + word.Length)
            for (var i = 0; i <= word.Length; i++)
                if (breaks[start + found + i] is LineBreak.Poor or LineBreak.Good)
                    breaks[start + found + i] = i == 0 || i == word.Length ? LineBreak.Good : LineBreak.Poor;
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
