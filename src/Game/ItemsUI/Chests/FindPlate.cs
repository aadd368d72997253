namespace Tavro.ItemsUI;

/// <summary>Says of a find what it is good for. What leads to nothing needs no plate.</summary>
public sealed class FindPlate : Component
{
    public Label gain = null!, state = null!;

    public void Show(FindWorth found)
    {
        Object.Active = found.recipe is not null;
        (gain.Text, state.Text) = (found.gain, found.state);
    }
}
