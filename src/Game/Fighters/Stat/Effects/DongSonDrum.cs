namespace Tavro.Stat;

/// <summary>A drum that appears beside the hero every so often and throws back all who stand near.</summary>
public sealed class DongSonDrum : Component
{
    PlayerController _pController = null!;
    Bonus _bonus = null!;
    float _time;

    public void Init(PlayerController pController, Bonus bonus, float time) => (_pController, _bonus, _time) = (pController, bonus, time);

    public void Run() => CallEvery(AttackDrum, 1, _time);

    public void AttackDrum()
    {
        if (_pController.isDead) return;
        Object.LocalScale = Vector2.One;
        GetInChildren<DongSonDamageController>(true)!.characterController ??= _pController;
        GetInChildren<Skeleton>()!.Replay(1, "eff_dong_son_drums");
    }

    public float GetFinal(float damage) => _bonus.BaseValue + damage * _bonus.Multiplier;
}
