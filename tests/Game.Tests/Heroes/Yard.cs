using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>A hero between two gates, with enemies that stand still and count the hits that they take.</summary>
sealed class Yard : IDisposable
{
    public const int Rowan = 0, Brunna = 1, Pip = 2, Sylas = 3, Ondine = 4;

    readonly Sparring ring;

    /// <summary>A hero of level 35 has four skills, one of level 1 has none.</summary>
    public Yard(int hero = Rowan, int level = 1, int branch = 0)
    {
        ring = new Sparring(new SamplePlayer(hero, level, branch));
        RandNumber.Seed(7);
        World.Step(3);
    }

    public World World => ring.World;
    public SparringMode Mode => ring.Mode;
    public PlayerController Hero => ring.Hero;
    public List<string> Faults => ring.Game.Faults;
    public float Hp => Hero.stat.health.Hp;

    /// <summary>What a blow of the hero takes from somebody without armour.</summary>
    public float Blow => Hero.stat.physicalDamage.GetFinal() * ObjectDataManager.Instance.GetHero(Hero.id).Blow;

    public string Playing(int track) => Hero.skeletonAnimation.On(track)?.Name ?? "";

    /// <summary>Keys that go down and up again between two frames; then one frame passes.</summary>
    public void Tap(params Key[] keys)
    {
        foreach (var key in keys) Input.Current.Press(key);
        foreach (var key in keys) Input.Current.Release(key);
        World.Step();
    }

    public void Play(string script) => ring.Play(script);

    public double Until(Func<bool> condition, double most = 10) => ring.Until(condition, most);

    /// <summary>Puts these skills on the buttons, all ready, and lets chance add nothing to any hit.</summary>
    public SkillDataInGame Equip(int level, params SkillTypeName[] names)
    {
        var (skills, nodes) = (Hero.skillController, Enumerable.Range(0, UtilityGame.MAX_SKILL));
        int NodeOf(SkillTypeName name) => nodes.First(node => ObjectDataManager.Instance.GetSkill<Skill>(Hero.id, node)!.TypeName == name);
        skills.ListSkillActive.Clear();
        skills.SetSkill([.. names.SelectMany(name => (int[])[NodeOf(name) * 100, level])]);
        Hero.stat.criticalRate = new Stat.CriticalRate(0);
        Hero.statPlayer.magicDamage.Rate = Hero.statPlayer.desolator.Rate = Hero.statPlayer.spikeArmor.Rate = 0;
        return skills.ListSkillActive[^1];
    }

    /// <summary>The names of all that is out of its pool, but fighters.</summary>
    public IEnumerable<string> OutOfPool =>
        World.Scene.GetAll<PoolIdentify>().Where(static mark => mark.Get<BaseCharacterController>() is null).Select(static mark => mark.Object.Name);

    /// <summary>The names of what is begun on the hero's track of attacks from now on.</summary>
    public List<string> RecordAttacks()
    {
        List<string> names = [];
        Hero.skeletonAnimation.AnimationStarted += playing => names.AddRange(playing.Track == PlayerSpineController.AttackTrack ? [playing.Name] : []);
        return names;
    }

    /// <summary>Dummies without armour, so far to the right of the hero.</summary>
    public Dummy[] Dummies(params float[] ways)
    {
        var enemies = ways.Select(way => ring.Spawn(0, 0, Hero.positionX + way)).ToArray();
        Until(() => enemies.All(static enemy => enemy.CanHurt));
        return [.. enemies.Select((enemy, i) => new Dummy(enemy, Hero.positionX + ways[i]))];
    }

    /// <summary>Makes it a duel, against a hero who has entered at this x and waits for control.</summary>
    public PlayerController Rival(float x, int kind = Brunna, int? tree = null, DataPlayerInGamePlay? record = null)
    {
        record ??= new DataPlayerInGamePlay { h = kind, l = 30, sn = -1, sl = [100, 0] };
        var rival = ManagerModeBase.InitHero(record).Get<PlayerController>()!;
        rival.Position = new Vector3(x, 0, 0);
        Mode.Challenge(rival);
        if (tree is { } only) rival.startStatePVPs = [rival.startStatePVPs[only]];
        rival.LoadDataHero(record);
        rival.UpdateInfo();
        rival.RecoveryFullHP();
        rival.GamePlayStart();
        World.Run(3);
        return rival;
    }

    /// <summary>Lets a box with this hit touch the hero.</summary>
    public void Strike(DamageAttack hit, BaseCharacterController? owner = null)
    {
        var blow = new SceneObject("blow") { LocalPosition = Hero.transformPosAnim.Position };
        blow.Add(new BoxCollider { Trigger = true, Size = new Vector2(4) });
        blow.Add(new GivenHit { Hit = hit, characterController = owner! });
        World.Scene.Add(blow);
        World.Step();
        blow.Destroy();
    }

    /// <summary>One that no armour lessens.</summary>
    public static DamageAttack Spell(float damage) => new() { damage = damage, canHurt = true, isSkill = true };

    public void Dispose() => ring.Dispose();

    sealed class GivenHit : DamageControllerBase
    {
        public required DamageAttack Hit { get; init; }

        public override DamageAttack GetDamage() => Hit;
    }
}

sealed class Dummy
{
    const float Life = 1_000_000;

    public Dummy(EnemyController enemy, float x)
    {
        Enemy = enemy;
        enemy.Stun(1000);
        (enemy.useVelocityPushBack, enemy.Position) = (false, enemy.Position with { X = x });
        (enemy.stat.physicalDefense.BaseValue, enemy.stat.health.BaseValue, enemy.stat.magicResistance) = (0, Life, new Stat.MagicResistance(0));
        enemy.RecoveryFullHP();
        enemy.stat.health.OnChange += _ => Hits.Add(Life - Hits.Sum() - enemy.stat.health.Hp);
    }

    public EnemyController Enemy { get; }
    public List<float> Hits { get; } = [];

    public void Reset(float x)
    {
        Enemy.Position = Enemy.Position with { X = x };
        Enemy.Get<EnemyAIMain>()!.Enabled = false; // A spell's stun ends the long one, too.
        Forget();
    }

    public void Forget()
    {
        Enemy.RecoveryFullHP();
        Hits.Clear();
    }
}
