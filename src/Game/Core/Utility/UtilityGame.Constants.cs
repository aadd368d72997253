using System.Collections.Immutable;

namespace Tavro.Core;

/// <summary>The game's common toolbox: its constants, its texts, and the small questions that every screen asks.</summary>
public static partial class UtilityGame
{
    // The highest levels; every level counts from 0.
    public const int MAX_HERO_LEVEL = 499;
    public const int MAX_ENEMY_LEVEL = 100;
    public const int MAX_PET_LEVEL = 9;
    public const int MAX_EQUIPMENT_LEVEL = 149;
    public const int MAX_SKILL_LEVEL = 10;

    public const int MAX_HERO = 5;
    public const int MAX_HERO_ID = 4;
    public const int MAX_SKILL = 20;
    public const int MAX_NUMBER_SLOT = 12;

    // A pet of this id stands for the one that an accessory summons.
    public const int SUMMONER_ID = 9999;

    public const int MAX_STAMINA = 100;
    public const int MAX_STAMINA_REVIVE = 1;
    public const int STAMINA_RAID = 10;

    public const int MAX_MAP_ID = 3;
    public const int MAX_STAGE_ID = 14;
    public const int MAX_STAGE_IN_MAP = 15;
    public const int MAX_COIN_IN_MAP = 75;

    public const int TURN_RAID_FREE = 2;
    public const int FreeTurnRaid = 2;
    public const int ROUNDSKIPTRICKMODE = 10;

    // Seconds.
    public const int TIME_BETWEEN_VIDEO_MAIN = 10;
    public const int MAX_VIDEO_MAIN = 7;

    // In the arena: by bets, net and before a member's factor, and by winning again and again.
    public const int MAX_SOUL_BET_WEEK = 3000;
    public const int MAX_SOUL_STREAK_WEEK = 5000;

    public const int limitSlotInventory1 = 99;
    public const int limitSlotInventory2 = 999;

    public const int RATE_GOLD_TO_EVENT_COIN = 10;

    public const float MULTI_HEALTH_PVP = 10f;
    public const float MAP_4_SPEED = 0.5f;
    public const float POWER_UP_VIDEO = 0.2f;
    public const float rangeFlip = 0.05f;

    // Flags as the preferences keep them.
    public const int TRUE = 1;
    public const int FALSE = 0;

    /// <summary>The hero of each slot.</summary>
    public static readonly ImmutableArray<int> slotCharacter = [0, 1, 2, 3, 4];

    public static readonly ImmutableArray<TypeLevelMap> listTypeMap =
        [TypeLevelMap.Normal, TypeLevelMap.Hard, TypeLevelMap.Extreme, TypeLevelMap.Nightmare, TypeLevelMap.Hell];

    /// <summary>A power-up is known by its place in this list.</summary>
    public static readonly ImmutableArray<string> listNamePowerUp = ["Attack Damage", "Health Points", "Attack Speed", "Defence"];

    /// <summary>How many daily rewards a player has taken when it is worth reporting.</summary>
    public static readonly ImmutableArray<int> dayCollectDailyRewardTracking = [1, 3, 7, 14, 28];

    /// <summary>The hero levels that are worth reporting.</summary>
    public static readonly ImmutableArray<int> levelUserTracking = [5, 8, 10, 12, 15, 22, 30];

    /// <summary>How fighters face left.</summary>
    public static Rotation flipCharacter => Rotation.HalfTurn;

    /// <summary>What pickups fade to.</summary>
    public static Colour Transparent => Colour.Clear;

    public static Wait OneSecond => Wait.Seconds(1);
}
