/*
 * Turns the state of the combine page into animations on the altar's skeleton, and animation
 * events back into calls on the page. The page first assigns the callbacks, then picks an idle
 * through Refresh or a SelectItem method whenever its choice changes, and finally calls Combine
 * with an outcome that is already settled. From there the animation sets the pace: HandleEvent
 * plays the sounds tied to each event and invokes the matching callback.
 */
namespace Tavro.ItemsUI;

/// <summary>
/// Ties a clip to an event name. Several entries may share a name, and HandleEvent then plays them
/// all.
/// </summary>
public sealed class KeyAudio
{
    public string keyEvent = "";
    public SoundClip? clip;
}

/// <summary>Plays the altar of the combine page, and passes its moments on to the page.</summary>
public sealed class CombineAccessorySpineController : Component
{
    const string claim = "claim", idleWithoutItem = "idle_without_items", idleAfterCombine = "idle_after_combine";
    const string combine2 = "combine_2", combineFail2 = "combine_fail_2", combineSuccess2 = "combine_success_2";
    const string combine3 = "combine_3", combineFail3 = "combine_fail_3", combineSuccess3 = "combine_success_3";
    const string idleBeforeCombine1 = "idle_before_combine_1", idleBeforeCombine12 = "idle_before_combine_2", idleBeforeCombine123 = "idle_before_combine_3";
    /// <summary>
    /// The digits in the constants tell which sockets are filled, but those in the animation names
    /// do not: socket 3 alone plays number 4, and 1 with 3 plays number 5.
    /// </summary>
    const string idleBeforeCombine3 = "idle_before_combine_4", idleBeforeCombine13 = "idle_before_combine_5";
    /// <summary>
    /// These must match the event names in the skeleton's data; a name that matches none reaches no
    /// callback.
    /// </summary>
    const string eventHideIconCenter = "hide_item_duoi", eventHideIconTop = "hide_item_tren", eventHideIconClaim = "hide_item_vua_combine";
    const string eventShowIconClaim = "showup_item", eventFailure = "failure";
    const string eventEndCombineFail = "end_combine_fail", eventEndCombineSuccess = "end_combine_success", eventEndClaim = "end_claim";

    public Skeleton anim = null!;
    public List<KeyAudio> keyAudio = [];
    public SoundPlayer audi = null!;
    public SoundClip? clipClaim;
    public Action? hideIconCenter, hideIconTop, hideIconClaim, showIconClaim, showFailure, endCombineFail, endCombineSuccess, endClaim;

    /// <summary>A card or crystal lies beside the two copies.</summary>
    bool fullItem;

    protected override void OnWake() => anim.EventReached += HandleEvent;

    public void Refresh() => Wait(idleWithoutItem);
    public void SelectItem1() => Wait(idleBeforeCombine1);
    public void SelectItem12() => Wait(idleBeforeCombine12);
    public void SelectItem123() => Wait(idleBeforeCombine123);
    public void SelectItem3() => Wait(idleBeforeCombine3);
    public void SelectItem13() => Wait(idleBeforeCombine13);

    void Wait(string idle)
    {
        // Remembered for Combine, which has no other way to know whether the third socket is
        // filled. The idle must thus be up to date before Combine is called.
        fullItem = idle == idleBeforeCombine123;
        anim.Idle(idle);
    }

    public void Combine(bool success)
    {
        // All goes on track 0, one after another. Success with three items runs combine_3,
        // combine_success_3, claim, idle_after_combine; failure with two runs combine_2,
        // combine_fail_2, idle_after_combine.
        anim.Play(0, fullItem ? combine3 : combine2);
        if (success)
        {
            anim.Queue(0, fullItem ? combineSuccess3 : combineSuccess2);
            anim.Queue(0, claim);
        }
        else anim.Queue(0, fullItem ? combineFail3 : combineFail2);
        anim.Queue(0, idleAfterCombine, true);
    }

    /// <summary>
    /// Plays the claim by itself, with its own sound, and ends on the empty altar. Combine queues
    /// the same animation directly and does not pass through here.
    /// </summary>
    public void Claim()
    {
        audi.PlayOnce(clipClaim);
        anim.Play(0, claim);
        anim.Queue(0, idleWithoutItem, true);
    }

    public void HandleEvent(Playing playing, string name)
    {
        foreach (var sound in keyAudio.Where(sound => sound.keyEvent == name)) audi.PlayOnce(sound.clip);
        var callback = name switch
        {
            eventHideIconCenter => hideIconCenter,
            eventHideIconTop => hideIconTop,
            eventHideIconClaim => hideIconClaim,
            eventShowIconClaim => showIconClaim,
            eventFailure => showFailure,
            eventEndCombineFail => endCombineFail,
            eventEndCombineSuccess => endCombineSuccess,
            eventEndClaim => endClaim,
            _ => null,
        };
        // Null for an unlisted event or an unassigned callback, and then only the sounds play.
        callback?.Invoke();
    }
}
