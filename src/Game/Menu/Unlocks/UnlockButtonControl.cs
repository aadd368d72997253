namespace Tavro.Menu;

/// <summary>Shows the buttons of what the campaign has opened, and is itself the hint at what comes next.</summary>
public sealed class UnlockButtonControl : Component
{
    /// <summary>With the id of the feature, the preference of a player to whom it has come home.</summary>
    public const string KeyShown = "UnlockButtonAtLevel";

    public Label levelUnlockNext = null!;
    public Sprite iconUnlockNext = null!;
    public KavrelGrid kavrelGrid = null!;
    public List<ButtonUnlock> allButton = [];

    /// <summary>Brings the hint in; until then it is unseen.</summary>
    public ClipPlayer entrance = null!;

    bool isWaiting;

    static List<DataUnlock> Features => ObjectDataManager.Instance.listDataUnlock;

    /// <summary>In the order in which the campaign opens them.</summary>
    IEnumerable<ButtonUnlock> Opened => Features.Where(static feature => feature.IsReached)
        .SelectMany(feature => allButton.Where(button => button.Id == feature.id));

    /// <summary>Something is called new at its button, or will be as soon as the menu is bare.</summary>
    public bool HasNews => Opened.Any(static button => button.IsShowOneTime && (button.ObjButton.Active || !CheckUnlockFeature(button.Id)));

    public void CalculatorButtonAllTime()
    {
        entrance.Jump(false);
        foreach (var button in Opened.Where(static button => !button.IsShowOneTime && CheckUnlockFeature(button.Id))) button.ObjButton.Active = true;
        if (!isWaiting) PopupManager.Instance.InTurn(Turn.Feature, this, Pass, .1f);
        isWaiting = true;
    }

    /// <summary>What is new shall come while the player can see it. What was there before stands there from the beginning.</summary>
    void Pass()
    {
        isWaiting = false;
        foreach (var button in Opened) Reveal(button);
        kavrelGrid.Reposition();
        if (GetNextButton() is { } next) Hint(next);
        else Object.Active = false;
    }

    static void Reveal(ButtonUnlock button)
    {
        if (button.IsShowOneTime)
        {
            if (CheckUnlockFeature(button.Id)) return;
            GameManager.Instance.Together(() =>
            {
                SetUnlockFeature(button.Id);
                if (ObjectDataManager.Instance.dictionaryDataUnlock[button.Id].brings is { } gift) ResourcesUtil.Instance.AddResource(gift, true);
            });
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
