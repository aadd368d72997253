using System.Runtime.CompilerServices;

namespace Tavro.Engine;

public abstract partial class Component
{
    List<Routine>? routines;
    List<NamedCall>? calls;
    bool listedForRoutines;

    /// <summary>Runs a step routine up to its first wait, then on from frame to frame. Switching the object off ends it.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Start(new Routine(steps));

    /// <summary>Ends the routine of this name, if one runs, and begins these steps in its place.</summary>
    public Routine RestartRoutine(string name, IEnumerator<Wait> steps)
    {
        StopRoutine(name);
        return Start(new Routine(steps) { Name = name });
    }

    public void StopRoutine(string name)
    {
        if (routines is null) return;
        for (var i = routines.Count - 1; i >= 0; i--)
            if (routines[i].Name == name)
                routines[i].Stop();
    }

    Routine Start(Routine routine)
    {
        if (!CanRunRoutines)
        {
            routine.Stop();
            return routine;
        }
        (routines ??= []).Add(routine);
        List();
        routine.Continue(Clock);
        return routine;
    }

    /// <summary>Ends this component's routines; its named calls go on.</summary>
    public void StopRoutines()
    {
        if (routines is null) return;
        for (var i = routines.Count - 1; i >= 0; i--) routines[i].Stop();
    }

    /// <summary>Calls a method once after this much game time. The call goes by the method's name.</summary>
    public void CallLater(Action method, float seconds, [CallerArgumentExpression(nameof(method))] string written = "") =>
        CallLater(MethodName(written), method, seconds);

    public void CallLater(string name, Action method, float seconds) => AddCall(name, method, seconds, null);

    /// <summary>The same in real time, which goes on while the game stands still.</summary>
    public void CallLaterInRealTime(Action method, float seconds, [CallerArgumentExpression(nameof(method))] string written = "") =>
        AddCall(MethodName(written), method, seconds, null, true);

    /// <summary>Calls a method after <paramref name="first"/> game seconds and then every <paramref name="period"/>.</summary>
    public void CallEvery(Action method, float first, float period, [CallerArgumentExpression(nameof(method))] string written = "") =>
        CallEvery(MethodName(written), method, first, period);

    public void CallEvery(string name, Action method, float first, float period) => AddCall(name, method, first, period);

    public void CancelCalls(string name)
    {
        if (calls is null) return;
        foreach (var call in calls)
            if (call.Name == name)
                call.Cancel();
    }

    public void CancelCalls() => calls?.ForEach(static call => call.Cancel());

    bool CanRunRoutines => !Gone && HasObject && Object.ActiveInTree;

    /// <summary>From the caller's words, since asking the delegate is reflection, and every blow would pay for it.</summary>
    static string MethodName(string written) => written[(written.LastIndexOf('.') + 1)..];

    void AddCall(string name, Action method, float first, float? period, bool realTime = false)
    {
        if (!CanRunRoutines) return;
        (calls ??= []).Add(new NamedCall(name, method, (realTime ? Clock.RealTime : Clock.GameTime) + first, period, realTime));
        List();
    }

    void List()
    {
        if (listedForRoutines) return;
        listedForRoutines = true;
        World.Life.AddRoutines(this);
    }

    internal bool KeepsRoutines()
    {
        routines?.RemoveAll(static routine => !routine.Running);
        calls?.RemoveAll(static call => call.Over);
        return listedForRoutines = routines is { Count: > 0 } || calls is { Count: > 0 };
    }

    internal void RunRoutines(Clock clock, RoutineMoment moment)
    {
        if (moment == RoutineMoment.Frame) RunCalls(clock);
        if (routines is null) return;
        var count = routines.Count;
        for (var i = 0; i < count; i++)
            Failures.Guard(static due => due.Routine.Advance(due.Clock, due.Moment), (Routine: routines[i], Clock: clock, Moment: moment));
    }

    void RunCalls(Clock clock)
    {
        if (calls is null) return;
        // A call may cancel others or add new ones: cancelled ones stay in place until the frame's end.
        var count = calls.Count;
        for (var i = 0; i < count; i++)
            if (calls[i].Take(clock))
                Failures.Guard(calls[i].Method);
    }

    /// <summary>What a switched-off object no longer does.</summary>
    internal void StopEverything()
    {
        StopRoutines();
        CancelCalls();
    }

    sealed class NamedCall(string name, Action method, double due, float? period, bool realTime)
    {
        double due = due;

        public string Name => name;
        public Action Method => method;
        public bool Over { get; private set; }

        public void Cancel() => Over = true;

        /// <summary>Whether it is this call's turn; one whose period is shorter than a frame comes once a frame.</summary>
        public bool Take(Clock clock)
        {
            var now = realTime ? clock.RealTime : clock.GameTime;
            if (Over || now < due - 1e-6 || !realTime && clock.Delta <= 0) return false;
            if (period is { } span) due = Math.Max(due + span, now);
            else Over = true;
            return true;
        }
    }
}
