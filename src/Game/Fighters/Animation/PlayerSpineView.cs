namespace Tavro.Fighters;

/// <summary>One blow of a combo. The first of its sounds is played.</summary>
public sealed class AnimAttack
{
    public string name_anim = "";
    public List<SoundClip> anim_sound = [];
}

/// <summary>A combo, and the blow that comes next.</summary>
public sealed class AnimAttacks
{
    public List<AnimAttack> anim = [];
    [Live] public int index;
}

public sealed class AnimJumpAttack
{
    public string a_start = "air-attack";
    public string a_middle = "";
    public string a_landing = "";
    public List<SoundClip> anim_sound = [];

    /// <summary>The hero's velocity from here on, x ahead; zero leaves it as it is.</summary>
    public Vector2 moveWhenAttack;

    public float defaultSpeed = 1;

    /// <summary>It ends in a slam: <see cref="a_middle"/> until the ground, then <see cref="a_landing"/>.</summary>
    public bool jumpLand;

    /// <summary>The shares of the hero's damage that the blow and the slam deal.</summary>
    public float damgeReduce = 1, slamReduce = 1;
}

public class PlayerSpineView : SpineView
{
    public List<AnimAttacks> animAttacks = [];
    public AnimJumpAttack animJumpAttack = new();
    public string a_start = "start";
    public string a_dash = "dash";
    public string a_getHurt = "hurt";
    public string a_revive = "revive";
    public string a_jump = "jump-up";
    public string a_jump_fall = "jump-down";
    public string a_jump_land = "land";

    /// <summary>Laid over the run of who does not stop for it.</summary>
    public string a_jump_land_run = "land-running";

    public string e_setPos = "";
    public string e_soundImpact = "";
}

public class PlayerSoundController : CharacterSoundController
{
    public List<SoundClip> s_dash = [];
    public List<SoundClip> s_run = [];
    public List<SoundClip> s_jump = [];
    public List<SoundClip> s_land = [];
    public List<SoundClip> s_gethurt_crit = [];

    public void PlayDash() => PlayAudioOneShotFile(UtilityGame.RandomAudio(s_dash));

    public void PlayRun() => PlayAudioOneShotFile(UtilityGame.RandomAudio(s_run));

    public void PlayJump() => PlayAudioOneShotFile(UtilityGame.RandomAudio(s_jump));

    public void PlayLand() => PlayAudioOneShotFile(UtilityGame.RandomAudio(s_land));

    public void PlayGetHurtCrit() => PlayAudioOneShotFile(UtilityGame.RandomAudio(s_gethurt_crit));
}
