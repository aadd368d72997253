/*
 * Compares the hero's sheet in the menu with the stats the same hero has in a fight. The test puts
 * two accessories on the hero of a Sparring, formats the fight's stats as the sheet should write
 * them, and matches them by caption with the lines of HeroNumbers.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Brunna with her usual gear and skills, a Fish Hook and a Tin Whistle.</summary>
public sealed class HeroNumbersTests
{
    [Fact]
    public void The_sheet_tells_what_the_hero_brings_into_a_fight()
    {
        using var ring = new Sparring(new SamplePlayer(Bout.Brunna, 45));
        var (game, owned) = (GameManager.Instance, ResourcesUtil.Instance);
        foreach (var (place, id) in new[] { Bout.IdOf("Fish Hook"), Bout.IdOf("Tin Whistle") }.Index())
        {
            owned.AddResource(new Item(TypeResources.Accessory, id, 1), true);
            // An accessory is worn by its place in the inventory list, idOnInventory, and not by
            // its design id. It therefore has to be added before it can be put on.
            game.GetCurrDataPlayerCreated().IdAccessory[place] = owned.GetResourceAccessory().Find(thing => thing.idItem == id)!.idOnInventory;
        }
        // The hero was already in the ring when the accessories came, so his stats must take them
        // in now.
        ring.Hero.statPlayer.LoadAccessory(game.GetCurrentAccessoryIdAndLevelEquipped());

        var stats = ring.Hero.stat;
        // The sheet tells attack speed as a gain over the bare hero of this level: 1.2 against 1.0
        // becomes "+20%".
        var bare = ObjectDataManager.Instance.GetHeroDataLevel(Bout.Brunna, game.HeroLv.Lv).SpeedAttack;
        Dictionary<string, string> brought = new()
        {
            ["Attack"] = $"{(int)stats.physicalDamage.FinalValue}",
            ["Defence"] = $"{(int)stats.physicalDefense.FinalValue}",
            ["Attack speed"] = $"+{stats.attackSpeed.FinalValue / bare - 1:0%}",
            ["Critical chance"] = $"{stats.criticalRate.FinalValue:0%}",
            ["Critical damage"] = $"{stats.critical.FinalValue:0%}",
        };
        // Lines with other captions are left out, but a caption missing from the sheet still fails
        // the comparison.
        var told = HeroNumbers.OfSelected().Where(line => brought.ContainsKey(line.Text)).ToDictionary(static line => line.Text, static line => line.Value);
        Assert.Equivalent(brought, told);
    }
}
