namespace Tavro.Fighters;

/// <summary>A number or a word that floats up from a fighter, and then goes back to the pool.</summary>
public sealed partial class TextHPLost : Component
{
    const int MostPopFrames = 20;
    const float PopPace = 10, FadeSeconds = .2f, MultiScale = 1.5f, BurstSize = .8f;

    public TextRenderer text = null!;
    public float time;
    public float speed = 1;
    public Colour colorCrit, colorHP, colorHpPosition, colorDefaut, colorDodge, colorPowerOff, colorMultiDamage;

    /// <summary>What the player's own hero loses.</summary>
    public Colour colorOwn, colorOwnCrit;

    /// <summary>The size of critical numbers.</summary>
    public Vector2 scaleDefaute = new(2, 2);

    /// <summary>Bursts behind the critical numbers of the player's enemies; over the own hero it would hide the face.</summary>
    public FrameAnimation burst = null!;

    bool isMiss, isCrit, isFloating;
    int popFrames;
    float age;
    Vector2 size;

    bool Pops => isCrit && !isMiss;

    /// <param name="value">What is lost, below zero.</param>
    /// <param name="isCrit">Larger, and with a burst.</param>
    /// <param name="isOwn">The player's own hero loses it.</param>
    /// <param name="loser">Whose next losses may join this one.</param>
    public void ShowHP(int value, bool isCrit, bool isOwn = false, BaseCharacterController? loser = null)
    {
        (Loser, lost, taking, mostLetters) = (loser, value, 0, value.ToString().Length + 1);
        var (plain, critical) = isOwn ? (colorOwn, colorOwnCrit) : (colorDefaut, colorCrit);
        ShowLoss(value, isCrit, isCrit ? critical : plain, isCrit ? scaleDefaute : Vector2.One, FloatingTexts.ShareInCrowd(matters: isCrit || isOwn));
        if (Pops && !isOwn) OneShot.Show(burst, Position, size: BurstSize);
    }

    public void ShowPossion(int value, bool isCrit) => ShowLoss(value, isCrit, isCrit ? colorHpPosition : colorDefaut, scaleDefaute);

    public void ShowShareOfTime(float share) => Show($":clock:-{BattleTexts.WholeShare(share)}", colorDefaut, Vector2.One);

    public void ShowMultiDamage(float value)
    {
        var plain = value.ToString();
        var isWhole = plain.Contains(".0") || !plain.Contains('.') || plain.Contains(".99");
        Show("x" + (isWhole ? MathF.Round(value).ToString() : value.ToString("0.0")), colorMultiDamage, new Vector2(MultiScale));
    }

    public void ShowDodge() => Show(Localize.GetLocalizedString("float_dodge"), colorDodge, Vector2.One);

    public void ShowPowerBuff() => Show(Localize.GetLocalizedString("float_power_up"), colorDodge, Vector2.One);

    public void Despawn() => SmartPool.Instance.Despawn(Object);

    /// <summary>The room that it needs from now on, as seen by others that rise at its pace. While it pops it stands still, and they gain on it.</summary>
    internal Box Room
    {
        get
        {
            var place = Position;
            var box = Box.Around(new Vector2(place.X, place.Y), size * (popFrames > 0 ? scaleDefaute : Object.LocalScale));
            return popFrames > 0 ? box with { Low = box.Low - Vector2.UnitY * (speed * Object.LocalScale.X / PopPace) } : box;
        }
    }

    /// <summary>How far it rises.</summary>
    internal float Climb => speed * (Loser is null ? time : time + LossSeconds);

    /// <summary>Its size within its scale, which its motion changes.</summary>
    internal float Share => text.Object.LocalScale.X;

    internal Box Letters => FloatingTexts.LettersOf(text);

    protected override void OnDisabled()
    {
        if (isFloating) FloatingTexts.Leave(this);
        (isFloating, Loser) = (false, null);
    }

    protected override void OnFrame()
    {
        if (!isFloating || Clock.Delta <= 0) return;
        if (popFrames > 0) Pop();
        else Rise();
    }

    protected override void OnLateFrame()
    {
        if (isFloating) text.Alpha = Math.Clamp((time - age) / FadeSeconds, 0, 1) * FloatingTexts.ClearOfSights(Letters);
    }

    void ShowLoss(int value, bool isCrit, Colour colour, Vector2 scale, float share = 1) =>
        Show(value == 0 ? Localize.GetLocalizedString("float_miss") : value.ToString(), colour, scale, isCrit, value == 0, share);

    void Show(string words, Colour colour, Vector2 scale, bool isCrit = false, bool isMiss = false, float share = 1)
    {
        (this.isCrit, this.isMiss, isFloating, age, gained) = (isCrit, isMiss, true, 0, 0);
        (text.Text, text.Colour, Object.LocalScale) = (words, colour, scale);
        text.Object.LocalScale = new Vector2(share);
        Measure();
        popFrames = Pops ? MostPopFrames : 0;
        FloatingTexts.Place(this);
    }

    void Measure()
    {
        var spare = Loser is null ? 0 : Digit * text.Style.Size;
        size = Share * new Vector2(text.Layout.Size.X + spare + text.Style.Size / 2, text.Style.Size) / SpriteImage.UnitsPerWorld;
    }

    void Pop()
    {
        if (Shrink(PopPace) && --popFrames > 0) return;
        (popFrames, Object.LocalScale) = (0, scaleDefaute);
    }

    void Rise()
    {
        Position += new Vector3(0, speed, -1) * Clock.Delta;
        age += Clock.Delta;
        if (age >= time || Pops && !Shrink(1)) Despawn();
    }

    /// <returns>Whether anything is left of it.</returns>
    bool Shrink(float pace)
    {
        var scale = Object.LocalScale - new Vector2(pace * Clock.Delta);
        if (scale.X <= 0 || scale.Y <= 0) return false;
        Object.LocalScale = scale;
        return true;
    }
}
