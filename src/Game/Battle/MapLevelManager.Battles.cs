/*
 * Starts campaign, raid, survival and trick battles. Each start hands DataSceneManager the
 * battle's settings, with the player's gold and experience ratios and an event coin rate, and only
 * then loads the scene. Survival and trick mode also spend the chosen power-ups first, while the
 * campaign start only passes on a flag for them.
 */
namespace Tavro.Battle;

/// <summary>The way into a battle. Stamina and turns were paid before.</summary>
public sealed partial class MapLevelManager
{
    public int MaxItemsPowerUp => ModeManager.Instance.CurrentModePlay == TypeMode.PVEMode ? 10 : 1;

    /// <summary>
    /// Looked up at each use, as are the two ratios, so a battle gets the values of the moment it
    /// starts.
    /// </summary>
    static EventCoinMapData EventCoins => ObjectDataManager.Instance.eventCoinMapData;
    static int RatioGold => GameManager.Instance.dataPlayerCreated.RatioGold;
    static int RatioExp => GameManager.Instance.dataPlayerCreated.RatioExp;

    // ---- power-ups ----

    public int GetTotalPowerUp(int index)
    {
        // An index outside the list, negative ones included, gives null here and ends as a logged
        // error and a count of 0.
        if (ResourcesUtil.Instance.GetResourcePowerUp().ElementAtOrDefault(index) is { } powerUp) return powerUp.total;
        Log.Error($"There is no power-up {index}");
        return 0;
    }

    /// <summary>
    /// Spends one and tells whether that worked. The length check comes first, so an index past the
    /// names returns false without GetTotalPowerUp logging an error.
    /// </summary>
    public bool UsedPower(int index) =>
        index < UtilityGame.listNamePowerUp.Length && GetTotalPowerUp(index) > 0 && ResourcesUtil.Instance.SubResource(TypeResources.PowerUp, index, 1, true);

    /// <summary>A power-up is the same in every mode and stage.</summary>
    public void UsePowerUp(bool[] powerUps, TypeMode typeMode, int mapId, int stageId)
    {
        // The position in the array is the power-up's index: true, false, true tries to spend one
        // each of 0 and 2.
        for (var i = 0; i < powerUps.Length; i++)
            if (powerUps[i])
                UsedPower(i);
    }

    // ---- starting ----

    public void StartMapLevel(TypeLevelMap typeMap, int mapId, int stageId, bool powerUps)
    {
        // The window may have led on to another than was chosen on the map.
        (mapIdSelected, stageIdSelected) = (mapId, stageId);
        DataSceneManager.Instance.SaveDataPVE(typeMap, mapId, stageId, powerUps, RatioGold, RatioExp, EventCoins.GetPVERate(typeMap, mapId, stageId));
        SceneManager.Instance.LoadScence(NameScene.gameplayPVEMode, true);
    }

    /// <summary>
    /// Leaves mapIdSelected and stageIdSelected alone, so GetLevelMap still counts from the stage
    /// chosen for the campaign.
    /// </summary>
    public void StartRaidLevel(TypeLevelMap typeMap, int mapId, int stageId)
    {
        DataSceneManager.Instance.SaveDataRaid(typeMap, mapId, stageId, RatioGold, RatioExp, EventCoins.GetPVERate(typeMap, mapId, stageId));
        SceneManager.Instance.LoadScence(NameScene.gameplayRaidMode, true);
    }

    public void StartSurvival(bool[] powerUps)
    {
        UsePowerUp(powerUps, TypeMode.PVEMode, 0, 0);
        DataSceneManager.Instance.SaveDataSurvival(powerUps, RatioGold, RatioExp, EventCoins.SurvivalRate);
        SceneManager.Instance.LoadScence(NameScene.gameplayServivalMode, true);
    }

    public void StartTrickMode(bool[] powerUps)
    {
        UsePowerUp(powerUps, TypeMode.PVEMode, 0, 0);
        // Trick mode takes its event coin rate from survival.
        DataSceneManager.Instance.SaveDataTrickMode(powerUps, RatioGold, RatioExp, EventCoins.SurvivalRate);
        SceneManager.Instance.LoadScence(NameScene.gameplayTrickGameMode, true);
    }
}
