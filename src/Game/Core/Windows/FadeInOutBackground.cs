/*
 * Shows a sprite by fading its colour in, and hides it by switching its object off. Both ways
 * share one routine field and stop what runs there first, so a hide still pending cannot switch
 * off a background just enabled again.
 */
namespace Tavro.Core;

/// <summary>Darkens what lies behind a window.</summary>
public sealed class FadeInOutBackground : Component
{
    const float ShareOfFrame = .08f, Near = .1f;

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
        if (spritePopup is { } ground) fade = StartRoutine(FadeIn(ground));
    }

    public void DisableBg()
    {
        if (!Object.ActiveInTree) return;
        fade?.Stop();
        fade = StartRoutine(FadeOut());
    }

    IEnumerator<Wait> FadeIn(Sprite ground)
    {
        ground.Colour = transparentColor;
        // Each step covers 8% of what remains and so never quite arrives; from alpha 0 to 1 the
        // loop ends after 28 frames, near 0.9.
        while (MathF.Abs(ground.Colour.A - bgColor.A) > Near)
        {
            ground.Colour = Colour.Lerp(ground.Colour, bgColor, ShareOfFrame);
            yield return Wait.FrameEnd;
        }
    }

    IEnumerator<Wait> FadeOut()
    {
        // Nothing fades here: the object goes dark at the end of the frame.
        yield return Wait.FrameEnd;
        Object.Active = false;
    }
}
