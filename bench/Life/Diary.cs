namespace Tavro.Bench;

/// <summary>What has happened to a player so far.</summary>
sealed class Diary
{
    public int Visits { get; set; }
    public bool IsOver { get; private set; }
    public int Battles { get; private set; }
    readonly Dictionary<(int, int), int> tries = [];

    public void Note(ManagerModeBase mode)
    {
        Battles++;
        var place = (DataSceneManager.Instance.mapId, DataSceneManager.Instance.stageId);
        tries[place] = tries.GetValueOrDefault(place) + 1;
        Console.WriteLine($"{Battles}: {mode.GetType().Name} {place.mapId + 1}-{place.stageId + 1} {(mode.isWinGame ? "won" : "lost")} {mode.TotalTimePlay} s, "
            + $"level {GameManager.Instance.HeroLv.UILevel}, gold {ResourcesUtil.Instance.GetResourceGold()}, soul {ResourcesUtil.Instance.GetResourceSoul()}, stamina {ResourcesUtil.Instance.GetResourceStamina()}");
    }
}
