namespace Tavro.ShopUI;

/// <summary>The next payout of a bought plan: in the window that follows the purchase, and in a row of the list.</summary>
public sealed class InvestmentPayout : Component
{
    public Sprite icon = null!;
    public Label planName = null!, contentTitle = null!, instantValue = null!, otherValue = null!;
    public Bar progress = null!;
    public bool isLarge;

    [Live] public InvestmentPlayerPrefData? dataPref;

    public void Show(InvestmentPlayerPrefData bought)
    {
        dataPref = bought;
        if (bought.Data is not { } plan) return;
        var claimDay = bought.claimedDay + 1;
        icon.Image = isLarge ? plan.LargePicture : plan.SmallPicture;
        planName.Text = plan.Name;
        contentTitle.Text = plan.ClaimTittle(bought.packageId, Math.Min(claimDay, bought.TotalDay));
        instantValue.Text = $"{Math.Max(0, plan.GetDayValue(bought.packageId, claimDay)):N0}";
        otherValue.Text = $"{Math.Max(0, plan.GetOtherValue(bought.packageId, claimDay)):N0}";
        progress.Jump(claimDay / (bought.TotalDay + 1f));
    }

    /// <summary>A payout belongs to a day, so there is none while no server has told which it is.</summary>
    public static bool KnowsDayOrTells()
    {
        if (!UtilityGame.haveTimeServer) PopupManager.Instance.OpenNotification(UtilityGame.DisconnectServer);
        return UtilityGame.haveTimeServer;
    }

    /// <summary>Pays what is due and says so; false if nothing is.</summary>
    /// <param name="read">Runs with what was paid when the notice has been closed.</param>
    public bool Collect(Action<Item> read)
    {
        // Finished plans leave the profile whenever the server tells the time, and the others move up.
        var investmentIndex = GameManager.Instance.dataPlayerCreated.listInvestmentPlayerPrefData.IndexOf(dataPref!);
        if (GameManager.Instance.PayInvestment(investmentIndex) is not { } paid) return false;
        PopupManager.Instance.TellReceived(paid, () => read(paid));
        SceneMainMenu.controls?.controlNotification.CheckNotiInvestment();
        return true;
    }
}

static class InvestmentPictures
{
    extension(InvestmentData plan)
    {
        public SpriteImage SmallPicture => Art.Of($"shop/invesment_icon_{plan.Id}");

        public SpriteImage LargePicture => Art.Of($"shop/savings/invesment_icon_{plan.Id}");
    }
}
