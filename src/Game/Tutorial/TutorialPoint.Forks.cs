namespace Tavro.Tutorial;

/// <summary>What has to be so for a step to make sense.</summary>
public enum StepNeed
{
    Nothing,
    GoldForWeapon,
    AccessoryInSight, AccessoriesHidden, Wearable,
    ReadyRecipeToChoose, NoRecipeChosen, MaterialMissing, BagFull, TooDearToCraft, WearOffered,
    MainToChoose, CopyToChoose,
    CraftIsDue, EquipIsDue, CombineIsDue,
}

/// <summary>A lesson takes the player as they come: it asks for nothing that they do not own or cannot pay.</summary>
public sealed partial class TutorialPoint
{
    public StepNeed needs;

    /// <summary>Takes its turn where the need is not met, or the step is learnt. Without one the lesson is over then.</summary>
    public TutorialPoint? otherwise;

    static SceneMainMenu Hub => SceneMainMenu.controls!;

    bool IsNeedMet => needs switch
    {
        StepNeed.GoldForWeapon => CanPay(Item.Gold(Hub.controlsUI.controlUpgradeEquipment!.weapon.valgold)),
        StepNeed.AccessoryInSight => BagPages.Inventory?.firstAccessory is not null,
        StepNeed.AccessoriesHidden => BagPages.Inventory is { wrapAccessory.Object.ActiveInTree: false },
        StepNeed.Wearable => Hub.controlsUI.popupInventoryController?.btnEquip is { Usable: true },
        StepNeed.ReadyRecipeToChoose => BagPages.Craft is { currentItem: null } && BagPages.ReadyRecipe is not null,
        StepNeed.NoRecipeChosen => BagPages.Craft is { currentItem: null },
        StepNeed.MaterialMissing => BagPages.MissingMaterial is not null,
        StepNeed.BagFull => GameManager.Instance.dataPlayerCreated.Inventory.IsFullSlot(TypeResources.Accessory),
        StepNeed.TooDearToCraft => !CanPay(BagPages.Craft!.gridButton.Gold),
        StepNeed.WearOffered => BagPages.Craft!.popupClaim.btnWear.Object.Active,
        StepNeed.MainToChoose => BagPages.Combine is { item1: null, firstAccessory: not null },
        StepNeed.CopyToChoose => BagPages.Combine is { item1: not null, item2: null, firstAccessory: not null },
        StepNeed.CraftIsDue => IsDue(Hub.tutorialAccessoryCraft),
        StepNeed.EquipIsDue => IsDue(Hub.tutorialAccessoryEquip),
        StepNeed.CombineIsDue => IsDue(Hub.tutorialAccessoryCombine),
        _ => true,
    };

    static bool CanPay(Item price) => ResourcesUtil.Instance.CheckResource(price);

    static bool IsDue(TutorialController? lesson) => lesson.IfAlive() is BagTutorial { IsDue: true };

    void PassOver()
    {
        Object.Active = false;
        if (otherwise is null) EndLesson();
        else otherwise.ShowClickHere();
    }
}
