using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// Makes the widget on its object something to click. Pressed it shows its pressed picture and lets its content
/// sink with it, or shrinks a little where it has no such picture.
/// </summary>
public sealed class Button : Component, IPressTarget, IHoverTarget
{
    const float PressSeconds = .06f, ReturnSeconds = .18f;

    /// <summary>Who holds on through so many repeats means it, and wants to be done: then they go faster.</summary>
    const int CalmRepeats = 5;

    const float FastShare = .3f, Fastest = .1f;

    static readonly WorldSlot<Action<Button>?> clicked = new();

    SpriteImage? normal;
    bool usable = true;
    bool held, refuses;
    Vector2 restScale;
    Tween growing;
    float sunk;

    /// <summary>Hears of every click in the world, before the button's own targets: sounds, the tutorial.</summary>
    public static Action<Button>? Clicked
    {
        get => clicked.Value;
        set => clicked.Value = value;
    }

    public SpriteImage? PressedImage { get; set; }
    public SpriteImage? OffImage { get; set; }

    /// <summary>How far what lies on the button sinks while it is pressed.</summary>
    public float Sink { get; set; } = 6;

    /// <summary>
    /// What lights up under the mouse and shrinks under the finger; the button's own object unless set. Switch it off with <see cref="Shrinks"/>.
    /// </summary>
    public SceneObject? PressTarget { get; set; }

    public bool Shrinks { get; set; } = true;

    /// <summary>The sound's name, for whoever plays it; empty for the usual one.</summary>
    public string Sound { get; set; } = "";

    /// <summary>
    /// Above 0 the button clicks when it goes down and, held for <see cref="RepeatAfter"/> seconds, again this often, until it goes grey under the finger.
    /// </summary>
    public float RepeatEvery { get; set; }

    /// <summary>Unless set, longer than a slow hand rests on a button that it means to press once.</summary>
    public float RepeatAfter { get; set; } = 1.2f;

    public Signal OnClick { get; set; } = new();

    /// <summary>A button that is not usable shows it and does not react. Whoever sets this also sets <see cref="WhyNot"/> anew.</summary>
    public bool Usable
    {
        get => usable;
        set
        {
            WhyNot = null;
            if (usable == value) return;
            usable = value;
            Show();
        }
    }

    /// <summary>What a press does while the button is not usable, so that it can say why.</summary>
    public Action? WhyNot { get; set; }

    /// <summary>Grey as if it were not usable, although it is.</summary>
    [Live]
    public bool LooksOff
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    protected internal override void OnWake()
    {
        normal = Get<Sprite>()?.Image;
        Show();
    }

    protected internal override void OnDisabled()
    {
        if (held) LetGo();
    }

    public void PressBegins(Press press)
    {
        refuses = !usable;
        if (refuses && WhyNot is null) return;
        held = true;
        Show();
        if (PressedImage is not null) SinkContent(Sink);
        else if (Shrinks) Grow(.93f, PressSeconds, Easing.OutQuad);
        if (!refuses && RepeatEvery > 0) RestartRoutine(nameof(Repeat), Repeat(press));
    }

    IEnumerator<Wait> Repeat(Press press)
    {
        Click();
        yield return Wait.RealSeconds(RepeatAfter);
        for (var times = 1; held && usable && !LooksOff; times++)
        {
            if (press.Inside) Click();
            yield return Wait.RealSeconds(times < CalmRepeats ? RepeatEvery : Math.Max(FastShare * RepeatEvery, Fastest));
        }
    }

    public void PressEnds(Press press, bool counts)
    {
        if (!held) return;
        LetGo();
        if (!counts) return;
        if (refuses) WhyNot?.Invoke();
        else if (RepeatEvery <= 0) Click();
    }

    /// <summary>As if the player had clicked it.</summary>
    public void Click()
    {
        if (!usable)
        {
            WhyNot?.Invoke();
            return;
        }
        Failures.TellAll(Clicked, this);
        OnClick.Invoke();
    }

    public void Hover(bool over)
    {
        if ((PressTarget ?? Object).Get<Widget>() is { } widget && usable) widget.Fill = over ? new Fill(Colour.White, .1f) : Fill.None;
    }

    void LetGo()
    {
        held = false;
        Show();
        SinkContent(0);
        if (PressedImage is null && Shrinks) Grow(1, ReturnSeconds, Easing.OutBack);
    }

    void Show()
    {
        if (Get<Sprite>() is not { } sprite || normal is null) return;
        sprite.Image = !usable || LooksOff ? OffImage ?? normal : held ? PressedImage ?? normal : normal;
        if (!usable) sprite.Fill = Fill.None;
    }

    void SinkContent(float depth)
    {
        if (depth == sunk) return;
        foreach (var child in Object.Children) child.LocalPosition += new Vector3(0, sunk - depth, 0);
        sunk = depth;
    }

    void Grow(float share, float seconds, Easing easing)
    {
        var target = PressTarget ?? Object;
        if (restScale == default) restScale = target.LocalScale;
        growing.Stop();
        if (target.ActiveInTree) growing = target.TweenScale(restScale * share, seconds).Ease(easing).InRealTime();
        else target.LocalScale = restScale;
    }
}
