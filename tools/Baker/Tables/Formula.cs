/*
 * Parses a calculation once and can then work it out many times with different names. The
 * constructor goes down from Sum to Product, Power and Single, so that what binds tighter is read
 * deeper, and each returns a Part, a function that calculates its piece. The methods share the
 * position at, and each leaves it behind the spaces that follow what it read. Unknown names and
 * curves are found only in Calculate, while wrong signs are refused by the constructor.
 */
using System.Globalization;

namespace Tavro.Baker.Tables;

/// <summary>What a name in a calculation stands for; null when it stands for nothing.</summary>
public delegate double? Names(string name);

/// <summary>A calculation as tables write it: 20 + 3 * level, round(price(n) / 10), max(1; n - 5).</summary>
public sealed class Formula
{
    delegate double Part(Names names);

    readonly string text;
    readonly Curves curves;
    readonly Part whole;
    int at;

    /// <param name="text">The calculation.</param>
    /// <param name="curves">The functions that it may use.</param>
    public Formula(string text, Curves curves)
    {
        this.text = text;
        this.curves = curves;
        // The other steps skip spaces only behind what they read, so those at the start need this.
        Space();
        whole = Sum();
        if (at < text.Length) throw Wrong($"'{text[at..]}' is too much");
    }

    public double Calculate(Names names)
    {
        var value = whole(names);
        // Dividing by zero does not throw for doubles but gives infinity or NaN, which is caught
        // here for the whole calculation.
        return double.IsFinite(value) ? value : throw Wrong("it has no result");
    }

    Part Sum()
    {
        var sum = Product();
        while (true)
        {
            // Each round needs its own variable: a function that held sum itself would call itself
            // without end. Going on from the left makes 10 - 3 - 2 give 5.
            var left = sum;
            if (Takes('+') && Product() is var more) sum = names => left(names) + more(names);
            else if (Takes('-') && Product() is var less) sum = names => left(names) - less(names);
            else return sum;
        }
    }

    Part Product()
    {
        var product = Power();
        while (true)
        {
            var left = product;
            if (Takes('*') && Power() is var factor) product = names => left(names) * factor(names);
            else if (Takes('/') && Power() is var divisor) product = names => left(names) / divisor(names);
            else return product;
        }
    }

    Part Power()
    {
        // The minus takes the whole power behind it, so -2^2 is -4. Since the exponent is read by
        // Power again, 2^-1 works, and 2^3^2 is 2^9.
        if (Takes('-') && Power() is var positive) return names => -positive(names);
        var below = Single();
        return Takes('^') && Power() is var above ? names => Math.Pow(below(names), above(names)) : below;
    }

    Part Single()
    {
        if (Takes('('))
        {
            var inner = Sum();
            Need(')');
            return inner;
        }
        var word = Word();
        if (word.Length == 0) throw Wrong(at < text.Length ? $"'{text[at]}' stands where a number should" : "it ends too early");
        // Only digits and a point make a number; 1e3 is taken for a name.
        if (double.TryParse(word, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var number)) return _ => number;
        // A given name wins over a curve without values that is called the same.
        if (!Takes('(')) return names => names(word) ?? curves.Call(word, []) ?? throw Wrong($"nothing is called {word}");
        var values = new List<Part>();
        if (!Takes(')'))
        {
            do values.Add(Sum());
            while (Takes(';'));
            Need(')');
        }
        return Function(word, values);
    }

    /// <summary>
    /// Built-in functions match by name and number of values, and win over such a curve; round with
    /// two values is looked for among the curves. pick counts from 0 and stays within its choices:
    /// pick(1; a; b; c) is b, and pick(9; a; b; c) is c. It calculates just the chosen one, so a
    /// curve that calls itself can come to an end.
    /// </summary>
    Part Function(string name, List<Part> values) => (name, values) switch
    {
        ("round", [var value]) => names => Math.Round(value(names), MidpointRounding.AwayFromZero),
        ("floor", [var value]) => names => Math.Floor(value(names)),
        ("min", [var a, var b]) => names => Math.Min(a(names), b(names)),
        ("max", [var a, var b]) => names => Math.Max(a(names), b(names)),
        ("pick", [var place, _, ..]) => names => values[1 + Math.Clamp((int)place(names), 0, values.Count - 2)](names),
        ("tidy", [var value]) => names => Tidy(value(names)),
        _ => names => curves.Call(name, values.ConvertAll(value => value(names)))
            ?? throw Wrong($"no curve is called {name} with {values.Count} value(s)"),
    };

    /// <summary>Keeps two figures, as prices are written: 1 240 becomes 1 200.</summary>
    static double Tidy(double value)
    {
        // Below 100 whole numbers have two figures at most, and 0 is kept from the logarithm. For
        // 98 765 the unit is 1 000, and 98.765 becomes 99, so the result is 99 000.
        if (Math.Abs(value) < 100) return Math.Round(value, MidpointRounding.AwayFromZero);
        var unit = Math.Pow(10, Math.Floor(Math.Log10(Math.Abs(value))) - 1);
        return Math.Round(value / unit, MidpointRounding.AwayFromZero) * unit;
    }

    string Word()
    {
        // The result is empty when no letter, digit, '_' or '.' stands here; Single turns that
        // into an error.
        var start = at;
        while (at < text.Length && (char.IsAsciiLetterOrDigit(text[at]) || text[at] is '_' or '.')) at++;
        var word = text[start..at];
        Space();
        return word;
    }

    void Space()
    {
        while (at < text.Length && text[at] == ' ') at++;
    }

    bool Takes(char sign)
    {
        // Nothing moves unless the sign fits, so callers can try one sign after another.
        if (at >= text.Length || text[at] != sign) return false;
        at++;
        Space();
        return true;
    }

    void Need(char sign)
    {
        if (!Takes(sign)) throw Wrong($"a '{sign}' is missing");
    }

    FormatException Wrong(string reason) => new($"'{text}' cannot be calculated: {reason}");
}
