namespace Tavro.RewardsUI;

/// <summary>Today's gifts for time spent in the game, a lantern each. They are taken in their order.</summary>
public sealed class ControlUIOnlineGift : AnimatorPanel
{
    public CellList showItems = null!;
    public Label hint = null!;

    (int Gift, int Seconds) shown;

    public IEnumerable<ItemOnlineGift> allListItem => showItems.Cells<ItemOnlineGift>();

    static UserDataOnlineGift Stay => GameManager.Instance.dataAccount.dataOnlineGift;

    static List<DataOnlineGift> Gifts => ObjectDataManager.Instance.listDataOnlineGift;

    protected override void OnWake() => FillData(Gifts);

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        Refresh();
    }

    /// <summary>The seconds are counted elsewhere, and a new day may take them back.</summary>
    protected override void OnFrame()
    {
        if (IsOpened && shown != (Stay.idOnlineGiftCurent, Stay.timeInGameFromLastReceive)) Refresh();
    }

    public void FillData(List<DataOnlineGift> rows) => showItems.Show(rows.Index(), (ItemOnlineGift cell, (int Index, DataOnlineGift Item) gift) =>
    {
        (cell.id, cell.actionClaim) = (gift.Index, Claim);
        cell.SetItem(gift.Item.reward ?? new Item());
    });

    public void Refresh()
    {
        shown = (Stay.idOnlineGiftCurent, Stay.timeInGameFromLastReceive);
        foreach (var cell in allListItem) cell.Show(shown.Gift, Gifts[cell.id].TimeRequired - (cell.id == shown.Gift ? shown.Seconds : 0));
        hint.Text = Localize.GetLocalizedString(shown.Gift < Gifts.Count ? "online_gift_description" : "online_gift_over");
    }

    public void Claim(int id)
    {
        if (id == Stay.idOnlineGiftCurent && Gifts.ElementAtOrDefault(id) is { } gift && Stay.timeInGameFromLastReceive >= gift.TimeRequired)
        {
            var rewards = new ItemGroup { allItem = gift.reward is { } reward ? [reward] : [] };
            GameManager.Instance.Together(() =>
            {
                (Stay.idOnlineGiftCurent, Stay.timeInGameFromLastReceive) = (id + 1, 0);
                ResourcesUtil.Instance.ReceiveItem(rewards);
                GameManager.Instance.SaveDataPlayerCreated();
            });
            SceneMainMenu.controls?.controlsTimes.CallInit(KeyCountTime.OnlineGift);
            Claiming.Tell(allListItem.ElementAt(id), rewards, "online_gift_title", false);
        }
        Refresh();
    }
}

/// <summary>A lantern with one of the gifts for staying.</summary>
public sealed class ItemOnlineGift : ItemGiftCode
{
    public SceneObject tick = null!, glow = null!;
    public Button buttonClaim = null!;
    public Sprite lamp = null!;

    /// <summary>The countdown of the gift whose turn it is.</summary>
    public Label description = null!;

    /// <summary>How long a later one will take.</summary>
    public Label wait = null!;

    public Action<int>? actionClaim;

    [Live] public int id;

    /// <param name="current">The place of the gift whose turn it is.</param>
    /// <param name="secondsLeft">What this one still takes.</param>
    public void Show(int current, int secondsLeft)
    {
        var isDue = id == current && secondsLeft <= 0;
        tick.Active = id < current;
        glow.Active = id == current;
        buttonClaim.Object.Active = isDue;
        description.Object.Active = id == current && !isDue;
        wait.Object.Active = id > current;
        lamp.Image = Claiming.Picture(id < current || isDue ? "stay/lantern-lit" : "stay/lantern-dark");
        if (description.Object.Active) description.Text = UtilityGame.TimeSpanToString(TimeSpan.FromSeconds(secondsLeft));
        if (wait.Object.Active) wait.Text = UtilityGame.Format(Localize.GetLocalizedString("x_minutes"), (secondsLeft + 59) / 60);
    }

    public void Claim() => actionClaim?.Invoke(id);
}
