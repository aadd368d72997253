/*
 * Checks that a profile text that cannot be read is kept under a key ending in _unreadable1 while
 * play goes on, with the goods from the copy where that is sound and with a new profile where it
 * is not.
 */
namespace Tavro.Tests;

public sealed class DamageTests : IDisposable
{
    const string Key = "dataCreatePlayerObscured";

    readonly SavedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_damaged_profile_costs_nothing_and_is_kept()
    {
        game.Manager.LoadPlayerCreated();
        game.Resources.AddResource(TypeResources.Resources, (int)TypeResourcesValue.Gold, 500, true);
        var damaged = Preferences.GetString(Key)[..40];
        Preferences.SetString(Key, damaged);
        var told = new List<string>();
        Journal.Written += line => told.Add(line.Text);

        game.Manager.LoadPlayerCreated();
        for (var i = 0; i < 2; i++)
        {
            // The menu is entered twice, because the player must be told once and not again on the
            // next visit.
            World.Current.ChangeScene(static () => new SceneObject("mainMenu"));
            World.Current.Step();
        }

        Assert.Equal(500, game.Resources.GetResourceGold());
        Assert.Single(told, static line => line.Contains("pop-up", StringComparison.Ordinal));
        Assert.Equal(damaged, Preferences.GetString(Key + "_unreadable1"));
    }

    [Fact]
    public void What_nothing_can_read_is_set_aside_before_a_new_profile_takes_its_place()
    {
        Preferences.SetString(Key, "{gold");
        // Valid JSON, but a list where a record belongs, so it counts as unreadable too.
        Preferences.SetString("(copy)" + Key, "[]");

        game.Manager.LoadPlayerCreated();

        Assert.Empty(game.Manager.dataPlayerCreated.listPlayerCreated);
        Assert.Equal("{gold", Preferences.GetString(Key + "_unreadable1"));
        Assert.Equal("[]", Preferences.GetString("(copy)" + Key + "_unreadable1"));
        Assert.Contains("_gold", Preferences.GetString(Key));
    }
}
