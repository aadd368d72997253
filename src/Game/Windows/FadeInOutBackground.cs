namespace Tavro.Windows;

/// <summary>
/// Darkens what lies behind a window. Where windows stand over one another, the grounds further back brighten as much
/// as the foremost darkens, or the screen would grow black.
/// </summary>
public sealed class FadeInOutBackground : Component
{
    const float ShareOfFrame = .08f, Near = .1f;

    static readonly WorldSlot<List<FadeInOutBackground>> shown = new(static () => []);

    public Sprite? spr;
    public Colour transparentColor = new(0, 0, 0, 0);

    /// <summary>The fade ends a tenth before it.</summary>
    public Colour bgColor = new(0, 0, 0, 1);

    Routine? fade;

    public Sprite? spritePopup => spr ??= Get<Sprite>();

    public void EnableBg()
    {
        Object.Active = true;
        fade?.Stop();
        shown.Value.Remove(this);
        shown.Value.Add(this);
        if (spritePopup is { } ground) fade = StartRoutine(FadeIn(ground));
    }

    /// <summary>For a window that appears under the one that is already in front.</summary>
    public void EnableBehindForemost()
    {
        EnableBg();
        if (shown.Value.Count > 1) shown.Value.Reverse(shown.Value.Count - 2, 2);
    }

    public void DisableBg()
    {
        if (!Object.ActiveInTree) return;
        fade?.Stop();
        fade = StartRoutine(FadeOut());
    }

    /// <summary>The one behind darkens in the same picture, or the screen would flash.</summary>
    protected override void OnDisabled()
    {
        var place = shown.Value.IndexOf(this);
        if (place < 0) return;
        shown.Value.RemoveAt(place);
        if (place > 0) shown.Value[place - 1].Balance();
    }

    IEnumerator<Wait> FadeIn(Sprite ground)
    {
        ground.Colour = transparentColor;
        while (MathF.Abs(ground.Colour.A - bgColor.A) > Near)
        {
            ground.Colour = Colour.Lerp(ground.Colour, bgColor, ShareOfFrame);
            yield return Wait.FrameEnd;
        }
    }

    IEnumerator<Wait> FadeOut()
    {
        yield return Wait.FrameEnd;
        Object.Active = false;
    }

    protected override void OnLateFrame() => Balance();

    void Balance()
    {
        if (spritePopup is not { Colour.A: > 0 } ground) return;
        var inFront = shown.Value.IndexOf(this) + 1;
        var light = inFront > 0 && inFront < shown.Value.Count && shown.Value[inFront].spritePopup is { } next ? 1 - next.Colour.A : 1;
        ground.Alpha = Math.Clamp((1 - (1 - ground.Colour.A) / light) / ground.Colour.A, 0, 1);
    }
}
