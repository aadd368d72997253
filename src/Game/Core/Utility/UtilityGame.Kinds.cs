/*
 * Turns the numbers and words by which tables and saves name a kind into what a screen shows: an
 * icon text, a colour, a name in the current language or the name of a picture. Nearly all of it
 * is switches without state, and overloads that take an int cast it and hand it to the one for the
 * enum. A cast checks nothing, so an unknown value reaches the last arm and gets a default, while
 * HexToColor and GetHeroId throw instead. Names and symbols are asked of Text at each call, so
 * they follow a change of language.
 */
using System.Globalization;

namespace Tavro.Core;

/// <summary>The words, colours and pictures of the game's kinds.</summary>
public static partial class UtilityGame
{
    /// <summary>
    /// The words are the currency constants among the keys and match by exact case: "gold" finds
    /// its icon, "Gold" falls through to NoSymbol.
    /// </summary>
    public static string GetSymbolItem(string typeItem) => typeItem switch
    {
        Soul => SoulSymbol,
        Gold => GoldSymbol,
        Skip => SkipSymbol,
        Stamina => StaminaSymbol,
        EventCoin => EventCoinSymbol,
        _ => NoSymbol(typeItem),
    };

    /// <summary>
    /// Two of the coins have their icon written here, the same in every language; the others take
    /// theirs from the message properties.
    /// </summary>
    public static string GetSymbolItem(int id) => (TypeResourcesValue)id switch
    {
        TypeResourcesValue.Gold => GoldSymbol,
        TypeResourcesValue.Soul => SoulSymbol,
        TypeResourcesValue.Skip => SkipSymbol,
        TypeResourcesValue.Stamina => StaminaSymbol,
        TypeResourcesValue.LadderPoint => LadderPointSymbol,
        TypeResourcesValue.CoinNormal => ":lucky-coin:",
        TypeResourcesValue.CoinVip => ":fate-coin:",
        TypeResourcesValue.EventCoin => EventCoinSymbol,
        _ => NoSymbol($"{id}"),
    };

    /// <summary>A price in a currency, as in ":soul: 25". Prices in money are the store's: <see cref="IAPManager.PriceText"/>.</summary>
    public static string PriceText(int currency, long amount) => $"{GetSymbolItem(currency)} {ConvertKMT(amount)}";

    /// <summary>
    /// The amount is not held to the maximum: 45 gives "45/100", and 12,345 gives "12.3K/100".
    /// </summary>
    public static string StaminaText(long amount) => $"{ConvertKMT(amount)}/{MAX_STAMINA}";

    /// <summary>
    /// The fallback of both GetSymbolItem overloads. A caller gets the soul icon and cannot tell it
    /// from a real match; only the log names the unknown kind.
    /// </summary>
    static string NoSymbol(string kind)
    {
        Log.Info("Symbol is not exist: " + kind);
        return SoulSymbol;
    }

    /// <summary>The place of a difficulty in the tables, which begin with a row for none.</summary>
    public static int GetTypeMapId(TypeLevelMap typeMap) => IsDifficulty(typeMap) ? (int)typeMap - 1 : 1;

    /// <summary>
    /// A number outside the difficulties becomes Normal, whereas the overload for words answers
    /// None.
    /// </summary>
    public static TypeLevelMap GetTypeLevelMap(int type) => IsDifficulty((TypeLevelMap)type) ? (TypeLevelMap)type : TypeLevelMap.Normal;

    /// <summary>
    /// Only these lower-case words count; null and any other text give None, so a caller can tell
    /// that nothing was named.
    /// </summary>
    public static TypeLevelMap GetTypeLevelMap(string? type) => type switch
    {
        "normal" => TypeLevelMap.Normal,
        "hard" => TypeLevelMap.Hard,
        "extreme" => TypeLevelMap.Extreme,
        "nightmare" => TypeLevelMap.Nightmare,
        "hell" => TypeLevelMap.Hell,
        _ => TypeLevelMap.None,
    };

    /// <summary>
    /// Compares by number, so it relies on the enum keeping its difficulties between Normal and
    /// Hell; a member given a value between them would pass as one.
    /// </summary>
    static bool IsDifficulty(TypeLevelMap type) => type is >= TypeLevelMap.Normal and <= TypeLevelMap.Hell;

    /// <summary>
    /// None and undefined values give an empty text, not an error. A new difficulty needs an arm
    /// here and in the overload that reads words.
    /// </summary>
    public static string GetLocalizeTypeLevelMap(TypeLevelMap typeMap) => typeMap switch
    {
        TypeLevelMap.Normal => StageLevelNormal,
        TypeLevelMap.Hard => StageLevelHard,
        TypeLevelMap.Extreme => StageLevelExtreme,
        TypeLevelMap.Nightmare => StageLevelNightmare,
        TypeLevelMap.Hell => StageLevelHell,
        _ => "",
    };

    /// <summary>
    /// A number that is no rarity ends with the default colour of the overload below.
    /// </summary>
    public static string GetStringColorRarity(int rarity) => GetStringColorRarity((RarityType)rarity);

    /// <summary>The colours of the rarities' frames, light enough to be read.</summary>
    public static string GetStringColorRarity(RarityType rarity) => rarity switch
    {
        RarityType.COMMON => "9FE08AFF",
        RarityType.ELITE => "7DB8FFFF",
        RarityType.UNIQUE => "CFA4FFFF",
        RarityType.LENGENDARY => "FFB84EFF",
        RarityType.RELIC => "FF7A86FF",
        _ => "FFF6DEFF",
    };

    /// <summary>
    /// Parses the text anew at each call; the eight digits of the table end in FF, so the colour is
    /// opaque.
    /// </summary>
    public static Colour GetColorRarity(int rarity) => HexToColor(GetStringColorRarity(rarity));

    public static Colour GetColorRarity(RarityType rarity) => HexToColor(GetStringColorRarity(rarity));

    /// <summary>Reads rrggbb or rrggbbaa with or without "#" or "0x"; any other text is refused.</summary>
    public static Colour HexToColor(string hex)
    {
        // The prefixes go first, since the length test and the positions below count digits only.
        hex = hex.Replace("0x", "").Replace("#", "");
        // Without this test a short text would fail in AsSpan with an error about ranges that does
        // not show the text.
        if (hex.Length < 6) throw new FormatException($"'{hex}' is no colour like FF3535FF.");
        // Six digits carry no alpha, so the colour is then opaque.
        return new Colour(Share(0), Share(2), Share(4), hex.Length == 8 ? Share(6) : 1);

        // Two hex digits as a share of one: "FF" is 255 and gives 1, "80" is 128 and gives about
        // 0.502. The divisor must be a float, or whole-number division would make 0 of everything
        // below FF. Letters that are no hex digits throw a FormatException.
        float Share(int start) => byte.Parse(hex.AsSpan(start, 2), NumberStyles.HexNumber) / 255f;
    }

    public static string GetLocalizeRarity(int rarity) => GetLocalizeRarity((RarityType)rarity);

    /// <summary>
    /// BASIC has a name here, though among the colours it shares the default.
    /// </summary>
    public static string GetLocalizeRarity(RarityType rarity) => rarity switch
    {
        RarityType.BASIC => Text("basic"),
        RarityType.COMMON => Text("common"),
        RarityType.ELITE => Text("elite"),
        RarityType.UNIQUE => Text("unique_item"),
        RarityType.LENGENDARY => Text("legendary"),
        RarityType.RELIC => Text("relic"),
        _ => "",
    };

    /// <summary>
    /// Kinds without a text show the bare name of the enum member, in no language.
    /// </summary>
    public static string GetLocalizeMember(TypePremiumUser type) => type switch
    {
        TypePremiumUser.Gold => Text("gold_member"),
        TypePremiumUser.Platium => Text("platium_member"),
        TypePremiumUser.Diamond => Text("diamond_member"),
        TypePremiumUser.Luxury => Text("luxury_member"),
        TypePremiumUser.Supreme => Text("supreme_member"),
        TypePremiumUser.BigBoss => Text("big_boss"),
        _ => type.ToString(),
    };

    /// <summary>
    /// A new member kind needs an arm here as well as in GetLocalizeMember; with only the latter it
    /// would still show its enum name, uncoloured.
    /// </summary>
    public static string GetMemberStringAndColor(TypePremiumUser type) => type switch
    {
        TypePremiumUser.Gold => XMathf.ToUITextFormat(GetLocalizeMember(type), "FCFF27FF"),
        TypePremiumUser.Platium => XMathf.ToUITextFormat(GetLocalizeMember(type), "58FF17FF"),
        TypePremiumUser.Diamond => XMathf.ToUITextFormat(GetLocalizeMember(type), "FF06D9FF"),
        TypePremiumUser.Luxury => XMathf.ToUITextFormat(GetLocalizeMember(type), "515EFFFF"),
        TypePremiumUser.Supreme => XMathf.ToUITextFormat(GetLocalizeMember(type), "FF4F00FF"),
        TypePremiumUser.BigBoss => XMathf.ToUITextFormat(GetLocalizeMember(type), "FD0F0FFF"),
        _ => type.ToString(),
    };

    /// <summary>
    /// Unlike GetSymbolItem, an unknown id gives an empty name and writes no log. The event coin's
    /// picture is asked of FestivalCoin at each call; the others are fixed.
    /// </summary>
    public static string GetSpriteNameResources(int id) => (TypeResourcesValue)id switch
    {
        TypeResourcesValue.Gold => "small_gold",
        TypeResourcesValue.Soul => "gem_3",
        TypeResourcesValue.Skip => "normal_skip",
        TypeResourcesValue.Stamina => "nomal_stamina",
        TypeResourcesValue.LadderPoint => "ladder_point",
        TypeResourcesValue.CoinNormal => "coin_normal",
        TypeResourcesValue.CoinVip => "coin_vip",
        TypeResourcesValue.EventCoin => FestivalCoin.PictureOf("pumpkin-icon"),
        TypeResourcesValue.EXP => "bonusexp",
        _ => "",
    };

    /// <summary>
    /// Hero first, then skin: skin 2 of hero 1 is "skin_1_2".
    /// </summary>
    public static string GetSkinName(int heroId, int skinId) => $"skin_{heroId}_{skinId}";

    public static string GetSpriteHeroName(int heroId) => $"hero_{heroId}";

    public static string GetPackageName(int heroId, int skinId) => $"package_{heroId}_{skinId}";

    /// <summary>Whether things of this kind lie in the inventory and take up its slots.</summary>
    public static bool IsItemInventory(TypeResources type) => type is TypeResources.Accessory or TypeResources.Materials
        or TypeResources.Recipes or TypeResources.Cards or TypeResources.Crystals or TypeResources.KeyItem
        or TypeResources.FragmentAccessory or TypeResources.FragmentRarityAccessory;

    /// <summary>Whether each thing of this kind is one of its own, so that a player who pays with it picks every single one.</summary>
    public static bool IsUnixWithSameId(TypeResources type) =>
        type is TypeResources.Accessory or TypeResources.Recipes or TypeResources.RarityItem;

    /// <summary>
    /// The index must lie from 0 to 4; anything else throws.
    /// </summary>
    public static int GetHeroId(int index) => slotCharacter[index];

    /// <summary>
    /// The way back from GetHeroId. An unknown hero is logged and answered with slot 0, so the
    /// result can be used as an index, but 0 alone does not prove a match.
    /// </summary>
    public static int GetIndexHero(int heroId)
    {
        var index = slotCharacter.IndexOf(heroId);
        if (index >= 0) return index;
        Journal.Write(JournalLevel.Information, Format("Not hero id {0} on list index", heroId));
        return 0;
    }

    /// <summary>Runs once for each member, smallest first.</summary>
    public static void ForEachEnum<T>(Action<T>? action) where T : struct, Enum
    {
        if (action is null) return;
        // The array is a fresh one at each call, so sorting it in place disturbs nobody. Two names
        // with the same value appear, and run, twice.
        var members = Enum.GetValues<T>();
        Array.Sort(members); // The platform gives negative members last.
        foreach (var member in members) action(member);
    }
}
