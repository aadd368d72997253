namespace Tavro.Fighters;

/// <summary>The battle's buttons that have to wait: the dash and the skills.</summary>
public sealed class InputGameController : Component
{
    public const int MAX_SKILL = 4;

    static readonly WorldSlot<InputGameController?> running = new();

    public ButtonCoolDown btnDash = null!;
    public List<ButtonCoolDown> btnSkill = [];

    public static InputGameController? controls => running.Value.IfAlive();

    protected override void OnWake() => running.Value = this;

    public void LoadSkills()
    {
        btnDash.InitButton(false, null);
        var skills = ManagerModeBase.Instance.GetPlayer()?.skillController;
        for (var slot = 0; slot < MAX_SKILL; slot++)
        {
            var skill = skills?.GetSkill(slot);
            btnSkill[slot].InitButton(skill is null, skill?.SkillBase.Icon);
        }
        TellOfNext();
    }

    public void TellOfNext()
    {
        // A hero who is tried out has skills that are not in the tree.
        if (GameManager.Instance is { isTryingHero: false, currentDataPlayer: not null } && btnSkill.Find(static button => button.IsLocked) is { } next)
            next.lockedUntil.Text = SkillPlayer.NextForBattles(SkillPlayer.ReadTree()) is { } skill ? Key(skill) : "";
    }

    /// <summary>The profile hears of a new level only with the next save.</summary>
    static string Key(SkillPlayer skill) => skill.HeroLevelNeeded > ManagerModeBase.Instance.GetPlayer().Level.UILevel
        ? BattleTexts.Level(skill.HeroLevelNeeded)
        : Localize.GetLocalizedString("skill_learn_at_home");

    public void SetCoolDownDash(float timeCoolDown) => btnDash.StartCoolDown(timeCoolDown);

    public void SetCoolDownSkill(int index, float timeCoolDown) => btnSkill[index].StartCoolDown(timeCoolDown);
}

/// <summary>Shows how long a button has to wait. It only shows it: the action refuses by itself.</summary>
public sealed class ButtonCoolDown : Component
{
    /// <summary>Every tenth of a minute's seconds, so that counting down makes no garbage.</summary>
    static readonly IReadOnlyList<string> Written = [.. Enumerable.Range(0, 601).Select(Write)];

    public Sprite btnSkill = null!;
    public Sprite imgCoolDown = null!;
    public Label txtTimeCoolDown = null!;
    public Widget? imgLockBtn;

    /// <summary>On the first lock: the hero level that opens it, or that there is something to learn.</summary>
    public Label lockedUntil = null!;

    [Live] public bool isCoolDown;
    [Live] public float timeCoolDown;

    public bool IsLocked => imgLockBtn is { Object.Active: true };

    float stepCoolDown;
    int tenthsShown;

    public void InitButton(bool isLock, SpriteImage? imgBtn)
    {
        imgLockBtn?.Object.Active = isLock;
        if (imgBtn is not null) btnSkill.Image = imgBtn;
        btnSkill.Object.Active = !isLock;
        ClearCoolDown();
    }

    public void StartCoolDown(float valueTime)
    {
        (timeCoolDown, stepCoolDown, imgCoolDown.Amount, tenthsShown) = (valueTime, 1 / valueTime, 1, -1);
        Show(valueTime > 0);
        ShowTime();
    }

    public void ClearCoolDown() => Show(false);

    protected override void OnFrame()
    {
        if (!isCoolDown) return;
        timeCoolDown -= Clock.Delta;
        imgCoolDown.Amount = Math.Max(0, timeCoolDown * stepCoolDown);
        if (timeCoolDown > 0)
        {
            ShowTime();
            return;
        }
        ClearCoolDown();
        btnSkill.Get<ClipPlayer>()?.Replay();
    }

    void Show(bool waits) => isCoolDown = imgCoolDown.Object.Active = txtTimeCoolDown.Object.Active = waits;

    void ShowTime()
    {
        var tenths = (int)MathF.Round(Math.Max(timeCoolDown, 0) * 10);
        if (tenths != tenthsShown) txtTimeCoolDown.Text = tenths < Written.Count ? Written[tenths] : Write(tenths);
        tenthsShown = tenths;
    }

    static string Write(int tenths) => (tenths / 10f).ToString("n1");
}
