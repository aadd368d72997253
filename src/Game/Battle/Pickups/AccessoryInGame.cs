/*
 * Throws a material or recipe out, lets it hover where it lands and adds it to the battle's loot
 * when a player touches it. ThrowAccessory sets its worth and look and starts the clock for Leave;
 * TouchGround ends the fall and sets isGround, without which Touch does nothing. When the time is
 * up, Leave sends an owed thing to the hero through FlyTo and lets any other fade ungranted.
 */
using System.Collections.Immutable;

namespace Tavro.Battle;

/// <summary>A material or a recipe. It can be taken once it has landed.</summary>
public sealed class AccessoryInGame : Pickup
{
    const float Hover = .4f, SinkSpeed = .2f, Bob = .2f, BobSeconds = 1.5f, Grows = .5f, Appears = .3f, Fades = .8f;

    /// <summary>The halo of a recipe, by the rarity of what it makes.</summary>
    static readonly ImmutableArray<string> halos = ["basic", "common", "elite", "unique", "legendary", "legendary"];

    public SpriteRenderer spriteRender = null!;
    public SceneObject particle = null!;
    public Skeleton spine = null!;
    public SceneObject textSoul = null!;
    public int timeDestroy = 8;

    [Live] public TypeResources type;
    [Live] public int id, quantity;
    [Live] public bool isGround;

    /// <summary>The stage owes it to the player: left lying, it comes to the hero.</summary>
    [Live] public bool isOwed;

    /// <summary>Null for a material.</summary>
    string? halo;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The base locks the pickup through isTake; here isGround is the lock instead, so isTake
        // is cleared after the base call. isOwed is cleared too, and has to be set after enabling.
        isTake = isGround = isOwed = false;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // The base stops only the tweens of the pickup's own object; the picture's object has its
        // own.
        spriteRender.Object.StopTweens();
    }

    public void ThrowAccessory(TypeResources type, int id, int quantity)
    {
        (this.type, this.id, this.quantity) = (type, id, quantity);
        Throw(new Vector2(20 * RandNumber.Random(-5, 5), RandNumber.Random(150, 200)));
        this.StartDelayMethod(timeDestroy, Leave);

        var thing = AccessoriesHelper.GetItemData(type, id)!;
        var recipe = thing as RecipeData;
        // A rarity outside 0 to 5 gives null, and the recipe then lies there without a halo.
        halo = recipe is null ? null : halos.ElementAtOrDefault((int)AccessoriesHelper.GetAccessoryData(recipe.idAccessory).rarity);
        (spine.Object.Active, particle.Active) = (false, recipe is null);
        spriteRender.Image = ObjectDataManager.Instance.GetIconAccessory(thing.spriteName);
        spriteRender.Alpha = 0;
        spriteRender.TweenAlpha(1, Appears);
        spriteRender.Object.LocalScale = new Vector2(recipe is null ? .3f : .15f);
        spriteRender.Object.TweenScale(recipe is null ? .5f : .35f, Grows);
    }

    protected override void TouchGround()
    {
        if (isGround) return;
        isGround = true;
        rigitBody.Stop();
        // A kinematic body counts as taken only together with isTake, which stays false here, so
        // FlyTo still works on a landed thing.
        rigitBody.Kinematic = true;
        var height = ManagerModeBase.Instance.groundY + Hover;
        // Dividing the way by the speed keeps the sinking even: .6 above the height takes 3
        // seconds.
        Object.TweenY(height, Math.Abs(Position.Y - height) / SinkSpeed).OnComplete(() => Object.TweenY(height + Bob, BobSeconds).Ease(Easing.Linear).Swing());
        if (halo is null) return;
        spine.Object.Active = true;
        spine.Reset();
        spine.Play(0, halo, true);
    }

    protected override void LiftOff()
    {
        // One caught in mid-air has not landed, and Touch would refuse it at the end of its
        // flight.
        isGround = true;
        spriteRender.Object.StopTweens();
        spriteRender.Alpha = 1;
    }

    protected override void Touch(SceneObject other)
    {
        if (other.Tag != Tags.Player || !isGround) return;
        GrantOnce(other);
        // Comes before FadeOut, since it stops the routines and would cancel the despawn that
        // FadeOut plans.
        Take();
        if (halo is not null) spine.Play(0, halo + "_claim");
        ShowAmount(textSoul, quantity);
        FadeOut();
    }

    protected override void Grant(SceneObject taker) => ManagerModeBase.Instance.AddAccessory(type, id, quantity);

    void Leave()
    {
        if (isOwed) FlyTo(ManagerModeBase.Instance.mController);
        else FadeOut();
    }

    void FadeOut()
    {
        spriteRender.TweenAlpha(0, Fades);
        this.StartDelayMethod(Fades, Despawn);
    }
}
