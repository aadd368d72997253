namespace Tavro.EventsUI;

/// <summary>
/// Shows rewards that were just given; it gives nothing itself. One such window tells of every reward that is posted as
/// <see cref="EventID.ReceiveItemData"/>, two others reveal what the prize wheel has drawn and offer to draw again.
/// </summary>
public sealed class RewardItems : AnimatorPanel
{
    const float PauseAfterReveal = .5f, SecondsOfPassing = 2.5f, SecondsForThing = .7f;

    public UIShowItemsData items = null!;
    public Label title = null!;
    public Label descriptions = null!;
    public Button btnClaim = null!;
    public Button? btnSpin1;
    public Button? btnSpin10;
    public Label? lbSpin1;
    public Label? lbSpin10;
    public Sprite? coinSpin1;
    public Sprite? coinSpin10;
    public Label? priceSpin1;
    public Label? priceSpin10;
    public Grid? gridButton;
    public SoundClip? revealSound;

    /// <summary>Seconds before the first cell of a reveal, and between two cells.</summary>
    public float startDelay = .5f, deltaDelay = .2f;

    /// <summary>The cells pop up by themselves, and keep nobody from leaving.</summary>
    public bool unpacks;

    bool _canClose = true;
    Action? spin1, spin10;

    /// <summary>What one more draw and ten more cost, where they cost anything.</summary>
    (Item One, Item Ten)? prices;

    /// <summary>The latest request that came while this window was open.</summary>
    ItemDataPost? waiting;

    [Live] public ItemDataPost? dataPost { get; private set; }

    public override bool CanClose => _canClose;

    /// <param name="data">What to show.</param>
    /// <param name="spin1">Draws once more; without it there is no such button.</param>
    /// <param name="spin10">Draws ten more.</param>
    /// <param name="randomPosItem">Shuffles the cells; else things come first and currencies last.</param>
    public void Open(ItemDataPost data, Action? spin1 = null, Action? spin10 = null, bool randomPosItem = true)
    {
        if (IsOpened)
        {
            waiting = data;
            return;
        }
        (dataPost, this.spin1, this.spin10) = (data, spin1, spin10);
        title.Text = data.title;
        descriptions.Text = data.descriptions;
        GenerateItems(new ItemGroup { allItem = [.. data.data.allItem.Order()], pu = data.data.pu });
        if (randomPosItem) RandomPosItem();
        BeginAnew();
        if (data.isKeepParent) Manager?.OpenPopupAndKeepParent(windowType);
        else Manager?.OpenPopupAndCloseParent(windowType);
        Offer(btnSpin1, lbSpin1, spin1, "roll_once");
        Offer(btnSpin10, lbSpin10, spin10, "roll_ten");
        gridButton?.Reposition();
        items.Arrange();
        if (unpacks) StartRoutine(PopUp(startDelay, deltaDelay));
        if (data.isPassing) StartRoutine(Pass(SecondsOfPassing + SecondsForThing * data.data.allItem.Count));
    }

    /// <summary>What follows right after a close pops up as well, instead of changing the words of a window that never left.</summary>
    void BeginAnew()
    {
        StopRoutines();
        panel.animOn?.Jump(toEnd: true);
        panel.animOn?.Object.Active = false;
        SetCanClose(true);
    }

    /// <summary>What drawing again costs on the wheel that was turned.</summary>
    public void ShowPrice(TypeResourcesValue coin, int coinsForTen)
    {
        var picture = ObjectDataManager.Instance.atlasInApp.GetSprite(UtilityGame.GetSpriteNameResources((int)coin));
        coinSpin1?.Image = picture;
        coinSpin10?.Image = picture;
        priceSpin10?.Text = coinsForTen.ToString();
        prices = (Item.Of(coin, 1), Item.Of(coin, coinsForTen));
    }

    static void Offer(Button? button, Label? label, Action? spin, string text)
    {
        button?.Object.Active = spin is not null;
        label?.Text = Localize.GetLocalizedString(text);
    }

    void GenerateItems(ItemGroup group)
    {
        items.GenerateItems(group);
        items.AddPowerUps(group.pu);
    }

    void RandomPosItem()
    {
        foreach (var cell in items.listItems) cell.Object.Index = RandNumber.Random(0, items.listItems.Count);
    }

    // ---- the reveal ----

    public void ShowEffect(Action? finish = null) => StartRoutine(ShowEffectItem(startDelay, deltaDelay, finish));

    /// <summary>Lets the cells appear one by one; until they all have, the window cannot be left.</summary>
    public IEnumerator<Wait> ShowEffectItem(float startDelay, float deltaDelay, Action? finish)
    {
        SetCanClose(false);
        for (var popping = PopUp(startDelay, deltaDelay); popping.MoveNext();) yield return popping.Current;
        yield return Wait.RealSeconds(PauseAfterReveal);
        SetCanClose(true);
        finish?.Invoke();
    }

    IEnumerator<Wait> PopUp(float startDelay, float deltaDelay)
    {
        var cells = items.itemsGrid.Object.GetAll<ItemGiftCode>().FindAll(static cell => cell.Object.Active);
        foreach (var cell in cells) cell.Object.LocalScale = Vector2.Zero;
        yield return Wait.RealSeconds(startDelay);
        foreach (var (place, cell) in cells.Index())
        {
            cell.Object.LocalScale = Vector2.One;
            cell.Get<ClipPlayer>()?.Play();
            cell.PlayEffect();
            SoundManager.Instance.PlayAudioFile(revealSound, Climb.Pitch(place));
            yield return Wait.RealSeconds(deltaDelay);
        }
    }

    void SetCanClose(bool can)
    {
        _canClose = btnClaim.Usable = can;
        btnSpin1?.Usable = can;
        btnSpin10?.Usable = can;
    }

    // ---- closing ----

    public override void Close()
    {
        if (!IsOpened || !CanClose) return;
        base.Close();
        ShowWaiting();
    }

    /// <summary>Back closes a window without a word to it. One that only made room for another is still in use.</summary>
    protected override void OnFrame()
    {
        if (IsOpened && prices is { } price)
        {
            Costs.Show(priceSpin1!, price.One);
            Costs.Show(priceSpin10!, price.Ten);
        }
        if (waiting is null || IsOpened) return;
        if (Manager is { } windows && windows.currentWindow != windowType && windows.originWindow != windowType) ShowWaiting();
    }

    void ShowWaiting()
    {
        if (waiting is not { } next) return;
        waiting = null;
        this.PostEvent(EventID.ReceiveItemData, next);
    }

    public void Receive() => Close();

    public void PassOn()
    {
        if (dataPost is { isPassing: true }) Close();
    }

    /// <summary>Not from under a reward that is being looked at.</summary>
    IEnumerator<Wait> Pass(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        yield return Wait.Until(() => Manager?.currentWindow == windowType);
        Close();
    }

    public void OnClickSpin1() => DrawAgain(spin1);

    public void OnClickSpin10() => DrawAgain(spin10);

    /// <summary>A second click while the window fades must not draw, and pay, a second time.</summary>
    void DrawAgain(Action? spin)
    {
        if (!IsOpened || !CanClose) return;
        Close();
        spin?.Invoke();
    }
}
