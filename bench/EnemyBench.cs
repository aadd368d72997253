/*
 * Measures the heaviest crowd in three rows: the time of a step in mid-fight, the draw calls of
 * its picture, and the time of a step with the enemies' minds off. Open builds the battle once,
 * and the rows share it in that order, since the last one stops the fight.
 */
using Tavro.Battle;
using Tavro.Core;
using Tavro.DevTools;
using Tavro.Enemies;
using Tavro.Engine;

namespace Tavro.Bench;

/// <summary>As many enemies as a battle can have, all of them attacking a hero and fought by his companion.</summary>
static class EnemyBench
{
    const int Crowd = 74;
    const float Endless = 1e9f;

    /// <summary>Amberwood's, without the one that bursts when it touches.</summary>
    static readonly int[] kinds = [0, 1, 3, 4, 5, 6];

    public static IEnumerable<Row> Rows()
    {
        var folder = Directory.CreateTempSubdirectory("tavro-bench");
        using (var world = new World(new HandCalendar(DateTimeOffset.UtcNow)))
        {
            var content = new Content(Content.DefaultFolder);
            var mode = Open(world, content, folder.FullName);
            yield return new Row("74 enemies in a melee, hero and companion", Measure.Of(() => Fight(mode)).Text(), "1.000 ms");
            Darkroom.Only.Take(world, content, 1280, 720);
            yield return new Row("their picture", $"{Darkroom.Only.Cost.Calls} draw calls", "150");
            foreach (var enemy in mode.listEnemies) enemy.Get<EnemyAIMain>()!.Enabled = false;
            world.Run(60);
            yield return new Row("the same while nobody strikes", Measure.Of(world.Step).Text(), "1.000 ms, 0 bytes");
        }
        folder.Delete(true);
    }

    static void Fight(SparringMode mode)
    {
        // The companion can die while steps are being measured, so another is called whenever the
        // list is empty, and the step always has one.
        if (mode.listPets.Count == 0) ManagerSpawnEnemyBase.controls.SpawnPet(false);
        mode.World.Step();
    }

    static SparringMode Open(World world, Content content, string folder)
    {
        Stage.Prepare(world, content);
        DataFolder.Open(folder);
        Web.Line = WebLine.Dead;
        new SamplePlayer().Enter();
        SparringMode.Open();
        world.Run(3);
        var mode = (SparringMode)ManagerModeBase.Instance;
        // The six kinds take turns along a line from -7.3 to 73 * .2 - 7.3 = 7.3, so the crowd is
        // centred on zero.
        for (var i = 0; i < Crowd; i++) mode.Spawn(kinds[i % kinds.Length], x: i * .2f - 7.3f);
        foreach (var fighter in mode.listEnemies.Append(mode.GetPlayer()))
        {
            // With so much health nobody falls, and the crowd keeps its size through the
            // measuring; the refill has to follow the new base.
            fighter.stat.health.BaseValue = Endless;
            fighter.RecoveryFullHP();
        }
        return mode;
    }
}
