/*
 * Compares numbers that translators typed into sentences with the values in the design tables. A
 * list pairs text keys with the number that should stand there, and a query runs it against each
 * text file in the folder. Mismatches are gathered as language, line and expected number, so one
 * run shows them all.
 */
using System.Text.RegularExpressions;

namespace Tavro.Tests;

/// <summary>Some sentences have a number written into them, which must follow the tables.</summary>
public sealed class WrittenNumberTests
{
    static readonly string texts = Path.Combine(Content.DefaultFolder, "../../content/texts");

    [Fact]
    public void Every_language_writes_the_numbers_that_hold()
    {
        using var bout = new Bout();
        var design = ObjectDataManager.Instance;
        (string Key, double Number)[] written =
        [
            .. design.accessoriesData.CrystalsDataDict.Values.Select(static crystal => ($"crystal_description_{crystal.id}", Math.Round(crystal.value * 100d))),
            .. design.listAchievement.Where(static deed => deed.type is >= AchievementType.Bloodthirsty and <= AchievementType.PerfectArmed)
                .Select(static deed => (deed.idString, (double)deed.totalSteps)),
            ("notification_skipsurvival", design.survivalPlayCondition.staminaCost),
            ("skip_trick_mode", design.trickModePlayCondition.staminaCost),
            ("help_stamina_answer", UtilityGame.MAX_STAMINA),
            ("skill_description_pre_22", design.GetSkill<Skill>(1, 3)!.DataLevel[1].duration),
        ];
        // Single throws when a key is missing or doubled, so that fails the test too. The key is
        // cut off before the search, as it may contain digits itself, and the number must stand
        // alone: 5 is found in "5%" but not in "15" or "50".
        var wrong =
            from file in Directory.GetFiles(texts, "*.txt")
            let lines = File.ReadAllLines(file)
            from told in written
            let line = lines.Single(line => line.StartsWith(told.Key + "\t", StringComparison.Ordinal))
            where !Regex.IsMatch(line[told.Key.Length..], $@"(?<!\d){told.Number}(?!\d)")
            select $"{Path.GetFileNameWithoutExtension(file)} {line}: {told.Number}";
        Assert.Empty(wrong);
    }
}
