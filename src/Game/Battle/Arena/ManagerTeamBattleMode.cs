namespace Tavro.Battle;

/// <summary>A fight in the arena that the player only watches.</summary>
public sealed class ManagerTeamBattleMode : ManagerPVPMode
{
    protected override string SceneTitle => "Game Team Battle Mode";

    protected override bool IsWatched => true;

    protected override void OnWake()
    {
        ModeManager.Instance.CurrentModePlay = TypeMode.TeamBattle;
        base.OnWake();
    }
}

/// <summary>An arena without potions.</summary>
public sealed class ManagerMapTeamBattle : ManagerMapPVP
{
    public override void UpdateMap(int mapId) => PutUp(mapId);
}
