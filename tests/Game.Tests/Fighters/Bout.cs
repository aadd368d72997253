using Tavro.DevTools;
using Tavro.Stat;

namespace Tavro.Tests;

/// <summary>
/// A real hero in round numbers, 1,000 attack, 100 defence and 10,000 health before its accessories, which are the real ones
/// at level 0, with numbers of their own. Its foes stand still and have 500 attack, 200 defence and 100,000 health. Nobody hits critically.
/// </summary>
sealed partial class Bout : IDisposable
{
    public const int Rowan = 0, Brunna = 1, Sylas = 3, Ondine = 4;
    public const float FoeLife = 100_000;

    readonly Sparring ring;

    public Bout(int hero = Rowan, params string[] accessories)
    {
        ring = new Sparring(new SamplePlayer(hero, 1));
        GiveNumbers();
        Dress(Hero, accessories);
    }

    public World World => ring.World;
    public SparringMode Mode => ring.Mode;
    public PlayerController Hero => ring.Hero;
    public StatPlayerController Stats => (StatPlayerController)Hero.stat;
    public float Hp { get => Stats.health.Hp; set => Stats.health.Hp = value; }
    public float Attack => Stats.physicalDamage.GetFinal();
    public List<string> Faults => ring.Game.Faults;

    /// <summary>What floats at the moment.</summary>
    public List<TextHPLost> Numbers => World.Scene.GetAll<TextHPLost>();

    public static void Dress(PlayerController hero, params string[] accessories)
    {
        hero.UpdateInfo();
        var stats = (StatPlayerController)hero.stat;
        (stats.physicalDamage.BaseValue, stats.physicalDefense.BaseValue, stats.health.BaseValue) = (1000, 100, 10_000);
        (stats.moveSpeed, stats.attackSpeed, stats.critical) = (new MoveSpeed(5, 0), new AttackSpeed(1, 0), new Critical(2, 0));
        (stats.criticalRate, stats.magicResistance) = (new CriticalRate(0), new MagicResistance(0));
        foreach (var name in accessories) stats.LoadAccessory([IdOf(name), 0]);
    }

    public static IEnumerable<int> AllAccessories => ObjectDataManager.Instance.accessoriesData.AccessoriesDataDict.Keys;

    public static int IdOf(string accessory) => AllAccessories.First(id => AccessoriesHelper.GetAccessoryData(id).Name == accessory);

    public void Wait(float seconds) => World.Step((int)MathF.Round(seconds * 60));

    public void Play(string script) => ring.Play(script);

    /// <summary>So far to the right of the hero. Its coming takes a second or two.</summary>
    public EnemyController Foe(float way = 4)
    {
        var foe = ring.Spawn(0, 0, Hero.positionX + 7);
        ring.Until(() => foe.CanHurt);
        foe.Stun(1000);
        (foe.useVelocityPushBack, foe.Position) = (false, foe.Position with { X = Hero.positionX + way });
        var stats = foe.stat;
        (stats.physicalDamage.BaseValue, stats.physicalDefense.BaseValue, stats.health.BaseValue) = (500, 200, FoeLife);
        (stats.moveSpeed.BaseValue, stats.attackSpeed.BaseValue, stats.magicResistance) = (2, 1, new MagicResistance(0));
        foe.RecoveryFullHP();
        return foe;
    }

    /// <summary>Another hero on the other side, and from now on the rules of the arena.</summary>
    public PlayerController Opponent(params string[] accessories)
    {
        var other = ManagerModeBase.InitHero(Mode.dataHero).Get<PlayerController>()!;
        (other.isEnemy, other.Position) = (true, new Vector3(4, 0, 0));
        other.LoadDataHero(Mode.dataHero);
        Dress(other);
        World.Step();
        ModeManager.Instance.CurrentModePlay = TypeMode.PVPMode;
        Dress(other, accessories);
        other.isControl = true;
        return other;
    }

    public static float Lost(BaseCharacterController fighter) => fighter.stat.health.GetFinal() - fighter.stat.health.Hp;

    public static DamageAttack Blow(BaseCharacterController? by, float damage) =>
        new() { damage = damage, reduceDamage = 1, canHurt = true, characterController = by };

    /// <summary>Plain hits of 1,200, which take 1,000 from a foe.</summary>
    public void Strike(BaseCharacterController victim, int times = 1)
    {
        for (var i = 0; i < times; i++) victim.takeDamage.Execute(Blow(Hero, 1200));
    }

    /// <returns>What it cost the hero.</returns>
    public float Suffer(DamageAttack hit)
    {
        var before = Hp;
        Hero.TakeDamageCharacter(hit);
        return before - Hp;
    }

    /// <summary>The effects of this template that are seen.</summary>
    public List<StatusEffect> Shown(string name) => World.Scene.GetAll<StatusEffect>().FindAll(effect => effect.Object.Name.Contains(name));

    public void Dispose() => ring.Dispose();
}
