/*
 * Gives each kind of achievement a number by its position, so a name inserted midway shifts the
 * values after it.
 */
namespace Tavro.Rewards;

/// <summary>What an achievement counts.</summary>
public enum AchievementType
{
    None, Level, Perfectionism, MonsterHunter, Combative, GenerousMan, Bloodthirsty, FearOfDeath, Immortal,
    Artificer, PerfectArmed, CombatExpert, CavalrymanIsNothing, ObnoxiousInsect, StopFallOnIce,
    CantBeBlowedByWind, DragonSlayer, InsectAgain, BecomeAGod, BattleTime, GoodGambler, UnluckyMan, RoadToGlory,
}
