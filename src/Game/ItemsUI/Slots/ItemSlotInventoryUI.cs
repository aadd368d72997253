/*
 * Draws an empty place of the bag as open, locked, or locked with the level that opens it.
 */
namespace Tavro.ItemsUI;

/// <summary>A place of the bag in which nothing lies.</summary>
public sealed class ItemSlotInventoryUI : Component
{
    public SceneObject slotIcon = null!, lockIcon = null!;
    public Label txtUnlock = null!;

    (int Level, string? Sentence) written;

    /// <summary>The first place behind the open ones tells when it will open.</summary>
    public void Show(int place, int open)
    {
        // Places count from zero: with 20 open, 19 is free, 20 names its level and 21 shows only
        // the lock.
        if (place < open) Unlock();
        else if (place == open) Lock(AccessoriesHelper.GetLevelUnlock(GameManager.Instance.dataPlayerCreated.slotInventoryUnlockFree + 1));
        else Lock();
    }

    public void Unlock() => Show(false, false);

    public void Lock() => Show(true, false);

    public void Lock(int levelUnlock)
    {
        Show(true, true);
        var wanted = (levelUnlock, Sentence: Localize.GetLocalizedString("label_slot_at_level"));
        // The text is formatted again only when level or sentence differs; comparing the sentence
        // too lets a change of language through.
        if (wanted != written) txtUnlock.Text = UtilityGame.Format(wanted.Sentence, levelUnlock);
        written = wanted;
    }

    void Show(bool isLocked, bool tellsLevel) => (slotIcon.Active, lockIcon.Active, txtUnlock.Object.Active) = (!isLocked, isLocked, tellsLevel);
}
