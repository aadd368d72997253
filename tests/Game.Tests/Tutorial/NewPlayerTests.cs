using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Whether the lessons fit what the first stages really bring, whoever fights them and however the dice fall.</summary>
public sealed class NewPlayerTests
{
    const int Stages = 5;

    static TutorialUiManager Overlay => TutorialUiManager.Instance;

    [Theory, InlineData(0, 1), InlineData(1, 2), InlineData(2, 3), InlineData(0, 4), InlineData(1, 5)]
    public void Who_only_fights_and_follows_the_hand_ends_up_with_gear_a_skill_and_an_accessory(int hero, int seed)
    {
        using var game = new SampleGame(new SamplePlayer(hero, 1));
        SamplePlayer.AllowOffers();
        game.Play($"seed {seed}");
        var given = new List<string>();
        for (var stage = 1; stage <= Stages; stage++)
        {
            game.Play($"tutorials off; gather on; show Battle/1-{stage}; patience 300; fight; run 8");
            // The bag is not open yet, so all that the stages have surely left is still in it: enough for a Wolf Tooth.
            if (stage == 3) game.Play("owns Recipes:2 1..; owns Materials:0 4..; owns Materials:1 4..");
            SceneManager.Instance.LoadScence(NameScene.mainMenu, true);
            game.Play("wait mainMenu; tutorials on");
            given.AddRange(FollowAll(game));
            Assert.Equal(stage >= 3, given.Contains("Tutorial Accessory"));
        }
        // What was made is put on there and then, and nobody has two of a kind to combine yet.
        string[] ofTheBag = ["", " Inventory", " Craft"];
        Assert.Equal(ofTheBag.Select(static page => "Tutorial Accessory" + page), given.Where(static lesson => lesson.Contains("Accessory")));
        var record = GameManager.Instance.GetCurrDataPlayerCreated();
        Assert.Equal((1, 1), (record.LvWeapon, record.IdAccessory.Count(static worn => worn >= 0)));
        Assert.Equal(1, MainMenuController.Instance!.ListSkillPlayer[1].Level.Lv);
        Assert.Empty(game.Faults);
    }

    /// <summary>Does each lesson that comes and closes all else, until the menu stays quiet.</summary>
    static IEnumerable<string> FollowAll(SampleGame game)
    {
        for (var turn = 0; turn < 30; turn++)
        {
            game.Play("run 2");
            if (!PopupManager.Instance.IsAllPopupClose) game.Play("press Escape");
            else if (Overlay.playingTutorial?.Object.Name is { } lesson)
            {
                game.Play("follow " + lesson);
                yield return lesson;
            }
            else if (!Visit.UI.IsAllPopupClose) game.Play("press Escape");
            else yield break;
        }
        Assert.Fail("The menu does not come to rest.");
    }
}
