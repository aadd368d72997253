/*
 * Moves the bench skeleton between idle, craft and claim animations as the craft page calls in.
 * Events that the skeleton raises by name come back through HandleEvent, which runs the page's
 * callbacks or starts the aura.
 */
namespace Tavro.ItemsUI;

/// <summary>Plays the bench of the craft page, with its sparks, the aura of what was made, and their sounds.</summary>
public sealed class CraftAccessorySpineController : Component
{
    const string idleWithoutRecipe = "idle_without_recipes", idleBeforeCraft = "idle_before_craft", claim = "claim";
    const string eventShowIcon = "showup_item", eventShowClaim = "showup_text", eventEffectItem = "eff_item";

    /// <summary>By the number of materials, and by rarity.</summary>
    static readonly string[] craft = ["craft", "craft_2", "craft_3"], idleAfterCraft =
        ["idle_after_craft_1", "idle_after_craft_2", "idle_after_craft_3", "idle_after_craft_4", "idle_after_craft_xx", "idle_after_craft_x"];

    public Skeleton anim = null!, effect = null!, effectItemidle = null!;
    public List<string> raritySkin = [];
    public SoundPlayer audioCraft = null!, audioCraftIdle = null!, audioClaim = null!;
    public Action? showIcon, showClaim;

    /// <summary>
    /// Kept by Craft, because the event that starts the aura brings only a name.
    /// </summary>
    RarityType rarity;

    protected override void OnWake() => anim.EventReached += HandleEvent;

    /// <summary>
    /// A show cut short by leaving the page leaves no effects behind.
    /// </summary>
    protected override void OnEnabled() => HideEffects();

    public void Select(RarityType rarity)
    {
        anim.Idle(idleBeforeCraft);
        // raritySkin needs an entry for the number of each rarity selected here.
        anim.Look = raritySkin[(int)rarity];
        // Going from recipe to recipe does not restart the sound.
        if (!audioCraftIdle.IsPlaying) audioCraftIdle.Play();
    }

    public void UnSelect()
    {
        anim.Idle(idleWithoutRecipe);
        audioCraftIdle.Stop();
    }

    public void Craft(int count, RarityType rarity)
    {
        this.rarity = rarity;
        // One material plays "craft" and two "craft_2"; five give index 4, clamped to 2, so
        // "craft_3". Zero also ends at "craft".
        anim.Play(0, craft[Math.Clamp(count - 1, 0, craft.Length - 1)]);
        anim.Queue(0, idleAfterCraft[(int)rarity], true);
        effect.Object.Active = true;
        effect.Play(0, craft[0]);
        audioCraftIdle.Stop();
        audioCraft.Play();
    }

    public void Claim()
    {
        HideEffects();
        anim.Play(0, claim);
        anim.Queue(0, idleWithoutRecipe, true);
        audioClaim.Play();
    }

    void HideEffects() => effect.Object.Active = effectItemidle.Object.Active = false;

    public void HandleEvent(Playing playing, string name)
    {
        switch (name)
        {
            case eventShowIcon: showIcon?.Invoke(); break;
            case eventShowClaim: showClaim?.Invoke(); break;
            case eventEffectItem:
                // A BASIC accessory gets no aura; rarity number 2 plays "idle_after_craft_3".
                effectItemidle.Object.Active = rarity != RarityType.BASIC;
                if (rarity != RarityType.BASIC) effectItemidle.Play(0, $"idle_after_craft_{(int)rarity + 1}", true);
                break;
        }
    }
}
