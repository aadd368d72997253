namespace Tavro.ItemsUI;

/// <summary>Says of a find what it is good for. What leads to nothing needs no plate.</summary>
public sealed class FindPlate : Component
{
    public Label gain = null!, state = null!;

    /// <summary>The same sign as on the find, beside the words for it.</summary>
    public SceneObject ready = null!;

    public void Show(FindWorth found)
    {
        Object.Active = found.recipe is not null;
        (gain.Text, state.Text, ready.Active) = (found.gain, found.state, found.isReady);
    }
}
