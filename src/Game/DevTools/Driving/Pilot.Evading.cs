namespace Tavro.DevTools;

/// <summary>How it gets out of the way of what would cost it much.</summary>
public sealed partial class Pilot
{
    /// <summary>No blow reaches further, from wherever it is begun.</summary>
    const float LongestReach = 2.6f;

    /// <summary>What comes running or flying is jumped or dashed through so many seconds before it arrives.</summary>
    const float SecondsToJump = .28f, FireWidth = 1;

    /// <summary>Whoever charges or dives is dashed through when he is as near as this.</summary>
    const float RushNear = 3.2f;

    const float ArmsLength = .9f, LowShot = 1.4f, BackToTheWall = 1.2f;

    readonly int beatsLate = (int)MathF.Round(manners.Late * Clock.StepsPerSecond / FramesOfBeat);

    /// <summary>The hard attacks that are on their way, and the beat in which each was first to be seen.</summary>
    readonly Dictionary<Playing, int> coming = [];

    List<Key>? Evade(ManagerModeBase mode, PlayerController hero, int beat)
    {
        if (DodgeShots(mode, hero) is { } aside) return aside;
        foreach (var sign in mode.World.Scene.GetAll<PerilSign>())
            if (sign.Aim?.X is { } x && HasSeen(sign.Attack, beat) && Math.Abs(x - hero.positionX) < Math.Max(FireWidth, sign.HalfWidth + ArmsLength / 2))
                return sign.HalfWidth > FireWidth ? LeaveWide(hero) : LeaveFrom(x, hero);
        foreach (var enemy in mode.listEnemies.OfType<EnemyController>())
        {
            var (ai, way) = (enemy.Get<EnemyAIMain>(), enemy.positionX - hero.positionX);
            var (gap, reach, blow) = (Math.Abs(way), ReachOf(enemy), enemy.HardAttack);
            // The warning at the edge of the picture has stood there for long, and so has the sign of whoever rushes.
            if (ai is BossAI0Horse { Gallops: true } && ai.isLeftTarget == way > 0) return gap < RushNear ? [Towards(way), Key.L] : TakeTheMiddle(hero);
            if (blow is null) continue;
            if (ai is { stepAttack.IsRush: true } && gap < RushNear) return hero.inputHandler.CanDash ? [Towards(way), Key.L] : [Key.K];
            if (!HasSeen(blow, beat) || enemy.WindingUp != blow || ai is { attackAnimE.Next.IsRush: true }) continue;
            if (gap > reach + 1) continue;
            if (gap > reach) return hero.typeAttack == TypeAttack.Shoot ? null : [];
            return hero.inputHandler.CanDash ? [Key.L] : LeaveFrom(enemy.positionX, hero);
        }
        return null;
    }

    /// <summary>It takes a while to see that something is coming.</summary>
    bool HasSeen(Playing attack, int beat) => !coming.TryAdd(attack, beat) && beat >= coming[attack] + beatsLate;

    /// <summary>How far away its blow may still land.</summary>
    static float ReachOf(EnemyController enemy) =>
        Math.Min(enemy.Get<EnemyAIMain>()?.stepAttack?.rangeAttack.Y ?? 0, LongestReach) + ArmsLength * enemy.Object.LocalScale.X;

    /// <summary>Where there is room to both sides.</summary>
    static List<Key> TakeTheMiddle(PlayerController hero)
    {
        var way = (AIBase.leftBox + AIBase.rightBox) / 2 - hero.positionX;
        return Math.Abs(way) < FireWidth ? [] : [Towards(way)];
    }

    /// <summary>To where the field is.</summary>
    static List<Key> LeaveWide(PlayerController hero)
    {
        var way = Towards((AIBase.leftBox + AIBase.rightBox) / 2 - hero.positionX);
        return hero.inputHandler.CanDash ? [way, Key.L] : [way];
    }

    /// <summary>A step back, or a jump with the back to a gate.</summary>
    static List<Key> LeaveFrom(float x, PlayerController hero)
    {
        var room = x > hero.positionX ? hero.positionX - AIBase.leftBox : AIBase.rightBox - hero.positionX;
        return room > BackToTheWall ? [Towards(hero.positionX - x)] : [Key.K];
    }

    /// <summary>What flies straight is jumped; from where a lob will land, or a fire will rise, one walks away.</summary>
    static List<Key>? DodgeShots(ManagerModeBase mode, PlayerController hero)
    {
        foreach (var box in mode.World.Scene.GetAll<DamageController>(true))
        {
            if (box.power < EnemyController.HardBlow || box.typePlayer != TypeCharacter.Enemy) continue;
            if (box.Get<ArrowController>() is { } shot && shot.Get<Body>() is { } body)
            {
                if (Arrival(shot, body, hero) is { } x) return body.GravityScale == 0 ? [Key.K] : LeaveFrom(x, hero);
            }
            else if (box.GetInParents<TimedBox>()?.Object.ActiveInTree == true && Math.Abs(box.Position.X - hero.positionX) < FireWidth)
                return LeaveFrom(box.Position.X, hero);
        }
        return null;
    }

    /// <summary>Where it will meet the hero, if it will do so soon.</summary>
    static float? Arrival(ArrowController shot, Body body, PlayerController hero)
    {
        var (gap, speed) = (hero.positionX - shot.Position.X, body.Velocity);
        if (body.GravityScale > 0)
        {
            var (gravity, height) = (-Physics.Current.Gravity.Y * body.GravityScale, Math.Max(0, shot.Position.Y - hero.positionY));
            var x = shot.Position.X + speed.X * (speed.Y + MathF.Sqrt(speed.Y * speed.Y + 2 * gravity * height)) / gravity;
            return speed != Vector2.Zero && Math.Abs(x - hero.positionX) < FireWidth ? x : null;
        }
        var seconds = (Math.Abs(gap) - ArmsLength) / Math.Abs(speed.X);
        return gap * speed.X > 0 && seconds < SecondsToJump && shot.Position.Y - hero.positionY < LowShot ? shot.Position.X : null;
    }
}
