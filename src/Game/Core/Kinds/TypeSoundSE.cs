namespace Tavro.Core;

/// <summary>Sounds of the interface, each with one or more clips.</summary>
public enum TypeSoundSE
{
    StartGame, ClickButton, ShowPopUp, HidePopUp, Unlock, DeleteChar, UpdateGold, UpdateSoul, BuyPackage,
    Victory, Defeat, Deined, SkipBattle, TakeScreenshot, TutorialComplete, TutorialClickOutSide, PVPReady,
    PVPFight, PVPOpenGate, PVPCloseGate, PVPKiemDat, OpenChest,
}
