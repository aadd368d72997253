/*
 * Takes a new account from an empty folder to the main menu and checks the home screen at six
 * points of progress. One loop does the work: it wins stages, reopens the menu, closes what may
 * have popped up and reads names and positions of the buttons through Home. The expected names
 * grow and the last positions are carried over from round to round, so the rounds depend on their
 * order. The event tabs and the shop's shelves are counted in the same loop.
 */
using Tavro.DevTools;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>Somebody who plays for the first time, with a folder of his own and nothing arranged for him.</summary>
public sealed class FirstHomeTests
{
    /// <summary>The two columns, without the offers, which come and go.</summary>
    static Dictionary<string, Vector3> Home => new[] { UI.controlPanelLeft.Object, Right.Object.Find("kavrelGrid")! }
        .SelectMany(static column => column.GetAll<ButtonWithNotification>())
        .ToDictionary(static button => button.Object.Name, static button => button.Object.Position);

    [Fact]
    public void Home_gifts_and_shop_are_whole_from_the_first_menu_on_and_what_the_road_opens_moves_nothing()
    {
        var folder = Directory.CreateTempSubdirectory("tavro-new-").FullName;
        using (var game = new Start(folder, new HandCalendar(SampleGame.Noon)))
        {
            game.Play("""wait tap; tutorials off; click "Go on"; gone "Go on" """);
            Preferences.SetInt(UtilityGame.FirstTime, UtilityGame.TRUE); // The first battle is behind him.
            game.Play("""click tap; wait SelectCharacter; run 1; click "Name your hero"; type Marlow; press Enter; wait mainMenu""");
            List<string> expected =
            [
                "buttonCollections", "buttonSaveGame", "buttonPremiumUser", "buttonFacebookCommunity", "rewards", "buttonDailyQuestAchievement",
                "buttonEvent", "buttonDailyVideoReward", "buttonLimitedEvent", "buttonOnlineGift", "buttonNewPlayerGift", "buttonNoel",
            ];
            Dictionary<string, Vector3> places = [];
            // An empty second value marks a round that opens no button. The list therefore stays
            // at 12 names for 0 stages, has 13 after 3 and 14 after 10, stays so at 15, and ends
            // with 16 after 90.
            foreach (var (stagesWon, opened) in new[]
                     { (0, ""), (3, "buttonAccessory"), (10, "buttonCostume"), (15, ""), (45, "buttonBlackMarket"), (90, "buttonLuckyWheel") })
            {
                SamplePlayer.WinStages(stagesWon);
                SceneManager.Open(NameScene.mainMenu);
                game.Play("run 3");
                UI.controllerPanel.CloseToNonePopup(); // An offer may have opened.
                game.Play("run .5; click rewards; run .5");
                if (opened != "") expected.Add(opened);
                var home = Home;
                // Both sides carry stagesWon only so that a failure tells which round it was.
                Assert.Equal((stagesWon, string.Join(' ', expected.Order())), (stagesWon, string.Join(' ', home.Keys.Order())));
                // In the first round places is empty and this passes; later a button that has
                // shifted since the round before fails here. The lookup finds its key because the
                // names were compared first.
                Assert.All(places, place => Assert.Equal(place, new(place.Key, home[place.Key])));
                places = home;

                game.Play("click buttonEvent; run .5");
                Assert.Equal("StarterGift AccumulateSpend LevelUpPackage LevelUpPackageSkip GiftCode",
                    string.Join(' ', Wares.Shown<TabUiEvent>().Select(static tab => tab.typeTab)));
                game.Play("press Escape; run .5; click shop; run .5");
                Assert.Equal((7, 7, 7, 5, 6), (Goods<ItemUIShop>("Gem"), Goods<ItemUIShop>("Skip"), Goods<ItemUIShop>("Stamina"),
                    Goods<ItemUIPackage>("Package"), Goods<UiItemInvestment>("Invesment")));
                game.Play("press Escape; run .5");
            }
            Assert.Empty(game.Faults);

            // Clicks the tab before counting, so the order of the calls in the tuple above is the
            // order in which the shop is walked through.
            int Goods<T>(string tab) where T : Component
            {
                game.Play($"click tab{tab}; run .5");
                return Wares.Shown<T>().Count;
            }
        }
        Directory.Delete(folder, true);
    }
}
