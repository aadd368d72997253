namespace Tavro.Core;

/// <summary>The ways to fight.</summary>
public enum TypeMode { PVEMode, SurvivalMode, TrickMode, PVPMode, TryingHero, Ladder, RaidMode, TeamBattle, None }
