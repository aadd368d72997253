namespace Tavro.Enemies;

public enum TypeStep
{
    /// <summary>Comes into the step's band and attacks.</summary>
    Attack,

    Wait,

    /// <summary>Walks backwards, away from the hero.</summary>
    MoveBackPlayer,

    /// <summary>Walks to a place beside the hero.</summary>
    MoveFar,

    /// <summary>No AI carries this out.</summary>
    MoveToPoint,

    /// <summary>Runs past the hero.</summary>
    RunThrowPlayer,

    /// <summary>A flyer dives at the hero until it meets the ground.</summary>
    AttackToPlayerPosGround,

    /// <summary>Runs through the hero, with an animation and its hit boxes on.</summary>
    RunThrowDamage,

    TelepostToTarget,

    /// <summary>Goes to another depth, and waits or plays an animation there.</summary>
    SetPosZ,

    TelepostBack,
}

/// <summary>One step of a pattern.</summary>
public sealed class StepAttack
{
    public TypeStep typeStep;

    /// <summary>The least and the most distance for an attack; for a run, x is how far it goes past.</summary>
    public Vector2 rangeAttack;

    /// <summary>How far a move goes, and at which height it ends.</summary>
    public Vector2 MoveAway;

    public float Wait;
    public float PosZ;

    /// <summary>How many of its owner's usual blows it is worth, with all that it throws or raises. A hard one can be seen coming for long.</summary>
    public float power = 1;

    /// <summary>From where to where before it a hard blow will land, if its sign shall show that on the ground.</summary>
    public Vector2 ground;

    public string nameAnim = "";
    public SoundClip? anim_sound;
    public bool loopAnim;
    public bool loopAudio;

    /// <summary>A flyer stays in the air for it.</summary>
    public bool isFlyAttack;

    /// <summary>A wait has its hit boxes on.</summary>
    public bool waitDamage;

    public bool lookPlayer;

    /// <summary>A flyer comes down to the ground as it waits, where any blow reaches it.</summary>
    public bool sinks;

    /// <summary>The enemy's other part attacks along with it, with its pattern <see cref="indexSkillChild"/>.</summary>
    public bool useChild;

    public int indexSkillChild;

    /// <summary>A change of depth lasts as long as its animation, which has its hit boxes on with <see cref="isHaveDamge"/>.</summary>
    public bool isAnimFinish;

    public bool isHaveDamge;

    /// <summary>A teleport keeps the place for the way back.</summary>
    public bool isSavePos;

    /// <summary>It lets go of the enemy's skill object <see cref="indexObjectSkill"/>.</summary>
    public bool isSkillObject;

    public int indexObjectSkill;

    float? windUp;

    /// <summary>A charge or a dive strikes from its first moment on: the step before it is its wind-up, and has the sign.</summary>
    public bool IsRush => typeStep is TypeStep.RunThrowDamage or TypeStep.AttackToPlayerPosGround;

    public bool IsHard => power >= EnemyController.HardBlow;

    /// <summary>Whether it waits for the right distance.</summary>
    public bool HasBand => typeStep is TypeStep.Attack or TypeStep.AttackToPlayerPosGround;

    /// <summary>The seconds until its first blow or shot, as it is animated. Without either there is no end, but a hard one is a wind-up as a whole.</summary>
    public float WindUp(EnemyController enemy) => windUp ??= FindWindUp(enemy);

    float FindWindUp(EnemyController enemy)
    {
        if (IsRush) return float.PositiveInfinity;
        var animation = enemy.skeletonAnimation.Figure!.Find(nameAnim);
        return (animation?.Events ?? []).Where(mark => mark.Name == enemy.e_strike || mark.Name == enemy.e_shoot)
            .Select(static mark => mark.Time).DefaultIfEmpty(IsHard ? animation!.Length : float.PositiveInfinity).Min();
    }
}

/// <summary>A pattern: steps that follow one another.</summary>
public sealed class RangeAttackEnemy
{
    /// <summary>The distances at which its steps are carried out. If left out, those of its attacks together.</summary>
    public Vector2 rangeAttack;

    public StepAttack[] stepAttack = [];

    /// <summary>How often it stands in its list, which makes it as many times as likely.</summary>
    public int times = 1;

    public bool isReduceDamge;
    public float reduceDamge = 1;

    [Live] public int indexStep;
    [Live] public string nameAnim = "";
    [Live] public SoundClip? anim_sound;

    public Vector2 Band
    {
        get
        {
            if (rangeAttack != Vector2.Zero) return rangeAttack;
            var band = new Vector2(float.MaxValue, float.MinValue);
            foreach (var step in stepAttack)
                if (step.HasBand)
                    band = new Vector2(Math.Min(band.X, step.rangeAttack.X), Math.Max(band.Y, step.rangeAttack.Y));
            return band.X <= band.Y ? band : new Vector2(float.MinValue, float.MaxValue);
        }
    }

    /// <summary>The list with each pattern as often as it says.</summary>
    public static RangeAttackEnemy[] WrittenOut(RangeAttackEnemy[] patterns) =>
        [.. patterns.SelectMany(static pattern => Enumerable.Repeat(pattern, pattern.times))];

    public StepAttack GetStep() => stepAttack[indexStep];

    public StepAttack? Next => indexStep + 1 < stepAttack.Length ? stepAttack[indexStep + 1] : null;

    /// <summary>Goes on to the next step; true if there was none.</summary>
    public bool FinishStep()
    {
        indexStep = indexStep + 1 < stepAttack.Length ? indexStep + 1 : 0;
        return indexStep == 0;
    }
}
