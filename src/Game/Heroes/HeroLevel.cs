/*
 * Keeps a fighter's level and, for heroes, turns experience into level-ups; the base class answers
 * 0 or does nothing. In HeroLevel every OnLevelChange refreshes ExpRequired, which CheckCurrentExp
 * relies on while it loops. Set a level before giving experience: until then ExpRequired is 0, and
 * any positive amount raises the level at once.
 */
namespace Tavro.Heroes;

/// <summary>A fighter's level by its table. Experience means something to heroes only.</summary>
public class CharacterLevel(List<DataLevel> listDataLevel) : LevelBase
{
    protected List<DataLevel> ListDataLevel { get; } = listDataLevel;

    public virtual float ExpCurrent { get; protected set; }

    public virtual float GetPercentExp() => 0;

    public virtual void ModifyExp(long amount) { }

    public virtual void SetCurrentExp(float value) { }

    protected virtual void OnChangeExp() { }
}

public sealed class PetLevel(List<DataLevel> listDataLevel) : CharacterLevel(listDataLevel);

public readonly record struct ExpGainEventArgs(float ExpGained);

/// <summary>A hero's level and the experience within it; what one level doesn't need goes on into the next.</summary>
public sealed class HeroLevel : CharacterLevel
{
    public HeroLevel(List<DataLevel> listDataLevel) : base(listDataLevel)
    {
        LevelMax = UtilityGame.MAX_HERO_LEVEL;
        OnLevelChange += (_, change) => ExpRequired = GetExpRequiredForLevel(change.NewLevel);
    }

    public event Action? OnExpChange;

    public float ExpRequired { get; private set; }

    /// <summary>The share of the level that is done, in whole hundredths.</summary>
    public override float GetPercentExp() => MathF.Floor(ExpCurrent / ExpRequired * 100) / 100;

    public override void ModifyExp(long amount)
    {
        ExpCurrent += amount;
        OnChangeExp();
        CheckCurrentExp();
    }

    public override void SetCurrentExp(float value)
    {
        ExpCurrent = value;
        CheckCurrentExp();
        // Raised after the check, so listeners read the remainder and the new level.
        OnExpChange?.Invoke();
        GameManager.Instance.PostEvent(EventID.ChangeEXP);
    }

    protected override void InternalIncreaseCurrentLevel()
    {
        AnalyticManager.LogLevelUp(Lv);
        base.InternalIncreaseCurrentLevel();
    }

    void CheckCurrentExp()
    {
        // Exactly the required amount is not enough. With 100 and then 150 required, 270 becomes
        // 170, then 20, two levels up.
        while (ExpCurrent > ExpRequired)
            if (Lv < LevelMax)
            {
                // Subtract first, since the level-up replaces ExpRequired.
                ExpCurrent -= ExpRequired;
                InternalIncreaseCurrentLevel();
            }
            else ExpCurrent = ExpRequired - 1;
    }

    float GetExpRequiredForLevel(int level) =>
        level < ListDataLevel.Count ? MathF.Truncate(ListDataLevel[level].NextExp) : int.MaxValue;
}
