/*
 * Runs sharing and inviting and pays for each success. ShareFB and InviteFB hand their callbacks
 * to the network, and a success reaches OnShareSuccess or OnInviteSuccess, which choose the reward
 * and pass it to Offer. Offer shows the notice, whose action pays and counts, then says so if the
 * day's turns are used up. The day's numbers come from GameCounter, the amounts and limits from
 * Rewards.
 */
namespace Tavro.Services;

/// <summary>Sharing and inviting, which pay a few times each day.</summary>
public sealed partial class FBManager
{
    public static bool CanShare => Today.ShareNumber < Rewards.shareMaxTurnPerDay;

    public static bool CanInvite => Today.InviteNumber < Rewards.inviteMaxTurnPerDay;

    static AllSlotDailyCounterData Today => GameCounter.Instance.allSlotDailyCounterData;

    static FacebookManager Network => FacebookManager.Instance;

    static void Tell(string key) => PopupManager.Instance.OpenNotification(Localize.GetLocalizedString(key));

    public void ShareFB()
    {
        // After a successful sign-in LoginFirst calls this method again, which then shares; after
        // a failed one nothing more happens.
        if (!Network.IsLogin) LoginFirst(ShareFB);
        else Network.ShareLink(Addresses.Current.share, OnShareSuccess,
            static () => Tell("noti_share_facebook_cancel"), static () => Tell("noti_share_facebook_error"));
    }

    /// <summary>The last of the table repeats; without any there is no item in it.</summary>
    public static FacebookReward GetShareReward() =>
        Rewards.shareRewards is [_, ..] rewards ? rewards[Math.Clamp(Today.ShareNumber, 0, rewards.Count - 1)] : new FacebookReward();

    /// <summary>
    /// The reward is chosen before the count goes up: with 3 rewards, the day's first share reads
    /// index 0 and the fifth index 2.
    /// </summary>
    public void OnShareSuccess() =>
        Offer("noti_share_facebook_success", GetShareReward(), static () => GameCounter.Instance.AddShareNumber(1), static () =>
        {
            if (!CanShare) Tell("noti_run_out_share");
        });

    public void InviteFB()
    {
        if (!Network.IsLogin) LoginFirst(InviteFB);
        else Network.InviteFriend(Localize.GetLocalizedString("invite_dialog_tittle"), Localize.GetLocalizedString("invite_dialog_message"),
            OnInviteSuccess, static () => Tell("noti_invite_facebook_cancel"), static () => Tell("noti_invite_facebook_error"));
    }

    public static FacebookReward GetInviteReward(int invited)
    {
        var copy = new FacebookReward(Rewards.inviteReward);
        // Multiplied as long, so that a large count cannot overflow before the cap. At 50 each
        // with a cap of 120, 2 invited give 100 and 3 give 120.
        copy.reward?.value = (int)Math.Clamp((long)invited * copy.reward.value, 0, Rewards.maxRewardInOneInvite);
        return copy;
    }

    /// <summary>One round of letters counts once, however many it has.</summary>
    public void OnInviteSuccess(int invited) =>
        Offer("noti_invite_facebook_success", GetInviteReward(invited), static () => GameCounter.Instance.AddInviteNumber(1), () =>
        {
            AnalyticManager.LogEventUserBehaviour("InviteFriendsSucess", invited);
            if (!CanInvite) Tell("noti_run_out_invite");
        });

    /// <summary>The reward is given when its notice has been read.</summary>
    void Offer(string notice, FacebookReward offered, Action count, Action then)
    {
        // Without an item nothing is shown, paid or counted.
        if (offered.reward is not { } reward)
        {
            Log.Error($"The community's table has no reward for {notice}.");
            return;
        }
        PopupManager.Instance.OpenNotificationNext(Describe(Localize.GetLocalizedString(notice), reward), () =>
        {
            // Give comes first because the follow-up checks CanShare or CanInvite, which depend on
            // the number that count raises.
            Give(reward, count);
            then();
        });
    }
}
