namespace Tavro.Menu;

/// <summary>
/// On a button with a dot: it steps back while nothing new waits behind it, or those that call could not be told from the rest. What the player has looked
/// at and left is not new: the dot stays, since it is still true, but small and pale. A gift calls until it is taken. Where more than two of a bar could
/// call, the rest wait for their turn, and all do while the road has just opened something.
/// </summary>
public sealed class StepsBack : Component
{
    const float Back = .84f, Faded = .75f, Dimmed = .85f, Grain = .5f;

    const int MostCalls = 2;

    /// <summary>What waited for a hero behind each window when the player left it, since the game was started.</summary>
    static readonly WorldSlot<Dictionary<(int Hero, TypeWindowInMainMenu Window), int>> known = new(static () => []);

    enum Call { None, News, Gift }

    public Widget dot = null!;
    public SceneObject? gift;
    public Widget? picture;
    public Label? words;

    /// <summary>A bit for each thing of which the dot can tell.</summary>
    [Live] public int waiting = 1;

    /// <summary>The whole button is news, and stands out with or without a dot.</summary>
    [Live] public bool isNew;

    [Live] Call call;

    public bool IsCalling => call != Call.None;

    public bool HasGift => call == Call.Gift;

    protected override void OnFrame()
    {
        var place = (Hero: GameManager.Instance.selectedHeroId, Get<LeadsTo>()!.window);
        var things = dot.Object.Active ? waiting : 0;
        if (place.window != TypeWindowInMainMenu.None && SceneMainMenu.controls?.controlsUI.controllerPanel.currentWindow == place.window)
            known.Value[place] = things;
        call = dot.Object.Active && gift?.Active == true ? Call.Gift
            : (things & ~known.Value.GetValueOrDefault(place)) != 0 ? Call.News
            : Call.None;
        var calls = call != Call.None && IsInTurn();
        (dot.Object.LocalScale, dot.Alpha) = calls ? (Vector2.One, 1) : (new Vector2(Grain), Faded);
        var standsOut = calls || isNew;
        picture?.Object.LocalScale = new Vector2(standsOut ? 1 : Back);
        picture?.Alpha = standsOut ? 1 : Dimmed;
        words?.Alpha = standsOut ? 1 : Faded;
    }

    /// <summary>Among those that are seen together with it. Whoever opens a folded group comes to fetch, and shall leave no gift behind.</summary>
    bool IsInTurn()
    {
        if (Object.Parent!.Get<DockGroup>() is { IsFolded: true } group) return HasGift || IsInTurn(group.Buttons);
        if (FeatureNews.IsShown) return false;
        return GetInParents<ButtonDock>() is { } dock ? IsInTurn(dock.Column) : IsInTurn(Object.Parent.Children);
    }

    /// <summary>Gifts come first, and else who stands first.</summary>
    bool IsInTurn<TBar>(TBar bar) where TBar : IReadOnlyList<SceneObject>
    {
        var (before, isFurther) = (0, false);
        for (var i = 0; i < bar.Count; i++)
        {
            isFurther |= bar[i] == Object;
            if (bar[i].Active && bar[i].Get<StepsBack>() is { } other && (other.call > call || other.call == call && !isFurther)) before++;
        }
        return before < MostCalls;
    }
}
