/*
 * Keeps the community panel's offers, page links and login button in step with the social
 * network's state. Opening it fills in the reward texts, lays out the cards and links, and ends in
 * UpdateView. From then on the manager's change and login events, and ShowDay, lead back to
 * UpdateView, which does nothing while the panel is closed. A click is logged first and then
 * handed to the manager or to the address opener, so rewards are not given here.
 */
namespace Tavro.Community;

/// <summary>What telling others about the game earns. An offer or a link whose page the game does not have is left out.</summary>
public sealed class ControlUIFacebook : AnimatorPanel, IShowsDay
{
    /// <summary>
    /// Bounds both the line that is picked and the rewards that are formatted, so the two texts can
    /// describe no share beyond the fourth.
    /// </summary>
    const int SharesDescribed = 4;
    const float MarkAfter = .2f;

    public Label likeDescription = null!, joinGroupDescription = null!, inviteDescription = null!, inviteNote = null!, shareDescription = null!;
    public Button inviteButton = null!, shareButton = null!, loginButton = null!;
    public SceneObject likeReceivedObj = null!, joinGroupReceivedObj = null!;
    public SceneObject like = null!, share = null!, group = null!;
    public Grid offers = null!;
    public SceneObject followUs = null!, whySignIn = null!, pictures = null!, news = null!, forum = null!, films = null!;
    public Grid links = null!, doors = null!;

    static FBManager Community => FBManager.Instance;

    static FacebookData Rewards => ObjectDataManager.Instance.facebookData;

    static Addresses Pages => Addresses.Current;

    /// <summary>
    /// Subscribed for the object's whole life, not just while open; the IsOpened check in
    /// UpdateView is what keeps events quiet on a closed panel.
    /// </summary>
    protected override void OnWake()
    {
        Community.OnChange += UpdateView;
        Community.finishLogin += UpdateView;
    }

    protected override void OnDestroyed()
    {
        // The manager may already be gone when the scene is torn down, hence the null checks here
        // and none in OnWake.
        Community?.OnChange -= UpdateView;
        Community?.finishLogin -= UpdateView;
    }

    public override void OpenPanelOnly()
    {
        // Must come first, since UpdateView returns early unless the panel counts as opened.
        base.OpenPanelOnly();
        SceneMainMenu.controls?.controlsUI.controlPanelRight.SetNotiComunity(false);
        InitView();
        // Shown at once here because UpdateView only schedules the marks, which would otherwise be
        // stale for the first moments.
        ShowMarks();
        UpdateView();
    }

    public void ShowDay() => UpdateView();

    public void InitView()
    {
        likeDescription.Text = Describe("description_like_facebook", Rewards.likeReward.reward!);
        joinGroupDescription.Text = Describe("description_join_group_facebook", Rewards.joinGroupReward.reward!);
        var invite = Rewards.inviteReward.reward!;
        inviteDescription.Text = Describe("description_invite_facebook", invite);
        // Same kind and id as the invite reward, but with the most that one invitation can bring
        // as its amount.
        inviteNote.Text = Describe("description2_invite_facebook", new Item(invite.type, invite.id, Rewards.maxRewardInOneInvite));
        ShowPages();

        static string Describe(string key, Item reward) => FBManager.Describe(Localize.GetLocalizedString(key), reward);
    }

    /// <summary>The offers that are left share the whole width.</summary>
    void ShowPages()
    {
        (like.Active, share.Active, group.Active) = (Pages.fanpage != "", Pages.share != "", Pages.group != "");
        var cards = offers.Object.Children.Where(static card => card.Active).Select(static card => card.Get<Widget>()!).ToList();
        // The gap is what a cell has beyond its card. With cells of 300, cards of 280 and a grid
        // 880 wide, two cards get cells of (880 + 20) / 2 = 450 and a size of 430, and 430 + 20 +
        // 430 fills the 880. The gap is still 20 afterwards, so running this at each opening
        // changes nothing further.
        var gap = offers.CellWidth - cards[0].Size.X;
        offers.CellWidth = (offers.Get<Widget>()!.Size.X + gap) / cards.Count;
        foreach (var card in cards) card.Size = card.Size with { X = offers.CellWidth - gap };
        offers.Reposition();

        (pictures.Active, news.Active) = (Pages.instagramLink != "", Pages.twitterLink != "");
        (forum.Active, films.Active) = (Pages.redditLink != "", Pages.youtubeLink != "");
        // Read after the four links are switched, and before UpdateView, which uses the result to
        // decide on whySignIn.
        followUs.Active = links.Object.Children.Any(static link => link.Active);
        links.Reposition();
    }

    public void UpdateView()
    {
        if (!IsOpened) return;
        CallLater(ShowMarks, MarkAfter);
        shareButton.UsableIf(FBManager.CanShare, "noti_run_out_share");
        inviteButton.UsableIf(FBManager.CanInvite, "noti_run_out_invite");
        loginButton.Object.Active = !FacebookManager.Instance.KnowsPlayer;
        // The reason for signing in takes its turn only when there is no login yet and no link to
        // follow.
        whySignIn.Active = loginButton.Object.Active && !followUs.Active;
        doors.Reposition();
        // Has to stay after shareButton.UsableIf, because it may switch the button off again.
        UpdateShareText();
    }

    void ShowMarks() => (likeReceivedObj.Active, joinGroupReceivedObj.Active) = (Community.IsLike, Community.IsJoinGroup);

    /// <summary>Both texts have a line for each share of a day: which one it is, and what it gives.</summary>
    public void UpdateShareText()
    {
        var line = Math.Clamp(GameCounter.Instance.allSlotDailyCounterData.ShareNumber, 0, SharesDescribed - 1);
        // Flattened in pairs for the format text: share n has its symbol at place 2n and its
        // amount at 2n + 1, so the third share fills {4} and {5}.
        object[] values = [.. Rewards.shareRewards.Take(SharesDescribed).SelectMany(static share =>
            new object[] { UtilityGame.GetSymbolItem(share.reward!.id), share.reward.value })];
        var shares = Localize.GetLocalizedString("description_share_facebook").Split('\n');
        var rewards = UtilityGame.Format(Localize.GetLocalizedString("description2_share_facebook"), values).Split('\n');
        // A translation may have fewer lines than there are shares; then the text is left empty
        // and the button is switched off instead of reading past the end.
        var isDescribed = line < Math.Min(shares.Length, rewards.Length);
        shareDescription.Text = isDescribed ? $"{shares[line]} +{rewards[line]}" : "";
        if (isDescribed) return;
        Log.Error("Lỗi đặt text share!");
        shareButton.Usable = false;
    }

    // ---- clicks ----

    public void OnClickLikeButton() => Click("FB_Like", Community.LikeFB);
    public void OnClickShareButton() => Click("FB_Share", Community.ShareFB);
    public void OnClickInviteButton() => Click("FB_Invite", Community.InviteFB);
    public void OnClickJoinGroupButton() => Click("FB_Join", Community.JoinGroupFB);
    public void OpenInstagram() => Click("Instagram", static () => Addresses.Open(Pages.instagramLink));
    public void OpenTwitter() => Click("Twitter", static () => Addresses.Open(Pages.twitterLink));
    public void OpenReddit() => Click("Reddit", static () => Addresses.Open(Pages.redditLink));
    public void OpenYoutube() => Click("Youtube", static () => Addresses.Open(Pages.youtubeLink));
    public void OnClickLoginFacebook() => Community.Login();
    public void OnClickFriends() => SceneMainMenu.controls!.controlsUI.controllerPanel.OpenPopupAndCloseParent(TypeWindowInMainMenu.FriendsLeaderboard);

    static void Click(string button, Action action)
    {
        AnalyticManager.LogClick("MM_Community_" + button);
        action();
    }
}
