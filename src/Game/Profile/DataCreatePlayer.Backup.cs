/*
 * Converts the player's profile to a compact form for the backup and back again. One constructor
 * copies a DataCreatePlayer into short keys, turning heroes, purchases, maps, times and the bag
 * into short forms of their own; the other builds a profile from such a form. Both are plain lists
 * of assignments, so a value survives only if it has a key, a line that writes it and a line that
 * reads it. Reading must cope with absent keys: numbers and flags then arrive as 0 and false, and
 * lists and objects as null.
 */
using Tavro.Battle;
using Tavro.Shop;

namespace Tavro.Profile;

/// <summary>
/// The profile in the cloud backup. Old backups hold these keys in this order: new ones go to the end, and one that
/// is missing must read as if it had never been there.
/// </summary>
public sealed class ShortDataCreatePlayer
{
    public long go;
    public long ge;
    public long sk;
    public int lp;
    public long cn;
    public long cv;
    public bool hda;
    public int re;
    public int rg;
    public int dc;
    public int ta;
    public int cvm;
    /// <summary>
    /// Nullable without an initial value, so that a backup lacking the key gives null and the
    /// profile constructor can put an empty list in its place.
    /// </summary>
    public List<int>? cu;
    public bool lg;
    public string? ig;
    public string? ng;
    public string? eg;
    public string? ag;
    public bool ifa;
    public bool ihn1;
    public bool ihn2;
    public bool cpve;
    public bool icfp;
    public bool icnpg;
    public bool rm;
    public ShortTimeInGame? tc;
    public ShortTimeInGame? tgv;
    public ShortTimeInGame? ltl;
    public ShortTimeInGame? tg;
    public ShortTimeInGame? fteg;
    public ShortTimeInGame? tbd;
    public ShortTimeInGame? ltpg;
    public List<ShortDataCreatePlayerInfo>? li;
    public List<ShortInvestmentPlayerPrefData>? lm;
    public ShortInventory? iv;
    public ShortUserLimitedOffer? lo;
    public DataSkinHeroManager? ds;
    public float asl;
    public float asle;
    public float mbr;
    public float sas;
    public int siuf;
    public int sip;
    public int sap;
    public int smp;
    public int sop;
    public List<int>? snl;
    public List<int>? tfc;
    public int cfg;
    public List<int>? cwl;
    public int cls;
    public List<int>? crl;
    public List<int>? crv;
    public int lpn;
    public int lpv;
    public List<ShortMapDataLevel>? mdl;
    public List<int>? tr;
    public List<int>? trb;
    public int blu;
    public List<int>? lrg;
    public List<int>? lre;
    public List<int>? lri;
    public ShortTimeInGame? tss;
    public int lxr;
    public int lgr;
    public List<int>? hps;
    public int isn;
    public int isv;

    /// <summary>
    /// Lets a reader create an empty form and fill in only the keys it finds; the others keep their
    /// defaults.
    /// </summary>
    public ShortDataCreatePlayer() { }

    public ShortDataCreatePlayer(DataCreatePlayer player)
    {
        go = player._gold;
        ge = player._gems;
        sk = player._skips;
        lp = player._ladderPoint;
        cn = player._coinNormal;
        cv = player._coinVip;
        hda = player.isHasDataAccount;
        re = player.ratioExp;
        rg = player.ratioGold;
        dc = player.dayCollectR;
        ta = player.timeAutoTotal;
        cvm = player.countVideoMainInDay;
        // Assigned without copying here, as are the other lists of numbers, so write the form out
        // before the profile changes again.
        cu = player.characterUnlocks;
        lg = player.isLoggedGoogle;
        ig = player.idGoogle;
        ng = player.nameGoogle;
        eg = player.emailGoogle;
        ag = player.urlAvatar;
        ifa = player.isLoggedFacebook;
        ihn1 = player.isHuyetNguyetnv1;
        ihn2 = player.isHuyetNguyetnv2;
        cpve = player.isConvertDataPVE;
        icfp = player.isClamFirstPurchase;
        icnpg = player.isClamNewPlayerGift;
        tc = new ShortTimeInGame(player.timeCollect);
        tgv = new ShortTimeInGame(player.timeGiftDailyRewardVip);
        // Times written with Of are read back with Full, and those written with the
        // ShortTimeInGame constructor are read with the TimeInGame constructor. Keep each pair
        // together when changing one side.
        ltl = ShortTimeInGame.Of(player.lastTimeLogin);
        tg = new ShortTimeInGame(player.timeGift);
        fteg = ShortTimeInGame.Of(player.firstTimeEnterGame);
        tbd = ShortTimeInGame.Of(player.timeBackupData);
        ltpg = ShortTimeInGame.Of(player.lastTimeClaimPlayGift);
        // ConvertAll makes a new list with one short form per hero in the same order. The source
        // list must not be null.
        li = player.listPlayerCreated.ConvertAll(static hero => new ShortDataCreatePlayerInfo(hero));
        lm = player.listInvestmentPlayerPrefData.ConvertAll(static bought => new ShortInvestmentPlayerPrefData(bought));
        iv = new ShortInventory(player.Inventory);
        lo = new ShortUserLimitedOffer(player.UserLimitedOffer);
        // Has no short form: the costume data goes into the backup under the names of its own
        // fields, so renaming one of those changes the backup format too.
        ds = player.dataSkinHeroes;
        asl = player.accumulateSpendLocal;
        asle = player.accumulateSpendLocalEvent;
        mbr = player.moneyBankLastReceive;
        siuf = player.slotInventoryUnlockFree;
        sip = player.slotInventoryPurchase;
        sap = player.SlotAccessoryPurchase;
        smp = player.SlotMaterialPurchase;
        sop = player.SlotOtherPurchase;
        snl = player.listNoelShopItemBuyTimes;
        tfc = player.chestFreeOnday;
        cfg = player.currentFistGift;
        cwl = player.winLadder;
        cls = player.currentLadderSeason;
        crl = player.allRewardLadderReceived;
        lpn = player.LuckyPointNormal;
        lpv = player.LuckyPointVip;
        mdl = player.listDataMap.ConvertAll(static map => new ShortMapDataLevel(map));
        tr = player.TurnRaid;
        trb = player.TurnRaidBuy;
        blu = player.bonusLevelUp;
        lrg = player.listBestTimeGold;
        lre = player.listBestTimeExp;
        lri = player.listBestTimeItem;
        tss = new ShortTimeInGame(player.timeSaveStamina);
        lxr = player.LimitedRatioExp;
        lgr = player.LimitedRatioGold;
        hps = player.listHaloweenPumkinShopItemBuyTimes;
        isn = player.IdSpinNormal;
        isv = player.IdSpinVip;
    }
}

public sealed partial class DataCreatePlayer
{
    /// <summary>
    /// Builds the profile straight from the form, without the steps that follow a load.
    /// GameManager.LoadPlayerCreated does those afterwards, such as freeing slots and bringing old
    /// records up to date.
    /// </summary>
    public DataCreatePlayer(ShortDataCreatePlayer form)
    {
        // False when the key is missing. If no account record is stored either, LoadPlayerCreated
        // then takes the features out of the old profile into a new account.
        isHasDataAccount = form.hda;
        _gold = form.go;
        _gems = form.ge;
        _skips = form.sk;
        _coinNormal = form.cn;
        _coinVip = form.cv;
        _ladderPoint = form.lp;
        LuckyPointNormal = form.lpn;
        LuckyPointVip = form.lpv;
        IdSpinNormal = form.isn;
        IdSpinVip = form.isv;
        ratioExp = form.re;
        ratioGold = form.rg;
        limitedRatioExp = form.lxr;
        limitedRatioGold = form.lgr;
        countVideoMainInDay = form.cvm;
        // Full receives null when the key is missing.
        timeBackupData = ShortTimeInGame.Full(form.tbd);
        firstTimeEnterGame = ShortTimeInGame.Full(form.fteg);
        lastTimeClaimPlayGift = ShortTimeInGame.Full(form.ltpg);
        timeAutoTotal = form.ta;
        dayCollectR = form.dc;
        timeCollect = new TimeInGame(form.tc);
        timeGiftDailyRewardVip = new TimeInGame(form.tgv);
        timeSaveStamina = new TimeInGame(form.tss);
        lastTimeLogin = ShortTimeInGame.Full(form.ltl);
        timeGift = new TimeInGame(form.tg);
        isLoggedGoogle = form.lg;
        idGoogle = form.ig;
        nameGoogle = form.ng;
        emailGoogle = form.eg;
        urlAvatar = form.ag;
        isLoggedFacebook = form.ifa;
        isHuyetNguyetnv1 = form.ihn1;
        isHuyetNguyetnv2 = form.ihn2;
        dataSkinHeroes = form.ds ?? new DataSkinHeroManager();
        accumulateSpendLocal = form.asl;
        accumulateSpendLocalEvent = form.asle;
        moneyBankLastReceive = form.mbr;
        // A missing key gives 0, which UnlockFreeSlots corrects on loading: it keeps the larger of
        // this number and what the highest hero level grants.
        slotInventoryUnlockFree = form.siuf;
        slotInventoryPurchase = form.sip;
        SlotAccessoryPurchase = form.sap;
        SlotMaterialPurchase = form.smp;
        SlotOtherPurchase = form.sop;
        isConvertDataPVE = form.cpve;
        isClamFirstPurchase = form.icfp;
        currentFistGift = form.cfg;
        currentLadderSeason = form.cls;
        bonusLevelUp = form.blu;
        // An absent list becomes an empty one, here and below, so that code using the profile can
        // count and add without testing for null.
        _listBestTimeGold = form.lrg ?? [];
        _listBestTimeExp = form.lre ?? [];
        _listBestTimeItem = form.lri ?? [];
        winLadder = form.cwl ?? [];
        allRewardLadderReceived = form.crl ?? [];
        // With no li key, the ?. skips the conversion and yields null, and ?? then gives an empty
        // list. With two heroes in li, two full ones come out in the same order.
        listPlayerCreated = form.li?.ConvertAll(static hero => new DataCreatePlayerInfo(hero)) ?? [];
        listInvestmentPlayerPrefData = form.lm?.ConvertAll(static bought => new InvestmentPlayerPrefData(bought)) ?? [];
        characterUnlocks = form.cu ?? [];
        // A backup without a bag gives an empty one instead of passing null to the converting
        // constructor.
        Inventory = form.iv is { } bag ? new Inventory(bag) : new Inventory();
        // Without an offer in the backup the field is left alone and keeps whatever initial value
        // the class gives it.
        if (form.lo is { } offer) _userLimitedOffer = new UserLimitedOffer(offer);
        listNoelShopItemBuyTimes = form.snl ?? [];
        listHaloweenPumkinShopItemBuyTimes = form.hps ?? [];
        chestFreeOnday = form.tfc ?? [];
        listDataMap = form.mdl?.ConvertAll(static map => new MapDataLevel(map)) ?? [];
        turnRaid = form.tr ?? [];
        turnRaidBuy = form.trb ?? [];
        // Set whatever the form says, as it has no key for this: the bag was just filled in its
        // present layout.
        isConvertInventory = true;
    }
}
