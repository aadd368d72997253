namespace Tavro.HeroUI;

/// <summary>The strengths of a class as bars, each measured against the most that a beginner can have of it.</summary>
public sealed class StatsCreateCharacter : Component
{
    const float GrowSeconds = .3f;
    const float maxDamage = 80, maxDefense = 35, maxHp = 1000, maxAttackSpeed = 2, maxMoveSpeed = 10;

    public Sprite damage = null!;
    public Sprite defense = null!;
    public Sprite hp = null!;
    public Sprite attackSpeed = null!;
    public Sprite moveSpeed = null!;

    /// <summary>How wide an empty and a full bar are.</summary>
    public float minWidth;

    public float maxWidth;

    float deltaWidth => maxWidth - minWidth;

    public void Reload(int index) => LoadInfoHero(ObjectDataManager.Instance.GetHeroDataLevel(index, 0));

    public void LoadInfoHero(DataLevel dataLevel)
    {
        ScaleSprite(damage, dataLevel.Attack / maxDamage);
        ScaleSprite(defense, dataLevel.Def / maxDefense);
        ScaleSprite(hp, dataLevel.HpMax / maxHp);
        ScaleSprite(attackSpeed, dataLevel.SpeedAttack / maxAttackSpeed);
        ScaleSprite(moveSpeed, dataLevel.Speed / maxMoveSpeed);
    }

    /// <summary>The bar runs from the last class's length to this one's.</summary>
    public void ScaleSprite(Sprite sprite, float count)
    {
        var width = (int)(minWidth + deltaWidth * count);
        sprite.Object.StopTweens();
        sprite.Object.TweenNumber(sprite.Size.X, width, GrowSeconds, now => sprite.Size = sprite.Size with { X = now }).Ease(Easing.OutCubic).InRealTime();
    }
}
