namespace Tavro.Core;

/// <summary>How rare an item is; it shows one star more than its number.</summary>
public enum RarityType { BASIC, COMMON, ELITE, UNIQUE, LENGENDARY, RELIC }
