namespace Tavro.Bench;

/// <summary>Plays somebody who pays nothing, from the first launch to the last boss.</summary>
static class LifeBench
{
    public static bool Run(int days)
    {
        var folder = Directory.CreateTempSubdirectory("tavro-life-").FullName;
        var content = new Content(Content.DefaultFolder);
        var calendar = new HandCalendar(new DateTimeOffset(2026, 12, 15, 12, 0, 0, TimeSpan.Zero));
        var diary = new Diary();
        var watch = System.Diagnostics.Stopwatch.StartNew();
        for (var day = 0; day < days; day++)
        {
            using var visit = new Visit(folder, calendar, content, diary);
            try
            {
                visit.Live();
            }
            catch (Exception failure)
            {
                Console.Error.WriteLine($"{visit.Situation}\n{failure}");
                return false;
            }
            calendar.Advance(TimeSpan.FromHours(9));
            Console.WriteLine($"visit {diary.Visits}, {watch.Elapsed.TotalSeconds:0} s, {calendar.GetUtcNow()}");
        }
        Directory.Delete(folder, true);
        return true;
    }
}
