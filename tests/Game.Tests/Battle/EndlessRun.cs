using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>A real run of survival or the trick mode, and ways to fill it.</summary>
sealed class EndlessRun<TMode> : RealBattle<TMode> where TMode : EndlessMode
{
    public const int Recipe = 30, Material = 3;

    /// <summary>What was owned when it began.</summary>
    readonly Owned before;

    public EndlessRun(Action? prepare = null, SamplePlayer? player = null) : base(player, () =>
    {
        prepare?.Invoke();
        if (typeof(TMode) == typeof(ManagerTrickMode)) EndlessSamples.Trick();
        else EndlessSamples.Survival();
    }) => before = Owned.Now;

    /// <summary>What the player has more than then.</summary>
    public Owned Gained => Owned.Now - before;

    public void Play(string script) => Game.Play(script);

    /// <summary>1000 gold, 7 soul, 4 event coins, 50 experience, 2 of a recipe and 5 of a material.</summary>
    public void Gather()
    {
        Mode.AddValueResourcesCommon(TypeResourcesValue.Gold, 1000);
        Mode.AddValueResourcesCommon(TypeResourcesValue.Soul, 7);
        Mode.AddValueResourcesCommon(TypeResourcesValue.EventCoin, 4);
        Hero.Level.ModifyExp(50);
        Mode.GrowEXPGet(50);
        Mode.AddAccessory(TypeResources.Recipes, Recipe, 2);
        Mode.AddAccessory(TypeResources.Materials, Material, 5);
    }

    /// <summary>But for those who are still coming out of the ground.</summary>
    public void StrikeAllDown()
    {
        foreach (var enemy in Mode.listEnemies.ToList()) enemy.ReduceHealth(Deadly, false);
    }

    /// <summary>From the result into the main menu: by these lines, or without any by the end of the program.</summary>
    public void Leave(string way)
    {
        if (way == "") Restart();
        else Play(way);
        Play("wait mainMenu; run 1");
    }

    public readonly record struct Owned(long Gold, long Soul, long EventCoins, long Experience, long Recipes, long Materials)
    {
        public static Owned Now => new(
            Campaign.Gold, Campaign.Soul, Count(TypeResources.Resources, (int)TypeResourcesValue.EventCoin), Campaign.Experience,
            Count(TypeResources.Recipes, Recipe), Count(TypeResources.Materials, Material));

        static long Count(TypeResources kind, int id) => ResourcesUtil.Instance.GetCountItemByIdItem(kind, id);

        public static Owned operator -(Owned now, Owned then) => new(
            now.Gold - then.Gold, now.Soul - then.Soul, now.EventCoins - then.EventCoins, now.Experience - then.Experience,
            now.Recipes - then.Recipes, now.Materials - then.Materials);
    }
}
