namespace Tavro.Heroes;

public interface AutoInterface
{
    void AddAI();

    void Update(float deltaTime);
}

/// <summary>Holds the mind that plays a hero or a companion, and lets it think once a frame.</summary>
public abstract class AutoController(BaseCharacterController fighter) : AutoInterface
{
    protected AIBase? _aiBase;

    protected BaseCharacterController control => fighter;

    public abstract void AddAI();

    public abstract void Update(float deltaTime);

    public void RemoveAI() => _aiBase = null;
}

/// <summary>A hero's auto-play. Its wishes reach the hero as the player's do, through the input.</summary>
public abstract class AutoPlayerController(PlayerController hero) : AutoController(hero)
{
    public bool isAutoAttack;
    public bool isAutoSkill;

    protected PlayerController Hero => (PlayerController)control;

    public PlayerAI? aiBase => _aiBase as PlayerAI;
    public bool IsAuto => isAutoAttack || isAutoSkill;

    /// <summary>Turned round while the hero's directions are exchanged, so that it still goes where it wants to.</summary>
    public float MoveInput => aiBase is not { } ai ? 0 : Hero.buffController.buffStuning is { isEffecting: true } ? -ai.moveInput : ai.moveInput;

    public bool IsAttack => aiBase is { isAttack: true };
    public bool IsJump => aiBase is { isJump: true };
    public int SkillInput => aiBase?.skillInput ?? InputHandler.NoSkill;

    public static AutoPlayerController GetInstance(PlayerController control)
    {
        AutoPlayerController made = control.typeAttack == TypeAttack.Shoot ? new ShooterAutoController(control) : new AutoSlashController(control);
        made.AddAI();
        return made;
    }

    /// <summary>Trials and raids are played by hand, and so is the player's side of a duel.</summary>
    public override void AddAI() => _aiBase ??= ModeManager.Instance.CurrentModePlay switch
    {
        TypeMode.PVEMode or TypeMode.SurvivalMode or TypeMode.TrickMode => AgainstEnemies(),
        TypeMode.PVPMode or TypeMode.Ladder when Hero.isEnemy => AgainstHero(),
        TypeMode.TeamBattle => AgainstHero(),
        _ => null,
    };

    protected abstract PlayerAI AgainstEnemies();

    protected abstract PlayerAI AgainstHero();

    public override void Update(float deltaTime)
    {
        if (!IsAuto || aiBase is not { } ai) return;
        ai.Reset();
        ai.UpdateAI(deltaTime);
    }

    public void SetAutoPlayer(bool isAuto) => isAutoAttack = isAutoSkill = isAuto;

    public void ActiveAutoAttack(bool active) => isAutoAttack = active;

    public void ActiveAutoSkill(bool active) => isAutoSkill = active;

    /// <summary>Takes over the switches that the player has set.</summary>
    public void CheckAutoPlayer() =>
        (isAutoAttack, isAutoSkill) = (GameManager.Instance.isActivedAutoAttack, GameManager.Instance.isActivedAutoSkill);
}

public sealed class ShooterAutoController(PlayerController hero) : AutoPlayerController(hero)
{
    protected override PlayerAI AgainstEnemies() => new ShooterAttackEnemyAI(Hero);

    protected override PlayerAI AgainstHero() => new ShooterAttackPlayerAI(Hero);
}

public sealed class AutoSlashController(PlayerController hero) : AutoPlayerController(hero)
{
    protected override PlayerAI AgainstEnemies() => new SlashAttackEnemyAI(Hero);

    protected override PlayerAI AgainstHero() => new SlashAttackPlayerAI(Hero);
}

/// <summary>A companion always plays by itself.</summary>
public sealed class AutoPetController(PetController pet) : AutoController(pet)
{
    public PetAISkill aiBase => (PetAISkill)_aiBase!;

    public static AutoPetController GetInstance(PetController control) => new(control) { _aiBase = new PetAISkill(control) };

    public override void AddAI() { }

    public override void Update(float deltaTime) => _aiBase?.UpdateAI(deltaTime);
}
