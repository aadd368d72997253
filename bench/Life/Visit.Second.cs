namespace Tavro.Bench;

/// <summary>A second hero, who goes where the large buttons lead him, and buys what they name.</summary>
sealed partial class Visit
{
    const int SoulForAnyHero = 1000;

    /// <summary>False where the hero cannot be had so early.</summary>
    public bool Join(string hero, int luck)
    {
        Play("gather on; wait tap; click tap; wait SelectCharacter; run .5; click new-hero; run .5");
        RandNumber.Seed(luck);
        Play($"give Soul {SoulForAnyHero}; click \"{hero}\"; run .5");
        if (!Sees("purchase/gem") && !Sees("naming/name")) return false;
        Play(Sees("purchase/gem") ? "click purchase/gem; run .5; click \"Yes\"; run .5; click \"OK\"; run .5" : "click naming/name; type Ash; run .3");
        Play($"take Soul {Soul}; click create/next; wait mainMenu; run 1.5");
        return true;
    }

    public void FightAsLed()
    {
        if (Stamina < StaminaOfStage) Play("give Stamina 100");
        for (var turn = 0; Window != TypeWindowInMainMenu.MapRequest || !Popups.IsAllPopupClose || IsLessonWaiting; turn++)
        {
            if (turn > MostInterruptions) throw new InvalidOperationException("Play leads to no stage.");
            if (IsLessonWaiting) Play("follow");
            else if (!Popups.IsAllPopupClose) Play("press Escape; run .4");
            else if (Window is TypeWindowInMainMenu.None or TypeWindowInMainMenu.MapSelect) Click(Window == TypeWindowInMainMenu.None ? "startPve" : "goOn");
            else if (Window == TypeWindowInMainMenu.SkipBattlePVE)
            {
                Click("skipOne");
                Clear();
            }
            else
            {
                if (Window == TypeWindowInMainMenu.Update) RaiseGear();
                else if (Window == TypeWindowInMainMenu.Skill) RaiseSkills();
                Play(IsLessonWaiting ? "follow" : "run .5; press Escape; run .5");
            }
            Play("run .3");
        }
        var stage = Menu.controlRequestMap!;
        var place = new Place(stage.typeMap, stage.indexMap, stage.stageId);
        Click("MapRequest/play");
        Arrive("gameplayPVEMode");
        Fight(stage: $"{place}");
    }
}
