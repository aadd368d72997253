/*
 * Throws random keys and interruptions at each hero in both branches and checks that he comes back
 * to rest and can still walk and strike. Every round plays eight random steps, waits until all has
 * died down, inspects him and then tries him out. The rounds share one yard, so a failure may have
 * its cause in an earlier round than the one its story tells.
 */
namespace Tavro.Tests;

/// <summary>Keys in any order, with stuns, ice, traps and deaths between them.</summary>
public sealed class MashingTests
{
    /// <summary>
    /// J stands twice and so comes up twice as often as any other key.
    /// </summary>
    static readonly Key[] Keys = [Key.A, Key.D, Key.J, Key.J, Key.K, Key.L, Key.D1, Key.D2, Key.D3, Key.D4];

    public static MatrixTheoryData<int, int> Heroes => new([0, 1, 2, 3, 4], [0, 1]);

    [Theory, MemberData(nameof(Heroes))]
    public void Whatever_comes_between_the_hero_is_himself_again(int kind, int branch)
    {
        using var yard = new Yard(kind, 35, branch);
        var (hero, dummy) = (yard.Hero, yard.Dummies(3)[0]);
        dummy.Reset(3);
        for (var round = 0; round < 12; round++)
        {
            // The round is the seed, so a failing round repeats exactly.
            var (dice, done) = (new Random(round), new List<string>());
            foreach (var skill in hero.skillController.ListSkillActive) skill.UsedTime = -1000;
            for (var step = 0; step < 8; step++)
            {
                done.Add(dice.Next(5) == 0 ? Interrupt(yard, dice.Next(4)) : $"hold {Keys[dice.Next(Keys.Length)]}+{Keys[dice.Next(Keys.Length)]} .05");
                done.Add($"run {dice.Next(1, 70) / 100.0}");
                // An interruption has already happened and its name has no space, so the filter
                // drops it: "stun" and "run 0.33" play only the run.
                yard.Play(string.Join("; ", done[^2..].Where(static line => line.Contains(' '))));
            }
            yard.World.Run(4);
            // Companions must be gone first, or they would count as left out of the pool.
            yard.Until(() => yard.Mode.listPets.Count == 0, 45);
            yard.World.Run(10);
            var story = $"Round {round}: {string.Join("; ", done)}";
            Assert.True(hero is { CanHurt: true, isAttack: false, grounded: true, jumped: false }, story);
            Assert.True((yard.Playing(0), yard.Playing(1), yard.Playing(3), yard.Playing(5)) == ("idle", "", "", ""), story);
            Assert.True(Math.Abs(hero.positionX) < AIBase.rightBox && Math.Abs(hero.transformPosAnim.Position.X - hero.positionX) < .1, story);
            Assert.True(!yard.OutOfPool.Any(), $"{story} leaves {string.Join(", ", yard.OutOfPool)}");

            hero.Position = hero.Position with { X = 0 };
            dummy.Reset(2.2f);
            yard.Play("hold D .1; run .1; press J; run 1.5");
            Assert.True(hero.positionX > .3 && dummy.Hits.Count == 1, $"{story}: at {hero.positionX} with {dummy.Hits.Count} hits");
        }
        Assert.Empty(yard.Faults);
    }

    /// <summary>
    /// Carries out the interruption at once and returns its name, which must hold no space or it
    /// would be played as a command.
    /// </summary>
    static string Interrupt(Yard yard, int how)
    {
        var hero = yard.Hero;
        switch (how)
        {
            case 0:
                hero.Stun(.4f);
                return "stun";
            case 1:
                hero.SetFreeze();
                yard.World.Run(.3);
                hero.EndFreeze();
                return "ice";
            case 2:
                hero.AddThrowPlayer(new Vector2(0, 8));
                return "trap";
            default:
                hero.OnDead();
                yard.World.Run(1);
                hero.ReviveGameOver();
                return "death";
        }
    }
}
