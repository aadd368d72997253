using Tavro.Stat;

namespace Tavro.HeroUI;

/// <summary>The chosen hero's name and strength.</summary>
public sealed class ControlInfoPlayer : HeroPanel
{
    /// <summary>While the window opens, the numbers are just there: nobody has chosen another hero yet.</summary>
    const float SecondsToOpen = .5f;

    public Label namePlayer = null!;
    public Label damagePlayer = null!;
    public Label defensePlayer = null!;
    public Label healthPlayer = null!;

    double opened;

    protected override void OnEnabled() => opened = Clock.RealTime;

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

    /// <summary>Runs from the last hero's number to this one's.</summary>
    void Count(Label label, int to)
    {
        var counter = label.Get<Counter>() ?? label.Object.Add(new Counter { label = label, Write = static number => number.ToString() });
        if (Clock.RealTime < opened + SecondsToOpen) counter.Jump(to);
        else counter.Value = to;
    }
}
