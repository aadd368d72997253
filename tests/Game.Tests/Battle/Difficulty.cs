namespace Tavro.Tests;

static class Difficulty
{
    /// <summary>Fixes how many times stronger enemies are and how much more they pay, so that a test's numbers outlive the next balancing.</summary>
    public static DataGameDifficult Multiplies(TypeLevelMap difficulty, float by)
    {
        var row = ObjectDataManager.Instance.listDataGameDifficult[UtilityGame.GetTypeMapId(difficulty)];
        (row.hp, row.damage, row.def) = (by, by, by);
        (row.gold, row.exp, row.bonusGold, row.bonusExp) = (by, by, by, by);
        return row;
    }
}
