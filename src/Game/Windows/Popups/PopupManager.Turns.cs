using static Tavro.Windows.Turn;

namespace Tavro.Windows;

/// <summary>What comes by itself, in the order in which it takes the screen.</summary>
public enum Turn
{
    /// <summary>What a battle has brought.</summary>
    Loot,

    /// <summary>The gift for coming back.</summary>
    Welcome,

    /// <summary>A new tier, right after the notice of its purchase.</summary>
    Membership,

    /// <summary>What was just bought, once its notices are read.</summary>
    Purchase,

    Reward,

    /// <summary>What has come over open windows, and is read when they are closed.</summary>
    RewardOfDay,

    Level,

    /// <summary>The buttons of a result.</summary>
    Buttons,

    /// <summary>A question, or news of their own.</summary>
    Question,

    /// <summary>The buttons of what the road has opened.</summary>
    Feature,

    Lesson,
    Offer,
}

/// <summary>The queue of all that comes by itself. Nothing else looks whether the screen is free.</summary>
public sealed partial class PopupManager
{
    readonly List<(Turn Turn, Component Owner, double Due, Action Show)> waiting = [];

    /// <summary>For how long there has been nothing to read, in seconds.</summary>
    float calm;

    /// <summary>Whoever has just clicked something away shall not click into what comes next.</summary>
    static float CalmBefore(Turn turn) => turn switch
    {
        Turn.Loot or Reward => .2f,
        Buttons => .25f,
        Offer => .5f,
        _ => 0,
    };

    /// <summary>Shows this when its turn has come, and so many seconds from now at the earliest; never, if its owner is gone by then.</summary>
    public void InTurn(Turn turn, Component owner, Action show, float after = 0)
    {
        var place = waiting.FindIndex(other => other.Turn > turn);
        waiting.Insert(place < 0 ? waiting.Count : place, (turn, owner, Clock.RealTime + after, show));
    }

    /// <summary>It would be in nobody's way now, and nobody waits who comes before.</summary>
    public bool IsFreeFor(Turn turn)
    {
        if (calm < CalmBefore(turn) || !HasRoomFor(turn)) return false;
        foreach (var other in waiting)
            if (other.Turn < turn && HasRoomFor(other.Turn))
                return false;
        return true;
    }

    bool HasRoomFor(Turn turn)
    {
        var (menu, isTaught) = (SceneMainMenu.controls, TutorialUiManager.Instance is { isPlaying: true });
        if (turn == Membership) return menu is not { controlsUI.IsTelling: true };
        // Only the menu can show these.
        if (turn == Purchase) return IsAllPopupClose && menu is { controlsUI.IsTelling: false };
        if (menu is null && turn is Turn.Loot or Reward or RewardOfDay) return false;
        return IsAllPopupClose && menu is not { controlsUI.IsReading: true }
            && (!isTaught || turn is Turn.Loot or Welcome or Reward or RewardOfDay or Buttons or Feature)
            && (menu is null || menu.controlsUI.IsAllPopupClose || turn is not (Welcome or RewardOfDay or Feature or Lesson or Offer))
            && (turn != Offer || menu is { IsTeachingFirst: false, controlsUI.controlPanelRight.IsUnfolded: false });
    }

    void TakeTurns()
    {
        calm = IsAllPopupClose && SceneMainMenu.controls is not { controlsUI.IsReading: true } ? calm + Clock.RealDelta : 0;
        if (waiting.Count == 0) return;
        waiting.RemoveAll(static one => !one.Owner.Alive());
        var next = waiting.FindIndex(one => Clock.RealTime >= one.Due && IsFreeFor(one.Turn));
        if (next < 0) return;
        var show = waiting[next].Show;
        waiting.RemoveAt(next);
        show();
    }
}
