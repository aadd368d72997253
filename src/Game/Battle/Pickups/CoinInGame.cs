namespace Tavro.Battle;

/// <summary>A gold coin.</summary>
public class CoinInGame : Pickup
{
    /// <summary>Texts nearer than this would run into each other.</summary>
    const float TextWidth = 1.2f;

    /// <summary>So soon after one another coins are one find.</summary>
    const float Together = .7f;

    static readonly WorldSlot<int> coins = new();
    static readonly WorldSlot<CoinInGame?> lastTaken = new();
    static readonly WorldSlot<(double At, int Step)> find = new();

    public SpriteRenderer spriteRender = null!;

    /// <summary>Takes its place when it is taken.</summary>
    public FrameAnimator anim = null!;

    /// <summary>Shows its worth; at its end the coin goes back to the pool.</summary>
    public PopText text = null!;

    public float timeDestroy = 6;
    public int timeDestroyBlind = 3;
    public float getTime = .5f;

    [Live] public int valueCoin;

    bool isCounted;
    int shown;

    /// <summary>The gold coins on the map.</summary>
    public static int count
    {
        get => coins.Value;
        set => coins.Value = value;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        spriteRender.Colour = Colour.White;
        (spriteRender.Object.Active, anim.Object.Active, text.Object.Active) = (true, false, false);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (!isCounted) return;
        isCounted = false;
        count--;
        ManagerModeBase.Instance?.listCoinInGame.Remove(Object);
    }

    public virtual void ThrowCoin(int value)
    {
        isCounted = true;
        count++;
        Throw(value, new Vector2(20 * RandNumber.Random(-5f, 5f), 15 * RandNumber.Random(10f, 20f)));
    }

    protected void Throw(int value, Vector2 force)
    {
        valueCoin = value;
        // Or all coins of one enemy would turn in step.
        (spriteRender as AnimatedSprite)?.Speed = RandNumber.Random(.8f, 1.25f);
        Throw(force);
        UnlockAfter(getTime);
        StartRoutine(BlinkOut(spriteRender, timeDestroy, timeDestroyBlind));
    }

    protected override void LiftOff() => spriteRender.Colour = Colour.White;

    protected override void Touch(SceneObject other)
    {
        if (other.Tag != Tags.Player) return;
        Take(Climb.Pitch(StepOfFind()));
        (spriteRender.Object.Active, anim.Object.Active) = (false, true);
        anim.Play("gold");
        ShowText();
        GrantOnce(other);
    }

    int StepOfFind()
    {
        var (at, step) = find.Value;
        if (Clock.GameTime != at) step = Clock.GameTime < at + Together ? step + 1 : 0;
        find.Value = (Clock.GameTime, step);
        return step;
    }

    /// <summary>A handful that is taken at once shows one sum.</summary>
    public void ShowText()
    {
        shown = valueCoin;
        if (lastTaken.Value is { text.Object.ActiveInTree: true } last && last.GetType() == GetType() && Vector3.Distance(last.Position, Position) < TextWidth)
            (shown, last.text.Text) = (ValueChecking.CheckedAdd(shown, last.shown), "");
        (text.Text, text.Object.Active, lastTaken.Value) = ($"+{shown}", true, this);
    }

    protected override void Grant(SceneObject taker)
    {
        var mode = ManagerModeBase.Instance;
        ((StatPlayerController)mode.GetPlayer().stat).addHealthGold.AddHealth(valueCoin, Object);
        mode.AddValueResourcesCommon(TypeResourcesValue.Gold, valueCoin);
    }
}

/// <summary>An event's coin. An opponent can take it away, but gains nothing.</summary>
public sealed class EventCoinInGame : CoinInGame
{
    public SpriteImage ofIce = null!;

    protected override void OnWake()
    {
        base.OnWake();
        if (FestivalCoin.IsOfIce) spriteRender.Image = ofIce;
    }

    public override void ThrowCoin(int value) => Throw(value, new Vector2(RandNumber.Random(-100, 100), RandNumber.Random(400, 500)));

    protected override void Grant(SceneObject taker)
    {
        var mode = ManagerModeBase.Instance;
        if (taker.GetInParents<PlayerController>() == mode.GetPlayer()) mode.AddValueResourcesCommon(TypeResourcesValue.EventCoin, valueCoin);
    }
}
