namespace Tavro.Core;

public static class XMathf
{
    /// <summary>The member of this name in any letter case, or of this number; the member 0 for any other text.</summary>
    public static T ParseEnum<T>(string? value) where T : struct, Enum
    {
        try
        {
            return Enum.Parse<T>(value!, ignoreCase: true);
        }
        catch (Exception failure) when (failure is ArgumentException or OverflowException)
        {
            Log.Error(failure.Message);
            return default;
        }
    }

    public static byte ToByte(float f) => (byte)(Math.Clamp(f, 0, 1) * 255);

    public static string ToRGBHex(Colour c) => UtilityGame.Format("{0:X2}{1:X2}{2:X2}", ToByte(c.R), ToByte(c.G), ToByte(c.B));

    /// <summary>Marks a text for labels to show in a colour.</summary>
    public static string ToUITextFormat(string text, Colour color) => ToUITextFormat(text, ToRGBHex(color));

    public static string ToUITextFormat(string text, string hexColor) => $"[{hexColor}]{text}[-]";

    /// <summary>Waits through pauses and slow motion.</summary>
    public static IEnumerator<Wait> WaitForRealSeconds(float delay)
    {
        yield return Wait.RealSeconds(delay);
    }
}
