namespace Tavro.Fighters;

/// <summary>Light round the player's hero while others stand where he does: in a heap he would be lost.</summary>
public sealed class HeroRim : Rim
{
    const float Near = .9f, FadeSeconds = .15f;

    public PlayerController hero = null!;

    float shown;

    bool IsInHeap
    {
        get
        {
            if (!hero.isPlaying || hero.isEnemy) return false;
            var enemies = ManagerModeBase.Instance.listEnemies;
            for (var i = 0; i < enemies.Count; i++)
                if (!enemies[i].isDead && Math.Abs(enemies[i].positionX - hero.transformPosAnim.Position.X) < Near)
                    return true;
            return false;
        }
    }

    protected override void OnLateFrame()
    {
        var step = Clock.Delta / FadeSeconds;
        shown = Math.Clamp(shown + (IsInHeap ? step : -step), 0, 1);
        Colour = Colour.WithAlpha(shown);
    }
}
