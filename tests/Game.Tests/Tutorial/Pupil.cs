/*
 * Starts a separate game in a temporary folder and brings it to the point where the lesson called
 * name begins. The constructor works in order: it plays up to a fitting state, comes home once
 * more for most lessons, completes the menu's other lessons, and lets GiveCause do what sets this
 * one off. The name ties it all together, so its spelling must agree with the switches, the scene
 * objects and the stored preference. IsMarked and AssertFree judge the state afterwards, and
 * Dispose removes the folder.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>A game of its own at the moment at which a lesson begins.</summary>
sealed class Pupil : Start
{
    readonly string folder, name;

    public Pupil(string name) : this(name, Directory.CreateTempSubdirectory("tavro-pupil-").FullName) { }

    /// <summary>
    /// Takes the folder as a parameter so that the base class and Dispose work with the same one.
    /// </summary>
    Pupil(string name, string folder) : base(folder, new HandCalendar(SampleGame.Noon))
    {
        (this.name, this.folder) = (name, folder);
        // These two start from the game's opening and play until gameplayHeroTryingMode, so they
        // load no sample level and make no second visit home.
        if (name is "First Battle" or "Select Character") Play("wait tap; click \"Go on\"; gone \"Go on\"; click tap; wait gameplayHeroTryingMode");
        else
        {
            Play($"sample {LevelFor(name)}; run 3");
            // Hints wait for a visit in which nothing else is new.
            Again();
        }
        Overlay.isTurnOffTutorial = false;
        // The menu's other lessons would be due as well.
        foreach (var other in World.Scene.GetAll<TutorialController>())
            if (other.Object.Name != "Tutorial " + name && other is not TutorialCollection && Scene == nameof(NameScene.mainMenu))
                other.CompleteTutorial();
        GiveCause();
    }

    /// <summary>Comes home from somewhere.</summary>
    public void Again()
    {
        SampleMenu.Open(static () => { });
        Play("run 3");
    }

    /// <summary>
    /// A name without a case here gets level 3, and so does a misspelt one.
    /// </summary>
    static int LevelFor(string lesson) => lesson switch
    {
        "First Game" or "Win Game" or "Gift Bonus" => 1,
        "Daily Quest" or "Achievement" or "Play Survival" => 15,
        "Click Ads" => 80,
        _ => 3,
    };

    static TutorialUiManager Overlay => TutorialUiManager.Instance;
    static SceneMainMenu Hub => SceneMainMenu.controls!;

    /// <summary>
    /// Spaces become underscores: "Gift Bonus" is looked up as tutorial_gift_bonus, and only a
    /// stored 1 counts as marked.
    /// </summary>
    public bool IsMarked => Preferences.GetInt("tutorial_" + name.ToLowerInvariant().Replace(' ', '_')) == 1;

    void GiveCause()
    {
        switch (name)
        {
            case "Select Character":
                ManagerModeBase.Instance.BackMenu();
                Play("wait SelectCharacter");
                break;
            case "First Game": GameManager.Instance.isFirstGame = true; break;
            case "Win Game": WinStage(); break;
            case "Gift Bonus":
                WinStage();
                Overlay.OnClickSkipButton();
                // The skipped overlay and the LevelUp window must be out of the way before the
                // gift lesson is activated by hand.
                Play("wait LevelUp/close; press Escape; run 1");
                ((ManagerPVEMode)ManagerModeBase.Instance).tutorialGiftBonus!.Active();
                break;
            case "Daily Quest": GameManager.Instance.questManager.AddValueToQuest(QuestType.UpgardeItem, 8); break;
            case "Click Ads": GameManager.Instance.isNeedWatchAds = true; break;
            case "Shop": Play("click controlUIBottom/shop"); break;
            case "Skip Battle": Play("click startPve; click stage1"); break;
            case "Power Up":
                Hub.controlsUI.controlPanelMode!.ButtonPlayOnClick();
                Hub.tutorialPowerUp!.Active();
                break;
            case "Play Survival": Hub.ActiveTutorialPlaySurvival(); break;
            case "Collection": Hub.ActiveTutorialCollection(); break;
        }
    }

    public void WinStage() => Play("click startPve; click stage1; click MapRequest/play; wait gameplayPVEMode; patience 200; fight; wait front/star");

    /// <summary>No lesson holds the game, and nothing of the overlay stays.</summary>
    public void AssertFree()
    {
        Assert.Equal((false, null, 1), (Overlay.isPlaying, Overlay.playingTutorial, World.Clock.Scale));
        Overlay.isTurnOffTutorial = true;
        Play("run .6");
        // Lessons are switched off and .6 seconds pass first, so that what is still found here was
        // left behind by the finished lesson.
        Assert.DoesNotContain(Overlay.Object.GetAll<Component>(), static part => part is IPressTarget or Label);
        Play("run 1");
        Assert.Equal(1, World.Clock.Scale);
        Assert.Empty(Faults);
    }

    public override void Dispose()
    {
        base.Dispose();
        // Comes after the base class is disposed, and true deletes the contents along with the
        // folder.
        Directory.Delete(folder, true);
    }
}
