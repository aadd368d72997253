namespace Tavro.BattleUI;

/// <summary>The two buttons of auto-play; a ring turns around one that is on.</summary>
public sealed class ControlUIAuto : Component
{
    public Button btnAutoAttack = null!, btnAutoSkill = null!;
    public SceneObject effectAutoAttack = null!, effectAutoSkill = null!;

    /// <summary>Says once what the two are.</summary>
    public ToldOnce autoNews = null!;

    /// <summary>Buttons that the settings have switched off stay away after a revive, too.</summary>
    public void CheckActiveAuto()
    {
        if (GameManager.Instance is { IsActiveAutoMode: true, IsEnableAutoButton: true }) ActiveAuto();
        else DeActiveAuto();
    }

    public void ActiveAuto()
    {
        btnAutoAttack.Object.Active = btnAutoSkill.Object.Active = true;
        ShowSwitches();
        autoNews.Tell();
    }

    public void DeActiveAuto()
    {
        btnAutoAttack.Object.Active = btnAutoSkill.Object.Active = false;
        autoNews.Hide();
    }

    public void OnClickAutoAttack()
    {
        ManagerModeBase.Instance.controlUI.ClickAutoAttack();
        ShowSwitches();
        autoNews.Hide();
    }

    public void OnClickAutoSkill()
    {
        ManagerModeBase.Instance.controlUI.ClickAutoSkill();
        ShowSwitches();
        autoNews.Hide();
    }

    void ShowSwitches() =>
        (effectAutoAttack.Active, effectAutoSkill.Active) = (GameManager.Instance.isActivedAutoAttack, GameManager.Instance.isActivedAutoSkill);
}
