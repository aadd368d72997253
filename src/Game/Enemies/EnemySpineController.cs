/*
 * Animation ends and named events arrive here and are passed on to the enemy, which decides what
 * follows. EndAnimation chooses by track, HandleEvent by the event names set on the enemy.
 * GetEnemy picks the variant for an enemy by its id.
 */
namespace Tavro.Enemies;

/// <summary>Tells an enemy what the ends and the events of its animations mean.</summary>
public class EnemySpineController(BaseCharacterController control, ISpineModel? model, ISpineView? view) : SpineController(control, model, view)
{
    public EnemyController enemy => (EnemyController)control;

    public static SpineController GetEnemy(BaseCharacterController control) =>
        control.id == Boss4Controller.Id ? new Boss4SpineController(control, null, null) : new EnemySpineController(control, null, null);

    /// <summary>
    /// An animation that has already been replaced on its track is ignored, or its late end would
    /// finish the attack or flinch that took its place.
    /// </summary>
    public override void EndAnimation(Playing state)
    {
        // The dead keep their last pose until they have blinked away.
        if (enemy.isDead || skeletonAnimation.On(state.Track) != state) return;
        switch (state.Track)
        {
            // Leaves before ClearIfOver, so a gait is not cleared from here.
            case EnemyTrack.Gait: return;
            case EnemyTrack.Attack: enemy.CheckLoopSpine(); break;
            case EnemyTrack.Hurt: enemy.CheckFallSpine(); break;
            case EnemyTrack.Show: enemy.EndShowTime(); break;
            case EnemyTrack.Named: enemy.EndNamedAnim(); break;
        }
        ClearIfOver(state);
    }

    public override void HandleEvent(Playing state, string e)
    {
        // The first matching name wins, so two events that share a name would run only the upper
        // branch. A shot strikes as well, without needing e_strike.
        if (e == enemy.e_Die)
        {
            enemy.GetDieColor();
            if (enemy.isDieWithChild) enemy.controlerParent!.GetDieColor();
        }
        else if (e == enemy.e_shoot)
        {
            enemy.Strike(state);
            enemy.ShootAction();
        }
        else if (e == enemy.e_equake) ManagerStateCamera.Instance.Shake();
        else if (e == enemy.e_FootStep) enemy.enemySoundController.PlayStep();
        else if (e == enemy.e_strike) enemy.Strike(state);
    }
}

public sealed class EnemySoundController : CharacterSoundController
{
    public List<SoundClip> s_footStep = [];

    public void PlayStep() => PlayAudioFileSpecial(UtilityGame.RandomAudio(s_footStep), false);
}
