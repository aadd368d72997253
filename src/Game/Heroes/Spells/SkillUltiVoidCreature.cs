namespace Tavro.Heroes;

/// <summary>Hush, who wears Ondine's costume and whose bite comes out of the ground far ahead.</summary>
public sealed class SkillUltiVoidCreature : Component
{
    const float Ahead = 4, DressDelay = .1f;

    public SceneObject effectAtackD = null!;
    public string e_EffectAttackD = "";

    PetController petController = null!;

    protected override void OnWake() => petController = Get<PetController>()!;

    protected override void OnStart() => petController.skeletonAnimation.EventReached += HandleEvent;

    // It learns whose it is only after it has come out of the pool.
    protected override void OnEnabled() => CallLater(Dress, DressDelay);

    void Dress() => MageController.SetSkin(petController.skeletonAnimation, petController.playerController as MageController);

    void HandleEvent(Playing state, string e)
    {
        if (e == e_EffectAttackD) SkillEffect.Show(effectAtackD, petController, new Vector2(Ahead, 0));
    }
}
