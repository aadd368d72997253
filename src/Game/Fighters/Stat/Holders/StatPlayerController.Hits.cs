/*
 * Runs the accessory effects of a plain hit, either by this hero on an enemy or by another hero on
 * this one. In the second case the work happens on the attacker's controller. Both ways share
 * UseMasks and Wound, while gold, the griffin feather and the one-time cuts belong to enemies
 * alone.
 */
namespace Tavro.Fighters;

// What accessories do when a plain hit lands.
public sealed partial class StatPlayerController
{
    const int Sylas = 3;

    public void OnPlayerAttackNormalEnemy(EnemyController e)
    {
        comboHit.AddCombo();
        if (Hero.id == Sylas) griffinFeather.Run();
        ManagerModeBase.Instance.DropGoldAccessory(Hero, e.posShowLostHp.Position);
        if (oneTimeReduceDefensePlayerEnemy.AddTo(e.stat.physicalDefense)) e.ShowStatus(FighterStatus.Sundered);
        if (oneTimeReduceAttackPlayerEnemy.AddTo(e.stat.physicalDamage)) e.ShowStatus(FighterStatus.Weakened);
        UseMasks(e);
        // For a boss the flag is false, which leaves out excalibur while the rest of Wound still
        // runs.
        Wound(e, !e.isBoss);
    }

    /// <summary>Another hero has struck this one, and it is that one's accessories that work.</summary>
    public void OnPlayerBeAttacked(PlayerController otherPlayer)
    {
        var attacker = (StatPlayerController)otherPlayer.stat;
        attacker.comboHit.AddCombo();
        attacker.Wound(Hero, true);
        attacker.UseMasks(Hero);
    }

    void UseMasks(BaseCharacterController victim)
    {
        if (maskOfEnvy.Enable) maskOfEnvy.OnAttackEnemy(victim);
        if (maskOfLust.Enable) maskOfLust.OnAttackEnemy(victim);
    }

    void Wound(BaseCharacterController victim, bool canBePinned)
    {
        if (excalibur.Enable && canBePinned) excalibur.HealthToDamagePure(victim);
        // Enable is read from this hero's gungnir, but Run is called on the victim's own.
        if (gungnir.Enable) victim.stat.gungnir.Run(Hero);
        if (maskOfGreed.Enable) maskOfGreed.IncreaseStack();
        if (pandoraBox.Enable) pandoraBox.IncreaseStack();
        if (katana.Enable) katana.BleedTo(victim);
    }
}
