/*
 * Plays a companion's animations and lets their ends drive its life. The entry's end sets
 * isFinishShowTime, which lets PetController move it; an attack's end frees it for the next blow;
 * the death's end sends it back to the pool. Events inside an animation shift the pet or set off a
 * small quake.
 */
namespace Tavro.Fighters;

public sealed class PetSpineView : SpineView
{
    public List<RangeAttackEnemy> list_a_attack = [];
    public string a_start = "appear";
    public string a_grow = "grow";
    public string e_setPos = "";
}

public sealed class PetSoundController : CharacterSoundController
{
    public List<SoundClip> s_run = [];

    public void PlayRun() => PlayAudioOneShotFile(UtilityGame.RandomAudio(s_run));
}

/// <summary>A companion's animations.</summary>
public sealed class PetSpineController(PetController pet, ISpineModel? model, PetSpineView names) : SpineController(pet, model, names)
{
    /// <summary>
    /// EndAnimation judges by the track alone, so an animation must run on the track whose ending
    /// it is to cause.
    /// </summary>
    public const int MoveTrack = 0, AttackTrack = 1, DeathTrack = 3, EntryTrack = 4;

    /// <summary>Its quakes are small ones: the large ones belong to the hero.</summary>
    const float Tremor = .05f;

    PetSpineView Names => (PetSpineView)view!;

    public static PetSpineController GetPet(BaseCharacterController control) => new((PetController)control, null, control.Get<PetSpineView>()!);

    public int RandomIndexAttack() => RandNumber.Random(0, Names.list_a_attack.Count);

    public RangeAttackEnemy? GetAttack(int index) => index >= 0 && index < Names.list_a_attack.Count ? Names.list_a_attack[index] : null;

    public void SetAnimShow() => SetAnimation(EntryTrack, Names.a_start, false);

    public void SetAnimGrow() => SetAnimation(MoveTrack, Names.a_grow, false);

    public override void Idle()
    {
        // A growth that still plays on this track is left to finish, or idling would cut it off.
        if (skeletonAnimation.On(MoveTrack) is not { Loops: false, Played: false }) base.Idle();
    }

    public override void EndAnimation(Playing state)
    {
        switch (state.Track)
        {
            case MoveTrack: break;
            case AttackTrack:
                EndAttack(state);
                break;
            case DeathTrack:
                ClearIfOver(state);
                pet.SetDeactive();
                break;
            case EntryTrack:
                pet.isFinishShowTime = true;
                SetAnimIdle();
                ClearIfOver(state);
                break;
            default:
                Log.Error("TrackEntry is not found");
                break;
        }
    }

    void EndAttack(Playing state)
    {
        pet.SetSpeed(SpeedType.DefaultSpeed);
        // Cleared before the event, as AttackTarget refuses while it is set and a listener may
        // want the next blow.
        pet.isAttack = false;
        pet.eventAttackFinish?.Invoke();
        ClearIfOver(state);
        SetAnimIdle();
        // IPetDie broke off while the attack ran; with isDead set and isAttack cleared it now goes
        // through without waiting.
        if (pet.isDead) pet.StartRoutine(pet.IPetDie());
    }

    public override void HandleEvent(Playing state, string e)
    {
        // The pet itself follows to where its animation has carried the anchor, keeping its
        // height.
        if (e == Names.e_setPos) pet.Position = new Vector3(pet.transformPosAnim!.Position.X, pet.positionY, 0);
        else if (e == pet.e_equake) AnimationCues.Shake(Tremor);
    }
}
