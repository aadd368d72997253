namespace Tavro.Battle;

/// <summary>
/// What the end of a battle pays, while its result is seconds away or the player's next choice may change it. It waits in the store for the hero
/// who fought, under the name of its class, so that a game which ends before that pays it in his next main menu.
/// </summary>
public abstract class PendingPay
{
    static readonly Type[] kinds = [typeof(TrickStake), typeof(LostStage), typeof(WonStage), typeof(EndedRaid), typeof(SurvivalRun), typeof(TrickRun)];

    public List<Item> items = [];

    /// <summary>Where it was won, as the player reads it.</summary>
    public abstract string Title { get; }

    static string Place(int slotId) => $"PendingPay{slotId}.";

    static string KeyOf(Type kind) => Place(GameManager.Instance.selectedSlotId) + kind.Name;

    /// <summary>It is written with the next save, and so is <see cref="Forfeit()"/>.</summary>
    public void Keep()
    {
        items.RemoveAll(static item => item.value < 1);
        Preferences.SetString(KeyOf(GetType()), Json.Write(this));
    }

    /// <summary>Strikes out all that waits for the hero.</summary>
    public static void Forfeit() => Forfeit(GameManager.Instance.selectedSlotId);

    public static void Forfeit(int slotId)
    {
        foreach (var key in Preferences.Keys.Where(key => key.StartsWith(Place(slotId))).ToList()) Preferences.DeleteKey(key);
    }

    /// <summary>Gives the hero whatever is kept for him and strikes it out, each in one save. What fails goes on waiting.</summary>
    /// <returns>What was given.</returns>
    public static List<PendingPay> PayAll()
    {
        var paid = new List<PendingPay>();
        foreach (var kind in kinds)
            if (KeyOf(kind) is var key && Preferences.HasKey(key))
                Log.Try(() => GameManager.Instance.Together(() =>
                {
                    var due = Json.NullIfDamaged(() => (PendingPay?)Json.Read(Preferences.GetString(key), kind), Log.Warning);
                    Preferences.DeleteKey(key);
                    due?.Give();
                    GameManager.Instance.SaveDataToLocal();
                    if (due is not null) paid.Add(due);
                }));
        return paid;
    }

    protected virtual void Give() => ResourcesUtil.Instance.AddResource(items);
}

/// <summary>The gold and soul of a run of the trick mode, which the lucky wheel multiplies or takes, and the further copies of things that it adds.</summary>
public sealed class TrickStake : PendingPay
{
    public override string Title => Localize.GetLocalizedString("feature_name_5");
}

/// <summary>The loot of a stage of the campaign, which is lost unless the hero rises again.</summary>
public sealed class LostStage : PendingPay
{
    public TypeLevelMap difficulty;
    public int map, stage;

    /// <summary>Of the sure things in it, which never drop there again.</summary>
    public List<int> groups = [];

    public override string Title => ManagerPVEMode.TitleOf(map, stage);

    protected override void Give()
    {
        Loot.DroppedGroups(map * UtilityGame.MAX_STAGE_IN_MAP + stage).AddRange(groups);
        GameCounter.Instance.AddPassBattle(1, TypeMode.PVEMode);
        GameManager.Instance.currentDataPlayer.stageIdLose = MapLevelManager.StageKey(difficulty, map, stage);
        base.Give();
    }
}
