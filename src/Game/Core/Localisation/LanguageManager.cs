using System.Collections.Immutable;

namespace Tavro.Core;

/// <summary>Which language the player reads: the one chosen, else the device's, else English.</summary>
public sealed class LanguageManager : SingletonMonoDontDestroy<LanguageManager>
{
    public static readonly ImmutableArray<LanguageType> LanguageSupported =
    [
        LanguageType.Vietnamese, LanguageType.English, LanguageType.French, LanguageType.German, LanguageType.Italian,
        LanguageType.Indonesian, LanguageType.Malaysia, LanguageType.Portuguese, LanguageType.Polish, LanguageType.Korean,
        LanguageType.Russian, LanguageType.ChineseSimplified, LanguageType.Thai, LanguageType.Japanese, LanguageType.Spanish,
    ];

    public static bool CheckSupport(LanguageType language) => LanguageSupported.Contains(language);
}
