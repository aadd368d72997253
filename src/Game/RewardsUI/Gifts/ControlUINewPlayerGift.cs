/*
 * Shows the welcome gift whose turn it is, with its special accessory, its contents and the row of
 * steps, and claims it. Init draws the gift and CheckButton the wait; the main menu keeps the
 * clock and calls ShowWait through NewPlayerGiftWaits, which hides the countdown once the button
 * can be used. Claim advances currentGift, has the menu recalculate, and then either closes the
 * window or draws the next gift. WelcomeStep draws one place in the row.
 */
namespace Tavro.RewardsUI;

/// <summary>The next of the gifts that welcome a new player. The main menu counts its wait.</summary>
public sealed class ControlUINewPlayerGift : AnimatorPanel
{
    const int PictureWidth = 300, PictureHeight = 320;

    public Sprite iconAccessorySpecial = null!;
    public Label nameItemSpecial = null!, descriptionsItem = null!, statItem = null!, labelTime = null!;
    public Stars gridStar = null!;
    public UIShowItemsData scrollItem = null!;
    public CellList steps = null!;
    public Button buttonClaim = null!;

    static GameManager Game => GameManager.Instance;
    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;
    static ObjectDataManager Tables => ObjectDataManager.Instance;

    public static NewPlayGiftData currentPlayGiftData => Tables.currentPlayGiftData;

    protected override void OnWake() => Menu.NewPlayerGiftWaits += ShowWait;

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        Game.hasSeenWelcome = true;
        Init();
        CheckButton();
    }

    public void Init()
    {
        // With this flag set no gift is drawn, and the tables are not read.
        if (Game.dataPlayerCreated.isClamNewPlayerGift) return;
        var gift = currentPlayGiftData;
        var accessory = AccessoriesHelper.GetAccessoryData(gift.idAccessorySpecial);
        scrollItem.GenerateItems(gift.data);
        iconAccessorySpecial.Image = Art.Of(gift.spriteIconName);
        iconAccessorySpecial.SetNativeSizeUi(PictureWidth, PictureHeight, true);
        nameItemSpecial.Text = accessory.NameLocalize;
        descriptionsItem.Text = accessory.GetDescription();
        statItem.Text = accessory.GetStat(0);
        gridStar.Count = accessory.GetStar();
        var current = Game.dataAccount.playGiftData.currentGift;
        // Passes the distance from the current gift: with current at 2, row 0 gets -2 and a tick,
        // row 2 gets 0 and is marked as chosen, row 4 gets 2 and neither.
        steps.Show(Tables.newPlayGiftData.Index(), (WelcomeStep step, (int Index, NewPlayGiftData Item) row) => step.Show(row.Item, row.Index - current));
    }

    public void CheckButton()
    {
        ShowWait(Menu.NewPlayerGiftWait);
        Menu.controlPanelRight.SetNotificationNewPlayerGift(Menu.isActiveClaimNewPlayerGift);
    }

    void ShowWait(TimeSpan left)
    {
        // The text must be written before the button is set, because ActiveButton passes it on as
        // the reason why the button is blocked.
        labelTime.Text = $"{Localize.GetLocalizedString("claim_in")} [F0F19BFF]{UtilityGame.TimeSpanToString(left)}";
        ActiveButton(Menu.isActiveClaimNewPlayerGift);
    }

    public void ActiveButton(bool isActive)
    {
        buttonClaim.UsableUnless(isActive ? null : labelTime.Text);
        labelTime.Object.Active = !isActive;
    }

    public void Claim()
    {
        var profile = Game.dataPlayerCreated;
        if (profile.isClamNewPlayerGift || !Menu.isActiveClaimNewPlayerGift) return;
        // Held here before currentGift goes up, so the message at the end tells of the claimed
        // gift although Init has drawn the next.
        var rewards = currentPlayGiftData.data;
        Game.Together(() =>
        {
            Game.dataAccount.playGiftData.currentGift++;
            profile.lastTimeClaimPlayGift = new TimeInGame(UtilityGame.TimeServerNow);
            ResourcesUtil.Instance.ReceiveItem(rewards);
            Game.SaveDataPlayerCreated();
        });
        Menu.CalculatorNewPlayerGift();
        // The flag was false on entry, so true here means that it changed during this claim, and
        // the window closes instead of drawing another gift.
        if (profile.isClamNewPlayerGift)
        {
            buttonClaim.Usable = false;
            Close();
        }
        else
        {
            CheckButton();
            Init();
        }
        Claiming.Tell(scrollItem, rewards, "play_gift_title", true);
    }
}

/// <summary>One of the welcoming gifts in the row of them all.</summary>
public sealed class WelcomeStep : Component
{
    public Sprite icon = null!;
    public SceneObject chosen = null!, tick = null!;

    /// <summary>
    /// Null until Show has run; Describe sends it on as it is.
    /// </summary>
    AccessoryData? accessory;

    /// <param name="gift">What it stands for.</param>
    /// <param name="ahead">How many gifts come before it; below 0 when it was taken.</param>
    public void Show(NewPlayGiftData gift, int ahead)
    {
        accessory = AccessoriesHelper.GetAccessoryData(gift.idAccessorySpecial);
        icon.Image = ObjectDataManager.Instance.GetIconAccessory(accessory.spriteName);
        chosen.Active = ahead == 0;
        tick.Active = ahead < 0;
    }

    /// <summary>Tells what the player has to look forward to.</summary>
    public void Describe() => this.PostEvent(EventID.ShowInfoItem, accessory);
}
