/*
 * Marks a tab as chosen or not by size, colour and picture, and turns its page through the
 * horizontal scale of content. Select brings the page to width 1 and UnSelect to 0, both through
 * the Scale routine, whose callback lets a caller chain two tabs. Select disables the tab's
 * button; enabling it again is left to the caller.
 */
using System.Numerics;

namespace Tavro.HeroUI;

/// <summary>A tab whose page turns about its upright middle, like a card.</summary>
public sealed class ItemTabRight : Component
{
    const float speedFlip = 10, scaleSelect = 1, scaleUnSelect = .9f;

    public Label tabLabel = null!;
    public Colour equipColor = Colour.White;
    public Colour unEquipColor = Colour.White;
    public SpriteImage? equipImage;
    public SpriteImage? unEquipImage;

    /// <summary>Its page.</summary>
    public SceneObject content = null!;

    public void Select(Action? finish)
    {
        Show(scaleSelect, equipColor, equipImage);
        ActiveBoxColider(false);
        StartRoutine(Scale(1, finish));
    }

    public void UnSelect(Action? finish)
    {
        Show(scaleUnSelect, unEquipColor, unEquipImage);
        StartRoutine(Scale(0, finish));
    }

    /// <summary>The chosen tab cannot be pressed.</summary>
    public void ActiveBoxColider(bool active)
    {
        if (Get<Button>() is { } button) button.Enabled = active;
    }

    void Show(float scale, Colour colour, SpriteImage? image)
    {
        Object.LocalScale = new Vector2(scale);
        tabLabel.Colour = colour;
        if (image is not null && Get<Sprite>() is { } tab) tab.Image = image;
    }

    IEnumerator<Wait> Scale(float targetScale, Action? finishEffect)
    {
        for (var reached = false; !reached;)
        {
            var width = content.LocalScale.X;
            // Widening from 0 to 1 at speed 10 takes about a tenth of a second.
            width += (width <= targetScale ? speedFlip : -speedFlip) * Clock.RealDelta;
            reached = (width - targetScale) * (targetScale >= 0 ? 1 : -1) > 0;
            // A step beyond the target is never shown: 1.04 on the way to 1 is set as 1.
            SetWidth(reached ? targetScale : width);
            yield return Wait.FrameEnd;
        }
        SetWidth(targetScale);
        // Runs after the last wait, so what it starts comes after the frame that set the final
        // width.
        finishEffect?.Invoke();
    }

    void SetWidth(float width) => content.LocalScale = content.LocalScale with { X = width };
}
