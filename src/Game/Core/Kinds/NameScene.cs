namespace Tavro.Core;

/// <summary>The scenes, each named like its member.</summary>
public enum NameScene
{
    loadingMenu, SelectCharacter, mainMenu, gameplayPVEMode, gameplayRaidMode, gameplayServivalMode,
    gameplayTrickGameMode, gameplayPVPMode, gameplayHeroTryingMode, loadingScene,
}

/// <summary>Which window the main menu opens again after a battle.</summary>
public enum TypeEventScene
{
    None, OpenMap, OpenStage, OpenSurvival, OpenTrickMode, OpenPVP, OpenLadder, OpenRaid, OpenAccessories,
    OpenUpdateChar, OpenUpgradeSkill,

    /// <summary>Whatever makes the hero stronger now, and then the stage or the ladder where it was lost.</summary>
    GrowFirst,

    /// <summary>The soul that waits under the deeds, and then the hero who is to be paid with it.</summary>
    OpenDeeds,
}
