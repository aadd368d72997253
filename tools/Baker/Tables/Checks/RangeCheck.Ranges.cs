namespace Tavro.Baker.Tables;

sealed partial class RangeCheck
{
    /// <summary>
    /// For each table its columns of numbers, each with the least and the most; a stroke parts ranges. Cells behind a name with a question mark may
    /// be empty, behind one with a star also words.
    /// </summary>
    const string Ranges = """
        arena/bets: goldMax 1000..5000000, soulMax 10..5000, goldDefault 100..100000, soulDefault 1..200, stepGold 100..10000, stepSoul 1..50,
            stepElo 1..100;
        arena/bots: hero 0..heroes;
        arena/rating: eloWin 5..100, eloLose 5..100, eloQuit 5..100, eloFindNext 0..20, findNext3rd 1..10, stepFindNext 0..10,
            winStreakSecondPrize 1..10;
        arena/rules: valueLostHpFirst 0.005..0.2, timeStepLostHp 1..30, valueLostHpStep 0..0.02;
        battle/difficulties: hardness 0.5..20, leastLevel 0..20, damage 0.5..20, hardBlow 0.5..2, def 0.5..20, hp 0.5..20, moveSpeed 0..0.95,
            attackSpeed 0.8..1.3, critDamage 1..2, critRate 1..3, gold 0.5..40, exp 0.5..40, score 1..20, bonusExp 0.5..40, bonusGold 0.5..40;
        battle/event-coins: map 0..maps, stage 0..14, normalRate? 0.01..1, survivalRate? 0.01..1, specialRate? 0.01..1;
        battle/new-player: gold 0..10000, soul 0..1000, skip 0..100, stamina 10..500, betUnlockLevel 1..levels, rateDropSoulSurvival 0..1,
            newcomerSkip 1..20, newcomerStamina 0..200;
        battle/potions: id 0..3, duration 0|3..60, percent 0.05..2, rateDrop 0.01..1;
        battle/power-ups: levelMap 0..1000, percentHP 0.05..2, priceHP 1..100, percentDamage 0.05..2, priceDamage 1..100, percentDef 0.05..2,
            priceDef 1..100, percentSpeed 0.05..0.9, priceSpeed 1..100;
        battle/revive: gameOverPercentHpRevive 0.1..1, gameOverTimeRevive 0..120, timeOverPercentHpRevive 0.1..1, timeOverTimeRevive 10..300;
        battle/revive-prices: level 0..1000, gameOverRevive 1..200, timeOverRevive 1..200;
        battle/unlocks: id 0..20, levelRequired 0..levels, mapID 0..maps, stageRequired 0..14, spriteSizeWidth 20..300, spriteSizeHeight 20..300;
        battle/videos: level 0..1000, goldRewardMin 10..1000000, goldRewardMax 10..1000000, goldRewardRate 0.1..100, soulRewardMin 1..100,
            soulRewardMax 1..100, soulRewardRate 0.1..100, staminaRewardMin 1..200, staminaRewardMax 1..200, staminaRewardRate 0.1..100;
        enemies/dragon-breath: fireDamage 0.01..1, durationFire 1..20, durationFrozen 0.2..5, poisonDamage 0.01..1, durationPoison 1..20,
            slow 0.05..0.95, durationSlow 1..20;
        enemies/dragon-scales: moveSpeed 0.01..0.95, atkSpeed 0.01..0.95, damage 0.01..0.95, multiRate 1..10;
        enemies/enemies: id 0..enemies, map 0..maps, score 5..2000, attack 0.3..4, defence 0.2..5, health 0.2..60, exp 0.3..80, gold 0.3..80,
            speed 0|0.5..7, attackSpeed 0.5..1.5, crit 1.2..2.5, critRate 0..0.3, magic 0..0.6;
        enemies/levels: NextExp 1..1000000, Attack 5..100000, Def 0.5..100000, HpMax 20..10000000, Crit 1.2..2.5, CritRate 0..0.3,
            SpeedAttack 0.5..1.5, Speed 0|0.5..7, coinLow 0.5..1000000, coinHigh 0.5..1000000, reduceMagic 0..0.6, hardBlow 0.4..3;
        enemies/second-states: id 0..enemies, attack 0.3..4, defence 0.2..5, health 0.2..60, exp 0.3..80, gold 0.3..80, speed 0|0.5..7,
            attackSpeed 0.5..1.5, crit 1.2..2.5, critRate 0..0.3, magic 0..0.6;
        enemies/special: specialAttack 0.5..5, specialDef 0.5..5, specialHp 1..20, specialCritRate 0.5..5, specialCritDamage 0.5..3,
            specialMoveSpeed 0.5..2, specialAttackSpeed 0.5..2, specialMagicResistance 0.5..3, specialExp 1..20, specialSize 1..2,
            specialGold 1..20, specialScore 1..20;
        enemies/white-heat: atkPercent 1..5, defPercent 1..20, atkspdPercent 1..2, movspdPercent 1..3, time 2..60;
        equipment/levels: level 0..gear, look 0..14, attack 1..1000000, defence 1..1000000, health 1..10000000, critical 0.005..5,
            priceGold 0..50000000, priceSoul 0..500000;
        equipment/looks: hero 0..heroes, look 0..14;
        events/ladder-fever: id 0..50, winRequired 1..500;
        events/long-climb: hero 0..heroes, id 0..50, levelRequired 1..top;
        events/midwinter-bank: id 0..20, from 0..100000, to -1|1..100000, exchangeRate 1..100, profitPerExchangeRate 1..1000;
        events/midwinter-errands: id 0..50, required 1..1000;
        events/midwinter-stall: id 0..100, maxBuyTimes 1..999;
        events/midwinter-thank-yous: slot 0.5..1000, pu 0..20, keyRewarded 100..199;
        events/midwinter-wheel: rate 0.1..100, increaseValue? 1..10000;
        events/milestones: id 0..50, map 0..maps, stage 0..14;
        events/pumpkin-stall: Id 0..100, PumkinPrice 1..10000, MaxBuyTimes 1..999;
        events/pumpkin-wheel: rate 0.1..100, value* 1..1000000, increaseValue? 1..10000;
        events/right-on-time: idDay 0..6, idOnDay 0..2;
        events/seven-evenings: id 0..6;
        events/swap-stall: id 0..50, maxClaim 1..100;
        events/wheel-coins: id 0..6, freeTurn 1..50;
        events/wheel-gifts: roll 1..10000;
        events/wheel-rules: refreshPrice 1..500, normalCoinPrice 1..500, freeRefreshMax 0..20, coinMultiCost 2..10, timeRefreshFree 600..604800;
        events/wheels: id 0..1, rate 0.1..100, lucky 0..5;
        gifts/achievements: id 0..1000, total_steps 1..1000000, reward_value 1..5000;
        gifts/daily: day 1..31;
        gifts/online: id 0..50, timeRequired 30..86400;
        gifts/quests: id 0..50, required 1..500;
        gifts/thank-yous: slot 0.5..1000, pu 0..20, keyRewarded 0..99;
        gifts/videos: autoTime 30..86400;
        gifts/welcome: idAccess 0..accessories, timeRequired 60..604800;
        gifts/welcome-back: id 0..3;
        heroes/heroes: id 0..heroes, told 0.5..2, blow 0.2..1.5, attack 0.4..3, defence 0.4..3, health 0.4..3, crit 1.2..2.5, critRate 0.01..0.3,
            attackSpeed 0.6..1.8, speed 3..9, magic 0..0.6;
        heroes/levels: level 0..levels, NextExp 0..1000000000, Attack 1..1000000, Def 1..1000000, HpMax 20..10000000, Crit 1.2..2.5,
            CritRate 0.01..0.3, SpeedAttack 0.6..1.8, Speed 3..9, reduceMagic 0..0.6;
        heroes/level-up: soul 1..100, stamina 1..200;
        heroes/sale: id 1..heroes, priceUsd 0|0.5..100, priceTry 1..100, priceSoul 10..20000, beforeSalePrice 0..100;
        heroes/trials: heroId 0..heroes, skinId -1..7, heroLevel 0..levels, weaponLevel 0..gear, armorLevel 0..gear, ringLevel 0..gear,
            amuletLevel 0..gear;
        items/accessories: id 0..accessories, hero -1..heroes, level 1..top, gold 50..5000000, soul 1..100000;
        items/cards: id 0..50;
        items/chest-contents: chest 0..20, single 1..1000, ten 1..1000, least? 1..100, most? 1..100;
        items/chest-items: id 0..20;
        items/chests: id 0..20, freeTime 0|600..604800, freePerDay 0..20, moneyPrice 0..100, requiredMember 0..6;
        items/combine: idRarity 0..5, level 0..9, combineRate 0.01..1;
        items/crystals: id 0..20, value 0.01..1;
        items/enemy-drop-amounts: least 1..50, most 1..50;
        items/enemy-drops: material 0..100, recipe 0..100, nothing 0..100;
        items/first-finds: map 0..maps, stage 0..14, idDrop 0..accessories;
        items/keys: id 0..20;
        items/materials: id 0..100, sellGold 1..10000;
        items/rarities: battlePoint 10..50000, gain 1..5000, pieces 1..500, pieceSells 1..50000, recipeSells 1..500000, scraps 1..500,
            scrapSells 1..50000;
        items/rarity-items: id 0..50;
        items/slot-packs: numberSlot 1..200;
        items/slots: level 0..levels, slot 10..500;
        items/stage-drops: map 0..maps, stages? 1..15, group 0..98, rate 0.01..100;
        ladder/ranks: id 0..20, rankReward 1..5000;
        ladder/shop: id 0..100, quantity 1..100, rankRequired 0..ranks;
        offers/first-purchase: stage_show 0..89, price 0.5..100;
        offers/growing-up: id 0..50, level 1..top, price? 0.5..100;
        offers/growing-up-fast: id 0..50, level 1..top, price? 0.5..100;
        offers/hero-packs: id 0..20, origin_price 0.5..200, price 0.5..100, save_percent 1..99, lifeHours 1..720, stageShow 0..89;
        offers/limited: id 0..100, idPack 0..20, originalPrice 0.5..200, price 0.5..100, duration 3600..2592000, timeNextBuy 3600..2592000,
            timeNextNotBuy 3600..2592000, idPackNextNotBuy 0..20, idPackNextBuy 0..20;
        offers/packages: id 0..50, price 0.5..100;
        offers/savings: id 0..50, price 0.5..100, total_day_p1 2..90, first_day_value_p1 1..100000, next_day_value_p1 1..100000, total_day_p2 2..90,
            first_day_value_p2 1..100000, next_day_value_p2 1..100000;
        offers/starter: origin_price 0.5..200, price 0.5..100, save_percent 1..99, stageShow 0..89, lifeHours 1..720;
        settings: value* 0..1000000;
        shop/costumes: playerId 0..heroes, id 0..50, price 0|0.5..100, soul 0|10..20000, priority 0..50;
        shop/exchange-rates: exchangeRate 0.01..1000000;
        shop/member-lines: id 0..50;
        shop/members: id 0..6, slotInventory 0..500, extraRestock 0..50, freeRestock 0..50, multiplierLootMaterials 1..10, multiplierEXP 1..10,
            multiplierGold 1..10, multiplierDailyReward 1..10, losePvpBetReduce 0..0.95, moneyRequired 0..5000, multiplierBetValue 1..20,
            turnRaidBuy 1..50, turnPrice 1..500, turnSurvivalBuy 1..50, turnSurvivalPrice 1..500, multiRewardVideo 1..10;
        shop/night-market: id 0..500, money_price 0|0.5..100, rate* 0.1..100;
        shop/packs: id 0..50, originalValue 1..100000, bonusValue 0..100000, percentBonus 0..200, price 0|0.5..5000;
        shop/restocks: levelMember 0..6;
        shop/things: id 0..200, idItem 0..1000, count 1..1000, moneyPrice 0|0.5..100;
        skills/levels: levelUpgrade 1..top, dame 0|50..1000000, damePercent 0|0.01..5, def 0|10..100000, defPercent 0|0.01..2, hp 0|100..1000000,
            hpPercent 0|0.01..2, attackSpeed 0|0.01..1, cooldown 0|2..90, enum 0|0.01..1, enumPercent 0|0.01..5, activeRate 0|0.01..1|5..60,
            targetAttack 0..20, duration 0|2..90, ratioDivisionDamage 1..50;
        skills/prices: tier 0..20, first 1..levels, level 0..10, goldUpgrade 0..50000000, soulUpgrade 0..500000, resetPrice 1..1000;
        skills/skills: id 0..47, object? 0..20, time 0..60, speed 0..10;
        skills/tree: index 0..19, opens? 0..19, first 1..levels, later -5..10, leap 0..10, tier 0..4;
        skills/tuning: is 0.01..1000;
        social/rewards: share_max_turn_per_day? 1..50, invite_max_resource? 1..1000, invite_max_turn_per_day? 1..50;
        stages/N: stage 1..stages, section 1..4, left 0..30;
        stages/first-battle: map 0..maps, section 1..4, level 1..100, left 0..30;
        stages/maps: id 0..maps;
        stages/raid-waves: raid 0..50, stage 1..50, section 1..2, left 0..30;
        stages/raids: id 0..50, stage 1..50, idStage 0..49, levelRequier 1..levels, hardness 0.5..20, edge -50..50, level 1..100, idMap 0..maps,
            run 10..600, timeOfLevel 60..900, time3Stars 10..900, time2Stars 5..900, battlePoint 100..10000000;
        stages/stages: stage 0..1000, timeOfLevel 60..900, time3Stars 10..900, time2Stars 5..900, goldBonus 5..1000000, expBonus 5..1000000,
            staminaCost 1..100;
        survival/cost: staminaCost 1..200, freeTicket 0..50, soulRatioTicket 1..1000;
        survival/difficulty: timeChange 0..36000;
        survival/enemies: from 1..36000, every 1..600, many 1..30;
        survival/growth: id 0..50, time 30..36000, multiStats 1..100, multiPrize 0.1..50;
        survival/prize: minTime 10..3600, stepTime 5..3600, maxTime 600..36000;
        survival/rules: rateDropSoul 0.0001..0.5, enemyOverNumber 20..75, rateSpecialMonster 0..0.5, timeChangeDifficult 30..3600;
        survival/videos: timeIncrease 10..3600, rate 0.01..1;
        trick/bonuses: rateDropPotion 0..1, rateAttack 0..1, rateArmor 0..1, rateHP 0..1, rateSpeed 0..1, ratePoison 0..1;
        trick/cost: stamina 1..200, freeTurn 0..50, priceSoulPerRound 1..1000, rateDropSoul 0.0001..0.5, reQuireLevel 1..levels;
        trick/maps: round 0..1000, rate 0..100;
        trick/videos: rate 0.01..1;
        trick/wheel: rate 0.1..100
        """;
}
