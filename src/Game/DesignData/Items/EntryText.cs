using System.Globalization;

namespace Tavro.DesignData;

/// <summary>
/// The written form of a reward or price, "Resources:Gold:500". Names count letter for letter; whatever cannot be
/// read is a <see cref="FormatException"/> for the reader of the table, who knows file and row.
/// </summary>
readonly struct EntryText
{
    readonly string text;
    readonly string[] fields;

    public EntryText(string text, int fieldsNeeded)
    {
        this.text = text;
        fields = text.Split(':');
        if (fields.Length < fieldsNeeded) throw Wrong($"it needs {fieldsNeeded} fields");
    }

    /// <summary>The same text with its kind spelt as the game does, for the few tables that may write it in any letter case.</summary>
    public static string InAnyCase(string text) =>
        text.Split(':', 2) is [var kind, var rest] && Enum.TryParse<TypeResources>(kind, true, out var member) ? $"{member}:{rest}" : text;

    public int Count => fields.Length;

    public TypeResources Kind => Member<TypeResources>(0);

    /// <summary>An id as a number or as the name of a currency.</summary>
    public int IdOrCurrency => Reads(1, out var id) ? id : (int)Member<TypeResourcesValue>(1);

    public int Number(int field) =>
        Reads(field, out var number) ? number : throw Wrong($"'{fields[field]}' is no whole number");

    public float Fraction(int field) =>
        float.TryParse(fields[field], NumberStyles.Float, CultureInfo.InvariantCulture, out var fraction)
            ? fraction
            : throw Wrong($"'{fields[field]}' is no number");

    bool Reads(int field, out int number) =>
        int.TryParse(fields[field], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);

    T Member<T>(int field) where T : struct, Enum =>
        Enum.TryParse<T>(fields[field], out var member) && Enum.IsDefined(member) &&
        (fields[field] == member.ToString() || Reads(field, out _))
            ? member
            : throw Wrong($"'{fields[field]}' is no {typeof(T).Name}");

    FormatException Wrong(string reason) => new($"'{text}' cannot be read: {reason}.");
}
