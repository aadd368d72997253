namespace Tavro.Fighters;

public enum TypeEffectItem { RecoverHp, RecoverMp }

public enum TypeEffectBuff { None, Attack, Def, Speed }

public enum TypeEffectDeBuff { None }

/// <summary>What using a thing gives back.</summary>
public sealed class EffectItems
{
    public TypeEffectItem type;
    public float value;
    public float timeProcess;
    public bool percent;
}

/// <summary>A list of timed effects. It only keeps them: what really changes a fighter is a <see cref="Buff"/>.</summary>
public sealed class EffectManager : Component
{
    [Live] public List<EffectBuff> listEffectBuff = [];
    public float bonusAtk, bonusSpeed, bonusDef;
    public bool runEffect;

    public void AddEffect(EffectBuff eff) => listEffectBuff.Add(eff);
}

public sealed class EffectBuff(bool isDeBuff, TypeEffectBuff typeBuff, TypeEffectDeBuff typeDeBuff, bool isPerSec, float timeColDown)
{
    public bool isDeBuff = isDeBuff;
    public TypeEffectBuff typeBuff = typeBuff;
    public TypeEffectDeBuff typeDeBuff = typeDeBuff;
    public bool isPerSec = isPerSec;
    public float timeColDown = timeColDown;
    public float timeStart = (float)World.Current.Clock.GameTime;

    /// <summary>The part of the running second that has passed.</summary>
    public float countTime;

    public void CheckCountTime()
    {
        if ((countTime += World.Current.Clock.Delta) >= 1) countTime = 0;
    }

    /// <summary>Whether it still lasts.</summary>
    public bool CheckDoneTime()
    {
        if (isPerSec) CheckCountTime();
        return World.Current.Clock.GameTime <= timeStart + timeColDown;
    }

    public void RunBuff() { }

    public void UseBuff() { }
}
