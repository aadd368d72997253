namespace Tavro.Fighters;

/// <summary>Brunna's storm coat: more defence, and her skill strikes back at whoever hits her.</summary>
public sealed class BuffSpikeArmor : ShownBuff
{
    public const string Coat = "Effects/Brunna/StormCoat";

    public float bonus = 100;

    /// <summary>Its part of the hero's bonus.</summary>
    float added;

    protected override string Look => Coat;

    PlayerController Hero => (PlayerController)control;

    public override IEnumerator<Wait> AddEffect() => Last(bonus, time);

    /// <summary>Cast again while it lasts, it takes the place of the first.</summary>
    public override void Add(float bonus)
    {
        Hero.skillController.isSK_SkillActiveSpikeArmor = true;
        Hero.bonusDef += bonus - added;
        added = bonus;
        Show(Hero.transformPosAnim);
    }

    public override void Remove()
    {
        Hero.bonusDef -= added;
        added = 0;
        Hero.skillController.isSK_SkillActiveSpikeArmor = false;
        Hide();
    }
}
