/*
 * Turns a hero's record into a flat form for the cloud backup and back again. One constructor
 * copies a DataPlayer into a ShortDataPlayer, the other builds a DataPlayer from such a form;
 * equipment, times, skills and power-ups pass through small forms or plain number lists on the
 * way. The two constructors mirror each other by hand, so a value survives the round trip only if
 * both carry it. What the form lacks, such as stageIdLose, keeps the initial value of its field in
 * DataPlayer.
 */
namespace Tavro.Profile;

/// <summary>A <see cref="DataPlayer"/> in the cloud backup; see <see cref="ShortDataCreatePlayer"/> on its keys.</summary>
public sealed class ShortDataPlayer
{
    public string na = "";
    public string np = "";
    public int ew;
    public int el;
    public int bw;
    public int bl;
    public int bq;
    public int bs;
    public int ts;
    public int tsb;
    public bool ip;
    public bool ic;
    public int nc;
    public int gb;
    public int sb;
    public int ss;
    public int nf;
    public int ntbl;
    public int ntlb;
    public int lv;
    public long ex;
    public long st;
    public int ms;
    public int msl;
    public int ctm;
    public ShortTimeInGame? tps;
    public Vector2 tbs;
    public int rbtm;
    public int sti;
    public int sg;
    public int ssk;
    public int se;
    public int srt;
    public int stt;
    public int sgt;
    public int sst;
    public int set;
    public int cpt;
    public ShortTimeInGame? tpt;
    public ShortDataItemEUEquip? iw;
    public ShortDataItemEUEquip? ia;
    public ShortDataItemEUEquip? ir;
    public ShortDataItemEUEquip? iv;
    public bool ips;
    public bool ipt;
    public bool ipp;

    /// <summary>Learned skills in threes: index, level, chosen follow-up.</summary>
    public List<int>? ls;

    /// <summary>
    /// Stays null when the form is made from a hero; the way back turns null into an empty list and
    /// otherwise converts the maps in their order.
    /// </summary>
    public List<ShortMapDataLevel>? lm;
    public List<int>? lpm;
    public List<int>? lps;
    public List<int>? lpt;
    public List<int>? lpp;
    public List<int>? lk;
    public int ak;
    public List<int>? lg;
    public List<int>? lgs;
    public bool ig;
    public bool igs;
    public List<int>? tr;
    public List<int>? trb;
    public int blu;
    public int ntf;
    public int lsl;
    public List<int>? cbl;
    public string tlf = "";
    public bool ipv;
    public bool ipl;

    public ShortDataPlayer() { }

    /// <summary>
    /// Expects a hero whose four pieces, skills and power-up lists are set, since none of them is
    /// checked for null.
    /// </summary>
    public ShortDataPlayer(DataPlayer hero)
    {
        na = hero.Name;
        np = hero.namePVP;
        ew = hero.EloWeek;
        el = hero.EloLifeTime;
        bw = hero.battleWin;
        bl = hero.battleLose;
        bq = hero.battleQuit;
        bs = hero.battleStreak;
        ts = hero.turnSurvivalWasPlay;
        tsb = hero.turnSurvivalBuy;
        // One flag fills both fields; the way back reads ipp.
        ip = ipp = hero.isPlayingBattlePVP;
        ic = hero.isRequireChangeName;
        nc = hero.numberRequireChangeName;
        gb = hero.goldBet;
        sb = hero.soulBet;
        ss = hero.skipSoul;
        nf = hero.numFindNextToday;
        ntbl = hero.numTurnBattleLadderBuyOnSeason;
        ntlb = hero.numTurnBattleLadderBuyLiveTime;
        lv = hero.Level;
        ex = hero.Exp;
        st = hero.Stamina;
        msl = hero.maxSlotItem;
        // One count fills both fields; the way back reads cpt.
        ctm = cpt = hero.countPlayTrickMode;
        tps = new ShortTimeInGame(hero.timePlayServival);
        tbs = hero.timeBestSurvival;
        rbtm = hero.roundBestTrickMode;
        sti = hero.skipTime;
        sg = hero.skipGold;
        ssk = hero.SoulStreak;
        se = hero.skipExp;
        srt = hero.skipRoundTrickMode;
        stt = hero.skipTimeTrickMode;
        sgt = hero.skipGoldTrickMode;
        sst = hero.skipSoulTrickMode;
        set = hero.skipExpTrickMode;
        // Unlike tps, which is all zeros without a time, this stays null then; Full gives null
        // back for that and for a year of 0.
        tpt = ShortTimeInGame.Of(hero.timePlayTrickMode);
        iw = new ShortDataItemEUEquip(hero.itemWeapon);
        ia = new ShortDataItemEUEquip(hero.itemArmor);
        ir = new ShortDataItemEUEquip(hero.itemRing);
        iv = new ShortDataItemEUEquip(hero.itemVong);
        ips = hero.isPlayedServival;
        ipt = hero.isPlayedTrickMode;
        // Only equipped skills are carried, so the restored list can be shorter than the hero's.
        // Each adds three numbers in the order in which the way back reads them: skill 4 at level
        // 2 with follow-up 1 adds 4, 2, 1.
        ls = [];
        foreach (var skill in hero.skillData)
            if (skill.isEquip)
            {
                ls.AddRange([skill.indexSkill, skill.level, skill.indexSelectLineSkill]);
            }
        lpm = Totals(hero.listDataPowerUpMap);
        lps = Totals(hero.listDataPowerUpServival);
        lpt = Totals(hero.listDataPowerUpTrickMode);
        lpp = Totals(hero.listDataPowerUpPVPMode);
        // Reading the property can change the hero, as it swaps an owned 10 for 7 where 7 is
        // missing. This list, like lg, lgs and cbl, is the hero's own and no copy, so later
        // changes to it show in the form.
        lk = hero.OwnedSkinsId;
        ak = hero.activeSkinId;
        lg = hero.claimedGrowUpPackageId;
        lgs = hero.claimedGrowUpPackageSkipId;
        ig = hero.isBoughtGrowUpPackage;
        igs = hero.isBoughtGrowUpPackageSkip;
        blu = hero.bonusLevelUp;
        ntf = hero.numTurnBattleLadder;
        lsl = hero.lastSeasonLadder;
        cbl = hero.countDataBuyShopLadder;
        tlf = hero.timeLastFindNext;
        ipv = hero.isPlayedPVP;
        ipl = hero.isPlayedLadder;
    }

    /// <summary>
    /// Only the totals are kept, so a power-up is known by its place in the list: the order must be
    /// the same on both ways.
    /// </summary>
    static List<int> Totals(List<DataPowerUp> powerUps) => powerUps.ConvertAll(static powerUp => powerUp.total);
}

public sealed class ShortDataItemEUEquip
{
    public EquipmentType ti;
    public int id;
    public int lv;

    public ShortDataItemEUEquip() { }

    /// <summary>
    /// Needs a piece, whereas the opposite constructor in DataItemEUEquip also takes null.
    /// </summary>
    public ShortDataItemEUEquip(DataItemEUEquip piece) => (ti, id, lv) = (piece.typeItem, piece.id, piece.level);
}

public sealed partial class DataPlayer
{
    public DataPlayer() { }

    /// <summary>
    /// The form's numbers replace initial values even when they are 0: with ntf at 0 the hero has 0
    /// ladder turns, not the initial 50.
    /// </summary>
    public DataPlayer(ShortDataPlayer form)
    {
        namePlayer = form.na;
        namePVP = form.np;
        // The Elo properties raise a negative value to 0, so -20 in the form becomes 0.
        EloWeek = form.ew;
        EloLifeTime = form.el;
        battleWin = form.bw;
        battleLose = form.bl;
        battleQuit = form.bq;
        battleStreak = form.bs;
        turnSurvivalWasPlay = form.ts;
        turnSurvivalBuy = form.tsb;
        isPlayingBattlePVP = form.ipp;
        isRequireChangeName = form.ic;
        numberRequireChangeName = form.nc;
        goldBet = form.gb;
        soulBet = form.sb;
        timeLastFindNext = form.tlf;
        numFindNextToday = form.nf;
        numTurnBattleLadder = form.ntf;
        numTurnBattleLadderBuyOnSeason = form.ntbl;
        numTurnBattleLadderBuyLiveTime = form.ntlb;
        lastSeasonLadder = form.lsl;
        Level = form.lv;
        Exp = form.ex;
        Stamina = form.st;
        SoulStreak = form.ssk;
        maxSlotItem = form.msl;
        timePlayServival = new TimeInGame(form.tps);
        timeBestSurvival = form.tbs;
        roundBestTrickMode = form.rbtm;
        skipTime = form.sti;
        skipGold = form.sg;
        skipSoul = form.ss;
        skipExp = form.se;
        skipRoundTrickMode = form.srt;
        skipTimeTrickMode = form.stt;
        skipGoldTrickMode = form.sgt;
        skipSoulTrickMode = form.sst;
        skipExpTrickMode = form.set;
        countPlayTrickMode = form.cpt;
        timePlayTrickMode = ShortTimeInGame.Full(form.tpt);
        // A missing form still gives a piece, with id 0 and level 0, so none of the four is null.
        itemWeapon = new DataItemEUEquip(form.iw);
        itemArmor = new DataItemEUEquip(form.ia);
        itemRing = new DataItemEUEquip(form.ir);
        itemVong = new DataItemEUEquip(form.iv);
        isPlayedServival = form.ips;
        isPlayedTrickMode = form.ipt;
        isPlayedPVP = form.ipv;
        isPlayedLadder = form.ipl;
        // Takes whole triples only: of 7 numbers it reads those from 0 and from 3 and ignores the
        // last. Without a list the comparison is false and no skill is added.
        for (var i = 0; i + 2 < form.ls?.Count; i += 3)
            skillData.Add(new SkillDataPlayer(form.ls[i], form.ls[i + 1], form.ls[i + 2], true, true));
        ListDataMap = form.lm?.ConvertAll(static map => new MapDataLevel(map)) ?? [];
        listDataPowerUpMap = PowerUps(form.lpm);
        listDataPowerUpServival = PowerUps(form.lps);
        listDataPowerUpTrickMode = PowerUps(form.lpt);
        listDataPowerUpPVPMode = PowerUps(form.lpp);
        countDataBuyShopLadder = form.cbl ?? [];
        ownedSkinsId = form.lk ?? [];
        activeSkinId = form.ak;
        claimedGrowUpPackageId = form.lg ?? [];
        claimedGrowUpPackageSkipId = form.lgs ?? [];
        isBoughtGrowUpPackage = form.ig;
        isBoughtGrowUpPackageSkip = form.igs;
        bonusLevelUp = form.blu;
    }

    /// <summary>
    /// Keeps the order of the totals; a missing list becomes an empty one.
    /// </summary>
    static List<DataPowerUp> PowerUps(List<int>? totals) => totals?.ConvertAll(static total => new DataPowerUp(total)) ?? [];
}
