namespace Tavro.Developer;

/// <summary>Hands the text field on its object to the trick mode, which goes on with the round that is typed there.</summary>
public sealed class CheatRoundEntry : Component
{
    protected override void OnStart()
    {
        Object.Active = GameManager.Instance.isTest;
        if (ManagerModeBase.Instance is not ManagerTrickMode mode) return;
        mode.cheatRound = Get<TextField>()!;
        mode.cheatRound.OnSubmit.Add(mode.CheatRound);
    }
}
