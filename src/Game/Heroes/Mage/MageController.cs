namespace Tavro.Heroes;

/// <summary>An event of the mage's animations that fires a bullet, and from where.</summary>
public sealed class DataPosEventShot
{
    public SceneObject pos = null!;
    public string e_shot = "";
}

/// <summary>Ondine. Her bullets find their way to the nearest in front of her, and her spells outlast their casting.</summary>
public sealed class MageController : PlayerController, IShoots, IPreloads
{
    public const int idSkinGod = 7;

    /// <summary>The looks of her spells and of her companion: as drawn, and for the costume of the gods.</summary>
    public const string skinDefault = "", skinGod = "skin-4-7";

    /// <summary>With nobody to aim at, a bullet flies at least so far, and less than the other.</summary>
    const int Nearest = 9, Farthest = 11;

    const int BulletsAtHand = 10;

    public MageBulletController mageBullet = null!, mageBulletGod = null!;
    public List<DataPosEventShot> dataPosEventShots = [];

    /// <summary>Where the sprites and the hole appear. It is moved to one of the two others before each of them.</summary>
    public SceneObject posTargetSkill = null!;

    public SceneObject posTargetSkillFireSpirit = null!, posTargetSkillBlackHole = null!;
    public SceneObject skillFireSpiritPrefab = null!, skillBlackHolePrefab = null!, skillEarthSpiritPrefab = null!;
    public SceneObject skillChaosPrefab = null!, skillWindPrefab = null!;
    public string e_SpawnFireSpirit = "", e_SpawnBlackHole = "", e_SpawnEarth = "", e_SpawnChaos = "", e_SpawnWind = "";

    /// <summary>The flash with which she calls the sprites, and its place.</summary>
    public SceneObject? animationStartFire;

    public SceneObject posEffectStartFire = null!;
    public SceneObject effectAttackA = null!, effectAttackB = null!, effectAttackC = null!, effectAttackD = null!;
    public string e_AttackA = "", e_AttackB = "", e_AttackC = "", e_AttackD = "";

    public bool IsSkinGod => skinPlayer.SkinId == idSkinGod;

    public MageSpineController mageSpineController => (MageSpineController)spineController;
    public MageSoundController mageSoundController => (MageSoundController)soundController;
    public MageSkillController mageSkillController => (MageSkillController)skillController;

    MageBulletController Bullet => IsSkinGod ? mageBulletGod : mageBullet;

    /// <param name="spine">An effect's figure.</param>
    /// <param name="mageController">Null for an effect of somebody else.</param>
    public static void SetSkin(Skeleton spine, MageController? mageController) => spine.Look = mageController is { IsSkinGod: true } ? skinGod : skinDefault;

    /// <summary>Not who is under the ground.</summary>
    public static bool CanAttackEnemy(BaseCharacterController enemyTarget) =>
        enemyTarget.PosTargetAttack.Position.Y > ManagerMapBase.Instance.posStartPlayer.Position.Y;

    public IEnumerable<(SceneObject Template, int Count)> Shots()
    {
        yield return (Bullet.Object, BulletsAtHand);
        yield return (Bullet.effectExpo, BulletsAtHand / 2);
        foreach (var effect in (SceneObject?[])[effectAttackA, effectAttackB, effectAttackC, effectAttackD, effectStart, animationStartFire])
            if (effect is not null)
                yield return (effect, 1);
        if (skillController.Has(SkillTypeName.FireSpirit)) yield return (skillFireSpiritPrefab, 1);
        if (skillController.Has(SkillTypeName.EarthSpirit)) yield return (skillEarthSpiritPrefab, 1);
        if (skillController.Has(SkillTypeName.WindSpirit)) yield return (skillWindPrefab, 1);
        if (skillController.Has(SkillTypeName.BlackHole)) yield return (skillBlackHolePrefab, 1);
        if (skillController.Has(SkillTypeName.Chaos)) yield return (skillChaosPrefab, 1);
    }

    /// <summary>The looks for the costume of the gods are pictures of their own, which no template wears.</summary>
    public void Preload(Preloader ahead)
    {
        if (!IsSkinGod) return;
        foreach (var (template, _) in HeroTemplates.For(this))
        {
            var dressed = template.CopyAsleep();
            dressed.GetAll<Skeleton>(true).ForEach(figure => SetSkin(figure, this));
            ahead.Add(dressed);
        }
    }

    protected override void OnStart()
    {
        base.OnStart();
        skeletonAnimation.EventReached += HandleEvent;
    }

    public override void PlayEffectWhenShowHero()
    {
        if (effectStart is not null && World.Scene.Name != nameof(NameScene.mainMenu)) SkillEffect.ShowAt(effectStart, this, Position);
    }

    void HandleEvent(Playing state, string e)
    {
        if (e == e_AttackA) SkillEffect.Show(effectAttackA, this);
        else if (e == e_AttackB) SkillEffect.Show(effectAttackB, this);
        else if (e == e_AttackC) SkillEffect.Show(effectAttackC, this);
        else if (e == e_AttackD) SkillEffect.Show(effectAttackD, this);
        else if (e == e_SpawnFireSpirit) SkillEffect.ShowAt(skillFireSpiritPrefab, this, posTargetSkill.Position);
        else if (e == e_SpawnBlackHole) SkillEffect.ShowAt(skillBlackHolePrefab, this, posTargetSkill.Position);
        else if (e == e_SpawnWind) SkillEffect.ShowAt(skillWindPrefab, this, Position);
        else if (e == e_SpawnChaos) SkillEffect.Show(skillChaosPrefab, this);
        else if (e == e_SpawnEarth) SkillEffect.Show(skillEarthSpiritPrefab, this);
        else if (MuzzleOf(e) is { } muzzle) Fire(muzzle);
    }

    // ---- bullets ----

    SceneObject? MuzzleOf(string e)
    {
        foreach (var shot in dataPosEventShots)
            if (shot.e_shot == e)
                return shot.pos;
        return null;
    }

    void Fire(SceneObject muzzle)
    {
        var shot = SmartPool.Instance.Spawn(Bullet.Object, muzzle.Position).Get<MageBulletController>()!;
        shot.damageController.characterController = this;
        shot.damageController.SetDamage(GetDamageIgnorLifeSteal(0));
        Shot(shot);
    }

    public void Shot(MageBulletController currentBulletShot)
    {
        if (GetEnemyDirection() is { } target)
        {
            currentBulletShot.SetTarget(this, target.PosTargetAttack, null, TypeBulletMage.Curve);
            return;
        }
        var ahead = positionX + Object.Rotation.Right.X * RandNumber.Random(Nearest, Farthest);
        currentBulletShot.SetTarget(this, currentBulletShot.Position with { X = ahead }, null, TypeBulletMage.Curve);
    }

    /// <summary>Whom her bullets chase, if anybody. In a duel no opponent is too far.</summary>
    public BaseCharacterController? GetEnemyDirection()
    {
        var mode = ManagerModeBase.Instance;
        if (ModeManager.Instance.IsDuel)
            return (isEnemy ? mode.mController : mode.listEnemies.FirstOrDefault()) is { isDead: false } rival && IsInFront(rival.PosTargetAttack.Position)
                ? rival
                : null;
        BaseCharacterController? chosen = null;
        var nearest = rangeAttack;
        foreach (var enemy in mode.listEnemies)
        {
            var aim = enemy.PosTargetAttack.Position;
            if (enemy.isDead || !IsInFront(aim) || !CanAttackEnemy(enemy) || SpellZone.IsPassingBoss(enemy)) continue;
            if (Vector3.Distance(aim, Position) is var distance && distance < nearest) (chosen, nearest) = (enemy, distance);
        }
        return chosen;
    }

    bool IsInFront(Vector3 point) => point.X < positionX == flipChar;

    // ---- casts ----

    public void PlaySkill(SkillDataInGame item) => mageSpineController.PlaySkill(item);

    public void PlaySkillEarthSpirit(SkillDataInGame item) => PlaySkill(item);

    public void PlaySkillChaos(SkillDataInGame item) => PlaySkill(item);

    public void PlaySkillFireSpirit(SkillDataInGame item)
    {
        posTargetSkill.Position = posTargetSkillFireSpirit.Position;
        PlaySkill(item);
        if (animationStartFire is not null) SkillEffect.ShowAt(animationStartFire, this, posEffectStartFire.Position);
    }

    public void PlaySkillBlackHole(SkillDataInGame item)
    {
        posTargetSkill.Position = posTargetSkillBlackHole.Position;
        PlaySkill(item);
    }

    /// <summary>She hovers in its middle for as long as it blows.</summary>
    public void PlaySkillWindSpirit(SkillDataInGame item)
    {
        SuspendControl();
        skillController.PlayLoop(item.SkillBase, ObjectDataManager.Instance.statsSkillWindSpirit.duration);
    }
}

public sealed class MageSpineController(MageController mage, ISpineModel? model, ISpineView view) : PlayerSpineController(mage, model, view);

public sealed class MageSpineView : PlayerSpineView;

public sealed class MageSoundController : PlayerSoundController;
