namespace Tavro.BattleUI;

/// <summary>The last window before a battle: what it pays and costs, and the button that starts it, once.</summary>
public abstract class ControlRequestMapBase : AnimatorPanel
{
    /// <summary>Each map has one story for the stages up to this one, and another for the rest.</summary>
    const int LastOfFirstStory = 5;

    public Label? txttitleMap, txtdesMap, txtRewardGold, txtRewardExp, txtNumStatmina;
    public Button? btnSkipBattle;

    /// <summary>Shown while the battle may not be skipped.</summary>
    public SceneObject? notiSkip;

    public BoxPowerUp? boxPowerUp;

    /// <summary>What the prepared battle costs.</summary>
    [Live] public int stamina;

    [Live] public bool isClickedStart;

    protected static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    public virtual void SetInfoRequest(
        TypeLevelMap typeMap, int indexMap, int stageId, string titleMap, string desMap, float rwGold, float rwExp, int vStamina)
    { }

    public virtual void SetInfoRequest(int vstamina, int vsoul, int numPlayed) { }

    public virtual void SetInfoPowerUp() { }

    /// <summary>The Play button.</summary>
    public virtual void PlayGame() { }

    /// <summary>All checks have passed.</summary>
    public virtual void StartGame() { }

    protected override void OnStart() => boxPowerUp?.onLackResource += LackResource;

    public void LackResource() => Menu.OpenNotificationLackResource(TypeTabShop.Soul);

    /// <summary>Opens the request of a stage of the campaign.</summary>
    /// <param name="level">The map.</param>
    public void RequestSelectMap(TypeLevelMap typeMap, int level, int stageId)
    {
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.ClickButton);
        Menu.controlUISkipBattle?.SetInfoBasePVE(typeMap, level, stageId);
        Manager?.OpenPopupAndKeepParent(TypeWindowInMainMenu.MapRequest);
        var stage = MapLevelManager.Instance.GetDataStageRaw(level, stageId);
        var difficulties = ObjectDataManager.Instance.listDataGameDifficult;
        var difficulty = difficulties.ElementAtOrDefault(UtilityGame.GetTypeMapId(typeMap)) ?? difficulties[0];
        var (gold, exp) = (difficulty.bonusGold * stage.rwGold, difficulty.bonusExp * stage.rwExp);
        SetInfoMapRequest(typeMap, level, stageId, ControlMapLevel.NameOf(level), StoryOf(level, stageId), gold, exp, stage.stamina);
        // Whoever has opened the window may yet choose another difficulty within this frame.
        CallLater(TeachToSkip, 0);
    }

    static void TeachToSkip()
    {
        if (Menu.controlRequestMap is { IsOpened: true, IsMastered: true }) SceneMainMenu.controls?.ActiveTutorialSkipBattle();
    }

    public void SetInfoMapRequest(TypeLevelMap typeMap, int indexMap, int stageId, string titleMap, string desMap, float rwGold, float rwExp, int vStamina)
    {
        SetInfoRequest(typeMap, indexMap, stageId, titleMap, desMap, rwGold, rwExp, vStamina);
        SetInfoPowerUp();
    }

    public static string StoryOf(int mapId, int stageId) =>
        Localize.GetLocalizedString($"stage_description_map_{mapId}_group_{(stageId > LastOfFirstStory ? 1 : 0)}");
}
