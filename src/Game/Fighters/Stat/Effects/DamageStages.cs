namespace Tavro.Stat;

/// <summary>Counts a hero's hits in a row, and with the right accessory makes each one harder than the last.</summary>
[Live]
public sealed class ComboHit : Component
{
    public const float TIME_DEACTIVE_COMBO = 1;

    PlayerController _pController = null!;
    float left;

    public bool Enable { get; private set; }

    public int Total { get; private set; }

    /// <summary>What each hit of the row adds.</summary>
    public float Percent { get; set => (field, Enable) = (value, true); }

    public float GetFinal(float damage) => damage * (Percent * Total + 1);

    public void AddCombo()
    {
        Total++;
        if (_pController.isEnemy) return;
        left = TIME_DEACTIVE_COMBO;
        this.PostEvent(EventID.ComboHit, Total);
    }

    protected override void OnWake() => _pController = Get<PlayerController>()!;

    protected override void OnFrame()
    {
        if (left <= 0 || (left -= Clock.Delta) > 0) return;
        Total = 0;
        this.PostEvent(EventID.ComboHit, Total);
    }
}

/// <summary>Every so many shots one is multiplied.</summary>
public sealed class TheLastBullet : IndependantAttribute
{
    public int BulletGetDamage { get; set => (field, _enable) = (value, true); }

    public int CurrentBullet { get; private set; }

    public void IncreaseBullet() => CurrentBullet++;

    public float GetFinal(float damage)
    {
        if (CurrentBullet < BulletGetDamage) return damage;
        CurrentBullet -= BulletGetDamage;
        return _finalValue * damage;
    }
}

/// <summary>The less health the hero has, the harder he strikes; and once in a battle he rises again.</summary>
public sealed class PhilosopherStone(PlayerController hero) : IndependantAttribute
{
    bool _isReborned;

    public float PercentRebornHp { get; set; }

    /// <summary>The share of health that has to be missing for the whole bonus.</summary>
    public float PercentHpToDamage { get; set; }

    public float GetFinal(float damage) =>
        PercentHpToDamage > 0 ? damage * (Multiplier * ((1 - hero.stat.health.GetPercent()) / PercentHpToDamage) + 1) : damage;

    public bool Reborn()
    {
        // With nothing to rise with he would stand at zero, where no blow can kill him any more.
        if (_isReborned || PercentRebornHp <= 0) return false;
        _isReborned = true;
        PlayEffect();
        hero.stat.health.AddPercent(PercentRebornHp);
        return true;
    }

    public void PlayEffect() => SpecialAccessory.Make(SpecialAccessory.Stone, hero.transformPosAnim);
}
