namespace Tavro.Enemies;

/// <summary>Grindmaw, who stokes itself white-hot: for a while it is stronger, quicker and all but proof against plain blows.</summary>
public sealed class BossAI5 : WeightedBossAI
{
    /// <summary>Passing by, it comes from this far beyond one gate and goes as far beyond the other, where nobody sees it.</summary>
    const float BeyondGate = 3.5f;

    public string a_isSpeciallFly = "";
    public string e_Immortal = "";

    /// <summary>The pattern that begins the phase, and is not drawn while it lasts.</summary>
    public int indexImmortal;

    public SceneObject effectImmortal = null!;

    [Live] public ImmortalBoss5Config immortalBoss5Config = null!;

    /// <summary>The seconds that are left of the phase.</summary>
    public float timeImmortal { get; private set; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        (immortalBoss5Config, timeImmortal, effectImmortal.Active) = (ObjectDataManager.Instance.immortalBoss5Config, 0, false);
    }

    protected override bool IsOpen(int pattern) => pattern != indexImmortal || timeImmortal <= 0;

    protected override void BeginPassing()
    {
        var (camera, leftwards) = (ManagerStateCamera.Instance, TargetX < X);
        var (left, right) = (camera.posLeftGate - BeyondGate, camera.posRightGate + BeyondGate);
        Position = Position with { X = leftwards ? right : left };
        target = Object.Parent!.Add("exit");
        target.Position = Position with { X = leftwards ? left : right };
        Figure.Play(EnemyTrack.Gait, a_isSpeciallFly, true);
    }

    public override void HandleEvent(Playing track, string e)
    {
        if (e == e_Immortal) SetStateImmortal();
    }

    /// <summary>During the phase it only counts anew.</summary>
    public void SetStateImmortal()
    {
        var wasOn = timeImmortal > 0;
        timeImmortal = immortalBoss5Config.time;
        if (!wasOn) StartImmortal();
    }

    void StartImmortal()
    {
        controller.stat.gungnir.Dead();
        controller.stat.gungnir.Reset();
        controller.HideStatus(FighterStatus.Harpooned);
        Glow(true);
        StartRoutine(Immortal());
    }

    IEnumerator<Wait> Immortal()
    {
        for (; timeImmortal > 0 && !controller.isDead; timeImmortal--) yield return Wait.Seconds(1);
        StopImmortal();
    }

    void StopImmortal()
    {
        timeImmortal = 0;
        Glow(false);
    }

    void Glow(bool on)
    {
        var (stat, config) = (controller.stat, immortalBoss5Config);
        effectImmortal.Active = Figure.Lit = on;
        Scale(stat.physicalDamage, config.atk);
        Scale(stat.physicalDefense, config.def);
        Scale(stat.attackSpeed, config.atkSpeed);
        Scale(stat.moveSpeed, config.moveSpeed);

        void Scale(Stat.Attribute attribute, float factor) => attribute.BaseValue *= on ? factor : 1 / factor;
    }
}

/// <summary>A fire: it hurts the hero when he comes in, and each second that he stays.</summary>
public sealed class FireBoss5DamageController : LastingDamageController
{
    /// <summary>The first hit is its own, too.</summary>
    public override bool Strikes(BaseCharacterController victim) => false;

    public override void GiveDamagePlayer()
    {
        if (isGiveDamagePlayer && ManagerModeBase.Instance.GetPlayer() is { CanHurt: true } hero) hero.TakeDamageCharacter(GetDamage());
    }
}
