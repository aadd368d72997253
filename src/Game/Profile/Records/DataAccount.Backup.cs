/*
 * Turns the account's feature progress into its backup form and back, with one nested form for
 * each feature. ShortDataAccount wraps each part of a live DataAccount in that part's own short
 * form, and the DataAccount constructor unwraps them, leaving the details to the parts'
 * constructors. The field initializers of DataAccount run before that constructor's body, so a
 * part that is null in the form keeps its new object. A new feature needs a key here and a line in
 * both constructors, or its progress is not carried over.
 */
namespace Tavro.Profile;

/// <summary>The <see cref="DataAccount"/> in the cloud backup; see <see cref="ShortDataCreatePlayer"/> on its keys.</summary>
public sealed class ShortDataAccount
{
    /// <summary>
    /// Null means that the backup has no such part, which is different from a part with no progress
    /// in it. The restoring constructor depends on this difference.
    /// </summary>
    public ShortUserBetData? bd;
    public ShortUserQuestData? qd;
    public ShortUserDataOnlineGift? og;
    public ShortUserStarterPackData? usp;
    public ShortUserAchievementData? ad;
    public ShortUserAdsRewardData? ard;
    public ShortUserFirstPurchaseData? fp;
    public ShortUserPlayGiftData? pg;
    public ShortUserAdvancePackData? ap;
    public UserDataEventSaleShort? ecs;
    public ShortUserDataEventViral? ev;
    public ShortUserDataEventLogin? eln;
    public ShortUserDataEventStage? es;
    public ShortUserDataEventWheel? ew;
    public ShortUserDataEventLadder? elr;
    public ShortUserDataEventExchange? eex;
    public ShortUserDataEventLevelChallenges? elc;
    public int nq;
    public int iog;
    public int tog;
    public bool isp;

    /// <summary>
    /// A form made this way has null for every part, so restoring from it gives the same as a plain
    /// new DataAccount.
    /// </summary>
    public ShortDataAccount() { }

    public ShortDataAccount(DataAccount account)
    {
        bd = new ShortUserBetData(account.betData);
        qd = new ShortUserQuestData(account.questData);
        og = new ShortUserDataOnlineGift(account.dataOnlineGift);
        usp = new ShortUserStarterPackData(account.starterPackData);
        ad = new ShortUserAchievementData(account.achievementData);
        ard = new ShortUserAdsRewardData(account.rewardAdsMain);
        fp = new ShortUserFirstPurchaseData(account.firstpurchaseData);
        pg = new ShortUserPlayGiftData(account.playGiftData);
        ap = new ShortUserAdvancePackData(account.advancePackData);
        // The form's type name does not follow its neighbours: UserDataEventSaleShort belongs to
        // UserDataEventContinuousSpend, here and on the way back.
        ecs = new UserDataEventSaleShort(account.dataEventContinuousSpend);
        ev = new ShortUserDataEventViral(account.dataEventViral);
        eln = new ShortUserDataEventLogin(account.dataEventLogin);
        es = new ShortUserDataEventStage(account.dataEventStage);
        ew = new ShortUserDataEventWheel(account.dataEventWheel);
        elr = new ShortUserDataEventLadder(account.dataEventLadder);
        eex = new ShortUserDataEventExchange(account.dataEventExchange);
        elc = new ShortUserDataEventLevelChallenges(account.dataEventLevelChallenges);
    }
}

public sealed partial class DataAccount
{
    /// <summary>A part that the backup lacks begins anew.</summary>
    public DataAccount(ShortDataAccount form)
    {
        // The pattern tests for null and names the value in one step. If bd alone is present,
        // betData is rebuilt from it and the other sixteen parts stay as their initializers made
        // them.
        if (form.bd is { } bets) betData = new UserBetData(bets);
        if (form.qd is { } quests) questData = new UserQuestData(quests);
        if (form.og is { } online) dataOnlineGift = new UserDataOnlineGift(online);
        if (form.usp is { } starter) starterPackData = new UserStarterPackData(starter);
        if (form.ad is { } achievements) achievementData = new UserAchievementData(achievements);
        if (form.ard is { } videos) rewardAdsMain = new UserAdsRewardData(videos);
        if (form.fp is { } purchase) firstpurchaseData = new UserFirstPurchaseData(purchase);
        if (form.pg is { } gifts) playGiftData = new UserPlayGiftData(gifts);
        if (form.ap is { } packs) advancePackData = new UserAdvancePackData(packs);
        if (form.ecs is { } spending) dataEventContinuousSpend = new UserDataEventContinuousSpend(spending);
        if (form.ev is { } viral) dataEventViral = new UserDataEventViral(viral);
        if (form.eln is { } login) dataEventLogin = new UserDataEventLogin(login);
        if (form.es is { } stages) dataEventStage = new UserDataEventStage(stages);
        if (form.ew is { } wheel) dataEventWheel = new UserDataEventWheel(wheel);
        if (form.elr is { } ladder) dataEventLadder = new UserDataEventLadder(ladder);
        if (form.eex is { } exchange) dataEventExchange = new UserDataEventExchange(exchange);
        if (form.elc is { } challenges) dataEventLevelChallenges = new UserDataEventLevelChallenges(challenges);
    }
}
