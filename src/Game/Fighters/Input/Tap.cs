namespace Tavro.Fighters;

/// <summary>
/// One of the player's actions, by key or by finger. A press is remembered until it is served: through the blow, skill or dash
/// that was running, and a moment longer.
/// </summary>
sealed class Tap(string action)
{
    public const float Patience = .15f;

    readonly InputAction state = Input.Current.Action(action);
    Playing? during;
    float left;

    public bool Held => state.Held;
    public bool Pressed => state.Pressed;
    public bool Waiting => left > 0;

    /// <param name="busy">The animation that keeps the hero from anything else, if any.</param>
    public void Listen(Playing? busy, float deltaTime)
    {
        if (Pressed) (during, left) = (busy, Patience);
        else if (during is not { Over: false, Loops: false }) left -= deltaTime;
    }

    public void Forget() => left = 0;
}
