namespace Tavro.DevTools;

/// <summary>What can be seen on fighters, in a running battle.</summary>
static class StatusSamples
{
    const float Each = 1.5f;

    /// <summary>Drum, turnip, inkwell, razor, pot lid, hatpin, harpoon, lamp, frostbloom, burr, hourglass and egg, all at their best.</summary>
    [Sample("Battle/Accessories", InMenu = false)]
    static void Accessories()
    {
        SparringMode.Open(begin: static mode => mode.StartRoutine(Crowd(mode)));
        DataSceneManager.Instance.dataPlayer!.al = [.. ((int[])[43, 33, 34, 35, 37, 57, 58, 59, 32, 19, 30, 52]).SelectMany(static id => (int[])[id, 10])];
    }

    /// <summary>Each lasting look and then each single moment in turn, on the hero and on a plain and a special enemy.</summary>
    [Sample("Battle/Statuses", InMenu = false)]
    static void Looks() => SparringMode.Open(begin: static mode => mode.StartRoutine(InTurn(mode)));

    static IEnumerator<Wait> Crowd(SparringMode mode)
    {
        yield return Wait.Until(() => mode.GetPlayer().isControl);
        for (var i = 0; ; i++)
        {
            if (mode.listEnemies.Count < 5) mode.Spawn(i % 3, mode.dataHero.l + 20, x: i % 2 == 0 ? 2 : -5);
            if (mode.GetPlayer().stat.health.GetPercent() < .3f) mode.GetPlayer().RecoveryFullHP();
            yield return Wait.Seconds(.5f);
        }
    }

    static IEnumerator<Wait> InTurn(SparringMode mode)
    {
        yield return Wait.Until(() => mode.GetPlayer().isControl);
        BaseCharacterController[] fighters = [mode.GetPlayer(), mode.Spawn(0, x: .5f), mode.Spawn(1, isSpecial: true, x: 2.8f)];
        yield return Wait.Until(() => fighters.All(static fighter => fighter.CanHurt));
        foreach (var enemy in fighters[1..]) mode.RemoveEnemy(enemy); // Nobody drives them any more, so they stand still.
        while (true)
        {
            foreach (var status in Enum.GetValues<FighterStatus>())
            {
                foreach (var fighter in fighters) fighter.ShowStatus(status, Each - .3f);
                yield return Wait.Seconds(Each);
            }
            foreach (var moment in Enum.GetValues<StatusMoment>())
            {
                foreach (var fighter in fighters) fighter.ShowMoment(moment);
                yield return Wait.Seconds(Each);
            }
        }
    }
}
