namespace Tavro.Bench;

/// <summary>Plays somebody who pays nothing, from the first launch to the last boss on Normal; docs/balance.md says what to aim for.</summary>
static class LifeBench
{
    /// <summary>From noon to the evening, and from there to the next noon.</summary>
    static readonly TimeSpan[] pauses = [TimeSpan.FromHours(8), TimeSpan.FromHours(16)];

    static readonly DateTimeOffset birth = new(2026, 12, 15, 12, 0, 0, TimeSpan.Zero);

    /// <returns>False if the life has ended early.</returns>
    public static bool Run(int visits)
    {
        var (content, calendar, diary) = (new Content(Content.DefaultFolder), new HandCalendar(birth), new Diary(birth));
        var folder = Directory.CreateTempSubdirectory("tavro-life-").FullName;
        var watch = System.Diagnostics.Stopwatch.StartNew();
        var next = birth;
        while (!diary.IsOver && diary.Visits < visits)
        {
            using (var visit = new Visit(folder, calendar, content, diary))
                try
                {
                    visit.Live();
                }
                catch (Exception failure)
                {
                    diary.Print();
                    Console.Error.WriteLine($"{visit.Situation}\n{failure}");
                    return false;
                }
            Console.WriteLine($"visit {diary.Visits}, {diary.Hours:0.00} hours, {watch.Elapsed.TotalSeconds:0} s");
            next += pauses[(diary.Visits - 1) % pauses.Length];
            calendar.Advance(next - calendar.GetUtcNow());
        }
        Directory.Delete(folder, true);
        diary.Print();
        return true;
    }
}
