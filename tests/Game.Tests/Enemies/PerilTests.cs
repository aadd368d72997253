using Tavro.DevTools;
using Tavro.Stat;

namespace Tavro.Tests;

/// <summary>Whether the red signs tell the truth. Each enemy meets a hero of its own level on its own map.</summary>
public sealed class PerilTests : IDisposable
{
    /// <summary>From this share of his health on a hero has to be warned, of a boss also the frailest, and for so long.</summary>
    const float Costly = .125f, CostlyOfBoss = .08f, LongEnough = .8f;

    /// <summary>Nobody gets away between hits that follow one another so soon: they are one blow.</summary>
    const float Together = .6f;

    /// <summary>A blow comes so soon after its sign has gone, and its enemy stands open for so long after it.</summary>
    const float AtOnce = .15f, Opening = .7f;

    /// <summary>Past an enemy's back, and beside a mark.</summary>
    const float Behind = .9f, Beside = PerilSign.MarkReach + .1f;

    readonly List<string> wrong = [];
    Sparring ring = null!;
    EnemyController met = null!;
    int level;

    PlayerController Hero => ring.Hero;
    List<EnemyController> Enemies => [.. ring.Mode.listEnemies.OfType<EnemyController>()];
    double Now => ring.World.Clock.GameTime;
    PerilSign? Sign => ring.World.Scene.GetAll<PerilSign>().Find(static sign => sign.Object.ActiveInTree);

    public static TheoryData<int> Maps => [.. Enumerable.Range(0, 6)];

    /// <summary>Giants among them.</summary>
    [Theory, MemberData(nameof(Maps))]
    public void What_costs_much_has_a_sign_until_it_comes_and_leaves_an_opening(int map)
    {
        foreach (var (id, pattern, name) in PatternsOf(map))
            foreach (var (distance, isGiant) in new[] { (1.2f, false), (3, false), (3, true) })
            {
                var enemy = Meet(id, pattern, distance, isGiant);
                var (struck, attacked) = (double.MinValue, false);
                Judge(name, 9, Costly, () => struck = Now, () =>
                {
                    if (enemy.isAttack && !attacked && Now - struck < Opening) wrong.Add($"{name} attacks again {Now - struck:0.00} s after its hard blow");
                    attacked = enemy.isAttack;
                });
            }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong.Distinct()));
    }

    /// <summary>Near and far, and the stag also from beyond the gate beside him.</summary>
    [Theory, MemberData(nameof(Maps))]
    public void No_blow_of_a_boss_costs_much_without_a_sign(int map)
    {
        foreach (var (id, pattern, name) in PatternsOf(map, ofBoss: true))
            foreach (var distance in new[] { 1.2f, 3, 6 })
            {
                Meet(id, pattern, distance);
                Judge(name, 10, CostlyOfBoss);
            }
        foreach (var place in new[] { -6.5f, 0, 6.5f })
        {
            if (map is not (0 or 3)) continue; // These two have more than patterns.
            Meet(map == 0 ? Lair.Knight : Boss4Controller.Id, null, 6);
            Judge(map == 0 ? "The stag" : "The Five-Throated", 40, CostlyOfBoss, place: place);
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong.Distinct()));
    }

    /// <summary>He has dashed through it while it wound up, or has just left its mark. What runs or flies has to be passed when it comes.</summary>
    [Theory, MemberData(nameof(Maps))]
    public void Behind_its_back_and_beside_its_mark_a_hero_is_safe(int map)
    {
        foreach (var (id, pattern, name) in PatternsOf(map).Where(static found => found.Pattern.stepAttack.Any(static step => step.IsHard)))
            foreach (var side in new[] { -1, 1 })
            {
                var enemy = Meet(id, pattern, 3);
                ring.Until(() => Sign is not null, 12);
                var aim = Sign!.Aim?.X;
                if (aim is null && !IsBlow(enemy)) continue;
                ring.World.Run(.6);
                Hero.RecoveryFullHP();
                var place = aim + side * Beside ?? enemy.positionX + (enemy.flipChar ? Behind : -Behind);
                Watch(2.5, lost =>
                {
                    if (lost > 0) wrong.Add($"{name} takes {lost:P0}");
                }, place);
            }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong.Distinct()));
    }

    /// <summary>He could not dodge it.</summary>
    [Fact]
    public void Nobody_begins_a_hard_attack_on_a_hero_in_a_cocoon()
    {
        var (id, pattern, _) = PatternsOf(5).First(static found => found.Pattern.stepAttack[0].IsHard);
        Meet(id, pattern, 2);
        Hero.Object.GetOrAdd<SkillSpiderSilk>().StartSilk(Templates.Current.Get("Enemy/Things/Silkhollow/Wrap").Get<EffectSilk>()!, Hero);
        for (var end = Now + 3.8; Now < end; ring.World.Step()) Assert.Null(Sign);
        ring.Until(() => Sign is not null, 2);
        Assert.False(Hero.isFreeze);
    }

    static bool IsBlow(EnemyController enemy) => enemy.Get<EnemyAIMain>()!.stepAttack is { typeStep: TypeStep.Attack } step
        && enemy.skeletonAnimation.Figure!.Find(step.nameAnim)!.Events.Any(mark => mark.Name == enemy.e_strike);

    IEnumerable<(int Id, RangeAttackEnemy Pattern, string Name)> PatternsOf(int map, bool ofBoss = false)
    {
        level = map * UtilityGame.MAX_STAGE_IN_MAP + (ofBoss ? UtilityGame.MAX_STAGE_IN_MAP - 1 : UtilityGame.MAX_STAGE_IN_MAP / 2);
        ring = new Sparring(new SamplePlayer(ofBoss ? Yard.Ondine : Yard.Rowan, level + 1), map);
        RandNumber.Seed(7);
        foreach (var id in Enumerable.Range(0, ObjectDataManager.Instance.listEnemiesName.Count).Where(id => ObjectDataManager.Instance.HomeOf(id) == map))
        {
            var template = ObjectDataManager.Instance.GetEnemy(id);
            if (template.isBoss != ofBoss) continue;
            var fighter = template.Object.GetAll<EnemyController>(true)[^1]; // The rider of a mount.
            foreach (var (place, pattern) in fighter.list_a_attack.Concat(fighter.list_a_attack2).Index())
                yield return (id, pattern, $"{ObjectDataManager.Instance.listEnemiesName[id]}, pattern {place}");
        }
    }

    /// <summary>It knows only this pattern, if any, and its blows are never lucky ones.</summary>
    EnemyController Meet(int id, RangeAttackEnemy? pattern, float distance, bool isGiant = false)
    {
        for (; Enemies is { Count: > 0 } last; ring.World.Run(.5)) last.ForEach(Lair.Kill);
        ring.World.Run(3);
        Hero.Position = Hero.Position with { X = 0 };
        Hero.RecoveryFullHP();
        var enemy = ring.Spawn(id, level, distance, isGiant);
        ring.World.Step();
        var mount = enemy.Get<ManagerBoss1>();
        if (pattern is not null && mount is null) enemy.Get<EnemyAIMain>()!.Enabled = false;
        enemy.Get<MiniMushroom>()?.colliderCheckPlayer.Active = false;
        ring.Until(() => enemy.CanHurt);
        if (pattern is not null && mount is not null)
        {
            Lair.Kill(enemy);
            enemy = mount.enemyBossHero;
            ring.Until(() => enemy.CanHurt);
        }
        enemy.stat.criticalRate = new CriticalRate(0);
        if (pattern is not null) Lair.Drill(enemy, [.. pattern.stepAttack, Lair.Rest(20)]);
        return met = enemy;
    }

    /// <summary>Notes each blow, with all of its hits, that costs a hero who stays where he is put so much without a sign that stood until it came.</summary>
    void Judge(string name, double seconds, float most, Action? onCostly = null, Action? onStep = null, float place = 0)
    {
        var (since, seen, last, cost, fault) = (0.0, double.MinValue, double.MinValue, 0f, "");
        Watch(seconds, lost =>
        {
            if (Sign is not null || met.Get<ManagerBoss1>()?.warning!.Active == true) // That one stands at the edge of the picture.
            {
                if (Now - seen > AtOnce) since = Now;
                seen = Now;
            }
            onStep?.Invoke();
            if (lost <= 0) return;
            if (Now - last > Together)
            {
                cost = 0;
                fault = seen < 0 ? "without a sign"
                    : Now - seen > AtOnce ? $"{Now - seen:0.00} s after its sign has gone"
                    : Now - since < LongEnough ? $"{Now - since:0.00} s after its sign"
                    : "";
            }
            (last, cost) = (Now, cost + lost);
            if (cost < most) return;
            onCostly?.Invoke();
            if (fault != "") wrong.Add($"{name} takes {cost:P0} {fault}");
        }, place);
    }

    /// <summary>Tells in each step what share of his health a hero has lost who stays where he is put. What a boss hatches is another's matter.</summary>
    void Watch(double seconds, Action<float> lost, float place = 0)
    {
        var health = Hero.stat.health;
        for (var end = Now + seconds; Now < end;)
        {
            Hero.Position = Hero.Position with { X = place };
            var before = health.Hp;
            ring.World.Step();
            lost((before - health.Hp) / health.GetFinal());
            if (health.Hp < health.GetFinal() / 2) Hero.RecoveryFullHP();
            foreach (var other in Enemies)
                if (other.id != met.id) Lair.Kill(other);
        }
    }

    public void Dispose() => ring.Dispose();
}
