using Tavro.Stat;

namespace Tavro.HeroUI;

/// <summary>The chosen hero's name and strength.</summary>
public sealed class ControlInfoPlayer : HeroPanel
{
    public Label namePlayer = null!;
    public Label damagePlayer = null!;
    public Label defensePlayer = null!;
    public Label healthPlayer = null!;

    protected override void UpdateInfo(int place, DataCreatePlayerInfo hero)
    {
        var manager = GameManager.Instance;
        var stats = GameManager.GetHeroStat(hero.idPlayer, manager.GetDataPlayer(place), manager.GetAccessoryIdAndLevelEquipped(place));
        if (stats is null)
        {
            Log.Error("Stats can't be null");
            return;
        }
        namePlayer.Text = hero.Name;
        Count(damagePlayer, stats[StatType.PhysicalDamage]);
        Count(defensePlayer, stats[StatType.PhysicalDefense]);
        Count(healthPlayer, stats[StatType.Health]);
    }

    /// <summary>Runs from the last hero's number to this one's; the first is there at once.</summary>
    static void Count(Label label, int to)
    {
        if (label.Get<Counter>() is { } counter)
        {
            counter.Value = to;
            return;
        }
        label.Object.Add(new Counter { label = label, Write = static number => number.ToString() }).Jump(to);
    }
}
