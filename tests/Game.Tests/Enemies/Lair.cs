using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>A new hero who stands still at x = 0, and enemies to try on him. Nothing may go wrong meanwhile.</summary>
sealed class Lair : IDisposable
{
    public const int Thornling = 0, Slinger = 1, Puffcap = 2, Bat = 3, Toadstool = 4, Mossback = 5, Warden = 6, Knight = 7;
    public const int Snake = 8, Pike = 9, Wisp = 11, Toad = 12, Idol = 15, IcicleImp = 16, Archer = 17, Wolf = 18, Yeti = 20, Wyvern = 23;
    public const int Mage = 25, Imprecator = 26, Kite = 28, Whelp = 29, Captain = 30;
    public const int Imp = 32, Brute = 33, Moth = 35, Crab = 36, Priest = 37, Golem = 38, Grindmaw = 39;
    public const int Hatchling = 40, Spitter = 41, Lurker = 42, Beetle = 43, Walker = 44, Widow = 46, Weaver = 47;

    public readonly Sparring Sparring;

    public Lair(TypeLevelMap difficulty = TypeLevelMap.Normal)
    {
        Sparring = new Sparring(new SamplePlayer(Level: 1), difficulty: difficulty);
        RandNumber.Seed(7);
        Place(0);
    }

    public World World => Sparring.World;
    public SparringMode Mode => Sparring.Mode;
    public PlayerController Hero => Sparring.Hero;
    public float Lost => Hero.stat.health.GetFinal() - Hero.stat.health.Hp;

    public void Place(float heroX) => Hero.Position = Hero.Position with { X = heroX };

    public double Until(Func<bool> condition, double most = 10) => World.Until(condition, most);

    /// <summary>An enemy that has made its entrance. With <paramref name="idle"/> it takes hits and does nothing.</summary>
    public EnemyController Ready(int id, float x = 4, bool isSpecial = false, bool idle = false, int level = 0) =>
        Entered(Sparring.Spawn(id, level, x, isSpecial), idle);

    /// <summary>The same for one that is changed before it wakes.</summary>
    public EnemyController Changed(int id, Action<EnemyController> change, float x = 4, bool isSpecial = false, bool idle = false)
    {
        var enemy = Asleep(id);
        change(enemy);
        World.Scene.Add(enemy.Object);
        enemy.OnSpawn();
        enemy.UpdateInfoSpawn(0, isSpecial);
        enemy.Position = enemy.Position with { X = x };
        ManagerMapBase.numEnemy++;
        return enemy.IsPassingBoss ? enemy : Entered(enemy, idle);
    }

    public static EnemyController Asleep(int id)
    {
        var enemy = ObjectDataManager.Instance.GetEnemy(id).Object.CopyAsleep().Get<EnemyController>()!;
        enemy.dataLevelConfig = ObjectDataManager.Instance.dataLevelConfigPVE[id];
        return enemy;
    }

    EnemyController Entered(EnemyController enemy, bool idle)
    {
        World.Step();
        if (idle) enemy.Get<EnemyAIMain>()!.Enabled = false;
        Until(() => enemy.CanHurt);
        return enemy;
    }

    /// <summary>The Five-Throated after its entrance, attacking only when it is told to.</summary>
    public Boss4Controller CalmDragon()
    {
        var dragon = (Boss4Controller)Sparring.Spawn(Boss4Controller.Id);
        Mode.RemoveEnemy(dragon);
        Until(() => dragon.CanHurt);
        return dragon;
    }

    /// <summary>Beats a mount and waits until its rider stands.</summary>
    public EnemyController Unseat(EnemyController mount)
    {
        var rider = mount.Get<ManagerBoss1>()!.enemyBossHero;
        Kill(mount);
        Until(() => rider.CanHurt);
        return rider;
    }

    public static void Hit(EnemyController enemy, float damage = 1, bool fells = false) =>
        enemy.TakeDamageCharacter(new DamageAttack { damage = damage, canHurt = true, isSkill = true, isFall = fells });

    public static void Kill(EnemyController enemy) => Hit(enemy, 1e9f);

    /// <summary>Kills all, each as soon as it can be hit, and waits until they are gone.</summary>
    public void Clear() => Until(() =>
    {
        var left = Running<EnemyController>();
        left.ForEach(Kill);
        return left.Count == 0;
    });

    /// <summary>From now on it knows only this pattern.</summary>
    public static EnemyAIMain Drill(EnemyController enemy, params StepAttack[] steps)
    {
        enemy.list_a_attack = [new RangeAttackEnemy { stepAttack = steps }];
        var ai = enemy.Get<EnemyAIMain>()!;
        if (ai is WeightedBossAI boss) boss.attackBite = boss.attackRange = [new IndexRandom()];
        if (ai.Enabled) ai.RandomAttack();
        ai.Enabled = true;
        return ai;
    }

    /// <summary>One that was idle goes through these steps once, from this place. The hero outlasts it.</summary>
    public EnemyController Perform(EnemyController enemy, float x, params StepAttack[] steps)
    {
        Hero.stat.health.BaseValue = 1e6f;
        Hero.RecoveryFullHP();
        // Switched on again, such a boss takes its first place anew.
        if (Drill(enemy, [.. steps, Rest(99)]) is WeightedBossAI) World.Step();
        enemy.Position = enemy.Position with { X = x };
        enemy.Face(Hero.positionX);
        return enemy;
    }

    public static StepAttack Attack(string animation, float from, float to) => new() { nameAnim = animation, rangeAttack = new Vector2(from, to) };

    public static StepAttack Rest(float seconds) => new() { typeStep = TypeStep.Wait, Wait = seconds };

    /// <summary>A sleeping object with a box that notices, a metre each way.</summary>
    public static SceneObject Area(string name = "area", float size = 1)
    {
        var area = new SceneObject(name);
        area.Add(new BoxCollider { Trigger = true, Size = new Vector2(size, 1), Offset = new Vector2(0, .5f) });
        return area;
    }

    public List<T> Running<T>() where T : class => World.Scene.GetAll<T>();

    public void Dispose()
    {
        var faults = Sparring.Game.Faults.ToArray();
        Sparring.Dispose();
        Assert.Empty(faults);
    }
}
