namespace Tavro.DevTools;

/// <summary>Battles, fought with the keys.</summary>
public sealed partial class Drive
{
    /// <summary>Whose hands are on the keys; somebody who never dodges, unless it is said.</summary>
    public Pilot Pilot { get; init; } = new(Manners.Striker);

    /// <summary>Until the battle's ending begins, or for so many seconds.</summary>
    void Fight(string seconds)
    {
        var mode = ManagerModeBase.Instance ?? throw new InvalidOperationException("There is no battle.");
        var end = world.Clock.RealTime + (seconds == "" ? patience : Number(seconds));
        List<Key> held = [];
        for (var beat = 0; (!mode.isFinishGame || !mode.canBackToMenu && Pilot.ThingToFetch(world) is not null) && world.Clock.RealTime < end; beat++)
        {
            held.ForEach(Input.Current.Release);
            held = Pilot.KeysFor(mode, beat);
            held.ForEach(Input.Current.Press);
            world.Step(Pilot.FramesOfBeat);
        }
        held.ForEach(Input.Current.Release);
        if (seconds == "" && !mode.isFinishGame) throw new InvalidOperationException("The battle did not end.");
    }
}
