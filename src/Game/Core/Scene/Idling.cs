namespace Tavro.Core;

public static class Idling
{
    /// <summary>Loops an animation, without beginning it anew where it plays already. Holds for a figure that has yet to wake, too.</summary>
    public static void Idle(this Skeleton figure, string animation)
    {
        if (!figure.IsPlaying(animation)) figure.Animation = animation;
    }
}
