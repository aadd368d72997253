/*
 * Names each window once, so that code can ask for it by a member instead of by a path written as
 * text. The numbers come from the order alone, beginning with None at 0.
 */
namespace Tavro.Core;

/// <summary>The windows of the main menu. A member's name is the last part of its template's path.</summary>
public enum TypeWindowInMainMenu
{
    /// <summary>
    /// Since the name goes into a path, the spelling counts: Optain or HaloweenPumkinShop can only
    /// be renamed together with the template. A member put in the middle also raises the numbers
    /// behind it.
    /// </summary>
    None, MapSelect, Skill, Update, Mode, Survival, TrickGame, PVP, Shop, DailyReward, Mail, GiftCode,
    ItemsGiftCode, NewFeed, DailyQuestAchievement, Achievement, Collection, LimitedOffer, ShowItems, BuyItems,
    Skip, Facebook, Setting, AccumulateSpend, PVPMainMenu, Welcome, Credit, InputNamePVP, FriendsLeaderboard,
    GiftRetention, PremiumUser, InvestmentChoose, InvestmentDaily, InvestmentDailyMultiPackage, StarterPackage,
    Login, PersonalRecord, ContactUs, Costume, Event, QAndA, HaloweenPopup, HaloweenTrickOrTreat,
    HaloweenPumkinShop, MapRequest, SkipSurvival, SkipBattlePVE, RewardPVP, LeaderboardPVP, Accessories,
    BlackMarket, PopupInfoItemInventory, PopupOpenChest, PopupEnoughMaterial, PopupBuySlotInventory, NoelEvent,
    PopupInfoItem, PopupFullSlot, GuiAccessory, SkinEquip, Optain, ChoseItemSell, AdsRewardMain, FirstPurchase,
    NewPlayerGift, Ladder, ArenaMode, LadderReward, BuyTurnLadder, UnlockMode, PopupRaid, PopupRaidInfo,
    LuckyPrize, LuckyPrizeWheel, BuyTurnRaid, NotificationCombine, LimitedEvent, ShowTenItems,
    DescriptionLuckyWheel, ShowOneItem, PopupPercent, OnlineGift, ChooseItem, SkipTrickMode, AdvancePackage,
    PackageInfo, HeroNumbers,
}
