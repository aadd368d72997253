using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>The sample player in the real arena, against an equal. No fault may be logged.</summary>
sealed class ArenaFight : IDisposable
{
    /// <param name="player">Who fights.</param>
    /// <param name="rival">The opponent's kind; it stands still until <see cref="ArenaSamples.LetBothPlay"/>.</param>
    /// <param name="gold">The bet.</param>
    /// <param name="soul">The bet.</param>
    /// <param name="mode">Which duel.</param>
    /// <param name="before">Changes the opponent's record or the player's.</param>
    public ArenaFight(
        SamplePlayer? player = null, int rival = 0, int gold = 0, int soul = 0, TypeMode mode = TypeMode.PVPMode, Action<DataPlayerInGamePlay>? before = null)
    {
        Game = new SampleGame(player, scene: () =>
        {
            Numbers.SetArena();
            var record = ArenaSamples.Rival(rival);
            (Saved.isPlayingBattlePVP, GameManager.Instance.dataPlayerCreated.isLoggedGoogle) = (true, true);
            before?.Invoke(record);
            ArenaSamples.Fight(record, mode, gold, soul);
        });
        if (mode == TypeMode.PVPMode) Rival.autoController.SetAutoPlayer(false);
    }

    public SampleGame Game { get; }

    public static ManagerPVPMode Mode => (ManagerPVPMode)ManagerModeBase.Instance;
    public static PlayerController Own => Mode.mController;
    public static PlayerController Rival => Mode.eController!;
    public static DataPlayer Saved => GameManager.Instance.currentDataPlayer;
    public static ControlUIWinLosePVP Result => Mode.controlUIPVP.controlWinLosePVP;

    public static string Music => SoundManager.Instance.audioPlayBgm.Clip!.Name;

    public static float ShareOf(PlayerController fighter) => fighter.stat.health.Hp / fighter.stat.health.GetFinal();

    public static bool IsCheering(PlayerController fighter) => fighter.skeletonAnimation.On(PlayerSpineController.GestureTrack)?.Name == "victory";

    public void Begin() => Game.World.Until(static () => Own.isControl);

    public static void Fell(PlayerController fighter) => fighter.stat.health.Minus(float.MaxValue);

    /// <summary>Until the result has counted its numbers up.</summary>
    public void Settle()
    {
        Game.World.Until(static () => Mode.canBackToMenu, 200);
        Game.World.Run(1.5);
    }

    public void End(bool isWon)
    {
        Begin();
        Fell(isWon ? Rival : Own);
        Settle();
    }

    public void Dispose()
    {
        var faults = Game.Faults.ToList();
        Game.Dispose();
        Assert.Empty(faults);
    }
}
