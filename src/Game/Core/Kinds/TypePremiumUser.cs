namespace Tavro.Core;

/// <summary>The tiers of membership, by the money spent.</summary>
public enum TypePremiumUser { None, Gold, Platium, Diamond, Luxury, Supreme, BigBoss }
