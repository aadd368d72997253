/*
 * Checks how the general tables turn comma-separated text into the lists that the game reads. A
 * test writes a small table with Tables.Text, gives it to a loader, and then looks at what the
 * loader left on General or tables.Design. Bad input shows in one of two ways: a TableError, or a
 * message that tables.Log captures while the action runs. Each test has its own Tables, so what
 * one loads does not reach the next.
 */
namespace Tavro.Tests;

public sealed class GeneralTableTests : IDisposable
{
    readonly Tables tables = new();

    GeneralGameData General => tables.General;

    public void Dispose() => tables.Dispose();

    [Fact]
    public void Tables_of_one_row_need_it_and_others_may_be_empty()
    {
        Assert.Throws<TableError>(() => General.LoadDataReviveValue(Tables.Text("gameOverPercentHpRevive")));
        General.LoadDataTrickModePlayCondition(Tables.Text("stamina,freeTurn,priceSoulPerRound,rateDropSoul,reQuireLevel\n1,1,1,1,1\n20,2,20,0.01,22"));
        General.LoadDataTrickModePlayCondition(Tables.Text("stamina"));
        // 22 stands in the second row, and loading a bare header afterwards neither throws nor
        // clears it.
        Assert.Equal(22, General.trickModePlayCondition.levelCondition);
        General.LoadDataPackage(Tables.Text("id"));
        Assert.Empty(General.listPackageData);
    }

    [Fact]
    public void Chances_are_added_up()
    {
        General.LoadDataPotionInGame(Tables.Text("type,id,duration,percent,rateDrop\nHP,0,0,0.2,0.4\nSpeed,1,8,0.3,0.3\nAtk,2,8,0.4,0.2\nDef,3,10,0.5,0.1"));
        // Drop rates become running sums, 0.4, 0.4 + 0.3 and so on, so that the last is 1.
        // Rounding hides the float error of adding.
        Assert.Equal([0.4f, 0.7f, 0.9f, 1f], General.listDataPotionInGame.Select(potion => MathF.Round(potion.rateDrop, 4)));
        tables.Design.LoadRateDropTrickMode(Tables.Text("rateDropPotion,rateAttack,rateArmor,rateHP,rateSpeed,ratePoison\n0.1,0.2,0.2,0.3,0.1,0.2"));
        // The potion's own rate of 0.1 stays out of the sums, which begin with the attack's 0.2.
        Assert.Equal([0.2f, 0.4f, 0.7f, 0.8f, 1f], tables.Design.rateDropTrickMode.data.Select(rate => MathF.Round(rate, 4)));
    }

    [Fact]
    public void Parts_of_the_game_open_in_the_order_of_their_stages()
    {
        const string header = "id,levelRequired,mapID,stageRequired,localName,spriteName,spriteSizeWidth,spriteSizeHeight,localID\n";
        General.LoadDataUnlock(Tables.Text(header + "1,1,1,0,,,1,1,\n2,1,0,9,,,1,1,\n3,1,0,2,,,1,1,"));
        // Ordered by map first and stage second: id 3 is map 0, stage 2; id 2 is map 0, stage 9;
        // id 1 is map 1.
        Assert.Equal([3, 2, 1], General.listDataUnlock.Select(unlock => unlock.id));
        Assert.Equal(9, General.dictionaryDataUnlock[2].stageRequired);
    }

    [Fact]
    public void Costumes_are_kept_by_hero()
    {
        const string header = "playerId,name,id,price,soul,priority,isEvent,isFreeInPaidVersion,androidIdStore,iosIdStore,animationSkinName\n";
        // Writes one costume row; the tests vary the hero and the costume id.
        string Row(int hero, int id) => $"{hero},A,{id},0,0,0,False,True,,,skin\n";
        General.LoadSkinData(Tables.Text(header + Row(0, 0) + Row(1, 0) + Row(0, 1)));
        // Hero 0 has two costumes although their rows are not next to each other.
        Assert.Equal([2, 1], General.listSkinsData.Select(hero => hero.GetListSkins().Count));
        Assert.Null(tables.Design.GetSkinData(0, 5));
        // Hero 2 follows hero 0 with no hero 1 between them, and such a gap is refused.
        Assert.Throws<TableError>(() => General.LoadSkinData(Tables.Text(header + Row(0, 0) + Row(2, 0))));
    }

    [Fact]
    public void The_last_achievement_of_a_kind_knows_it()
    {
        const string header =
            "id,idString,type,name,localize,is_incremental,total_steps,reward_value,reward,is_compare_greater,android_server_key,ios_server_key\n";
        string Row(int id, string type) => $"{id},a,{type},A,b,True,1,1,Resources:Soul:1,True,a,a\n";
        General.LoadDataAchievement(Tables.Text(header + Row(5, "Level") + Row(9, "Level") + Row(9, "Level") + Row(2, "Combative")));
        // The last of a type is the one with the highest id, not the lowest row. Of the two rows
        // with id 9 the first is marked.
        Assert.Equal([false, true, false, true], General.listAchievement.Select(achievement => achievement.isLastOfType));
    }

    [Fact]
    public void Gifts_for_coming_back_have_conditions()
    {
        // The doubled && leaves an empty piece between the two conditions. It is logged as an
        // error, and both real conditions are still kept.
        Assert.Contains("Error : Key is empty!", tables.Log(() =>
            General.LoadDataNotification(Tables.Text("id,conditions,reward_0\n0,days:3&&level:5,Resources:Gold:1"))));
        Assert.Equal(["days=3", "level=5"], General.listNotificationData[0].conditions.Select(pair => $"{pair.Key}={pair.Value}"));
        Assert.Contains(" Xem lại List Data Online Gift, id=0 đang có 2 phần thưởng", tables.Log(() => General.LoadDataOnlinegift(Tables.Text(
            "id,timeRequired,reward_0,reward_1\n"
            + "0,60,Resources:Gold:1,Cards:0:1"))));
        // An online gift holds one reward. The row with two is reported by its id, and the gift is
        // left without a reward instead of taking the first.
        Assert.Null(General.listDataOnlineGift[0].reward);
    }

    [Fact]
    public void Columns_may_be_of_different_length()
    {
        General.LoadDataFacebook(
            Tables.Text("like_reward,share_reward,share_max_turn_per_day,invite_reward,invite_max_resource,invite_max_turn_per_day,join_group_reward\n"
            + "Resources:Soul:20,Resources:Soul:5,4,Resources:Soul:1,10,3,Resources:Soul:20\n,Resources:Gold:5,,,,,\n,,,,,,\n"));
        // Three rows are read, but just two have a share reward; empty cells add nothing to the
        // list.
        Assert.Equal(2, General.facebookData.shareRewards.Count);
        // Price and store ids stand in the first row alone, and the rows without them still add
        // their rewards.
        Assert.Equal(3, GeneralGameData.GetGrowupFrom(Tables.Text("id,level,item,price,android_id,ios_id\n0,5,Resources:Soul:1,4.99,a,i\n"
            + "1,9,Resources:Soul:2,,,\n2,20,Resources:Soul:3,,,")).ListRewardData.Count);
        // The same columns with level before id are refused.
        Assert.Throws<TableError>(() => GeneralGameData.GetGrowupFrom(Tables.Text("level,id,item,price,android_id,ios_id\n5,0,Resources:Soul:1,4.99,a,i\n")));
    }

    [Fact]
    public void Wheels_keep_their_own_slots()
    {
        // The second table may be null. The two group columns fill different wheels, and the empty
        // cells of group_3 are accepted.
        General.LoadDataLuckyPrize(Tables.Text("id,rate,lucky,isSpecial,group_1,group_3\n0,20,0,false,Resources:0:500:40,Resources:0:1\n"
            + "1,5,0,true,Resources:1:5,\n2,5,0,true,Resources:1:5,"), null);
        Assert.Equal((1, 1), (General.luckyPrizeData.listPeasantPrize.Count, General.luckyPrizeData.listRoyalPrize.Count));
        // Resources:0:500:40 grows by its last number: 500 + 40 * 10 = 900.
        Assert.Equal(900, Assert.Single(tables.Design.GetLuckyPrizeItem(TypeLuckyPrize.Peasant)[0].listResouces).GetValueGrowUp(10));
    }

    [Fact]
    public void The_arena_makes_series_out_of_two_numbers()
    {
        var arena = new ManagerPVPData();
        arena.LoadEloPvpData(Tables.Text("eloWin,eloLose,eloQuit,eloFindNext,findNext3rd,stepFindNext,winStreakSecondPrize\n20,15,25,2,10,1,5"));
        // The series starts from findNext3rd, 10, and then climbs by 3, 4 and 5. The one below
        // does the same from winStreakSecondPrize: 5, 8, 12, 17.
        Assert.Equal([0, 0, 10, 13, 17, 22], arena.listSoulNextFind.Take(6));
        Assert.Equal([0, 5, 8, 12, 17], arena.listSoulStreak.Take(5));
        // Weights 1 and 3 add up to 4, so the running shares are 1 / 4 = 0.25 and 1.
        Assert.Equal([new(5, 0.25f), new(6, 1)], arena.GetListVector2FromString(CSVReader.Read(Tables.Text("a\n5:1~6:3"))[0], "a", false));
    }
}
