namespace Tavro.Heroes;

/// <summary>A hero's skills in battle: which they are, when they are ready, how they end. Each class has its own way to cast them.</summary>
public abstract partial class SkillController : Component
{
    public enum StatusAnimState { Start, Finish }

    /// <summary>The fourth skill calls the companion.</summary>
    public const int UltimateSlot = 3;

    /// <summary>A record's code is the skill's node times this. Codes from <see cref="FirstOtherCode"/> on are no skills of the tree.</summary>
    const int CodesOfNode = 100, FirstOtherCode = 2000;

    [Live] public PlayerController control = null!;
    [Live] public StatusAnimState stateAnimSkill;
    [Live] public int numberSkillActives;
    [Live] public SkillPassEquip? sk_SkillActiveSpikeArmor;
    [Live] public bool isSK_SkillActiveSpikeArmor;

    protected bool isAnimChar;
    protected bool isGhostSkill;

    /// <summary>A looping skill: when it began, how long it lasts, and the animation that ends it.</summary>
    protected double timeCountSkill;

    protected float timeSkillMoveTo;
    protected string nameSkillFinish = "";

    /// <summary>In the order of their buttons.</summary>
    public List<SkillDataInGame> ListSkillActive { get; } = [];

    public List<SkillDataInGame> ListSkillPassive { get; } = [];

    public static SkillController GetInstance(PlayerController control)
    {
        var skills = control.Object.Add<SkillController>(control switch
        {
            GunnerController => new GunnerSkillController(),
            ArcherController => new ArcherSkillController(),
            MageController => new MageSkillController(),
            _ => new SlashSkillController(),
        });
        skills.Init(control);
        return skills;
    }

    public void Init(PlayerController control) => this.control = control;

    // ---- which ----

    /// <summary>Takes pairs of a code and a level. An opponent's come from the server, so a broken pair is left out.</summary>
    public void SetSkill(List<int> listSkills)
    {
        for (var i = 0; i + 1 < listSkills.Count; i += 2)
            if (listSkills[i] is >= 0 and < FirstOtherCode)
                AddSkill(listSkills[i] / CodesOfNode, listSkills[i + 1]);
        numberSkillActives = ListSkillActive.Count;
    }

    void AddSkill(int index, int level)
    {
        var data = ObjectDataManager.Instance;
        var skill = data.GetSkill<Skill>(control.id, index)!;
        if (skill.Type == SkillType.None || skill.DataLevel.Count == 0)
        {
            Log.Error("Type Skill is not define: " + skill.Type);
            return;
        }
        level = Math.Clamp(level, 0, skill.DataLevel.Count - 1);
        var item = new SkillDataInGame(index, data.GetSkillData(control.id, index).skillId, skill.TypeName, skill.DataLevel[level]);
        if (skill is SkillActive active)
        {
            (item.Level, item.SkillBase, item.UsedTime) = (level, active, -item.DataLevel.timeCoolDown);
            ListSkillActive.Add(item);
        }
        else ListSkillPassive.Add(item);
    }

    public SkillDataInGame? GetSkill(int index) => index < ListSkillActive.Count ? ListSkillActive[index] : null;

    /// <summary>The slot of a skill, or -1.</summary>
    public int GetSkillIndex(int id)
    {
        for (var slot = 0; slot < ListSkillActive.Count; slot++)
            if (ListSkillActive[slot].SkillId == id)
                return slot;
        return -1;
    }

    public bool Has(SkillTypeName kind) => ListSkillActive.Exists(skill => skill.TypeName == kind);

    // ---- casting ----

    public bool CanUseSkill(int index) => !control.isAttack && !control.isSkill && !control.SlamsYet && GetSkill(index)?.IsReadyAt(Clock.GameTime) == true;

    /// <summary>Some need firm ground. Calling the companion does not.</summary>
    public bool CanBeginHere(int index) => control.grounded || index == UltimateSlot || GetSkill(index) is { SkillBase.IsAttackInAir: true };

    public abstract void UseSkillIndex(int index);

    /// <summary>What every class does first. Null: the slot's skill cannot be cast now.</summary>
    protected SkillDataInGame? BeginSkill(int index)
    {
        if (GetSkill(index) is not { } item || !CanBeginHere(index) || !item.IsReadyAt(Clock.GameTime)) return null;
        if (!Knows(item.TypeName)) return null;
        Spend(item, index);
        (control.isSkill, control.isAttack, control.isSkillLoop, control.skillIndexUsed) = (true, true, false, index);
        (control.attackMagic, control.isDamageFall, control.reduceDamage) = (GetSkillDamage(item), item.SkillBase.IsFallAll, 1);
        control.rootCollider.Active = true;
        (stateAnimSkill, nameSkillFinish) = (StatusAnimState.Start, "");
        return item;
    }

    /// <summary>Nothing would ever end a skill that the class has no animation for.</summary>
    protected virtual bool Knows(SkillTypeName kind) => true;

    /// <summary>A skill is played over a hero who stands.</summary>
    protected void StandStill()
    {
        control.spineController.ClearTrack(PlayerSpineController.AttackTrack);
        control.spineController.ClearTrack(PlayerSpineController.HurtTrack);
        control.spineController.SetAnimIdle();
    }

    /// <summary>Plays a skill's start, and its loop until so many seconds have passed.</summary>
    public void PlayLoop(SkillActive skill, float seconds)
    {
        control.spineController.SetAnimation(PlayerSpineController.AttackTrack, skill.NameAnimCharStart, false);
        control.spineController.AddAnimation(PlayerSpineController.AttackTrack, skill.NameAnimCharLoop, true, 0);
        BeginLoop(seconds, skill.NameAnimCharEnd);
    }

    protected void BeginLoop(float seconds, string finish) =>
        (control.isSkillLoop, nameSkillFinish, timeSkillMoveTo, timeCountSkill) = (true, finish, seconds, Clock.GameTime);

    protected static float GetSkillDamage(SkillDataInGame item) => item.DataLevel.Attack;

    public void UseUltiSkill()
    {
        if (TutorialUiManager.Instance.HoldsHero || !CanUseSkill(UltimateSlot)) return;
        var item = ListSkillActive[UltimateSlot];
        Spend(item, UltimateSlot);
        ManagerSpawnEnemyBase.controls!.SpawnPet(control.isEnemy);
        control.playerSpine.PlayGesture(item.SkillBase.NameAnimChar);
    }

    void Spend(SkillDataInGame item, int slot)
    {
        item.UsedTime = Clock.GameTime;
        if (control.isEnemy) return;
        ManagerModeBase.Instance.SetCoolDownSkill(slot, item.DataLevel.timeCoolDown);
        if (!GameManager.Instance.isTryingHero) GameCounter.Instance.AddUsedSkillTime(item.SkillId.ToString(), 1);
    }

    // ---- ending ----

    /// <summary>Each frame of a looping skill.</summary>
    public void UpdateSkill()
    {
        if (Clock.GameTime > timeCountSkill + timeSkillMoveTo) EndLoop();
    }

    /// <summary>Brings the end of a loop nearer.</summary>
    public void Hurry(float seconds) => timeCountSkill -= seconds;

    protected virtual void EndLoop()
    {
        control.isSkillLoop = false;
        control.ResumeControl();
        if (nameSkillFinish != "") control.spineController.SetAnimation(PlayerSpineController.AttackTrack, nameSkillFinish, false);
    }

    public void EndAnimation(Playing state)
    {
        if (stateAnimSkill == StatusAnimState.Finish || control.isSkillLoop) return;
        Release();
        control.spineController.ClearIfOver(state);
    }

    /// <summary>The hero is free again.</summary>
    public void Release()
    {
        BreakOff();
        control.SetSpeed(SpeedType.DefaultSpeed);
        control.isSkill = control.isAttack = control.isDamageFall = false;
    }

    /// <summary>Its own part of a skill's end; for whoever stops the hero in the middle of one.</summary>
    public virtual void BreakOff()
    {
        control.ResumeControl();
        stateAnimSkill = StatusAnimState.Finish;
        if (!isGhostSkill || control.skeletonGhost is not { } ghost) return;
        isGhostSkill = false;
        if (control.bonusSpeed > 0) ghost.Tint = control.buffController.buffSpeed!.ghostSpeedColor;
        else ghost.Emitting = false;
    }
}
