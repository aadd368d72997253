namespace Tavro.DesignData;

/// <summary>How far the player has come with a row, read anew at every question.</summary>
public sealed partial class AchievementCsv : IComparable<AchievementCsv>
{
    /// <summary>The step has changed since the platform was told.</summary>
    [Live] public bool wasChange;

    public string name => localizeName == "" ? _name : Localize.GetLocalizedString(localizeName);

    /// <summary>The key of the text that says what to do.</summary>
    public string description => idString;

    /// <summary>What the platform's game service calls it; at a desk there is none.</summary>
    public string ServerId => StoreProduct.OnIphone ? iosServerId : OperatingSystem.IsAndroid() ? androidServerId : "";

    public bool IsRewarded => GameManager.Instance.dataAccount.achievementData.achievementClaimed.Contains(id);

    public int CurrentStep
    {
        get
        {
            var step = AchievementManager.Instance.GetCurrentStepAchievement(this);
            if (step != oldStep && ServerId != "") (wasChange, oldStep) = (true, step);
            return step;
        }
    }

    public bool IsCanReward => !IsRewarded && (isCompareGreater ? CurrentStep >= totalSteps : CurrentStep <= totalSteps);

    /// <summary>What can be claimed comes first, then what is nearest to it, then what has no bar, and what was claimed last.</summary>
    public float processSort => IsCanReward ? -1 : IsRewarded ? 3 : isIncremental ? 1 - (float)CurrentStep / totalSteps : 2;

    public int CompareTo(AchievementCsv? other) =>
        other is null ? 1 : (IsRewarded, processSort, type).CompareTo((other.IsRewarded, other.processSort, other.type));
}
