namespace Tavro.Fighters;

/// <summary>A hero in battle: the player's own, or the opponent in the arena. This file has what it is made of and how it enters.</summary>
public partial class PlayerController : BaseCharacterController
{
    public const string TagDeBuff = "DeBuff", TagEnemyAttack = "EnemyAttack", TagPlayerAttack = Tags.PlayerAttack, TagPetAttack = Tags.PetAttack;

    const float LevelUpHeal = .3f;

    // ---- from the template ----

    /// <summary>Auto-play strikes at whoever stands between these two distances.</summary>
    public float rangeAttack = PlayerAI.RANGE_ATTACK_SHOOTER;

    public float innerRangeAttack = PlayerAI.INNER_RANGE_ATTACK_NORMAL;
    public string initName = "";
    public SceneObject checkGround = null!;
    public string groundLayer = GameLayers.Ground;
    public string blockLayer = GameLayers.Ground;

    /// <summary>Tells the player's own hero from the opponent.</summary>
    public SceneObject? playerTag;

    public GhostTrail? skeletonGhost;

    /// <summary>Of its own, since haste may be leaving the other one.</summary>
    public GhostTrail? dashTrail;

    public List<SceneObject> listObjectSkill = [];

    /// <summary>Where the hero is seen, which during a dash is ahead of its object.</summary>
    public SceneObject transformPosAnim = null!;

    public SceneObject heart = null!;
    public bool isUnlock = true;
    public AI.AIState? startStatePVE;
    public List<AI.AIState> startStatePVPs = [];
    public SceneObject? effectStart;

    /// <summary>The attacks during which it does not turn.</summary>
    public List<string> animLockFlip = [];

    // ---- state ----

    [Live] public bool isEnemy;
    [Live] public bool isPlaying;
    [Live] public bool isFreeze;
    [Live] public bool isSkill;
    [Live] public bool isSkillLoop;
    [Live] public int skillIndexUsed;
    [Live] public SoundClip? actionSound;

    /// <summary>A dash or the entrance has just ended, and its place is not settled yet.</summary>
    [Live] public bool isOutOfGate;

    [Live] public bool grounded;

    /// <summary>It has left the ground and not landed since.</summary>
    [Live] public bool inAir;

    [Live] public bool jumped;
    [Live] public bool jumpedMove;
    [Live] public bool isJumpLanded;

    /// <summary>The running jump attack ends in a slam, with this animation.</summary>
    [Live] public bool isJumpAttackLand;

    /// <summary>The slam is still to come, unless a dash takes its place.</summary>
    public bool SlamsYet => isJumpAttackLand && !inputHandler.isLastAttack;

    [Live] public string a_jumpAttackLand = "";
    [Live] public Action<bool>? onFlipPlayer;

    // ---- its parts ----

    public EquipmentController equipmentControler => field ??= new EquipmentController();
    public List<int> ListAccessories => field ??= [];
    public SkillController skillController => field ??= SkillController.GetInstance(this);
    public AutoPlayerController autoController => field ??= AutoPlayerController.GetInstance(this);
    public InputHandler inputHandler => field ??= InputHandler.GetInstance(this);
    public PlayerBuffController buffController => field ??= PlayerBuffController.GetInstance(this);
    public StatPlayerController statPlayer => (StatPlayerController)stat;
    public PlayerSpineController playerSpine => (PlayerSpineController)spineController;
    public PlayerSoundController playerSound => (PlayerSoundController)soundController;

    public SkinPlayer skinPlayer
    {
        get
        {
            if ((field ??= Get<SkinPlayer>()!) is { } skin) return skin;
            Log.Error("SkinPlayer Component is not exist");
            return field = Object.Add<SkinPlayer>();
        }
    }

    public override List<DataLevel> dataLevel => _dataLevel ??= ObjectDataManager.Instance.GetHero(id).ListDataLevel;

    public string Description => Localize.GetLocalizedString("hero_description_" + id);

    public float GetPercentEXP() => Level.GetPercentExp();

    // ---- before the battle ----

    protected override void OnWake()
    {
        base.OnWake();
        isInfluencedByEnvironment = true;
        (groundMask, pickupMask) = (Layers.Mask(groundLayer, blockLayer), Layers.Mask(GameLayers.Pickup));
        skeletonGhost?.Emitting = false;
        dashTrail?.Emitting = false;
    }

    protected override void OnStart()
    {
        base.OnStart();
        nameChar = initName;
        rootCollider.Active = false;
        this.RegisterListener(EventID.PlayerAttackNormalEnemy, (_, enemy) => OnPlayerAttackNormalEnemy((EnemyController)enemy!));
        this.RegisterListener(EventID.KillEnemy, (_, _) => statPlayer.playerHealth.AddWhenKillEnemy());
    }

    public void LoadDataHero(DataPlayerInGamePlay data)
    {
        initName = data.n;
        Level.SetLevel(data.l);
        Level.SetCurrentExp(data.e);
        equipmentControler.AddEquipment(data);
        skinPlayer.UpdateInfoSkin(data);
        skillController.SetSkill(data.sl);
        ListAccessories.AddRange(data.al);
    }

    public override void InitLevel()
    {
        _level = new HeroLevel(dataLevel);
        _level.OnLevelChange += OnLevelChange;
    }

    /// <summary>The very first step up is shown like any other, but heals nothing.</summary>
    void OnLevelChange(LevelBase level, LevelChangeEventArgs change)
    {
        if (!isPlaying) return;
        ManagerModeBase.Instance.OnLevelUp();
        if (change.OldLevel > 0) AddHealth(LevelUpHeal * ObjectDataManager.Instance.GetHeroDataLevel(id, change.NewLevel).HpMax);
    }

    public override void UpdateInfo()
    {
        stat = new StatPlayerController(this);
        statPlayer.LoadBaseStats(ObjectDataManager.Instance.GetHeroDataLevel(id, Level.Lv), equipmentControler);
        statPlayer.LoadSkillPassive();
        statPlayer.LoadAccessory(ListAccessories);
        statPlayer.LoadPowerUps();
    }

    // ---- entering and leaving ----

    public void GamePlayStart()
    {
        BreakOff();
        (isJumpLanded, isPlaying, isFreeze, isDead) = (true, true, false, false);
        bonusAttack = bonusDef = bonusSpeed = bonusSpeedAtk = 0;
        redureAttack = 1;
        SetTag();
        ManagerModeBase.Instance.SetLevelPlayer(Level.Lv, isEnemy);
        ShowPlayer();
    }

    /// <summary>Control comes with the end of the entrance.</summary>
    public void ShowPlayer() => ShowPlayer(rises: false);

    void ShowPlayer(bool rises)
    {
        ClearColorObject();
        isControl = false;
        rigitBody.Stop();
        FlipPlayer(isEnemy);
        spineController.ClearTracks();
        spineController.SetAnimIdle();
        SetSpeed(SpeedType.DefaultSpeed);
        playerSpine.SetAnimShow(rises);
        PlayEffectWhenShowHero();
        ClearEffect();
        this.StartDelayMethod(0, StepForward);
    }

    /// <summary>An opponent stays a little behind, so that it never hides the player's hero.</summary>
    void StepForward()
    {
        Position = Position with { Z = isEnemy ? OpponentDepth : 0 };
        soundController.PlayShow();
    }

    public virtual void PlayEffectWhenShowHero()
    {
        if (effectStart is not null && World.Scene.Name != nameof(NameScene.mainMenu)) OneShot.Show(effectStart, Position with { Z = 0 });
    }

    void ClearEffect()
    {
        StopRoutines();
        skeletonGhost?.Emitting = false;
        buffController.ClearEffect();
    }

    /// <summary>In a duel it is the mode that grants control, when the fight begins.</summary>
    public void EndShow()
    {
        if (!isPlaying || isControl) return;
        isControl = !ModeManager.Instance.IsDuel;
        rigitBody.Kinematic = false;
        rootCollider.Active = false;
        isAttack = isSkill = false;
    }

    public void FinishGamePlay()
    {
        isControl = isControlSuspended = false;
        MoveDir = Vector2.Zero;
        if (!isDead && !isStun) spineController.SetAnimIdle();
    }

    /// <summary>Whenever it stands about, now that there is nobody left to fight.</summary>
    public void Cheer() => RestartRoutine(nameof(CheerWhileIdle), CheerWhileIdle());

    IEnumerator<Wait> CheerWhileIdle()
    {
        while (!isDead)
        {
            yield return Wait.Until(() => IsIdle);
            playerSpine.PlayGesture(skinPlayer.victory[0], true);
            yield return Wait.Until(() => !IsIdle);
        }
    }

    bool IsIdle => !isDead && !isStun && !isFreeze && grounded && !jumped && !isAttack && MoveDir.X == 0;

    public void SetTag()
    {
        if (ModeManager.Instance.IsDuel) playerTag?.Active = !isEnemy;
    }

    public void DisableTag() => playerTag?.Active = false;
}
