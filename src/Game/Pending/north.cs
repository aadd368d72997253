/*
 * Holds components for enemy skills, of which the last one acts on events. When an event reaches
 * it, it compares the name with its own setting and, on a match, starts a timed skill on the
 * current hero.
 */
namespace Tavro.Enemies;

public sealed class SkillDragonBlue : Component
{
    public void StartIce(float timeDelay, SceneObject? effect = null, Action? finish = null) { }
}

public sealed class SkillDragonSmoke : Component
{
    public void StartGiveDamageAndSubSpeed(DamageAttack damageAttack, float slow, float timeAttack, float timeSlow, Action? finish = null) { }
}

public sealed class SkillDragonImprecator : MonsterHabit
{
    public string e_Attack = "";
    public float timeSkill = 2;

    protected override void HandleEvent(Playing playing, string name)
    {
        // GetOrAdd takes the component already on the hero if there is one, so a second event runs
        // Execute on the same component again and does not add another.
        if (name == e_Attack) Hero.Object.GetOrAdd<SkillEnemyRedureAtk>().Execute(timeSkill, .7f);
    }
}
