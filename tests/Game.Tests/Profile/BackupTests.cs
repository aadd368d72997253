/*
 * Pins down how stored texts of players, heroes and accounts turn into today's records. Three
 * tests read a literal text into a short-keyed form with Json.Read and hand that form to the
 * constructor of the full record, while a fourth reads the full record straight from its own field
 * names. The last goes the whole way round: Values fills records by reflection, each is sent
 * through its short form and JSON and back, and Changed lists the paths that came out different.
 * xUnit builds the class anew for each test, so no test sees the SavedGame of another.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Tavro.Tests;

/// <summary>Texts as earlier versions wrote them, read by today's records.</summary>
public sealed class BackupTests : IDisposable
{
    readonly SavedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_old_profile_backup_reads_under_its_own_keys()
    {
        const string text = """
            {"go":1200,"ge":35,"sk":4,"lp":7,"cn":2,"cv":1,"hda":true,"re":2,"rg":3,"dc":12,"ta":600,"cvm":0,"cu":[2,4],
            "lg":true,"ig":"g-81","ng":"Ann","eg":"a@b.c","ag":"","ifa":false,"ihn1":false,"ihn2":true,"cpve":true,"icfp":true,
            "icnpg":false,"rm":false,"tc":{"d":3,"mo":5,"y":2019,"mi":7,"h":21,"s":9},"tg":{"d":0,"mo":0,"y":0,"mi":0,"h":0,"s":0},
            "li":[{"ic":0,"ip":1,"lv":41,"na":"Brunna","at":0,"de":0,"hp":0,"ia":[12,-1],"ex":88.5,"w":9,"a":8,"r":7,"v":6,"sk":-1},
            {"ic":3,"ip":4,"lv":2,"na":"Ondine","at":0,"de":0,"hp":0,"ia":[],"ex":0,"w":0,"a":0,"r":0,"v":0,"sk":0}],
            "lm":[{"id":1,"p":0,"c":3,"cd":{"d":2,"mo":5,"y":2019,"mi":0,"h":0,"s":0}}],
            "iv":{"rs":[{"tp":0,"iI":3,"va":77}],"ma":[{"tp":0,"io":4,"iI":5,"co":130,"le":0}],"re":[{"tp":0,"io":1,"iI":9,"co":1,"le":0}],
            "ac":[{"tp":4,"io":12,"iI":30,"co":1,"le":6}],"ca":[],"cr":[],"ki":[],"fa":[{"tp":0,"io":0,"iI":2,"co":500,"le":0}],"fra":[]},
            "lo":{"ipc":2,"ts":{"Day":1,"Month":5,"Year":2019,"Minutes":30,"Hours":10,"Second":0},"ibs":[6],"ias":false},
            "ds":{"dataSkinHero":[{"heroId":1,"ownedSkinsId":[3,7]}]},"asl":9.98,"asle":0,"mbr":0,"sas":0,
            "siuf":40,"sip":6,"sap":2,"smp":10,"sop":0,"tfc":[1,0],"cfg":2,"cwl":[5],"cls":8,"crl":[1],"lpn":30,"lpv":-1,
            "mdl":[{"no":[{"ml":0,"st":3,"ct":{"x":2,"y":5},"bt":{"x":1,"y":58},"go":90,"ex":40,"ic":true}],"ha":[],"ex":[],"ni":[],"he":[],"es":[]}],
            "tr":[1,2],"trb":[0,4],"blu":42,"lrg":[30,40],"tss":{"d":3,"mo":5,"y":2019,"mi":1,"h":20,"s":0}}
            """;

        // The keys in the text stand for backups that players already have. When an assertion
        // below fails because a key was renamed, the reading has to change and not the text.
        var profile = new DataCreatePlayer(Json.Read<ShortDataCreatePlayer>(text)!);

        Assert.Equal((1200, 35, 4, 7), (profile._gold, profile._gems, profile._skips, profile._ladderPoint));
        Assert.Equal((2, 3), (profile.ratioExp, profile.ratioGold));
        Assert.Equal("3/5/2019 21:7:9", $"{profile.timeCollect} {profile.timeCollect.Hours}:{profile.timeCollect.Minutes}:{profile.timeCollect.Second}");
        // The time under "tg" is zero in all six parts, which stands for no time at all and has to
        // come out as null, not as a date.
        Assert.Null(profile.timeBackupData);
        // The text gives 6, 2, 10 and 0 under "sip", "sap", "smp" and "sop", yet 6, 10 and 6 are
        // expected here: the small counts do not come through as they stand.
        Assert.Equal((6, 10, 6), (profile.SlotAccessoryPurchase, profile.SlotMaterialPurchase, profile.SlotOtherPurchase));
        // The -1 under "lpv" is raised to 0, while the 30 under "lpn" is kept.
        Assert.Equal((30, 0), (profile.LuckyPointNormal, profile.LuckyPointVip));

        var (first, second) = (profile.listPlayerCreated[0], profile.listPlayerCreated[1]);
        Assert.Equal((0, 1, 41, "Brunna", 88.5f), (first.indexCreate, first.idPlayer, first.LvPlayer, first.Name, first.ExpPlayer));
        Assert.Equal([12, -1], first.IdAccessory);
        // The first hero has -1 under "sk" and the second has 0, so 0 already counts as an active
        // skin.
        Assert.False(first.isActiveSkin);
        // An empty "ia" is filled up to two places with -1, the same number that marks the empty
        // second place of the first hero.
        Assert.Equal([-1, -1], second.IdAccessory);
        Assert.True(second.isActiveSkin);

        var bag = profile.Inventory;
        Assert.Equal(77, bag.resources[0].value);
        Assert.Equal((4, 5, 130), (bag.materials[0].idOnInventory, bag.materials[0].idItem, bag.materials[0].count));
        Assert.Equal((12, 30, 6), (bag.accessories[0].idOnInventory, bag.accessories[0].idItem, bag.accessories[0].level));
        Assert.Empty(bag.chestItem);

        Assert.Equal("1 0 3", profile.listInvestmentPlayerPrefData[0].ToString());
        // This time is stored under whole names such as "Day" and "Month", unlike "tc" with its
        // "d" and "mo", so both spellings must stay readable.
        Assert.Equal("1/5/2019", profile.UserLimitedOffer.timeStart!.ToString());
        Assert.Equal([3, 7], profile.dataSkinHeroes.GetDataSkinHero(1).ownedSkinsId);
        var stage = profile.listDataMap[0].GetStageById(TypeLevelMap.Normal, 0)!;
        // The clear time holds minutes in x and seconds in y: 2 * 60 + 5 = 125.
        Assert.Equal((3, 125, true), (stage.star, UtilityGame.ConvertSecond(stage.clearTime), stage.IsComplete));
    }

    [Fact]
    public void An_old_hero_backup_reads_under_its_own_keys()
    {
        const string text = """
            {"na":"Pip","np":"PipTheGreat","ew":-5,"el":1340,"bw":7,"bl":2,"bq":1,"bs":4,"ts":1,"tsb":2,"ip":false,"ic":false,"nc":0,
            "gb":500,"sb":3,"ss":11,"nf":2,"ntbl":5,"ntlb":25,"lv":33,"ex":120,"st":15,"ms":0,"msl":0,"ctm":3,
            "tps":{"d":1,"mo":2,"y":2019,"mi":3,"h":4,"s":5},"tbs":{"x":12,"y":30},"rbtm":9,"sti":1,"sg":2,"ssk":6,"se":4,"srt":5,"stt":6,
            "sgt":7,"sst":8,"set":9,"cpt":4,"iw":{"ti":1,"id":2,"lv":20},"ia":{"ti":2,"id":2,"lv":19},"ir":{"ti":3,"id":0,"lv":18},
            "iv":{"ti":4,"id":0,"lv":17},"ips":true,"ipt":false,"ipp":true,"ls":[0,3,1,1,2,4,7],"lpm":[4,0,2,1],"lps":[],"lpt":[1],
            "lk":[3,10],"ak":3,"lg":[1,2],"lgs":[],"ig":true,"igs":false,"blu":34}
            """;

        var hero = new DataPlayer(Json.Read<ShortDataPlayer>(text)!);

        // The weekly -5 is raised to 0. The battle count is a sum, 7 + 2 + 1 = 10, and the rating
        // is the 7 won out of those 10.
        Assert.Equal((0, 1340, 10, 0.7f), (hero.EloWeek, hero.EloLifeTime, hero.BattleCount, hero.WinRating));
        // These keys are easily mistaken for each other: 11 stands under "ss" and 6 under "ssk", 4
        // under "cpt" and 3 under "ctm".
        Assert.Equal((11, 6, 4), (hero.skipSoul, hero.SoulStreak, hero.countPlayTrickMode));
        Assert.Equal((0, 5), (hero.numTurnBattleLadder, hero.numTurnBattleLadderBuyOnSeason));
        Assert.True(hero.isPlayingBattlePVP);
        Assert.Equal((20, 17), (hero.itemWeapon.level, hero.itemVong.level));
        // 12 * 60 + 30 = 750 seconds.
        Assert.Equal(750, UtilityGame.ConvertSecond(hero.timeBestSurvival));
        // "ls" is a flat list read in threes: 0, 3, 1 and 1, 2, 4 each make a skill, and the 7
        // left over at the end makes none.
        Assert.Equal([(0, 3, 1), (1, 2, 4)], hero.skillData.Select(skill => (skill.indexSkill, skill.level, skill.indexSelectLineSkill)));
        Assert.Equal([4, 0, 2, 1], hero.listDataPowerUpMap.Select(powerUp => powerUp.total));
        Assert.Equal([3, 7], hero.OwnedSkinsId);
    }

    [Fact]
    public void An_old_account_backup_keeps_what_it_lacks_at_its_beginning()
    {
        const string text = """
            {"bd":{"ss":4,"gbw":100,"gbl":20,"sbw":3,"sbl":1},"qd":{"lrq":12,"qs":[{"id":2,"vl":9,"tg":5,"wc":true}]},"usp":{"st":2,"icb":true,
            "isa":false,"ts":{"d":1,"mo":1,"y":2019,"mi":0,"h":0,"s":0},"wan":true,"wa":false},"ad":{"ac":[3,5],"cd":{"se":[1],
            "lke":[{"id":"7","n":40}],"pbc":10,"wbc":7,"ppbc":6,"wpbc":5,"pbb":4,"wpbb":3,"s":9999999999,"ss":250,
            "ct":{"Day":9,"Month":8,"Year":2018,"Minutes":0,"Hours":0,"Second":0},"he":1500,"tptm":90,"tsp":0,"jba":6,"hc":44,"hw":4,"drm":[[1,2],[]]}},
            "ecs":{"ip":2,"ndc":3,"ahr":[11,12]},"ev":{"rvr":[101]},"eln":{"rlr":[1],"ndl":2,"te":{"ts":"20190501000000","te":"20190508000000"}},
            "nq":0,"iog":0,"tog":0,"isp":false}
            """;

        var account = new DataAccount(Json.Read<ShortDataAccount>(text)!);

        Assert.Equal((4, 100, true), (account.betData.session, account.betData.totalGoldBetWin, account.betData.IsEnable));
        Assert.True(account.questData.GetQuest(2)!.wasClaim);
        Assert.True(account.starterPackData.Enable);
        var counters = account.achievementData.allTimeCounterData;
        // Lost battles are worked out as 10 played less 7 won. The score is beyond the range of an
        // int, so it must stay a long all the way. The rank of 1,000,000 stands nowhere in the
        // text: it is what a counter begins with.
        Assert.Equal((40, 3, 9999999999, 1_000_000, 360),
            (counters.GetKilledEnemy("7"), counters.LosePVEBattleCount, counters.Score, counters.BestPVPRank, counters.WinBetTimes));
        // Only the 2 comes from the text. The -1 and the empty start time are beginning values,
        // which must not turn into 0 and null.
        Assert.Equal((2, -1, ""), (account.dataEventContinuousSpend.indexPackReward,
            account.dataEventContinuousSpend.indexLastDayComplete, account.dataEventContinuousSpend.timeEvent.timeStart));
        Assert.Equal("20190508000000", account.dataEventLogin.timeEvent.timeEnd);
        Assert.Equal(0, account.dataOnlineGift.idOnlineGiftCurent);
    }

    [Fact]
    public void A_profile_of_an_older_version_has_todays_defaults_for_what_it_lacks()
    {
        const string text = """
            {"_gold":50,"listPlayerCreated":[{"indexCreate":2,"idPlayer":1,"_lvPlayer":5,"namePlayer":"Rowan","_idAccessory":[12,-1]}],
            "forgottenField":{"a":[1,2]},"turnRaid":null,"_listBestTimeGold":[30,40]}
            """;

        var profile = Json.Read<DataCreatePlayer>(text)!;

        Assert.Equal((1f, 1, 1), (profile.RatioBetLimit, profile.RatioExp, profile.MultiRewardVideo));
        Assert.Equal([12, -1], profile.listPlayerCreated[0].IdAccessory);
        // A null in the text is treated like a missing field and gives way to the default.
        Assert.Equal([2, 2, 2], profile.TurnRaid);
        // The two stored times keep their places and the list is filled up with zeros to five.
        Assert.Equal([30, 40, 0, 0, 0], profile.listBestTimeGold);
    }

    /// <summary>Every field gets a value of its own, so one that is missing or lands in another's place shows.</summary>
    [Fact]
    public void A_backup_carries_everything_but_what_is_known_to_stay_behind()
    {
        // One instance fills all three records, so that no number comes twice even between them.
        var values = new Values();
        var profile = values.Fill(new DataCreatePlayer());
        var account = values.Fill(new DataAccount());
        var hero = values.Fill(new DataPlayer());
        game.Manager.dataAccount = account;

        // The membership is applied anew, the old bag was emptied into today's, and the rest is read by nobody.
        Assert.Equal(
            "_multiRewardVideo, inventory.accessories, inventory.cards, inventory.crystals, inventory.keyItem, inventory.materials, " +
            "inventory.recipes, lastPremiumUser, lastWeekLogin, listPlayerCreated._idAccessory, premiumuserLastTraking, ratioBetLimit, " +
            "ratioBetLose, slotVipUnlock",
            Changed(profile, new DataCreatePlayer(Through(new ShortDataCreatePlayer(profile)))));
        // The paths come in ordinal order. A field that is added to a record but not to its short
        // form turns up in one of these texts, and then has to be carried over or named here on
        // purpose.
        Assert.Equal(
            "achievementData.allTimeCounterData.isConvert, achievementData.allTimeCounterData.passSurvivalBattleCount, " +
            "achievementData.allTimeCounterData.winSurvivalBattleCount",
            Changed(account, new DataAccount(Through(new ShortDataAccount(account)))));
        Assert.Equal("isClickedGrowUpTab, listDataMap, stageIdLose", Changed(hero, new DataPlayer(Through(new ShortDataPlayer(hero)))));

        // Goes through written text and not just from object to object, so that a value lost in
        // the JSON itself shows as well.
        static T Through<T>(T form) where T : class => Json.Read<T>(Json.Write(form))!;
    }

    /// <summary>
    /// Returns the differing paths, such as "inventory.cards", joined by commas. The sorted set
    /// fixes their order and keeps a path from coming twice.
    /// </summary>
    static string Changed(object before, object after)
    {
        var changed = new SortedSet<string>(StringComparer.Ordinal);
        Compare(JsonNode.Parse(Json.Write(before)), JsonNode.Parse(Json.Write(after)), "");
        return string.Join(", ", changed);

        void Compare(JsonNode? a, JsonNode? b, string path)
        {
            // Walks the keys of the first tree only; a key that the second lacks is compared with
            // null. Of two filled lists the first elements are compared, which is enough as Fill
            // puts one in each, and the path gets no index. A list that came back empty falls
            // through to DeepEquals and is reported whole. Differences under "type" are passed
            // over.
            if (a is JsonObject one && b is JsonObject other)
                foreach (var (key, value) in one.Where(static member => member.Key != "type"))
                    Compare(value, other[key], path == "" ? key : $"{path}.{key}");
            else if (a is JsonArray { Count: > 0 } list && b is JsonArray { Count: > 0 } otherList) Compare(list[0], otherList[0], path);
            else if (!JsonNode.DeepEquals(a, b)) changed.Add(path);
        }
    }

    /// <summary>Fills records with numbers that come only once.</summary>
    sealed class Values
    {
        int next = 100;

        public T Fill<T>(T record) where T : notnull
        {
            // Starts from the runtime type, since T is just object when Of calls back. Private
            // fields of a base class are not returned for a derived one, so each level is asked
            // for its own. Fields marked JsonIgnore keep what the constructor gave them.
            for (var type = record.GetType(); type != typeof(object); type = type!.BaseType)
                foreach (var field in type!.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                    if (!field.IsDefined(typeof(JsonIgnoreAttribute)))
                        field.SetValue(record, Of(field.FieldType));
            return record;
        }

        /// <summary>
        /// Makes a value for one field. Flags and enum values cannot be unique, so they get true
        /// and 1, which differ from the false and 0 of an unset field.
        /// </summary>
        object Of(Type type)
        {
            next++;
            if (type == typeof(int) || type == typeof(long) || type == typeof(float)) return Convert.ChangeType(next, type, CultureInfo.InvariantCulture);
            if (type == typeof(bool)) return true;
            if (type == typeof(string)) return $"{next}";
            if (type.IsEnum) return Enum.ToObject(type, 1);
            // The halves differ, so a swap of x and y shows.
            if (type == typeof(Vector2)) return new Vector2(next, next + 0.5f);
            // Numbers over 100 would make no valid month or hour, so a real date is built. A step
            // of 100,001 seconds is 1 day, 3:46:41, which moves day, hour, minute and second at
            // once. The product is an int and fits while next stays below 21,475.
            if (type == typeof(TimeInGame)) return new TimeInGame(new DateTime(2026, 1, 1).AddSeconds(next * 100_001));
            // Takes any generic type for a list of its first type argument; a dictionary would
            // fail at the cast.
            if (type.IsGenericType)
            {
                var list = (IList)Activator.CreateInstance(type)!;
                list.Add(Of(type.GenericTypeArguments[0]));
                return list;
            }
            // Needs a constructor without parameters, and a type that does not contain itself, or
            // the filling would never end.
            return Fill(Activator.CreateInstance(type)!);
        }
    }
}
