namespace Tavro.Menu;

/// <summary>The main things to do, and the way into the campaign.</summary>
public sealed class ControlUIPanelBottom : MenuBar
{
    public SceneObject? notiSurvival, notiPVP, notiUpdate, notiSkill;

    /// <summary>Where Play leads.</summary>
    public Label nextStage = null!;

    /// <summary>Draws a new player's eye to Play.</summary>
    public ClipPlayer invitation = null!;

    protected override void OnStart()
    {
        if (!SceneMainMenu.HasHero) return;
        ShowNextStage();
        this.RegisterListener(EventID.LevelUp, (_, _) => ShowNextStage());
        if (MapLevelManager.Instance.Road == (TypeLevelMap.Normal, 0, 0)) invitation.Play();
    }

    public void ShowNextStage()
    {
        var maps = MapLevelManager.Instance;
        var road = maps.Road;
        nextStage.Text = $"{Localize.GetLocalizedString(maps.listAllMap[road.Map].nameMap)} {LevelMapSelect.NameOf(road)}";
    }

    public void UpgradeOnclick() => OpenOver(TypeWindowInMainMenu.Update);
    /// <summary>The basic attack, which is chosen first, is seldom what its dot calls for.</summary>
    public void SkillOnClick()
    {
        OpenOver(TypeWindowInMainMenu.Skill);
        Menu.controlsUI.PointOutGrowth(TypeWindowInMainMenu.Skill);
    }

    public void ShopOnClick() => OpenOver(TypeWindowInMainMenu.Shop);
    public void SurvivalOnClick() => OpenOver(TypeWindowInMainMenu.Mode);
    public void PVPOnClick() => OpenOver(TypeWindowInMainMenu.ArenaMode);
    public void StartPVEOnClick() => OpenOver(TypeWindowInMainMenu.MapSelect);

    public void SetNotiSurvivalMode(bool value) => notiSurvival?.Active = value;
    public void SetNotiPVPMode(bool value) => notiPVP?.Active = value;
    public void SetNotificationUpdate(bool value) => notiUpdate?.Active = value;
    public void SetNotificationSkill(bool value) => notiSkill?.Active = value;
}
