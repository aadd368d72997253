namespace Tavro.Enemies;

/// <summary>A boss with one weighted choice of patterns for a hero who is near and one for a hero who is far. It never does the same twice running.</summary>
public abstract class WeightedBossAI : BossAI0
{
    const float StartDistance = 5, LongestApproach = 2;

    /// <summary>How small it is when it only passes by, far behind the fight.</summary>
    public float scaleIsSpeciall = .6f;

    /// <summary>Its place in the order of drawing meanwhile.</summary>
    public int layerSpeciall = -1;

    public IndexRandom[] attackRange = [], attackBite = [];

    /// <summary>Beyond this distance it draws from <see cref="attackRange"/>.</summary>
    public float deltaAttackRangeOrBite;

    int lastIndexAttack = -1;

    protected WeightedBossAI() => speed = 2;

    protected Skeleton Figure => controller.skeletonAnimation;

    protected float HeroX => playerControler.transformPosAnim.Position.X;

    protected override void OnWake()
    {
        base.OnWake();
        GetInChildren<Skeleton>(true)!.EventReached += HandleEvent;
    }

    protected override void BeginLife()
    {
        base.BeginLife();
        DelayCheckIsSpeciall();
    }

    /// <summary>Not before the spawner has placed it and said what it is.</summary>
    void DelayCheckIsSpeciall()
    {
        if (isSpec) TakeToTheAir();
        else FaceTheHero();
    }

    public abstract void HandleEvent(Playing track, string e);

    /// <summary>Whether a pattern may be drawn now.</summary>
    protected abstract bool IsOpen(int pattern);

    /// <summary>Puts one that only passes by in its place, and plays what it does there.</summary>
    protected abstract void BeginPassing();

    /// <summary>A boss has only one life, so none of this is taken back.</summary>
    void TakeToTheAir()
    {
        (controller.isFly, controller.rigitBody.Kinematic) = (true, true);
        controller.rigitBody.Stop();
        controller.a_idle = controller.a_walk = controller.a_run = "";
        Position = Position with { Y = flyHeight };
        (Object.LocalScale, Figure.Order) = (new Vector2(scaleIsSpeciall), layerSpeciall);
        BeginPassing();
    }

    /// <summary>
    /// It enters on the side of the hero where there is more to be seen; to the right of one who is in the middle. Where that is right before
    /// a gate, it takes the other side: a hero has to be able to dash through it.
    /// </summary>
    void FaceTheHero()
    {
        var way = HeroX < ManagerStateCamera.Instance.Position.X + Close ? StartDistance : -StartDistance;
        Position = Position with { X = HeroX + (IsAtGate(HeroX + way, way < 0, controller.roomBehind) ? -way : way) };
        LookToPlayer();
        RestartRoutine(nameof(CheckStateAttackOnTime), CheckStateAttackOnTime(LongestApproach));
    }

    public override void ClearAttack()
    {
        RandomIndexAttack(Math.Abs(HeroX - X) > deltaAttackRangeOrBite ? attackRange : attackBite);
        Choose(indexAttack);
    }

    /// <summary>Draws by weight among what is open and was not the last. Where nothing is, the last comes again.</summary>
    public void RandomIndexAttack(IndexRandom[] list)
    {
        var open = list.Where(entry => entry.index != lastIndexAttack && IsOpen(entry.index))
            .Select(static entry => new IndexRandom { index = entry.index, random = entry.random }).ToArray();
        if (open.Length > 0)
        {
            IndexRandom.Init(open);
            var drawn = RandNumber.Random(0, open[^1].random);
            lastIndexAttack = open.First(entry => entry.random >= drawn).index;
        }
        indexAttack = Math.Max(lastIndexAttack, 0);
    }
}
