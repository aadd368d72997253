/*
 * Gives the texts that screens show to players. A property or method here names a key, and the
 * private Text asks Localize for it at each read, so a change of language shows the next time a
 * message is read. Messages that speak of something go on through the public Text, which fills the
 * placeholders by Format; a translation that does not fit its arguments then reads "Error
 * Content!" instead of throwing. The currency symbols are texts too and serve as arguments of
 * other messages. A few constants hold their text in the code and ask for no key.
 */
namespace Tavro.Core;

/// <summary>The messages that code shows, in the current language.</summary>
public static partial class UtilityGame
{
    // Labels show these as icons; they are the same in every language.
    public const string LadderPointSymbol = ":ladderpoint:";
    /// <summary>
    /// Being a constant, it needs no lookup and can stand wherever the language demands a fixed
    /// value.
    /// </summary>
    public const string EventVideoSymbol = ":video:";

    /// <summary>
    /// The placeholder stays in the constant; whoever shows it has to run it through Format with
    /// the gift first, or the player reads the braces.
    /// </summary>
    public const string GiftCodeHero = "You've got {0}. Hope you have good time!";
    /// <summary>
    /// Takes the id of the hero that was not found, again by Format at the caller.
    /// </summary>
    public const string GiftCodeNoHero = "We coundn't find hero Id: {0}. Contact PRODUCER to get more infomation. Thanks";
    /// <summary>
    /// Has no placeholder and can be shown as it is; the line break is part of the text.
    /// </summary>
    public const string ChangeName = "Your name get some words valid.\nChange another name, please!!!";
    public const string Unban = "We apologize for this inconvenience.\nNow you can play Arena again!!!";
    public const string PurchaseError = "Purchase error. Contact us to support!";

    /// <summary>
    /// Two lookups: the icon is a text of its own and is then set into the warning. The same
    /// warning serves each currency, so a change to its translation alters all four messages.
    /// </summary>
    public static string NotificationNotEnoughGold => Text("warning_not_enough_resource", GoldSymbol);
    /// <summary>
    /// Three texts on three lines: the warning about gold, then the two about where gold comes
    /// from. The breaks are set here, not in the translations.
    /// </summary>
    public static string AskForBundles => $"{NotificationNotEnoughGold}\n{Text("gold_earned")}\n{Text("gold_in_bundles")}";
    public static string NotificationNotEnoughSoul => Text("warning_not_enough_resource", SoulSymbol);
    public static string NotificationNotEnoughSkip => Text("warning_not_enough_resource", SkipSymbol);
    /// <summary>
    /// Differs from its neighbours only in the icon that it passes.
    /// </summary>
    public static string NotificationNotEnoughStamina => Text("warning_not_enough_resource", StaminaSymbol);

    /// <summary>
    /// The icon is the first argument and the price the second, an order the translations rely on.
    /// The price is shortened beforehand and goes in as text: 12,345 becomes "12.3K".
    /// </summary>
    public static string SellForGold(string symboy, int gold) => Text("sell_for", symboy, ConvertKMT(gold));
    /// <summary>
    /// For a single thing; the overload with a count uses another key, so the two translations are
    /// kept apart.
    /// </summary>
    public static string SellItemAccessory(string nameItem) => Text("sell_accessories", nameItem);
    /// <summary>
    /// The count comes before the name and is not shortened as prices are.
    /// </summary>
    public static string SellItemAccessory(int count, string nameItem) => Text("sell_material", count, nameItem);
    /// <param name="name">What the recipe makes, or its rarity.</param>
    public static string RecipeOf(string name) => Text("recipe_of", name);

    /// <param name="name">What the fragments make, or its rarity.</param>
    public static string FragmentOf(string name) => Text("fragment_of", name);

    /// <param name="what">An amount with its icon, or a name.</param>
    public static string Received(string what) => Text("you_receive", what);

    /// <summary>
    /// Finds the hero's own name through ObjectDataManager, so the hero tables have to be ready
    /// before this is called.
    /// </summary>
    public static string HeroJoined(int heroId) => Text("hero_joined", ObjectDataManager.Instance.GetHero(heroId).NameLocalize);

    /// <summary>Things in a row, with the commas of the language.</summary>
    public static string ListOf(IEnumerable<string> things) => things.DefaultIfEmpty("").Aggregate(static (list, next) => Text("list_more", list, next));

    /// <summary>
    /// Shows the number exactly as given. Levels count from 0 in the game, so a caller that wants
    /// to show the first one as 1 must add it beforehand.
    /// </summary>
    public static string LevelOf(int level) => Text("tier", level);
    public static string NumberOfDays(int days) => Text("number_of_days", days);
    /// <summary>
    /// The seconds are not turned into minutes: 90 goes in as 90.
    /// </summary>
    public static string ShortSeconds(long seconds) => Text("seconds_short", seconds);
    /// <summary>
    /// Count first, then the name of the accessory. Its neighbour has the same order but names a
    /// rarity and has its own key.
    /// </summary>
    public static string CraftFragmentAccessory(int count, string nameAccessory) => Text("craft_fragment_accessory", count, nameAccessory);
    public static string CraftFragmentAccessoryRandom(int count, string nameRarity) => Text("craft_fragment_random", count, nameRarity);
    /// <summary>
    /// Like LevelOf, it adds nothing to the level it is given.
    /// </summary>
    public static string LevelRequired(int level) => Text("need_level_to_equip", level);
    public static string EquippedBuyName(string name) => Text("equipped_by", name);
    /// <summary>
    /// The empty list is there for a reason: it picks the overload that formats, so doubled braces
    /// in the translation come out single. A placeholder would find no argument and give "Error
    /// Content!".
    /// </summary>
    public static string EquippedAccessory() => Text("equip_same_accessory", []);
    /// <summary>
    /// Formatted without arguments, for the same effect as in EquippedAccessory.
    /// </summary>
    public static string CantCombine() => Text("cant_combine", []);

    /// <summary>
    /// Also what GetSymbolItem falls back to for unknown currencies, so a change here shows in
    /// those places too.
    /// </summary>
    public static string SoulSymbol => Text("soul_symbol");
    /// <summary>
    /// The icon, for use beside amounts; GoldLocalize is the word.
    /// </summary>
    public static string GoldSymbol => Text("gold_symbol");
    public static string GoldLocalize => Text("gold");
    public static string ExpLocalize => Text("exp");
    public static string StaminaSymbol => Text("stamina_symbol");
    public static string SkipSymbol => Text("skip_symbol");
    /// <summary>
    /// The key names a pumpkin, yet this is the symbol for the event coin in general; both
    /// GetSymbolItem overloads use it.
    /// </summary>
    public static string EventCoinSymbol => Text("pumpkin_symbol");
    /// <summary>
    /// From here on most properties are bare lookups. They do no formatting, so a placeholder in
    /// such a translation reaches the caller untouched.
    /// </summary>
    public static string NotiStageConditionToUnlock => Text("pass_stage_to_unlock");
    public static string NotificationRevival => Text("notification_revival");
    public static string NotificationSorryBranch => Text("notification_sorry_branch");
    /// <summary>
    /// The question before the reset; the message after it has a key of its own.
    /// </summary>
    public static string NotificationRemoveSkill => Text("do_you_want_to_reset_this_skill");
    public static string NotificationRemoveSkillSuccess => Text("notification_remove_skill_success");
    public static string NotificationSkipsurvival => Text("notification_skipsurvival");
    public static string NotificationSkipTrickMode => Text("skip_trick_mode");
    public static string NotificationLeaderboardInfo => Text("notification_leaderboard_info");
    public static string NotificationHowToLeaderboard => Text("notification_how_to_leaderboard");
    public static string NotificationRatingContent => Text("notification_rating_content");
    public static string NotificationSkipPve => Text("notification_skip_pve");
    public static string NotificationDailyGiftRequireNetwork => Text("notification_daily_gift_require_network");
    public static string NotificationSorryBoss4 => Text("notification_sorry_boss_4");
    public static string NotificationChooseSkillBranch => Text("notification_choose_skill_branch");
    public static string NotificationNotSupport => Text("notification_not_support");
    public static string NotificationConfirmRestoreData => Text("notification_confirm_restore_data");
    public static string NotificationDontHaveAds => Text("notification_dont_have_ads");
    public static string NotificationGot => Text("notification_got");
    public static string NotificationBought => Text("notification_bought");
    public static string NotificationRecieve => Text("notification_recieve");
    public static string NotificationRecieved => Text("notification_recieved");
    public static string NotificationMustComplete => Text("notification_must_complete");
    public static string NotificationWantToBuy => Text("notification_want_to_buy");
    public static string NotificationWantToBuySkin => Text("notification_want_to_buy_skin");
    public static string NotificationRemoveAds => Text("notification_remove_ads");
    public static string NotificationBuySkinSucces => Text("notification_buy_skin_succes");
    public static string NotificationDone => Text("notification_done");
    public static string NotificationBoosterExp => Text("notification_booster_exp");
    public static string NotificationBoosterGold => Text("notification_booster_gold");
    public static string NotificationSkipBattleInfo => Text("notification_skip_battle_info");
    public static string NotificationInputName => Text("notification_input_name");
    /// <summary>
    /// One and many are separate texts, and nothing here looks at a number: the caller picks by its
    /// count.
    /// </summary>
    public static string StringMonster => Text("string_monster");
    public static string StringMonsters => Text("string_monsters");
    /// <summary>
    /// These five are the names that GetLocalizeTypeLevelMap hands out; a further difficulty needs
    /// a property here and an arm there.
    /// </summary>
    public static string StageLevelNormal => Text("stage_level_normal");
    public static string StageLevelHard => Text("stage_level_hard");
    public static string StageLevelExtreme => Text("stage_level_extreme");
    public static string StageLevelNightmare => Text("stage_level_nightmare");
    public static string StageLevelHell => Text("stage_level_hell");

    public static string NotiDeleteHero => Text("noti_delete_hero");
    /// <summary>
    /// These two texts about restoring have keys apart from GetRestoreDataSuccess and
    /// RestoreNotSuccess further down, so rewording one pair leaves the other as it was.
    /// </summary>
    public static string NotificationRestoreFailed => Text("notification_restore_failed");
    public static string NotificationRestoreSuccess => Text("notification_restore_success");
    public static string NotiRequireToOpenGoogleAchievement => Text("noti_require_to_open_google_achievement");
    public static string NotiCantOpenLeaderboard => Text("noti_cant_open_leaderboard");
    public static string NotiHelpLeaderboard => Text("noti_help_leaderboard");
    public static string InviteDialogMessage => Text("invite_dialog_message");
    public static string InviteDialogTittle => Text("invite_dialog_tittle");
    public static string NotiLikeFacebookSuccess => Text("noti_like_facebook_success");
    /// <summary>
    /// Sharing has a text for each of three outcomes, success, error and cancel, as inviting has
    /// below; the caller chooses by the result it got.
    /// </summary>
    public static string NotiShareFacebookSuccess => Text("noti_share_facebook_success");
    public static string NotiShareFacebookError => Text("noti_share_facebook_error");
    public static string NotiShareFacebookCancel => Text("noti_share_facebook_cancel");
    public static string NotiInviteFacebookSuccess => Text("noti_invite_facebook_success");
    public static string NotiInviteFacebookError => Text("noti_invite_facebook_error");
    public static string NotiInviteFacebookCancel => Text("noti_invite_facebook_cancel");
    public static string NotiJoinGroupFacebookSuccess => Text("noti_join_group_facebook_success");
    public static string DescriptionLikeFacebook => Text("description_like_facebook");
    public static string Description2LikeFacebook => Text("description2_like_facebook");
    public static string DescriptionShareFacebook => Text("description_share_facebook");
    public static string Description2ShareFacebook => Text("description2_share_facebook");
    public static string Description3ShareFacebook => Text("description3_share_facebook");
    public static string DescriptionInviteFacebook => Text("description_invite_facebook");
    public static string Description2InviteFacebook => Text("description2_invite_facebook");
    public static string DescriptionJoinGroupFacebook => Text("description_join_group_facebook");
    public static string Description2JoinGroupFacebook => Text("description2_join_group_facebook");
    public static string MessagePostScreenshot => Text("message_post_screenshot");
    public static string NotiShareScreenshotMainmenu => Text("noti_share_screenshot_mainmenu");
    /// <summary>
    /// The key has its words in another order than the property, as has the one for invitations;
    /// search by the key when changing the translation.
    /// </summary>
    public static string NotiShareRunOutTurn => Text("noti_run_out_share");
    public static string NotiInviteRunOutTurn => Text("noti_run_out_invite");
    public static string SorryDailyGift => Text("sorry_daily_gift");
    public static string NotiQuitGame => Text("noti_quit_game");
    public static string TitleGameOver => Text("game_over");
    public static string TitleTimeOver => Text("time_over");
    /// <summary>
    /// Goes with the title for the same ending: a lost game and a lapsed time each have their own
    /// title and their own text about reviving.
    /// </summary>
    public static string ReviveGameOver => Text("revive_game_over");
    public static string ReviveTimeOver => Text("revive_time_over");
    public static string SharingPhoto => Text("sharing_photo");
    public static string NotiRequireLevelGetSkin => Text("noti_require_level_get_skin");
    public static string GiftCodeAccumulate => Text("gift_code_accumulate");
    public static string Waiting => Text("waiting");
    public static string DisconnectServer => Text("disconnect_server");
    public static string BannedUser => Text("banned_user");
    public static string ServerMaintain => Text("server_maintain");
    /// <summary>
    /// The bare word; FragmentOf is the one that takes a name.
    /// </summary>
    public static string Fragment => Text("fragment_word");
    /// <summary>
    /// Takes no time, so a caller has to join the remaining time to it.
    /// </summary>
    public static string FreeIn => Text("free_in");
    public static string Free => Text("free");

    public static string TotalAutoTime => Text("total_auto_time");
    public static string TryPlayPVPMode => Text("try_play_pvp_mode");
    public static string WinStreakVs => Text("win_streak_vs");
    /// <summary>
    /// A taken name and a name that is not allowed have separate texts, so the caller must know
    /// which of the two it was.
    /// </summary>
    public static string NameExisted => Text("name_existed");
    public static string NameInvalid => Text("name_invalid");
    public static string WinBet => Text("win_bet");
    public static string LoseBet => Text("lose_bet");
    public static string SearchingEnemy => Text("searching_enemy");
    public static string ReadyForBattle => Text("ready_for_battle");
    public static string VsQuit => Text("vs_quit");
    /// <summary>
    /// Named after the cause, while its key names the consequence, a deduction of points.
    /// </summary>
    public static string KillAppPVP => Text("elo_point_deducted");
    public static string LoginGoogle => Text("login_to_play_arena");
    public static string UpdateVersion => Text("newest_version_ready");
    public static string TopReward => Text("ranking_reward_1");
    public static string RewardDescription => Text("congratulation_reached_pvp");
    public static string PvpRuleTitle => Text("pvp_rule_title");

    /// <summary>Where no other server is named there are no other players.</summary>
    public static string AboutRivals(string elsewhere) => Text(Config.Instance.IsPlayedAlone ? "rivals_made_up" : elsewhere) + "\n";

    /// <summary>
    /// The sentence about rivals ends with a line break, so the rule starts on its own line. When
    /// the game is played alone, AboutRivals ignores the key passed here and takes
    /// "rivals_made_up".
    /// </summary>
    public static string LadderRule => AboutRivals("ladder_rivals") + Text("ladder_rule");

    public static string LadderRuleTitle => Text("ladder_rule_title");
    /// <summary>
    /// Built like LadderRule, with the arena's own two keys; a change to how rivals are described
    /// belongs in AboutRivals, which serves both.
    /// </summary>
    public static string PvpRule => AboutRivals("pvp_rivals") + Text("pvp_rule");
    public static string QuitPVP => Text("sure_want_to_surrender");
    public static string RequireBet => Text("bet_level_accumulate");
    public static string PremiumUserExpRatio => Text("x_exp_day");
    public static string PremiumUserConditionAccumulateSpentLevel => Text("require_acummulate_spent_level");
    public static string InvestmentInfomationTitle => Text("investment_describe_title");
    public static string InvestmentInfomation => Text("investment_describe");
    public static string LoginToBackup => Text("you_need_login_to_backup_and_restore_data");
    public static string LimitTimeBackUp => Text("you_just_can_backup_one_time_per_day");
    /// <summary>
    /// Despite its name it shows the text of the key "restore_rule".
    /// </summary>
    public static string NotiBackUp => Text("restore_rule");
    public static string BackUp => Text("backup_data");
    public static string BackUpSuccess => Text("noti_backup_success");
    public static string BackUpNotSuccess => Text("noti_backup_not_success");
    public static string GetRestoreDataSuccess => Text("noti_get_data_success_to_restore");
    public static string RestoreNotSuccess => Text("noti_restore_not_success");
    /// <summary>
    /// Only the words: the time left is not passed here and has to be added by the caller.
    /// </summary>
    public static string EndIn => Text("ends_in");
    public static string SaleUpTo => Text("sale_up_to");
    public static string GrowUpDescription => Text("grow_up_describe");
    public static string BuyPackageComplete => Text("buy_package_complete");
    public static string LoginFall => Text("noti_login_fail");
    public static string NotiNotEnoughtPumkin => Text("have_not_enought_pumkin");
    public static string NotiAlreadyHaveThisCostume => Text("you_already_have_this_costume");
    public static string TrickOrTreatRule => Text("trick_or_treat_rule");
    /// <summary>
    /// Uses the general key "guide", so a new wording there is not bound to this event by its key.
    /// </summary>
    public static string TrickOrTreatRuleTitle => Text("guide");
    public static string BuySkinComplete => Text("you_got");
    public static string DontEnoughMaterial => Text("dont_enough_material");
    /// <summary>
    /// A label without the rate itself, which the caller has to put beside it.
    /// </summary>
    public static string SuccessRate => Text("success_rate");

    /// <summary>
    /// The one step by which all looked-up messages here reach Localize; the text comes back
    /// unformatted. The overload below needs it: without it, that method's call with a key alone
    /// would bind to itself and never end. Being private, it is out of reach for other classes,
    /// whose calls with only a key go to the overload below and are formatted with no arguments.
    /// </summary>
    static string Text(string key) => Localize.GetLocalizedString(key);

    /// <summary>The text of this key, with what it speaks of.</summary>
    public static string Text(string key, params object?[] args) => Format(Text(key), args);
}
