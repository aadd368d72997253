namespace Tavro.Stat;

static class Beats
{
    /// <summary>A routine that does something again and again, the first time after one period. The period is asked for anew each time.</summary>
    public static IEnumerator<Wait> Every(Func<float> period, Action beat)
    {
        while (true)
        {
            yield return Wait.Seconds(period());
            beat();
        }
    }
}
