namespace Tavro.Tutorial;

/// <summary>What the analytics call a lesson.</summary>
public enum TypeTutorials
{
    NONE, TUT_START, TUT_MM_FIRST_GAME, TUT_MM_UPGRADE_ITEM, TUT_MM_SHOP, TUT_MM_SKIP_BATTLE, TUT_MM_UPGRADE_SKILL, TUT_MM_CLICK_ADS,
    TUT_MM_ACHIEVEMENT, TUT_MM_DAILY_QUEST, TUT_MM_ACCESSORY, TUT_MM_ACCESSORY_CRAFT, TUT_MM_ACCESSORY_INVENTORY, TUT_MM_ACCESSORY_EQUIP,
    TUT_MM_ACCESSORY_COMBINE, TUT_STAGE1_WINGAME,
}

/// <summary>The side of the hole on which the words stand.</summary>
public enum TextBoxPosType { Top, Bottom, Right, Left }

/// <summary>The drag out of the hole that a step waits for.</summary>
public enum DragOutType { None, Left, Right }
