using Tavro.DevTools;
using Tavro.Stat;

namespace Tavro.Tests;

/// <summary>Whether the red signs of ordinary enemies tell the truth. Each meets a hero of its own level on its own map.</summary>
public sealed class PerilTests : IDisposable
{
    /// <summary>From this share of his health on a hero has to be warned, and for so long.</summary>
    const float Costly = .125f, LongEnough = .8f;

    /// <summary>A blow comes so soon after its sign has gone, and its enemy stands open for so long after it.</summary>
    const float AtOnce = .15f, Opening = .7f;

    /// <summary>Past an enemy's back, and beside a mark.</summary>
    const float Behind = .9f, Beside = PerilSign.MarkReach + .1f;

    readonly List<string> wrong = [];
    Sparring ring = null!;
    int level;

    PlayerController Hero => ring.Hero;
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
                var (since, seen, struck, attacked) = (0.0, double.MinValue, double.MinValue, false);
                Watch(9, lost =>
                {
                    if (Sign is not null)
                    {
                        if (Now - seen > AtOnce) since = Now;
                        seen = Now;
                    }
                    if (enemy.isAttack && !attacked && Now - struck < Opening) wrong.Add($"{name} attacks again {Now - struck:0.00} s after its hard blow");
                    attacked = enemy.isAttack;
                    if (lost < Costly) return;
                    struck = Now;
                    if (Now - seen > AtOnce) wrong.Add($"{name} takes {lost:P0} {Now - seen:0.00} s after its sign has gone");
                    else if (Now - since < LongEnough) wrong.Add($"{name} takes {lost:P0} {Now - since:0.00} s after its sign");
                });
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

    IEnumerable<(int Id, RangeAttackEnemy Pattern, string Name)> PatternsOf(int map)
    {
        level = map * UtilityGame.MAX_STAGE_IN_MAP + UtilityGame.MAX_STAGE_IN_MAP / 2;
        ring = new Sparring(new SamplePlayer(Level: level + 1), map);
        RandNumber.Seed(7);
        foreach (var id in Enumerable.Range(0, ObjectDataManager.Instance.listEnemiesName.Count).Where(id => ObjectDataManager.Instance.HomeOf(id) == map))
        {
            var template = ObjectDataManager.Instance.GetEnemy(id);
            if (template.isBoss) continue;
            foreach (var (place, pattern) in template.list_a_attack.Concat(template.list_a_attack2).Index())
                yield return (id, pattern, $"{ObjectDataManager.Instance.listEnemiesName[id]}, pattern {place}");
        }
    }

    /// <summary>It knows only this pattern, and its blows are never lucky ones.</summary>
    EnemyController Meet(int id, RangeAttackEnemy pattern, float distance, bool isGiant = false)
    {
        for (; ring.World.Scene.GetAll<EnemyController>() is { Count: > 0 } last; ring.World.Run(.5)) last.ForEach(Lair.Kill);
        ring.World.Run(3);
        Hero.Position = Hero.Position with { X = 0 };
        Hero.RecoveryFullHP();
        var enemy = ring.Spawn(id, level, distance, isGiant);
        ring.World.Step();
        enemy.Get<EnemyAIMain>()!.Enabled = false;
        enemy.stat.criticalRate = new CriticalRate(0);
        enemy.Get<MiniMushroom>()?.colliderCheckPlayer.Active = false;
        ring.Until(() => enemy.CanHurt);
        Lair.Drill(enemy, [.. pattern.stepAttack, Lair.Rest(20)]);
        return enemy;
    }

    /// <summary>Tells in each step what share of his health a hero has lost who stays where he is put.</summary>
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
        }
    }

    public void Dispose() => ring.Dispose();
}
