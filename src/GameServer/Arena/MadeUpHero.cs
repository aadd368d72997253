namespace Tavro.GameServer;

/// <summary>Fighters whom nobody plays.</summary>
static class MadeUpHero
{
    /// <summary>From level to level of a skill, a hero needs about so many more; the server has no table of them.</summary>
    const double LevelsOfRaise = 37;

    /// <summary>From this level on they have found a second accessory, and copies of both to combine.</summary>
    const int OfTwoThings = 20;

    /// <summary>What a level counts for with its gear and skills, before accessories.</summary>
    const int PowerOfLevel = 640;

    const int FirstSkills = 2, LevelsOfSkill = 4, HighestSkill = 10;

    /// <summary>A way through the skill tree that every class has.</summary>
    static readonly int[] leftWay = [0, 1, 2, 4, 6, 10, 12, 13, 15, 19], rightWay = [0, 1, 3, 5, 8, 11, 12, 14, 17, 19];

    /// <summary>Accessories that every class may wear: from which level, the first id, how many, and by what two of them raise the battle point.</summary>
    static readonly (int Level, int First, int Count, double Worth)[] shelves =
        [(0, 0, 16, 1.07), (40, 22, 8, 1.07), (90, 30, 13, 1.1), (160, 43, 10, 1.14), (400, 59, 5, 1.36)];

    /// <summary>About the battle point that the game would reckon, for which the server has not the tables.</summary>
    public static double PowerAt(int level) => PowerOfLevel * level * ShelfOf(level).Worth;

    /// <summary>From the same dice comes the same hero: on a higher level only stronger, with more skills.</summary>
    /// <param name="gear">About the level of each piece.</param>
    public static DataPlayerInGamePlay Draw(Random dice, int level, double gear)
    {
        var shelf = ShelfOf(level);
        var worn = dice.Next(shelf.Count);
        return new DataPlayerInGamePlay
        {
            h = dice.Next(DataPlayerInGamePlay.LastHero + 1), l = level,
            w = Piece(), a = Piece(), r = Piece(), v = Piece(), sn = dice.Next(3) == 0 ? -1 : dice.Next(8),
            al = WornBy(level, shelf.First + worn, dice.Next(4), shelf.First + (worn + 1 + dice.Next(shelf.Count - 1)) % shelf.Count, dice.Next(3)),
            // Last, since each skill throws once more.
            sl = [.. (dice.Next(2) == 0 ? leftWay : rightWay).Take(FirstSkills + level / LevelsOfSkill)
                .SelectMany(node => new[] { node * 100, Math.Min(HighestSkill, 1 + (int)(level / LevelsOfRaise * (.6 + .4 * dice.NextDouble()))) })],
        };

        static List<int> WornBy(int level, int first, int firstLevel, int second, int secondLevel) =>
            level >= OfTwoThings ? [first, firstLevel, second, secondLevel] : [first, 0, -1, 0];

        int Piece() => (int)(gear * (.85 + .3 * dice.NextDouble()));
    }

    static (int Level, int First, int Count, double Worth) ShelfOf(int level) => Array.FindLast(shelves, shelf => shelf.Level <= level);
}
