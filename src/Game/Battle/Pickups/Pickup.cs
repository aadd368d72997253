namespace Tavro.Battle;

/// <summary>
/// Something that is thrown, lies about for a while and is taken by a touch. It has a solid collider to land on, and a
/// larger trigger to be touched by.
/// </summary>
public abstract class Pickup : Component
{
    const float BlinkSeconds = .2f;

    public SoundClip? audioCoin;

    /// <summary>It cannot be taken: not yet, or no more.</summary>
    [Live] public bool isTake;

    [Live] public Body rigitBody = null!;

    protected override void OnWake() => rigitBody = Get<Body>()!;

    protected override void OnEnabled() => isTake = true;

    protected override void OnDisabled() => Object.StopTweens();

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Own.Trigger && contact.Tag == Tags.Ground) TouchGround();
        else OnContactStay(contact);
    }

    /// <summary>Who stands on it when its lock ends need not step off and on again.</summary>
    protected override void OnContactStay(Contact contact)
    {
        if (!isTake && contact.Own.Trigger && Object.ActiveInTree) Touch(contact.Object);
    }

    protected virtual void TouchGround() { }

    protected abstract void Touch(SceneObject other);

    protected void Throw(Vector2 force)
    {
        rigitBody.Stop();
        rigitBody.Kinematic = false;
        rigitBody.AddForce(force);
    }

    protected void UnlockAfter(float seconds) => this.StartDelayMethod(seconds, () => isTake = false);

    /// <summary>Holds it where it is, for good.</summary>
    protected void Hold()
    {
        isTake = true;
        StopRoutines();
        rigitBody.Stop();
        rigitBody.Kinematic = true;
        Object.LocalRotation = Rotation.None;
    }

    protected void Take(float? pitch = null)
    {
        Hold();
        SoundManager.Instance.PlayAudioFile(audioCoin, pitch);
    }

    protected IEnumerator<Wait> BlinkOut(Drawable picture, float after, int blinks)
    {
        yield return Wait.Seconds(after);
        for (var i = 0; i < 2 * blinks; i++)
        {
            picture.Colour = i % 2 == 0 ? UtilityGame.Transparent : Colour.White;
            yield return Wait.Seconds(BlinkSeconds);
        }
        Despawn();
    }

    /// <summary>Lets "+3" rise from here.</summary>
    protected void ShowAmount(SceneObject text, int amount) => OneShot.Show(text, Position).Get<PopText>()!.Text = $"+{amount}";

    public void Despawn() => SmartPool.Instance.Despawn(Object);
}
