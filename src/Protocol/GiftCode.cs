namespace Tavro.Server;

/// <summary>What a gift code gives. A number counts only above 0, a text only if it is not empty.</summary>
public sealed class GiftCode : Error
{
    /// <summary>The game's number on the server of the codes.</summary>
    public const int Game = 2;

    /// <summary>That server answers with the status of HTTP itself.</summary>
    public const int Used = 403, NotValid = 404;

    /// <summary>A thing of the bag is its id times this, plus the amount.</summary>
    public const int PerId = 10_000;

    public string code = "";
    public int event_coin, gold, soul, stamina, skip, coin_normal, coin_vip;

    /// <summary>So many of every power-up.</summary>
    public int pu_full;

    /// <summary>A costume as hero:costume.</summary>
    public string skin = "";

    public int skin_0_0, skin_0_1, skin_0_2, skin_0_3, skin_0_4, skin_0_5, skin_0_6, skin_0_7, skin_0_8, skin_0_9, skin_0_10, skin_0_11, skin_0_12,
        skin_0_13;
    public int skin_1_0, skin_1_1, skin_1_2, skin_1_3, skin_1_4, skin_1_5, skin_1_6, skin_1_7, skin_1_8, skin_1_9, skin_1_10, skin_1_11, skin_1_12,
        skin_1_13;
    public int skin_2_0, skin_2_1, skin_2_2, skin_2_3, skin_2_4, skin_2_5, skin_2_6, skin_2_7, skin_2_8, skin_2_9, skin_2_10, skin_2_11, skin_2_12,
        skin_2_13;
    public int skin_3_0, skin_3_1, skin_3_2, skin_3_3, skin_3_4, skin_3_5, skin_3_6, skin_3_7, skin_3_8, skin_3_9, skin_3_10, skin_3_11, skin_3_12,
        skin_3_13;

    public int hero, level;

    /// <summary>Counts as so many times the price of the product that costs about a dollar.</summary>
    public float spent_money;

    /// <summary>A package of the shop, counted from 1.</summary>
    public int pk;

    /// <summary>Only for heroes whom the game's server allows.</summary>
    public int check_server;

    /// <summary>The level of all four pieces of gear.</summary>
    public int item;

    public int investment_0_7, investment_0_30, investment_1_7, investment_1_30, investment_2_7, investment_2_30, investment_3_7, investment_3_30,
        investment_4_7, investment_4_30, investment_5_7, investment_5_30;

    public int grow_up_package, grow_up_package2, starter_package;

    /// <summary>The code is not claimed: it lets the player choose another name for the arena.</summary>
    public int change_name;

    public int materials_1, materials_2, materials_3, recipes_1, recipes_2, recipes_3, accessories_1, accessories_2, accessories_3, scrolls_1,
        scrolls_2, scrolls_3, crystals_1, crystals_2, crystals_3, itemkeys_1, itemkeys_2, itemkeys_3, fragment_1, fragment_2, fragment_3,
        fragmentRandom_1, fragmentRandom_2, fragmentRandom_3;

    /// <summary>These are set, not added.</summary>
    public int soulStreak, soulBet, elo_life_time, elo_week, attendance_continuous_spend;

    /// <summary>A second code, which has to be good too and is used up with this one: several codes of which a player gets one.</summary>
    public string codeEvent = "";

    /// <summary>Asks for the test mode.</summary>
    public int cheatadmin;

    /// <summary>By hero and costume. Only the first hero has a fourteenth that a code gives.</summary>
    public int[][] Skins =>
    [
        [skin_0_0, skin_0_1, skin_0_2, skin_0_3, skin_0_4, skin_0_5, skin_0_6, skin_0_7, skin_0_8, skin_0_9, skin_0_10, skin_0_11, skin_0_12, skin_0_13],
        [skin_1_0, skin_1_1, skin_1_2, skin_1_3, skin_1_4, skin_1_5, skin_1_6, skin_1_7, skin_1_8, skin_1_9, skin_1_10, skin_1_11, skin_1_12],
        [skin_2_0, skin_2_1, skin_2_2, skin_2_3, skin_2_4, skin_2_5, skin_2_6, skin_2_7, skin_2_8, skin_2_9, skin_2_10, skin_2_11, skin_2_12],
        [skin_3_0, skin_3_1, skin_3_2, skin_3_3, skin_3_4, skin_3_5, skin_3_6, skin_3_7, skin_3_8, skin_3_9, skin_3_10, skin_3_11, skin_3_12],
    ];

    /// <summary>By fund and variant.</summary>
    public int[][] Funds =>
    [
        [investment_0_7, investment_0_30], [investment_1_7, investment_1_30], [investment_2_7, investment_2_30],
        [investment_3_7, investment_3_30], [investment_4_7, investment_4_30], [investment_5_7, investment_5_30],
    ];
}
