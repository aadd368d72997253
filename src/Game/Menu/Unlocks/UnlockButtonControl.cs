namespace Tavro.Menu;

/// <summary>Shows the buttons of what the campaign has opened, and is itself the hint at what comes next.</summary>
public sealed class UnlockButtonControl : Component
{
    const string KeyShown = "UnlockButtonAtLevel";

    public Label levelUnlockNext = null!;
    public Sprite iconUnlockNext = null!;
    public KavrelGrid kavrelGrid = null!;
    public List<ButtonUnlock> allButton = [];

    /// <summary>Brings the hint in; until then it is unseen.</summary>
    public ClipPlayer entrance = null!;

    static List<DataUnlock> Features => ObjectDataManager.Instance.listDataUnlock;

    public void CalculatorButtonAllTime()
    {
        entrance.Jump(false);
        RestartRoutine(nameof(Pass), Pass());
    }

    /// <summary>What is new shall come while the player can see it.</summary>
    IEnumerator<Wait> Pass()
    {
        yield return Wait.Seconds(.1f);
        while (SceneMainMenu.controls?.controlsUI.IsAllPopupClose == false) yield return Wait.Seconds(.3f);
        foreach (var feature in Features.Where(static feature => feature.IsReached))
            foreach (var button in allButton.Where(button => button.Id == feature.id))
                Reveal(button);
        kavrelGrid.Reposition();
        if (GetNextButton() is { } next) Hint(next);
        else Object.Active = false;
    }

    static void Reveal(ButtonUnlock button)
    {
        if (button.IsShowOneTime)
        {
            if (CheckUnlockFeature(button.Id)) return;
            SetUnlockFeature(button.Id);
        }
        button.ObjButton.Active = true;
    }

    void Hint(DataUnlock next)
    {
        levelUnlockNext.Text = next.Condition;
        iconUnlockNext.Image = Art.Of(next.spriteName);
        iconUnlockNext.Size = new Vector2(next.spriteSizeWidth, next.spriteSizeHeight);
        entrance.Play();
    }

    /// <summary>The first feature that is still locked.</summary>
    public static DataUnlock? GetNextButton() => Features.Find(static feature => !feature.IsReached);

    public static bool CheckUnlockFeature(int id) => Preferences.HasKey(KeyShown + id);

    public static void SetUnlockFeature(int id) => Preferences.SetInt(KeyShown + id, UtilityGame.TRUE);
}
