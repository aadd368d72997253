/*
 * Holds what accessories are worth in the tests as a text table and writes it over the game's
 * loaded property data. GiveNumbers takes the table line by line, finds the accessory by name and
 * overwrites its properties at level 0. The constructor of Bout calls it after the ring is made
 * and before the hero is dressed, since Dress loads accessories at level 0 and has to find these
 * numbers. The whole table is read for each Bout, so one name that no longer matches the game's
 * data fails them all, not just the test that wears the thing.
 */
using System.Globalization;
using Tavro.Stat;

namespace Tavro.Tests;

/// <summary>What the things of these tests are worth at level 0. Balance may turn the game's own numbers without any of them.</summary>
sealed partial class Bout
{
    /// <summary>The property with its value, and behind an @ its second one.</summary>
    const string Things = """
        Tin Whistle: AttackSpeed .12
        Snail Shell: PhysicalDefense .5
        Candle Stub: AddHealthLoopTime .015 @5
        Coat Button: Health .12
        Horseshoe: AddGoldDrop .4
        Old Boot: MoveSpeed .15
        Slingshot: CritRate .11
        Bar of Soap: DodgeAttack .6 @.25
        Fish Hook: CritDamage .4, CritRate .08
        Blunt Quill: AddExpReceive .15
        Bandage Roll: AddHealthBeAttacked 20
        Slice of Pie: AddHealthKilledEnemy .01
        Copper Thimble: PhysicalResistance .11
        Salt Pig: MagicResistance .2
        Pot Helmet: BlockDamage 1.9 @.3, CritResistance .25
        Honey Pot: AddHealthAttack 8
        Chestnut Burr: SpikeArmor .8 @.3
        Firefly Jar: Summoner 10 @25, Health .2, AddGoldDrop .6
        Torn Purse: DropGold 2 @1
        Pedlar's Kettle: DropBonusItem 22
        Clay Hedgehog: AddHealthGold 1.2, AddGoldDrop .5
        Cow Bell: OneTimeReduceAttackPlayerEnemy .15
        Nutcracker: OneTimeReduceDefensePlayerEnemy .2
        Moth Net: DropRateNoel 2.5, AddGoldDrop .5
        Cracked Hourglass: DodgeAttackLoopTime 20, AttackSpeed .17
        Dragonfly Brooch: DoubleDash .8, AttackSpeed .17
        Frostbloom: ReduceAttackSpeedEnemyTime .3 @4, ReduceMoveSpeedEnemyTime .4 @4, PhysicalDamage .12
        Scowling Turnip: CursedDoll .018 @5, PhysicalDefense .8
        Leaky Inkwell: BlackAcid 90 @3, PhysicalDamage .12
        Barber's Razor: Katana 120 @3, CritRate .15
        Counting Beads: ComboHit .004, AttackSpeed .17
        Pot Lid: BlockDamage 2.4 @.25, PhysicalResistance .14
        Bottled Storm: AddDamageMagic .06, CritDamage .8
        Patchwork Heart: HealthStackPlayerEnemy .007 @20, PhysicalDefenseStackPlayerEnemy .02 @20
        Loose Cobble: PhysicalResistance .18, PhysicalDefense .9
        Sleeping Bat: LifeSteal .03, AddHealthKilledEnemy .016
        Iron Woodpecker: Desolator .05, OneTimeReduceDefensePlayerEnemy .28
        Marching Drum: DongSonDrum .6 @6, AttackSpeed .22, PhysicalDamage .15
        Magpie's Mirror: EnvyTimeReduceAttackEnemy .12 @4, EnvyTimeReduceDefenseEnemy .4 @4, EnvyTimeReduceHealthEnemy .06 @4
        Cuckoo Clock: EnvyTimeAddAttackPlayer .12 @4, EnvyTimeAddDefensePlayer .5 @4, EnvyTimeAddHealthPlayer .1 @4
        Unsent Letter: LustTimeReduceDefenseEnemy -.4 @3, LustTimeAddAttackPlayer .1 @3, CritRate .19
        Endless Yarn: MaskOfGreed .005 @25, Health .26, PhysicalDefense 1.8
        Music Box: PandoraBox .007 @15, AddHealthLoopTime .02 @5, MagicResistance .28
        Patient Heron: CriticalRateStackCount .01, CritDamage 1, PhysicalDamage .15
        Gnat in Amber: HealthToDamageLoop .005 @2, LifeSteal .035, Health .26
        Feverish Fiddle: AttackSpeed .22, MoveSpeed .28, PlayerReduceTimeHealthLoop .015 @5
        Ember Egg: PhilosopherStone .2 @.5, RebornPhilosopherStone .25, Health .34
        Stubborn Anvil: HealthInvincialTime 3, AddDamageInvincialTime .3 @6, PhysicalDefense 2.3
        Pocket Orrery: RateMultiMagicDamage .12, MultiMagicDamage 1.6, AddDamageMagic .1
        Falconer's Glove: GriffinFeather .15 @.2, AttackSpeed .27, CritRate .22
        Seventh Shell: TheLastBullet 1.5 @7, PhysicalDamage .2, CritDamage 1.25
        Giant's Hatpin: ExcaliburRate .06, ExcaliburHealthToDamage .04, PhysicalDamage .2
        Ferryman's Harpoon: Gungnir 40, PhysicalDamageStackPlayerEnemy .005 @25, CritDamage 1.25
        The First Lamp: HolyGrail .015 @10, Health .42, AddHealthLoopTime .026 @5
        The Stopped Sun: MaskOfSevenSins .008 @5, PhysicalDamage .26, CritRate .26, AddExpReceive .32
        Horn of the Last Watch: ReduceAttackEnemyInit .12, ReduceDefenseEnemyInit .4, ReduceHealthEnemyInit .06, PhysicalDamage .26
        Crown of the Briar Stag: AncientCrown .01 @10, SpikeArmor 1.3 @.3, Health .42, PhysicalDefense 3
        The Door Without a House: DodgeAttackLoopTime 12, DoubleDash 1.5, MoveSpeed .36, AttackSpeed .32
        """;

    /// <summary>
    /// Changes the property objects in place, so it must run before LoadAccessory reads them.
    /// Properties that the table leaves out keep the game's numbers.
    /// </summary>
    static void GiveNumbers()
    {
        foreach (var line in Things.Split('\n'))
        {
            // "Old Boot: MoveSpeed .15" gives the name and "MoveSpeed .15". The split needs the
            // colon with its space.
            var parts = line.Split(": ");
            var properties = AccessoriesHelper.GetAccessoryData(IdOf(parts[0])).listIdsPropertype.ConvertAll(AccessoriesHelper.GetPropertyData);
            foreach (var grant in parts[1].Split(", "))
            {
                // Splitting at both signs leaves an empty word where the space meets the @:
                // "DodgeAttack .6 @.25" becomes "DodgeAttack", ".6", "", ".25", while "Health .12"
                // has two words only.
                var words = grant.Split(' ', '@');
                // Single throws if the accessory lacks this type or has it twice, and Enum.Parse
                // throws on an unknown or differently cased name, so a wrong line can't pass
                // unnoticed.
                var property = properties.Single(one => one.statType == Enum.Parse<StatType>(words[0]));
                // Both places are set, the current value and the entry of level 0, so that they
                // agree whichever is read.
                property.value = property.valuePerLevel![0] = Number(words[1]);
                // The empty word before the last one is the mark of a second value. Without an @
                // the pattern fails and valueCustom stays as the game has it.
                if (words is [.., "", var second]) property.valueCustom = Number(second);
            }
        }

        // The invariant culture keeps the point a decimal sign on machines whose language writes a
        // comma.
        static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }
}
