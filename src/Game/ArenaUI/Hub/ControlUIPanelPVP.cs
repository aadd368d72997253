namespace Tavro.ArenaUI;

public enum TypePVPPopup { Leaderboard, Finding, Vs, UnlockBet, Shop, Package }

/// <summary>Switches between the three views of the arena's window.</summary>
public sealed class ControlUIPanelPVP : Component
{
    public SceneObject leaderBoard = null!, vs = null!, findEnemy = null!;

    /// <summary>The window's; it is away while the gate is there.</summary>
    public SceneObject closeButton = null!;

    /// <summary>Not whenever it is enabled: a window that has only made room for a pop-up must come back with its opponent.</summary>
    protected override void OnWake() => ShowOnlyLeaderBoard();

    public void ShowOnlyLeaderBoard()
    {
        DisableVs();
        DisableFindEnemy();
        EnableLeaderBoard();
    }

    /// <summary>The gate stays in front until it has opened.</summary>
    public void PutBehindGate(TypePVPPopup view)
    {
        if (view == TypePVPPopup.Vs)
        {
            DisableLeaderBoard();
            EnableVs();
        }
        else
        {
            DisableVs();
            EnableLeaderBoard();
        }
        EnableFindEnemy();
    }

    public void EnableLeaderBoard() => Enable(leaderBoard, TypePVPPopup.Leaderboard);

    public void EnableVs() => Enable(vs, TypePVPPopup.Vs);

    public void EnableFindEnemy()
    {
        Enable(findEnemy, TypePVPPopup.Finding);
        closeButton.Active = false;
    }

    public void DisableLeaderBoard() => leaderBoard.Active = false;

    public void DisableVs() => vs.Active = false;

    public void DisableFindEnemy() => (findEnemy.Active, closeButton.Active) = (false, true);

    static void Enable(SceneObject view, TypePVPPopup kind) => (ControlUIPVPMainMenu.typePopup, view.Active) = (kind, true);
}
