namespace Tavro.Battle;

/// <summary>
/// Something that is thrown, lies about for a while and is taken by a touch. It has a solid collider to land on, and a
/// larger trigger to be touched by.
/// </summary>
public abstract class Pickup : Component
{
    protected const float BlinkSeconds = .2f;

    const float LeastFlight = .25f, FlightPerUnit = .04f;

    public SoundClip? audioCoin;

    /// <summary>It cannot be taken: not yet, or no more.</summary>
    [Live] public bool isTake;

    [Live] public Body rigitBody = null!;

    protected override void OnWake() => rigitBody = Get<Body>()!;

    /// <summary>Its worth is counted.</summary>
    bool isGranted;

    protected override void OnEnabled() => (isTake, isGranted) = (true, false);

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

    /// <summary>A hero who dashes is seen where his body is not.</summary>
    public void MeetDash(BaseCharacterController hero)
    {
        if (!isTake && Object.ActiveInTree) Touch(hero.Object);
    }

    protected virtual void TouchGround() { }

    protected abstract void Touch(SceneObject other);

    /// <summary>What it brings to whoever takes it.</summary>
    protected virtual void Grant(SceneObject taker) { }

    /// <summary>It may have been granted before it was touched.</summary>
    protected void GrantOnce(SceneObject taker)
    {
        if (isGranted) return;
        isGranted = true;
        Grant(taker);
    }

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
        StopRoutines();
        StandStill();
    }

    void StandStill()
    {
        isTake = true;
        rigitBody.Stop();
        rigitBody.Kinematic = true;
        Object.LocalRotation = Rotation.None;
    }

    protected void Take(float? pitch = null)
    {
        Hold();
        SoundManager.Instance.PlayAudioFile(audioCoin, pitch);
    }

    /// <summary>What still lies about when a stage or a round is won is the hero's at once, and so many seconds later it comes to him.</summary>
    public void FlyTo(BaseCharacterController hero, float after = 0)
    {
        if (IsTaken || !IsLoot) return;
        StopRoutines(); // It would vanish meanwhile.
        LiftOff();
        GrantOnce(hero.Object);
        StartRoutine(Fly(hero, after));
    }

    bool IsTaken => isTake && rigitBody.Kinematic;

    /// <summary>Whether it is worth something after the battle.</summary>
    protected virtual bool IsLoot => true;

    /// <summary>It may have been about to fade, or not have landed yet.</summary>
    protected virtual void LiftOff() { }

    IEnumerator<Wait> Fly(BaseCharacterController hero, float after)
    {
        yield return Wait.Seconds(after);
        StandStill();
        Object.StopTweens();
        isTake = false;
        var (from, flown) = (Position, 0f);
        var seconds = LeastFlight + FlightPerUnit * Vector3.Distance(from, hero.posShowLostHp.Position);
        while ((flown += Clock.Delta) < seconds)
        {
            var way = flown / seconds;
            Position = Vector3.Lerp(from, hero.posShowLostHp.Position with { Z = from.Z }, way * way);
            yield return Wait.Frame;
        }
        if (!isTake) Touch(hero.Object);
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
