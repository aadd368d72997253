namespace Tavro.BattleUI;

/// <summary>The two buttons of auto-play; a ring turns around one that is on.</summary>
public sealed class ControlUIAuto : Component
{
    const string KeyTold = "ToldOfAuto";
    const float SecondsOfNews = 12;

    public Button btnAutoAttack = null!, btnAutoSkill = null!;
    public SceneObject effectAutoAttack = null!, effectAutoSkill = null!;

    /// <summary>Says once what the two are.</summary>
    public SceneObject autoNews = null!;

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
        if (Preferences.HasKey(KeyTold)) return;
        Preferences.SetInt(KeyTold, 1);
        autoNews.Active = true;
        CallLater(HideNews, SecondsOfNews);
    }

    public void DeActiveAuto() => btnAutoAttack.Object.Active = btnAutoSkill.Object.Active = autoNews.Active = false;

    void HideNews() => autoNews.Active = false;

    public void OnClickAutoAttack()
    {
        ManagerModeBase.Instance.controlUI.ClickAutoAttack();
        ShowSwitches();
        HideNews();
    }

    public void OnClickAutoSkill()
    {
        ManagerModeBase.Instance.controlUI.ClickAutoSkill();
        ShowSwitches();
        HideNews();
    }

    void ShowSwitches() =>
        (effectAutoAttack.Active, effectAutoSkill.Active) = (GameManager.Instance.isActivedAutoAttack, GameManager.Instance.isActivedAutoSkill);
}
