/*
 * Works out hero strength from a small design whose numbers can be followed by hand, then feeds
 * the same calculation extreme numbers. The constructor fills the levels, equipment, skills and
 * accessories of SavedGame's design; the tests pass records to GameManager's static methods, which
 * read that design. Changing a number in the constructor changes the expected sums in the tests.
 */
using Tavro.Stat;

namespace Tavro.Tests;

public sealed class StrengthTests : IDisposable
{
    readonly SavedGame game = new();

    public StrengthTests()
    {
        var design = game.Design;
        // SavedGame gives its heroes the same level rows, so these values hold for each of them
        // and at each level.
        foreach (var level in design.heroCollection.ListHero[1].ListDataLevel) (level.Attack, level.Def, level.HpMax) = (100, 50, 1000);
        // The row is chosen by the level of the piece. Weapon and ring at level 1 give 20 attack
        // and 200 health, while armour at level 0 still gives 2 defence.
        design.equipmentCollection.ListEquipmentDataLevel =
            [new EquipmentDataLevel(0, 1, 2, 3, 0, 0, 0), new EquipmentDataLevel(0, 20, 10, 200, 0, 0, 0)];
        design.heroCollection.ListHero[1].SkillTree = new SkillsConnection
        {
            listSkills = [new SkillData { typeName = SkillTypeName.MoveSpeed }, new SkillData { typeName = SkillTypeName.CriticalRate }],
        };
        // The passive skill counts towards the stats. The active one has 1000 attack so that it
        // would show at once if it were added too.
        design.skillCollection.ListSkill.AddRange(
        [
            new Skill { TypeName = SkillTypeName.MoveSpeed, Type = SkillType.Passive, DataLevel = [new() { Attack = 5, AttackPer = 0.1f, HeathPer = 0.5f }] },
            new Skill { TypeName = SkillTypeName.CriticalRate, Type = SkillType.Active, DataLevel = [new() { Attack = 1000 }] },
        ]);
        design.accessoriesData._accessoriesData = [new AccessoryData { id = 7, battlePoint = 30, battlePointInc = 4, listIdsPropertype = [1, 2] }];
        // The first property is a flat 9 defence. The second takes its value by the accessory's
        // level: 0.2 at level 1.
        design.accessoriesData._propertiesData =
        [
            new PropertyData { id = 1, isNormal = true, value = 9, statType = StatType.PhysicalDefense },
            new PropertyData { id = 2, valuePerLevel = [0.1f, 0.2f], statType = StatType.PhysicalDamage },
        ];
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Levels_equipment_passive_skills_and_accessories_make_a_hero_strong()
    {
        var hero = new DataPlayer { itemWeapon = { level = 1 }, itemRing = { level = 1 } };
        hero.skillData = [new SkillDataPlayer(0, 0, 1, true, true), new SkillDataPlayer(1, 0, 0, true, false)];

        var stats = GameManager.GetHeroStat(1, hero, [7, 1])!;

        // 5 + (1 + 0.1 + 0.2) × (100 + 20), 9 + 50 + 2, 1.5 × (1000 + 200)
        Assert.Equal((161, 61, 1800), (stats[StatType.PhysicalDamage], stats[StatType.PhysicalDefense], stats[StatType.Health]));
        // 6440 for attack, 1220 for defence, 1800 for health and 30 + 4 × 1 for the accessory at
        // level 1 make 9494.
        Assert.Equal(40 * 161 + 20 * 61 + 1800 + 34, GameManager.GetBattlePoint(new DataPlayerInGamePlay
        {
            h = 1, w = 1, r = 1, sl = [0, 0, 100, 0], al = [7, 1, -1, 0],
        }));
    }

    [Fact]
    public void A_bot_without_a_choice_goes_with_one_accessory()
    {
        var row = new DataRandomAccessory { listAccessories = [new(7, 1)], listTierSlot1 = [new(3, 1)], listTierSlot2 = [new(4, 1)] };
        Assert.Equal([7, 3], GameManager.GetListAccessories(row));
        row.listAccessories = [new(7, 0.5f), new(8, 1)];
        // The order of the two accessories is drawn, hence several tries. The tiers belong to the
        // places and not to the accessories: 3 comes first and 4 second, whichever accessory
        // stands there.
        for (var i = 0; i < 5; i++) Assert.True(GameManager.GetListAccessories(row) is [7, 3, 8, 4] or [8, 3, 7, 4]);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(-700)]
    [InlineData(int.MinValue)]
    [InlineData(int.MaxValue)]
    public void No_number_in_somebody_s_record_keeps_him_from_being_rated(int odd)
    {
        Journal.Written += static _ => { };
        // Once with a hero that exists and odd numbers around him, once with the odd number as
        // hero id too. Stats have to stay within 1 and 2000, and a sum that overflowed into the
        // negative would fail the lower bound of the rating.
        foreach (var heroId in new[] { 1, odd })
        {
            var hero = new DataPlayer { Level = odd, itemWeapon = { level = odd }, itemArmor = { level = odd }, itemRing = { level = odd } };
            hero.skillData = [new SkillDataPlayer(odd, 0, 1, true, true), new SkillDataPlayer(0, odd, 0, true, false)];
            Assert.All(GameManager.GetHeroStat(heroId, hero, [7, odd, odd, 0])!.Values, static stat => Assert.InRange(stat, 1, 2000));
            Assert.InRange(GameManager.GetBattlePoint(new DataPlayerInGamePlay
            {
                h = heroId, l = odd, w = odd, a = odd, r = odd, sl = [odd, 0, 0, odd], al = [7, odd, odd, 0],
            }), 1, int.MaxValue);
        }
    }
}
