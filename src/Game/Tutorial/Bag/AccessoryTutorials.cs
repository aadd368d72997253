namespace Tavro.Tutorial;

/// <summary>Shows the bag's button. The lessons of its pages take over from there.</summary>
public sealed class TutorialAccessory : TutorialController
{
    const int LastLevel = 29;

    protected override void OnStart()
    {
        base.OnStart();
        CallEvery(Active, 1, 1);
    }

    /// <summary>The bag is open, and new to a hero of this level.</summary>
    public static bool Suits => ModeManager.Instance.CanUnlockAccessory
        && Manager.currentDataPlayer.Level is <= LastLevel and var level && level >= ModeManager.Instance.RequireLevelToUnlockAccessory;

    public override void CheckCondition() => isCanPlay = IsMenuIdle && Suits && !SceneMainMenu.controls!.HasTaughtEnough
        && SceneMainMenu.controls.controlsUI.controlPanelRight?.buttonAccessory is { Object.ActiveInTree: true };
}

/// <summary>The lesson of one page of the bag, which offers it whenever it comes into sight.</summary>
public abstract class BagTutorial : TutorialController
{
    /// <summary>As they are stored, counted from 0.</summary>
    const int FirstLevel = 2, LastLevel = 19;

    /// <summary>It would begin on its page, were no other lesson playing.</summary>
    public bool IsDue => !isPlaying && !IsComplete && Suits;

    /// <summary>The player owns what it is about.</summary>
    protected virtual bool HasSubject => true;

    protected static ResourcesUtil Owned => ResourcesUtil.Instance;

    bool Suits => Manager.currentDataPlayer.Level is >= FirstLevel and <= LastLevel && HasSubject;

    public override void CheckCondition() => isCanPlay = !Overlay.isPlaying && Suits;

    /// <summary>The first of these that suits begins, once the page has its cells and nothing lies over the bag; none if the page goes before.</summary>
    public static void Offer(Component page, params TutorialController?[] lessons)
    {
        // Who has found the bag alone need not be shown the way.
        if (SceneMainMenu.controls?.tutorialAccessory.IfAlive() is { isPlaying: false } way) way.CompleteTutorial();
        if (Array.Exists(lessons, static lesson => lesson.Alive())) page.RestartRoutine(nameof(DelayActiveTutorial), DelayActiveTutorial(lessons));
    }

    static IEnumerator<Wait> DelayActiveTutorial(TutorialController?[] lessons)
    {
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        while (!BagPages.IsInFront) yield return Wait.Frame;
        foreach (var lesson in lessons) Log.Try(() => lesson.IfAlive()?.Active());
    }
}

public sealed class TutorialAccessoryInventory : BagTutorial;

public sealed class TutorialAccessoryEquip : BagTutorial
{
    protected override bool HasSubject =>
        Owned.GetResourceAccessory().Count > 0 && Manager.GetCurrDataPlayerCreated().IdAccessory?.Exists(static worn => worn >= 0) != true;
}

public sealed class TutorialAccessoryCraft : BagTutorial
{
    protected override bool HasSubject => Owned.GetResourceRecipes().Count > 0;

    /// <summary>Whoever puts on what he has just made needs no lesson of his own about that.</summary>
    public static void KnowsHowToWear() => SceneMainMenu.controls!.tutorialAccessoryEquip.IfAlive()?.CompleteTutorial();
}

public sealed class TutorialAccessoryCombine : BagTutorial
{
    /// <summary>There are two of a kind that can be raised, the gold for it is there, and nothing has been raised yet.</summary>
    protected override bool HasSubject => !Owned.GetResourceAccessory().Exists(static owned => owned.level > 0)
        && Own.GroupBy(static owned => owned.idItem).Any(static kind => kind.Count() > 1 && IsPayable(AccessoriesHelper.GetAccessoryData(kind.Key)));

    /// <summary>What another hero wears is his: the spare one would be used up for it, which this hero could wear.</summary>
    public static IEnumerable<ItemDistinc> Own => Owned.GetResourceAccessory().Where(static owned =>
        Manager.dataPlayerCreated.WearerOf(owned.idOnInventory) is var wearer && (wearer is null || wearer == Manager.GetCurrDataPlayerCreated()));

    static bool IsPayable(AccessoryData kind) =>
        kind.TopLevel >= 0 && Owned.CheckResource(AccessoriesHelper.GetUpgradeAccessoryData(kind.rarity).goldPrices[0]);
}
