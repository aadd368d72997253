using Tavro.Baker.Tables;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>One stage, played in the real battle without a window, by auto-play or with the keys.</summary>
/// <param name="Place">The stage and its difficulty.</param>
/// <param name="Kit">When the player has what is taken into it.</param>
/// <param name="Hero">The class.</param>
/// <param name="Try">Another number gives other dice and the other branch of skills.</param>
/// <param name="Bonus">Levels beyond those of the kit.</param>
/// <param name="Manners">Whose hands are on the keys; nobody's for auto-play.</param>
sealed record Bout(StageBalance Place, StageBalance Kit, int Hero, int Try = 0, int Bonus = 0, Manners? Manners = null)
{
    /// <summary>A battle in which nobody has been hurt for so long is not going to end by anything but its clock.</summary>
    const int StandStill = 60, BeatsOfSecond = Clock.StepsPerSecond / Pilot.FramesOfBeat;

    /// <summary>Accessories, and how often each was combined.</summary>
    public (int Id, int Level)[] Worn { get; init; } = [];

    public int Map => Place.Stage / UtilityGame.MAX_STAGE_IN_MAP;

    public int Stage => Place.Stage % UtilityGame.MAX_STAGE_IN_MAP;

    public bool IsBoss => Stage == UtilityGame.MAX_STAGE_ID;

    public bool IsWon { get; private set; }

    public int Seconds { get; private set; }

    public float HealthLeft { get; private set; }

    public int Stars { get; private set; }

    public int Gold { get; private set; }

    /// <summary>
    /// For each kind of enemy: how many came, how many of the hero's health bars they cost, with what lingered after a blow, and how much of that by hard ones.
    /// </summary>
    public Dictionary<string, (int Count, float Bars, float Hard)> Costs { get; } = [];

    public List<string> Faults { get; } = [];

    public void Fight(Content content) => InOwnWorld(content, world =>
    {
        BattleSamples.Stage(Map, Stage, Place.Difficulty);
        world.Run(1);
        Play(world, (ManagerPVEMode)ManagerModeBase.Instance);
    });

    /// <summary>Raids know no auto-play, so the keys are pressed as by a player who never dodges.</summary>
    public void FightRaid(Content content, int raid, int stage) => InOwnWorld(content, world =>
    {
        BattleSamples.Raid(raid, stage);
        world.Run(1);
        var mode = ManagerModeBase.Instance;
        new Drive(world).Play("raid", "patience 600\nfight");
        var health = mode.GetPlayer().stat.health;
        (IsWon, Seconds, HealthLeft) = (mode.isWinGame, mode.TotalTimePlay, health.Hp / health.GetFinal());
    });

    /// <summary>With the hero and its kit, but in whatever battle this begins.</summary>
    public void InOwnWorld(Content content, Action<World> play)
    {
        var folder = Directory.CreateTempSubdirectory("tavro-bench");
        using (var world = new World(new HandCalendar(new DateTimeOffset(2026, 12, 15, 12, 0, 0, TimeSpan.Zero))))
        {
            Core.GameWorld.Prepare(world, content);
            DataFolder.Open(folder.FullName);
            Web.Line = WebLine.Dead;
            new SamplePlayer(Hero, Kit.HeroLevel + 1 + Bonus, (Place.Stage + Try) % 2) { Gear = Kit.GearLevel, SkillGold = Kit.SkillGold }.Enter();
            foreach (var (place, (id, level)) in Worn.Index()) Wear(place, id, level);
            Journal.Written += Hear;
            Failures.Reported = static failure => Journal.Write(failure);
            RandNumber.Seed(Place.Stage * 100 + Hero * 10 + Try);
            play(world);
        }
        folder.Delete(true);
    }

    static void Wear(int place, int id, int level)
    {
        ResourcesUtil.Instance.AddResource(TypeResources.Accessory, id, 1, false);
        var thing = ResourcesUtil.Instance.GetResourceAccessory().Last(owned => owned.idItem == id && owned.level == 0);
        thing.level = level;
        GameManager.Instance.GetCurrDataPlayerCreated().IdAccessory[place] = thing.idOnInventory;
    }

    void Hear(JournalLine line)
    {
        if (line.Level is JournalLevel.Error or JournalLevel.Exception && !Faults.Contains(line.Text)) Faults.Add(line.Text);
    }

    void Charge(int enemy, bool isSpecial, int count, float bars, bool isHard = false)
    {
        var name = (isSpecial ? "special " : "") + ObjectDataManager.Instance.listEnemiesName[enemy];
        var sum = Costs.GetValueOrDefault(name);
        Costs[name] = (sum.Count + count, sum.Bars + bars, sum.Hard + (isHard ? bars : 0));
    }

    void Play(World world, ManagerPVEMode mode)
    {
        var hero = mode.GetPlayer();
        var pilot = Manners is null ? null : new Pilot(Manners, Try);
        if (pilot is null) hero.autoController.SetAutoPlayer(true);
        var (seen, since) = (0f, 0);
        List<Key> held = [];
        for (var beat = 0; !mode.isFinishGame && !hero.isDead && since < StandStill * BeatsOfSecond; beat++)
        {
            held.ForEach(Input.Current.Release);
            held = pilot?.KeysFor(mode, beat) ?? [];
            held.ForEach(Input.Current.Press);
            for (var step = 0; step < Pilot.FramesOfBeat; step++)
            {
                var before = hero.stat.health.Hp;
                world.Step();
                if (hero.stat.health.Hp < before && hero.takeDamage.LastHit is { characterController: EnemyController enemy } hit)
                    Charge(enemy.id, enemy.isSpecial, 0, (before - hero.stat.health.Hp) / hero.stat.health.GetFinal(), hit.isHard);
            }
            var health = hero.stat.health.Hp + mode.TotalEnemyRemaining + mode.listEnemies.Sum(static enemy => enemy.stat.health.Hp);
            (seen, since) = (health, health == seen ? since + 1 : 0);
        }
        held.ForEach(Input.Current.Release);
        if (since == StandStill * BeatsOfSecond)
            Faults.Add($"nothing moves, with {string.Join(", ", mode.listEnemies.Select(static enemy => enemy.Object.Name))} left");
        foreach (var enemy in mode.DataEnemyState.spawnPoinEnemy.SelectMany(static section => section.turnEnemy).SelectMany(static wave => wave.dataEnemy))
            Charge(enemy.id, enemy.isSpec, 1, 0);
        IsWon = mode.isWinGame;
        if (!IsWon) return;
        HealthLeft = hero.stat.health.Hp / hero.stat.health.GetFinal();
        world.Run(6);
        (Seconds, Stars, Gold) = (mode.TotalTimePlay, mode.GetStar(), mode.goldEndGame);
    }
}
