namespace Tavro.Tutorial;

/// <summary>The lesson of the very first battle: it leads the hero to the first enemy, and there through the buttons and their keys.</summary>
public sealed class TutorialFirstGameGameplay : TutorialController
{
    /// <summary>The hero stops this near to an enemy, or after so many seconds.</summary>
    const float Reach = 1.9f, LongestWalk = 3.5f;

    /// <summary>A hard blow from this near is one to dash through, once its sign has been up for so many seconds.</summary>
    const float Danger = 3, SignSeconds = .1f;

    /// <summary>So many within reach of each other are worth a skill.</summary>
    const int Crowd = 2;

    /// <summary>
    /// For so many seconds a step waits for a hero who stands free, and the dash for a hard blow. None comes without what it speaks of: a blow needs
    /// somebody to strike, and a skill a crowd or the boss.
    /// </summary>
    const float LongestBusy = 3, LongestPeace = 8;

    /// <summary>Who does what he is asked for is not hurt for so many seconds: a leap is over by then.</summary>
    const float SecondsSpared = 1.2f;

    /// <summary>So many hits of his own, and the player has found out that one blow leads to the next.</summary>
    const int HitsOfCombo = 4;

    /// <summary>Takes the place of the words about a crowd.</summary>
    const string WordsAtBoss = "tutorial_first_battle_7";

    public TutorialPoint firstBlow = null!, combo = null!, jump = null!, dash = null!, skills = null!;

    bool isWalking, hasJumped;
    int hits;

    public override bool LeavesFree => true;

    /// <summary>He goes on to the enemy by himself, unless he is steered.</summary>
    public static bool LeadsHero => TutorialUiManager.Instance.playingTutorial is TutorialFirstGameGameplay { isWalking: true };

    static PlayerController Hero => ManagerModeBase.Instance.GetPlayer();

    static bool IsEnemyNear => ManagerModeBase.Instance.listEnemies.Exists(static enemy => IsWithin(Reach, enemy));

    static bool IsCrowdNear => ManagerModeBase.Instance.listEnemies.Count(static enemy => IsWithin(Danger, enemy)) >= Crowd;

    static bool IsBossNear => ManagerModeBase.Instance.listEnemies.Exists(static enemy => enemy is EnemyController { isBoss: true } && IsWithin(Danger, enemy));

    static bool IsBossEntering => ManagerModeBase.Instance.listEnemies.Exists(static enemy => enemy is EnemyController { isBoss: true, CanHurt: false });

    static bool IsBlowComing => ManagerModeBase.Instance.listEnemies.Exists(static enemy =>
        enemy is EnemyController { HardAttack: { Time: > SignSeconds } blow } hard && hard.WindingUp == blow && IsWithin(Danger, enemy));

    static bool IsWithin(float way, BaseCharacterController enemy) => Math.Abs(enemy.positionX - Hero.positionX) < way;

    protected override void OnWake()
    {
        firstBlow.isMoment = _ => !isWalking && IsEnemyNear;
        combo.isMoment = static _ => IsEnemyNear;
        jump.isMoment = static overdue => IsEnemyNear && IsHeroFree(overdue);
        skills.isMoment = IsTimeForSkill;
        dash.isMoment = static overdue => IsHeroFree(overdue - LongestPeace) && (IsBlowComing || overdue > LongestPeace && IsEnemyNear);

        firstBlow.isLearnt = () => hits > 0;
        combo.isLearnt = () => hits >= HitsOfCombo;
        jump.isLearnt = () => hasJumped;
        dash.isLearnt = static () => double.IsFinite(Hero.inputHandler.timeToDash);
        skills.isLearnt = static () =>
            Enumerable.Range(0, InputGameController.MAX_SKILL).Any(static slot => Hero.skillController.GetSkill(slot)?.UsedTime >= 0);
        this.RegisterListener(EventID.PlayerAttackNormalEnemy, (_, _) => hits++);
    }

    protected override void OnFrame() => hasJumped |= isPlaying && Hero.jumped;

    bool IsTimeForSkill(double overdue)
    {
        if (!IsHeroFree(overdue - LongestPeace) || !IsCrowdNear && !IsBossNear) return false;
        if (!IsCrowdNear) skills.textBoxContentKey = WordsAtBoss;
        return true;
    }

    static bool IsHeroFree(double overdue) =>
        !IsBossEntering && (Hero is { grounded: true, isAttack: false, isSkill: false } || overdue > LongestBusy);

    public override void CheckCondition() =>
        isCanPlay = PopupManager.Instance.IsAllPopupClose && !Overlay.isPlaying && DataSceneManager.Instance.isTutorialTryHero;

    /// <summary>Whether by key, by drag or by click: the hero sets out, and is stopped before running past the enemy.</summary>
    public void Walk() => StartRoutine(WalkToEnemy());

    IEnumerator<Wait> WalkToEnemy()
    {
        isWalking = true;
        for (var end = Clock.GameTime + LongestWalk; Clock.GameTime < end && !IsEnemyNear;)
        {
            Hero.MoveHorizontal(1);
            yield return Wait.Frame;
        }
        isWalking = false;
        Hero.MoveHorizontal(0);
    }

    /// <summary>Lets the hero do what a step has stopped the game for. The key went down while he heard nothing.</summary>
    public void Resume()
    {
        UtilityGame.UnPauseGame();
        Hero.StayClear(SecondsSpared);
        Hero.inputHandler.Listen();
    }

    /// <summary>A dash is only allowed while its step is shown, and a click on the step ends that before the button is heard.</summary>
    public void Dash() => Hero.inputHandler.dash.Execute();
}
