/*
 * Examines an enemy's template without letting it fight, and yields a sentence for each fault
 * found. Told fetches the template by id and puts a place before each sentence from Faults, which
 * sends the enemies in the tree, and the Weaver's brood, through FaultsOfPart. That one checks
 * animations, patterns and rests itself, and leaves blows to FaultsOfBlow and single steps to
 * FaultOf. Told and Faults are iterators, so nothing is checked until their result is enumerated.
 */
namespace Tavro.Enemies;

/// <summary>Finds what in an enemy's template would make it stand still for ever, or keep its stage from ending.</summary>
public static class EnemyCheck
{
    const float Rest = .9f;

    /// <summary>The faults of an enemy's template with their places, as far as a fault quotes what is written there.</summary>
    public static IEnumerable<string> Told(int enemyId)
    {
        var path = ObjectDataManager.Instance.EnemyPath(enemyId);
        // The first quoted piece is looked up in the template: "'bite' has no event 'hit'" gives
        // bite. Without a quote, or where PlaceOf finds nothing, the place is the file's first
        // line. A new message should therefore quote first what the template itself writes.
        foreach (var fault in Faults(ObjectDataManager.Instance.GetEnemy(enemyId)))
            yield return $"{(fault.Split('\'') is [_, var quoted, ..] ? Templates.Current.PlaceOf(path, quoted) : null) ?? path + ".xml:1"}: {fault}";
    }

    public static IEnumerable<string> Faults(EnemyController template)
    {
        // A mount is excepted: on its death ChangetoHero posts its rider as a spawned enemy.
        if (template.dontCountDie && template.Get<ManagerBoss1>() is null) yield return "its death does not count, so its wave would never end";
        foreach (var enemy in template.Object.GetAll<EnemyController>(true))
            foreach (var fault in FaultsOfPart(enemy))
                yield return fault;
        if (template.Get<BossAI6>() is not { } weaver) yield break;
        // This goes past the question of dontCountDie, which Hatch sets on each child on purpose.
        foreach (var fault in FaultsOfPart(weaver.spiderChild)) yield return "its brood: " + fault;
    }

    static IEnumerable<string> FaultsOfPart(EnemyController enemy)
    {
        var (figure, ai) = (enemy.GetInChildren<Skeleton>(true)!.Figure!, enemy.Get<EnemyAIMain>());
        // The comparison with true catches both cases: a missing animation, which gives null, and
        // one without the event.
        if (!enemy.isChild && figure.Find(enemy.a_die)?.Events.Any(mark => mark.Name == enemy.e_Die) != true)
            yield return $"'{enemy.a_die}' has no event '{enemy.e_Die}', so it would never go";
        if (enemy.haveShowTime && figure.Find(enemy.a_showTime) is null) yield return $"it has no entrance '{enemy.a_showTime}'";
        if (enemy.isCanFall && figure.Find(enemy.a_fall) is null) yield return $"it has no fall '{enemy.a_fall}'";
        if (ai is BossAI1 && figure.Find(enemy.a_other) is null) yield return $"it has no animation '{enemy.a_other}' to leave with when it only passes by";
        foreach (var name in enemy.Object.GetAll<Boss4Child>(true).SelectMany(AwaitedOf).Where(name => figure.Find(name) is null))
            yield return $"a head has no animation '{name}'";
        if (enemy.typeAttack == TypeAttack.Shoot && (enemy.bullet is null || enemy.posToShoot is null)) yield return "it has no shot, or no muzzle";
        if (ai is not (null or BossAI0Horse) && enemy.list_a_attack.Length == 0) yield return "it has no patterns";
        if (ai is EnemyAI0 { canChangeMode2: true } && enemy.list_a_attack2.Length == 0) yield return "it has no patterns for its second mode";
        if (enemy.list_a_attack2.SelectMany(static pattern => pattern.stepAttack).Any(static step => step.typeStep != TypeStep.Attack))
            yield return "in its second mode it can only attack";
        // After the last step the next is null, which counts as no rest, so a pattern that ends in
        // a hard attack is reported too. A Wait of .9 passes, one of .8 does not.
        foreach (var steps in enemy.list_a_attack.Select(static pattern => pattern.stepAttack))
            foreach (var step in steps.Where((step, i) => IsRestless(step, steps.ElementAtOrDefault(i + 1))))
                yield return $"it does not rest for {Rest} s after '{step.nameAnim}', which is a hard attack";
        // An enemy within another gets its own turn from Faults, so its blows are left out here
        // and not told twice.
        foreach (var fault in enemy.Object.GetAll<BlowTiming>(true).Where(blow => blow.GetInParents<EnemyController>() == enemy)
                     .SelectMany(blow => FaultsOfBlow(blow, enemy.GetInChildren<Skeleton>(true)!)))
            yield return fault;
        foreach (var pattern in enemy.list_a_attack.Concat(enemy.list_a_attack2))
        {
            // All also holds for a pattern without steps, so an empty one is reported as well.
            if (pattern.stepAttack.All(static step => step.typeStep is TypeStep.TelepostToTarget or TypeStep.TelepostBack))
                yield return "a pattern has no step that takes any time";
            foreach (var step in pattern.stepAttack)
                if (FaultOf(step, pattern.Band, enemy, figure) is { } fault)
                    yield return fault;
        }
    }

    static IEnumerable<string> FaultsOfBlow(BlowTiming blow, Skeleton skeleton)
    {
        // A follower with no skeleton set is checked against the enemy's own.
        if (blow.Get<BoneFollower>() is { Skeleton: null } follower && skeleton.Bone(follower.Bone) is null) yield return $"it has no bone '{follower.Bone}'";
        foreach (var name in blow.during)
            if (skeleton.Figure!.Find(name) is not { } motion) yield return $"it has no animation '{name}' for a blow";
            else if (blow.opensAt != "" && motion.Events.All(mark => mark.Name != blow.opensAt))
                yield return $"'{name}' has no event '{blow.opensAt}' for a blow";
    }

    /// <summary>Whoever has dodged a hard attack shall have something of it.</summary>
    static bool IsRestless(StepAttack step, StepAttack? next) =>
        step is { IsHard: true, typeStep: TypeStep.Attack } && next is not ({ typeStep: TypeStep.Wait, Wait: >= Rest } or { IsHard: true });

    /// <summary>The animations of a head whose ends the dragon waits for.</summary>
    static string[] AwaitedOf(Boss4Child head) =>
        head.typeChild == TypeChildBoss4.Green1 ? [head.a_attack_bite, head.a_attack_range, head.a_die, head.a_smoke]
        : [head.a_attack_bite, head.a_attack_range, head.a_die];

    static string? FaultOf(StepAttack step, Vector2 band, EnemyController enemy, Figure figure)
    {
        if (step.typeStep == TypeStep.MoveToPoint) return "no AI carries out MoveToPoint";
        // A step that waits for its animation's end needs one even if its name is left empty;
        // another needs it only where it names one.
        var waitsForAnimation = step.typeStep == TypeStep.Attack || step.isAnimFinish;
        if ((waitsForAnimation || step.nameAnim != "") && figure.Find(step.nameAnim) is null) return $"it has no animation '{step.nameAnim}'";
        // The pattern's band and the step's range must overlap: 2 to 5 and 4 to 8 share 4 to 5,
        // but 2 to 5 and 5 to 8 merely touch, which is a fault.
        if (step.HasBand && enemy.Get<BossAI1>() is null && Math.Max(band.X, step.rangeAttack.X) >= Math.Min(band.Y, step.rangeAttack.Y))
            return $"no distance is right for '{step.nameAnim}'";
        if (step.typeStep == TypeStep.AttackToPlayerPosGround && enemy.Get<EnemyAIMain>() is EnemyAI0 or BossAI2 && !(enemy.isFly && step.isFlyAttack))
            return $"'{step.nameAnim}' is a dive, which needs isFly and isFlyAttack";
        // EnemyController.Play passes over an index beyond the list silently, so it is told here:
        // with two objects, 2 is already too high.
        return step.isSkillObject && step.indexObjectSkill >= enemy.listObjSkill.Count ? $"it has no skill object {step.indexObjectSkill}" : null;
    }
}
