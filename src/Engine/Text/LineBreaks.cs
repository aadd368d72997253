using System.Runtime.InteropServices;

namespace Tavro.Engine;

/// <summary>Where a line may end. A line ends at its last good place; only where it has none, at a poor one.</summary>
enum LineBreak : byte { None, Poor, Good, Forced }

/// <summary>Finds the places where a text may be broken, also in scripts that write no blanks.</summary>
static class LineBreaks
{
    const string NeverFirst = "!%),.:;?]}¢°’”‰′″℃、。〃々〉》」』】〕〗〙〛〜゛゜ゝゞ・ーヽヾぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ！％），．：；？］｝～ｯｰ｡｣､･…‥";
    const string NeverLast = "$([{£¥‘“〈《「『【〔〖〘〚＄（［｛｢￡￥#";

    /// <summary>Says for each character whether a new line may begin with it.</summary>
    public static void Find(List<char> letters, List<LineBreak> breaks)
    {
        breaks.Clear();
        CollectionsMarshal.SetCount(breaks, letters.Count + 1);
        var text = CollectionsMarshal.AsSpan(letters);
        var result = CollectionsMarshal.AsSpan(breaks);
        result.Clear();
        var japanese = text.HasAny('\u3041', '\u30fa') || TextLayout.Language == "ja";
        var thai = text.HasAny('\u0e01', '\u0e4f');
        for (var i = 1; i < text.Length; i++) result[i] = Between(text, i, japanese);
        if (thai)
        {
            PhraseModel.Thai.Improve(text, result);
            foreach (var word in TextLayout.WholeWords) KeepWhole(word, text, result);
        }
        if (japanese) PhraseModel.Japanese.Improve(text, result);
    }

    /// <summary>Lines may end on either side of it, so that they need not end within.</summary>
    static void KeepWhole(string word, ReadOnlySpan<char> text, Span<LineBreak> breaks)
    {
        for (var start = 0; text[start..].IndexOf(word) is var found and >= 0; start += found + word.Length)
            for (var i = 0; i <= word.Length; i++)
                if (breaks[start + found + i] is LineBreak.Poor or LineBreak.Good)
                    breaks[start + found + i] = i == 0 || i == word.Length ? LineBreak.Good : LineBreak.Poor;
    }

    /// <summary>The library's own search boxes its bounds until the runtime has compiled it a second time.</summary>
    public static bool HasAny(this ReadOnlySpan<char> text, char first, char last)
    {
        foreach (var letter in text)
            if (letter >= first && letter <= last)
                return true;
        return false;
    }

    static LineBreak Between(ReadOnlySpan<char> text, int i, bool phrased)
    {
        var (left, right) = (text[i - 1], text[i]);
        if (left == '\n') return LineBreak.Forced;
        if (right is ' ' or '\n' or '\t') return LineBreak.None;
        if (left == ' ' && i > 1 && BelongTogether(text[i - 2], right)) return LineBreak.None;
        if (left is ' ' or '\t' or '\u200b') return EndsInLetter(text[..(i - 1)]) || IsLastNumber(text[i..]) ? LineBreak.Poor : LineBreak.Good;
        if (left is '-' or '\u2010' && i > 1 && char.IsLetter(text[i - 2]) && BeginsWord(text[i..])) return LineBreak.Good;
        if (left is '–' or '—') return LineBreak.Good;
        if (IsThai(left) && BeginsSyllable(right)) return left is >= 'เ' and <= 'ไ' ? LineBreak.None : LineBreak.Poor;
        if (!IsWide(left) && !IsWide(right) || NeverFirst.Contains(right) || NeverLast.Contains(left)) return LineBreak.None;
        if (char.IsSurrogatePair(left, right)) return LineBreak.None;
        if (IsKatakana(left) && IsKatakana(right)) return LineBreak.None;
        // Korean has blanks between its words, Japanese phrases are found by their model.
        return phrased || IsHangul(left) && IsHangul(right) ? LineBreak.Poor : LineBreak.Good;
    }

    /// <summary>A word of one letter belongs to the next, in Polish and Russian above all.</summary>
    static bool EndsInLetter(ReadOnlySpan<char> before) => before is [.., var last] && char.IsLetter(last) && (before.Length == 1 || before[^2] == ' ');

    /// <summary>A number that ends its paragraph: it would stand alone in the last line.</summary>
    static bool IsLastNumber(ReadOnlySpan<char> rest)
    {
        var after = rest.TrimStart("0123456789");
        return after.Length < rest.Length && (after is "" or "." || after[0] == '\n' || after.StartsWith(".\n"));
    }

    /// <summary>Of three letters at least: a shorter one, as many languages hang on a word, stays with it.</summary>
    static bool BeginsWord(ReadOnlySpan<char> rest) => rest.Length > 2 && char.IsLetter(rest[0]) && char.IsLetter(rest[1]) && char.IsLetter(rest[2]);

    /// <summary>Across a blank: "× 3", an amount and the sign of its currency, and a dash or a dot after what it follows.</summary>
    static bool BelongTogether(char left, char right) =>
        left == '×' || right is '×' or '·' or '–' or '—' || right == TextMarkup.IconPlace && (char.IsAsciiDigit(left) || left is 'K' or 'M' or 'B' or 'T');

    static bool IsWide(char letter) =>
        letter is >= '\u2e80' and <= '\u9fff' or >= '\uac00' and <= '\ud7a3' or >= '\uf900' and <= '\ufaff'
            or >= '\uff01' and <= '\uff9f' or >= '\ud840' and <= '\ud88f';

    /// <summary>What it writes are names and foreign words, which nobody tears.</summary>
    static bool IsKatakana(char letter) => letter is >= '\u30a1' and <= '\u30fa' or 'ー';

    static bool IsThai(char letter) => letter is >= 'ก' and <= '๛';

    /// <summary>A consonant or a vowel written before one: what is left are marks and vowels that follow.</summary>
    static bool BeginsSyllable(char letter) => letter is >= 'ก' and <= 'ฮ' or >= 'เ' and <= 'ไ';

    static bool IsHangul(char letter) => letter is >= '\uac00' and <= '\ud7a3';
}
