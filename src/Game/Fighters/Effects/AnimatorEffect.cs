namespace Tavro.Fighters;

/// <summary>An effect that its owner shows again and again: one copy that hangs on something, or pooled ones that stand in the world.</summary>
public sealed class AnimatorEffect
{
    public SceneObject? animPre;

    [Live] public SceneObject? animInstance;

    public void Play(SceneObject parent, Vector3 position)
    {
        if (animPre is null) return;
        if (!animInstance.Alive())
        {
            animInstance = animPre.Copy(parent);
            animInstance.LocalRotation = Rotation.None;
        }
        animInstance.LocalPosition = position;
        animInstance.Active = true;
        animInstance.Get<StatusEffect>()?.Hold();
    }

    public void Play(Vector3 position)
    {
        if (animPre is null)
        {
            Log.Error("Something is missing here");
            return;
        }
        animInstance = OneShot.Show(animPre, position);
        animInstance.Get<FrameAnimator>()?.Play("Effect");
    }

    /// <summary>One that has an ending plays it first.</summary>
    public void Disable()
    {
        if (!animInstance.Alive()) return;
        if (animInstance.Get<StatusEffect>() is { } status) status.End();
        else animInstance.Active = false;
    }
}
