namespace Tavro.BattleUI;

/// <summary>The health of a boss or a rare enemy; of several, that of the one that was hit last.</summary>
public sealed class ControlUIBossHP : Component
{
    public const float scaleHealthBoss = 1, scaleHealthEnemy = .8f;

    public Bar sldBossHp = null!;
    public ClipPlayer animaEffect = null!;
    public Label txtBosName = null!;
    public Sprite iconBoss = null!, iconEnemy = null!;

    /// <summary>The bars of health that are left to whoever has several.</summary>
    public Stars bars = null!;

    /// <summary>Told true when a death takes the bar away, and false when another enemy brings it back.</summary>
    public Action<bool>? Emptied;

    readonly HashSet<Stat.Health> tracked = [];
    (int Id, bool IsBoss) shown = (-1, false);

    /// <summary>Hides the bar until the HUD hears of an enemy for it.</summary>
    public void Serve(ControlUIModeBase hud, Action<EnemyController> offer)
    {
        Object.Active = false;
        foreach (var news in (EventID[])[EventID.SpawnEnemy, EventID.ChangeHero, EventID.ShowHealthBoss])
            hud.RegisterListener(news, (_, enemy) => offer((EnemyController)enemy!));
    }

    public void Init(EnemyController e)
    {
        if (e.isBoss == e.isSpecial) return;
        sldBossHp.Jump(1);
        ShowWho(e);
        if (tracked.Add(e.stat.health)) e.stat.health.OnChange += share => OnChange(e, share);
    }

    void OnChange(EnemyController e, float share)
    {
        // A rare enemy comes back from its pool as a plain one.
        if (e.isBoss == e.isSpecial || !this.Alive()) return;
        Object.Active = share > 0;
        Emptied?.Invoke(share <= 0);
        if (share != 1) animaEffect.Replay();
        sldBossHp.Value = share;
        ShowWho(e);
    }

    void ShowWho(EnemyController e)
    {
        (bars.Most, bars.Count, bars.Object.Active) = (e.Shapes, e.BarsLeft, e.BarsLeft > 0);
        if (shown == (e.id, e.isBoss)) return;
        shown = (e.id, e.isBoss);
        var design = ObjectDataManager.Instance;
        Object.LocalScale = new Vector2(e.isBoss ? scaleHealthBoss : scaleHealthEnemy);
        (iconBoss.Object.Active, iconEnemy.Object.Active) = (e.isBoss, !e.isBoss);
        if (e.isBoss && design.listBossCollection.LastIndexOf(e.id) is >= 0 and var place)
            iconBoss.Image = Art.Of($"battle/bosses/icon_boss{place + 1}_active");
        txtBosName.Text = design.GetEnemyNameById(e.id);
    }
}
