namespace Tavro.Menu;

/// <summary>
/// On a button with a dot: it steps back while nothing new waits behind it, or those that call could not be told from the rest. What the player has looked
/// at and left is not new: the dot stays, since it is still true, but small and pale. A gift calls until it is taken.
/// </summary>
public sealed class StepsBack : Component
{
    const float Back = .84f, Faded = .75f, Grain = .5f;

    /// <summary>What waited for a hero behind each window when the player left it, since the game was started.</summary>
    static readonly WorldSlot<Dictionary<(int Hero, TypeWindowInMainMenu Window), int>> known = new(static () => []);

    public Widget dot = null!;
    public SceneObject? gift, picture;
    public Label? words;

    /// <summary>A bit for each thing of which the dot can tell.</summary>
    [Live] public int waiting = 1;

    protected override void OnFrame()
    {
        var place = (Hero: GameManager.Instance.selectedHeroId, Get<LeadsTo>()!.window);
        var things = dot.Object.Active ? waiting : 0;
        if (place.window != TypeWindowInMainMenu.None && SceneMainMenu.controls?.controlsUI.controllerPanel.currentWindow == place.window)
            known.Value[place] = things;
        var calls = dot.Object.Active && gift?.Active == true || (things & ~known.Value.GetValueOrDefault(place)) != 0;
        (dot.Object.LocalScale, dot.Alpha) = calls ? (Vector2.One, 1) : (new Vector2(Grain), Faded);
        picture?.LocalScale = new Vector2(calls ? 1 : Back);
        words?.Alpha = calls ? 1 : Faded;
    }
}
