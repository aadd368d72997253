namespace Tavro.Developer;

/// <summary>Moves ten units forward in its first frame, and tells every place.</summary>
public sealed class Test : Component
{
    const int Moves = 10;

    bool isTest;

    protected override void OnFrame()
    {
        if (isTest) return;
        isTest = true;
        for (var move = 0; move < Moves; move++) Log.Info(Position += Vector3.UnitZ);
    }
}

/// <summary>Moves one unit forward as it starts.</summary>
public sealed class TestButton : Component
{
    protected override void OnStart() => Position += Vector3.UnitZ;
}

public sealed class TestTotalButton : Component
{
    public TestButton? listTest;
}

/// <summary>Sets the movement tests going on objects of their own, and tells what they and the swipe test come to.</summary>
public sealed class MovementTrial : Component
{
    public void Move() => StartRoutine(Moving());

    IEnumerator<Wait> Moving()
    {
        var trial = World.Scene.Add("movement trial");
        trial.Add("ten moves").Add<Test>();
        var buttons = trial.Add(new TestTotalButton { listTest = trial.Add("one move").Add<TestButton>() });
        yield return Wait.Frame;
        yield return Wait.FrameEnd;
        Log.Info($"The button stands at {buttons.listTest!.Position}");
        trial.Destroy();
    }

    public void Tell(string swipe) => Log.Info(swipe);
}
