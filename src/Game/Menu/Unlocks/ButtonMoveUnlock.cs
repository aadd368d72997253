/*
 * Carries its object from start to target and switches it off on arrival or once it is almost
 * unseen. OnStart fixes the squared length of the way, against which OnFrame measures what is
 * left.
 */
namespace Tavro.Menu;

/// <summary>Flies to a button that is new, and shrinks and fades ever faster as it comes near.</summary>
public sealed class ButtonMoveUnlock : Component
{
    const float SmallestScale = .3f, Unseen = .02f;

    public SceneObject start = null!, target = null!;
    public Sprite sprite = null!;
    public float speed = 60;

    float distanceSqr;

    protected override void OnStart()
    {
        Position = start.Position;
        distanceSqr = Vector3.DistanceSquared(Position, target.Position);
    }

    protected override void OnFrame()
    {
        var left = Vector3.DistanceSquared(Position, target.Position);
        // Both distances are divisors below, so zero must end the flight first.
        if (distanceSqr == 0 || left == 0 || sprite.Alpha < Unseen)
        {
            Object.Active = false;
            return;
        }
        // Falls from 5 towards 0. At speed 60 and 60 frames a second, the shrinking share is .002
        // at first and .2 with a tenth of the way left.
        var ratio = left * 5 / distanceSqr;
        Position = Vector3.Lerp(Position, target.Position, Share(.05f));
        Object.LocalScale = Vector2.Lerp(Object.LocalScale, new Vector2(SmallestScale), Share(.01f / ratio));
        sprite.Alpha = float.Lerp(sprite.Alpha, 0, Share(.01f / (ratio + .1f)));
    }

    /// <summary>
    /// Capped at 1, so a long frame cannot overshoot.
    /// </summary>
    float Share(float haste) => Math.Clamp(speed * haste * Clock.Delta, 0, 1);
}
