/*
 * Plays through the collection screens of a running game and checks what their pages show of
 * heroes, enemies, bosses and items. A test starts a Visit, sends it scripts of clicks and
 * expectations through Play, then reads the live UI and compares it with the Design tables. Steps
 * within a test build on one another, because the open page and the chosen entry carry over from
 * one Play to the next.
 */
using static Tavro.Tests.Growth;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

public sealed class BookTests
{
    /// <summary>
    /// Looked up anew at each use, so it gives the card of the page that is open now. A tab with
    /// such a card must be open first.
    /// </summary>
    static ItemCollection Card => UI.Object.GetInChildren<ItemCollection>()!;

    [Fact]
    public void Heroes_are_turned_like_pages_and_a_reward_opens_its_own_whatever_was_read_last()
    {
        using var visit = new Visit(8);
        visit.Play("""
            click buttonCollections; expect nameCharacter "Rowan"; gone backCharacter; click nextCharacter; expect nameCharacter "Brunna"; click skill19
            """);
        visit.Play($"expect nameSkill \"{Design.GetSkill<Skill>(1, 19)!.Name}\"; click tabBosses; press Escape; gone tabBosses; open Collection");
        // The bosses were read last and 99 lies beyond the last hero. The call must still leave
        // the boss page and stop at the last hero, Ondine, where there is no next button.
        UI.collections!.ShowHero(99);
        visit.Play("expect nameCharacter \"Ondine\"; gone nextCharacter; gone descriptionBoss");
        Assert.Equal("weapon-4 armour-4", Assert.Single(UI.collections.Object.GetAll<Skeleton>()).Look);
    }

    [Fact]
    public void An_enemy_is_a_shadow_with_a_name_until_it_was_met()
    {
        using var visit = new Visit(8);
        // With only id 1 met, Acorn Slinger shows its score, its tale and its true colours, while
        // Thornling keeps "???" and the lock colour.
        GameCounter.Instance.allTimeCounterData.sawEnemies = [1];
        visit.Play("open Collection; click tabEnemies; gone btnBackMap; expect txtName \"Thornling\"; expect txtScore \"???\"; expect tale \"\"");
        Assert.Equal(Card.lockCollor, Card.sprItem.skeleton.Colour);
        visit.Play("click \"Acorn Slinger\"; expect txtScore \"12 LP\"; expect tale \"They throw from afar. Up close they only apologise.\"");
        Assert.Equal(Colour.White, Card.sprItem.skeleton.Colour);
        // Thornling's page was already looked at once, and that must not count as having met it.
        visit.Play("click \"Thornling\"; expect txtScore \"???\"");

        // The explanation keeps the page; another tab does not.
        visit.Play("""
            click btnNextMap; click objInfo; wait "How scores work"; run .5; press Escape; run .5; expect nameMap "Sunken Court"
            click tabHeroes; click tabEnemies; expect nameMap "Amberwood"
            """);
    }

    [Theory, InlineData("tabEnemies"), InlineData("tabBosses")]
    public void Every_map_has_its_page_with_its_own_creatures(string tab)
    {
        using var visit = new Visit(8);
        visit.Play($"open Collection; click {tab}");
        for (var map = 0; map < 6; map++)
        {
            // The tab opens on map 0, so six maps take five clicks.
            if (map > 0) visit.Play("click btnNextMap");
            if (UI.Object.GetInChildren<ControlUIBossCollection>() is { } bosses)
                Assert.Equal(Localize.GetLocalizedString($"boss_{map + 1}_describe"), bosses.descriptionBoss!.Text);
            var lines = UI.Object.GetAll<ItemButtonEnemyCollection>();
            // A page without lines has a single creature, so the id on the card is the whole list.
            // With lines, the list starts empty and grows by one id per click.
            List<int> shown = lines.Count == 0 ? [Card.id] : [];
            foreach (var line in lines)
            {
                line.OnClickButton();
                shown.Add(Card.id);
            }
            // Compares the order too: one boss per map on the boss tab, the map's enemyIds on the
            // other.
            Assert.Equal(tab == "tabBosses" ? [Design.listBossCollection[map]] : Design.listEnemyCollection[map].enemyIds, shown);
            // Pictures count from 1, so map 0 shows collection_map1. The info button belongs to
            // the enemy tab alone.
            Assert.Equal(($"collections/maps/collection_map{map + 1}", tab == "tabEnemies"), (Card.bannerMap.Image!.Name, Card.objInfo.Active));
        }
        visit.Play("gone btnNextMap");
    }

    /// <summary>The first boss waits in the fifteenth stage.</summary>
    [Theory, InlineData(15, false), InlineData(16, true)]
    public void The_page_of_a_boss_goes_on_with_the_story_when_he_is_beaten(int level, bool isBeaten)
    {
        using var visit = new Visit(level);
        visit.Play("open Collection; click tabBosses");
        var page = UI.Object.GetInChildren<ControlUIBossCollection>()!;
        // At level 15 the boss still stands, so the last sentence is missing and the crest shows;
        // at level 16 both are the other way round.
        Assert.Equal(isBeaten, page.descriptionBoss!.Text
            .EndsWith("\nThe knight lies in the leaves. From his stag, a silver thread runs up to the sun.", StringComparison.Ordinal));
        Assert.Equal((isBeaten, !isBeaten), (page.words.Text.EndsWith("Look at my roses now.", StringComparison.Ordinal), page.crest.Active));
    }

    [Fact]
    public void The_catalogue_has_every_thing_in_order_and_begins_anew_each_time()
    {
        using var visit = new Visit(8);
        var things = Design.accessoriesData;
        // Emptied first, so that 12 and 30 are the only things marked as owned.
        ResourcesUtil.Instance.GetResourceAccessory().Clear();
        visit.Play("give Accessory:12 1; give Accessory:30 2; open Collection; click tabItems; run .2");
        var cells = UI.Object.GetAll<ItemAccessoryUI>();
        var ordered = things.AccessoriesDataDict.Values.OrderBy(static thing => thing.rarity).ThenBy(static thing => thing.id);
        Assert.Equal(ordered, cells.Select(static cell => cell.data));
        // The cells stand by rarity, so the ids are sorted before they are compared.
        Assert.Equal([12, 30], cells.Where(static cell => cell.Object.Find("owned")!.Active).Select(static cell => cell.data.id).Order());
        // Pairs each cell with the one after it. Equal heights are allowed, because neighbours may
        // share a row.
        Assert.All(cells.Zip(cells.Skip(1)), static pair => Assert.True(pair.Second.Position.Y <= pair.First.Position.Y));

        var list = cells[0].GetInParents<ScrollView>()!;
        // Scrolled to the end, with the last cell chosen, so that coming back to the tab has
        // something to reset: the first thing is chosen again and the list is at 0.
        list.Reached = 1;
        cells[^1].OnClickItem();
        Assert.Equal([cells[^1]], cells.Where(static cell => cell.outLine!.Active));
        visit.Play($"expect thing/txtName \"{cells[^1].data.NameLocalize}\"; click tabMaterial");
        Assert.Equal(things.MaterialsDataDict.Values, UI.Object.GetAll<ItemMaterialUI>().Select(static cell => cell.data));
        visit.Play($"expect thing/txtName \"{things.MaterialsDataDict[0].NameLocalize}\"; click btnOptain");
        Assert.Equal(TypeWindowInMainMenu.Optain, Window);
        visit.Play($"press Escape; click tabAccessory; expect thing/txtName \"{cells[0].data.NameLocalize}\"");
        Assert.Equal(0, list.Reached, .001f);
    }
}
