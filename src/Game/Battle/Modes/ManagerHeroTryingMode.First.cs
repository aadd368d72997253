namespace Tavro.Battle;

/// <summary>What only the first battle of all has: nobody loses it or stands still in it, and Wick has the last word.</summary>
public sealed partial class ManagerHeroTryingMode
{
    /// <summary>Below the first share of his health the hero gains the second each second.</summary>
    const float Tired = .5f, Rest = .1f;

    /// <summary>Who has enemies, no step to follow and has not struck for so many seconds gets a companion.</summary>
    const int LongestShy = 12;

    /// <summary>In game time, which is slow while the last enemy falls.</summary>
    const float FallSeconds = .6f;

    /// <summary>Lies over what the battle fades into.</summary>
    public SceneObject lastWord = null!;

    int secondsShy;
    string lastStep = "";

    void LookAfterHero()
    {
        if (isFinishGame || mController.isDead) return;
        if (mController.stat.health.GetPercent() < Tired) mController.stat.AddPercentHealth(Rest, mController.posShowLostHp);
        var step = TutorialUiManager.Instance.step;
        var isShy = listEnemies.Count > 0 && listPets.Count == 0 && mController is { isAttack: false, isSkill: false } && step == lastStep;
        (secondsShy, lastStep) = (isShy ? secondsShy + 1 : 0, step);
        if (secondsShy >= LongestShy) ManagerSpawnEnemyBase.controls.SpawnPet(false);
    }

    void EndLesson()
    {
        if (tutorialFirstGameGameplay.IfAlive() is { } lesson && TutorialUiManager.Instance.playingTutorial == lesson) lesson.Dismiss();
        if (IsCleared) CallLater(() => lastWord.Active = true, FallSeconds);
    }
}
