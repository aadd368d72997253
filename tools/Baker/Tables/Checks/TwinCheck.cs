namespace Tavro.Baker.Tables;

/// <summary>A line that was copied and not changed enough: the game would take the first of the two, or both.</summary>
sealed class TwinCheck(Design design, Mistakes mistakes)
{
    /// <summary>How many of a table's first columns tell its lines apart, where it is not one. None where lines may be alike.</summary>
    static readonly Dictionary<string, int> keys = new()
    {
        ["arena/bots"] = 2, ["battle/event-coins"] = 3, ["equipment/looks"] = 3, ["events/long-climb"] = 2, ["events/right-on-time"] = 2,
        ["events/wheels"] = All, ["events/day-by-day"] = All, ["events/midwinter-wheel"] = All, ["events/pumpkin-wheel"] = All, ["gifts/videos"] = All,
        ["heroes/trials"] = All, ["items/chest-contents"] = 2, ["items/first-finds"] = 3, ["items/rarity-items"] = 2,
        ["items/stage-drops"] = 5, ["shop/costumes"] = 2, ["shop/packs"] = 2, ["skills/levels"] = 2, ["skills/tuning"] = 2, ["social/rewards"] = All,
        ["stages/raids"] = 2,
        ["arena/rules"] = 0, ["battle/difficulties"] = 0, ["enemies/second-states"] = 0, ["trick/difficulties"] = 0, ["trick/wheel"] = 0,
        ["stages/first-battle"] = 0, ["stages/raid-waves"] = 0,
    };

    const int All = int.MaxValue;

    public void Run()
    {
        foreach (var table in design.Tables.Used)
        {
            var key = StageCheck.IsOfMap(table) || OrderCheck.IsByPlace(table) ? 0 : keys.GetValueOrDefault(table, 1);
            if (key == 0) continue;
            var sheet = design.Tables.Sheet(table);
            foreach (var twins in sheet.Written.GroupBy(row => string.Join(',', row.Values.Take(key))).Where(static lines => lines.Count() > 1))
                mistakes.Add(twins.Last(), twins.Last().Keys.First(), $"line {twins.First().Line} is for {twins.Key} already");
        }
    }
}
