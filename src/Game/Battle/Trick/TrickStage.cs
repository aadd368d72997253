namespace Tavro.Battle;

/// <summary>The lever that begins a round when the hero strikes it.</summary>
public sealed class SetupSpinTrickMode : Component
{
    const string idleCloseAnim = "can_gat_dung_idle", idleOpenAnim = "can_gat_nam_idle", closeAnim = "can_gat_nam_to_dung", openAnim = "can_gat_dung_get_hurt";

    public Skeleton anim = null!;

    /// <summary>It has been struck; it is ready again.</summary>
    public Action? setupSpin, openSwitch;

    /// <summary>It may be struck.</summary>
    [Live] public bool singleTrigger;

    BoxCollider boxCollider = null!;

    protected override void OnWake()
    {
        boxCollider = Get<BoxCollider>()!;
        SetActive();
    }

    public void SetActive() => boxCollider.Enabled = singleTrigger = true;

    protected override void OnContactBegin(Contact contact)
    {
        if (!singleTrigger || contact.Tag != Tags.PlayerAttack) return;
        boxCollider.Enabled = singleTrigger = false;
        var mode = ManagerModeBase.Instance;
        Object.LocalScale = Object.LocalScale with { X = MathF.CopySign(Object.LocalScale.X, mode.GetPlayer().positionX - Position.X) };
        Open();
        setupSpin?.Invoke();
        if (contact.Object.Get<DamageController>()?.characterController is PlayerController hero) mode.DropGoldAccessory(hero, Position);
    }

    public void Open() => anim.PlayThenLoop(openAnim, idleOpenAnim);

    public void Close()
    {
        openSwitch?.Invoke();
        anim.PlayThenLoop(closeAnim, idleCloseAnim);
    }

    public void SetupSpin()
    {
        SetActive();
        Close();
    }
}

/// <summary>The great door before the wheels. The names of its rests speak of the stage, which is open for the fight while the leaves are shut.</summary>
public sealed class DorTrickModeController : Component
{
    const string idleCloseAnim = "idle_close", idleOpenAnim = "idle_open", closeAnim = "close", openAnim = "open";
    const string idleDifficult = "idle_close_difficult", idlePrize = "idle_close_prize";

    public Skeleton anim = null!, animaFog = null!;

    protected override void OnWake() => anim.Play(0, idleOpenAnim, true);

    public void Open()
    {
        anim.PlayThenLoop(openAnim, idleCloseAnim);
        animaFog.Enabled = true;
        animaFog.PlayThenLoop("show-up", "idle");
    }

    public void Close()
    {
        anim.PlayThenLoop(closeAnim, idleOpenAnim);
        animaFog.Play(0, "die").Then(() => animaFog.Enabled = false);
    }

    public void OpenDifficult() => anim.Play(0, idleDifficult, true);

    public void OpenPrize() => anim.Play(0, idlePrize, true);
}

/// <summary>The board that flashes when a wheel has stopped.</summary>
public sealed class TvTrickModeController : Component
{
    const string idle = "idle", effect = "effect";

    public Skeleton anim = null!;
    public SoundClip? sound;

    public void ActiveEffect()
    {
        anim.PlayThenLoop(effect, idle);
        SoundManager.Instance.PlayAudioFile(sound);
    }
}

/// <summary>A word on that board. The top of the screen says it, too, so it fades behind what the hero strikes for.</summary>
public sealed class YieldsToNumbers : Component
{
    protected override void OnLateFrame()
    {
        var word = Get<TextRenderer>()!;
        word.Alpha = FloatingTexts.ClearOfNumbers(FloatingTexts.LettersOf(word));
    }
}

/// <summary>The number of the round, in the middle of its board.</summary>
public sealed class NumberRoundController : Component, IPreloads
{
    const float DigitWidth = .6f;

    static readonly Vector2 board = new(2, 1), digit = new(DigitWidth, .9f);

    public Skeleton animNumber1 = null!, animNumber2 = null!, animNumber3 = null!;

    /// <summary>Nobody could read the counter of hits or a blow's number in front of this one, which stands at the top of the screen, too.</summary>
    protected override void OnLateFrame()
    {
        var isCovered = ManagerModeBase.Instance.controlUI.comboHit.bgLayer is { ActiveInTree: true } counter
            && LetsThrough.Covers(counter.Get<Widget>()!, Box.Around(Position.AsVector2(), board));
        var alpha = isCovered ? 0 : FloatingTexts.ClearOfNumbers(Box.Around(Position.AsVector2(), digit));
        animNumber1.Alpha = animNumber2.Alpha = animNumber3.Alpha = alpha;
    }

    public void Preload(Preloader ahead)
    {
        for (var digit = 0; digit <= 9; digit++) new Skeleton { Figure = animNumber1.Figure, Look = digit.ToString() }.Preload(ahead);
    }

    /// <summary>One that has no room changes nothing.</summary>
    public void SetNumber(int number)
    {
        Skeleton[] places = [animNumber1, animNumber2, animNumber3];
        var digits = number.ToString();
        if (digits.Length > places.Length) return;
        foreach (var (i, place) in places.Index())
        {
            place.Object.Active = i < digits.Length;
            if (i >= digits.Length) continue;
            place.Object.LocalPosition = place.Object.LocalPosition with { X = (i - (digits.Length - 1) / 2f) * DigitWidth };
            place.Look = digits[i].ToString();
            place.PlayThenLoop("show-up", "idle");
        }
    }
}

/// <summary>Moves things against the way of the camera, each at its own speed.</summary>
public sealed class ParallaxTrickMode : Component
{
    public ParallaxData[] parallaxData = [];
    public SceneObject target = null!;

    Vector3 lastPos;

    protected override void OnStart() => lastPos = target.LocalPosition;

    protected override void OnLateFrame()
    {
        if (target.LocalPosition == lastPos) return;
        lastPos = target.LocalPosition;
        foreach (var layer in parallaxData) layer.obj.LocalPosition = layer.obj.LocalPosition with { X = -lastPos.X * layer.speed };
    }
}

/// <summary>The sounds of the door and the switch, at the events of their animations.</summary>
public sealed class PlayAudioTrickMode : Component
{
    public Skeleton dor = null!, canGat = null!;
    public SoundPlayer audioOpenDor = null!, audioCloseDor = null!, audioCanGat = null!;

    protected override void OnStart()
    {
        dor.EventReached += Sound;
        canGat.EventReached += Sound;
    }

    void Sound(Playing playing, string name) =>
        (name switch { "sfx_open" => audioOpenDor, "sfx_close" => audioCloseDor, "sfx_switch" => audioCanGat, _ => null })?.Play();
}

/// <summary>What the camera looks at between two rounds: the door with both its boards, for as long as that leaves the hero in the picture.</summary>
public sealed class StageView : Component
{
    /// <summary>The hero is never nearer to the edge of the picture.</summary>
    const float Margin = .8f;

    /// <summary>From the middle of the door to the outer edge of a board, and a little air.</summary>
    const float HalfWidth = 5.9f;

    /// <summary>In which a narrow window steps back for the boards, or comes near again.</summary>
    const float ZoomSeconds = .25f;

    bool isWatched;

    static ManagerStateCamera Eye => ManagerStateCamera.Instance;

    public void Watch(bool on) => Eye.Watch((isWatched = on) ? Object : null);

    protected override void OnFrame()
    {
        var (follow, seen) = (Eye.Get<CameraFollow>()!, Eye.Get<Camera>()!.View.Size.X / 2);
        var due = isWatched ? Math.Clamp(follow.Zoom * seen / HalfWidth, 1 / follow.MostRoom, 1) : 1;
        follow.Zoom = float.Lerp(due, follow.Zoom, MathF.Exp(-Clock.Delta / ZoomSeconds));
        var (hero, leeway) = (ManagerModeBase.Instance.GetPlayer().positionX, Math.Max(seen - Margin, 0));
        Position = Position with { X = Math.Clamp(0, hero - leeway, hero + leeway) };
    }
}
