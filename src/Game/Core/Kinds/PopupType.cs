namespace Tavro.Core;

/// <summary>The pop-ups that stand above every window.</summary>
public enum PopupType
{
    None, Notification, Info, BigInfo, BuyItem, Language, ScreenShot, BuyTurn, PowerUpVideo, BonusLevelUp, StandIn,
}

/// <summary>How many answers a notice offers: one or two.</summary>
public enum TypeNotificationWindow { Normal, YesNo }
