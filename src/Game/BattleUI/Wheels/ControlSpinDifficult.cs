namespace Tavro.BattleUI;

/// <summary>A wheel behind the trick door. Each of its slots is as likely as any other.</summary>
public abstract class ControlSpinDifficult : Component
{
    public SpinWheel spin = null!;
    public SceneObject itemSpinParent = null!;

    int indexRandom;
    Action? finishSpin;

    /// <summary>What it has stopped at last.</summary>
    [Live] public TypeLevelMap TypeLevelMap { get; private set; }

    /// <summary>The colour of that slot, light enough to write in on a dark board.</summary>
    public Colour Ink => Colour.Lerp(spinData[indexRandom].color, Colour.White, .35f);

    protected abstract IReadOnlyList<ItemSpinDifficultMapData> spinData { get; }

    protected abstract IEnumerable<ItemUISpinDifficult> items { get; }

    protected override void OnWake()
    {
        SetUpSpin();
        spin.finishSpin += RewardSpin;
    }

    public void SetUpSpin()
    {
        foreach (var (cell, slice) in items.Zip(spinData)) cell.Init(UtilityGame.GetLocalizeTypeLevelMap(slice.type), slice.color);
    }

    public void Rotate(Action finishSpin)
    {
        this.finishSpin = finishSpin;
        Rotate();
    }

    public void Rotate()
    {
        if (!spin.spinning) spin.Rotate(indexRandom = RandNumber.Random(0, spinData.Count));
    }

    public void RewardSpin()
    {
        TypeLevelMap = spinData[indexRandom].type;
        finishSpin?.Invoke();
    }

    /// <summary>Unlike the wheels in windows, these have no time to run out and no buttons to set.</summary>
    public void CheckTime() { }

    public void Refresh() { }
}

/// <summary>How strong the enemies of a round are.</summary>
public sealed class ControlSpinDifficultMap : ControlSpinDifficult
{
    protected override IReadOnlyList<ItemSpinDifficultMapData> spinData => ObjectDataManager.Instance.spinDifficultMapData.data;

    protected override IEnumerable<ItemUISpinDifficult> items => itemSpinParent.GetAll<ItemUISpinDifficultMap>();
}

/// <summary>How much gold they leave.</summary>
public sealed class ControlSpinDifficultReward : ControlSpinDifficult
{
    protected override IReadOnlyList<ItemSpinDifficultMapData> spinData => ObjectDataManager.Instance.spinDifficultRewardData.data;

    protected override IEnumerable<ItemUISpinDifficult> items => itemSpinParent.GetAll<ItemUISpinDifficultReward>();
}

/// <summary>A slot of either of them.</summary>
public abstract class ItemUISpinDifficult : Component
{
    public TextRenderer txtType = null!;
    public SpriteRenderer bg = null!;

    public void Init(string text, Colour colour) => (txtType.Text, bg.Colour) = (text, colour);
}

public sealed class ItemUISpinDifficultMap : ItemUISpinDifficult;

public sealed class ItemUISpinDifficultReward : ItemUISpinDifficult;
