/*
 * Runs a trap spawner for 24 seconds on each of four arena maps and notes what fell in which
 * second. Each template carries a marker that tells its kind, and a trap is despawned once noted,
 * so that it counts once.
 */
namespace Tavro.Tests;

public sealed class ArenaTrapTests
{
    [Theory]
    [InlineData(0), InlineData(1, "Fruit 12", "Fruit 22"), InlineData(2, "Ice 12", "Ice 17", "Ice 22"), InlineData(3)]
    public void Two_arenas_drop_traps_between_their_gates(int map, params string[] expected)
    {
        using var battle = new Sparring();
        var (section, place) = (ManagerSpawnEnemyBase.controls, new SceneObject("arena"));
        // Set before the spawner joins the scene, so that it starts with the right map.
        ManagerPVPMode.mapId = map;
        place.Add(new ManagerPVPSpawnEnemy
        {
            objTrapFruit = Trap("Fruit"), objTrapIce = Trap("Ice"), posGateLeft = section.posGateLeft, posGateRight = section.posGateRight,
        });
        battle.World.Scene.Add(place);
        battle.World.Run(.5);

        List<string> dropped = [];
        // The half second run before shifts the samples: "Fruit 12" is seen 12.5 seconds in.
        for (var second = 1; second <= 24; second++)
        {
            battle.World.Run(1);
            foreach (var trap in battle.World.Scene.GetAll<Dropped>())
            {
                Assert.InRange(trap.Position.X, -5.8f, 5.8f);
                dropped.Add($"{trap.kind} {second}");
                SmartPool.Instance.Despawn(trap.Object);
            }
        }
        Assert.Equal(expected, dropped);
    }

    static SceneObject Trap(string kind) => new SceneObject(kind).Add(new Dropped { kind = kind }).Object;

    sealed class Dropped : Component
    {
        public string kind = "";
    }
}
