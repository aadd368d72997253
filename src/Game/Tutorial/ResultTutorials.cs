namespace Tavro.Tutorial;

/// <summary>A lesson at the end of a stage, for beginners only. Where their records cannot be read it is rather left out.</summary>
public abstract class ResultTutorial : TutorialController
{
    const int LastLevelOfBeginner = 2;

    protected sealed override bool IsLearnt
    {
        get
        {
            var isLearnt = true;
            Log.Try(() => isLearnt = IsPractised || Manager.HeroLv.Lv > LastLevelOfBeginner);
            return isLearnt;
        }
    }

    protected virtual bool IsPractised => false;

    public override void CheckCondition() => isCanPlay = true;
}

public sealed class TutorialWinGame : ResultTutorial
{
    protected override bool IsPractised => GameCounter.Instance.allTimeCounterData.WinPVEBattleCount > 1;
}

public sealed class TutorialGiftBonus : ResultTutorial;
