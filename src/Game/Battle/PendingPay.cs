namespace Tavro.Battle;

/// <summary>
/// What the end of a battle pays unless the player's next choice changes it. It waits in the store, under the name of its class, so that a game
/// which ends before the choice pays it in its next main menu.
/// </summary>
public abstract class PendingPay
{
    public List<Item> items = [];

    /// <summary>Where it was won, as the player reads it.</summary>
    public abstract string Title { get; }

    /// <summary>It is written with the next save, and so is <see cref="Forfeit"/>.</summary>
    public void Keep()
    {
        items.RemoveAll(static item => item.value < 1);
        Preferences.SetString(GetType().Name, Json.Write(this));
    }

    public static void Forfeit<T>() where T : PendingPay => Preferences.DeleteKey(typeof(T).Name);

    /// <summary>Gives what is kept and strikes it out, in one save. If that fails, it goes on waiting.</summary>
    /// <returns>What was given, if anything was.</returns>
    public static T? Pay<T>() where T : PendingPay
    {
        if (!Preferences.HasKey(typeof(T).Name)) return null;
        T? paid = null;
        Log.Try(() => GameManager.Instance.Together(() =>
        {
            var due = Json.NullIfDamaged(static () => Json.Read<T>(Preferences.GetString(typeof(T).Name)), Log.Warning);
            Forfeit<T>();
            due?.Give();
            paid = due;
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
    public int map, stage;

    /// <summary>Of the sure things in it, which never drop there again.</summary>
    public List<int> groups = [];

    public override string Title => ManagerPVEMode.TitleOf(map, stage);

    protected override void Give()
    {
        Loot.DroppedGroups(map * UtilityGame.MAX_STAGE_IN_MAP + stage).AddRange(groups);
        GameCounter.Instance.AddPassBattle(1, TypeMode.PVEMode);
        base.Give();
    }
}
