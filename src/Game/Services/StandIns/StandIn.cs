namespace Tavro.Services;

public enum StandInAnswer { Agreed, Cancelled, Failed }

/// <summary>How the stand-in for an outside service comes to its answer: it asks the player, unless a test has said what to answer.</summary>
public sealed class StandIn
{
    /// <summary>Given without asking anybody.</summary>
    public StandInAnswer? Answer { get; set; }

    /// <summary>Seconds of real time until the game hears of an answer.</summary>
    public float Delay { get; set; }

    /// <summary>Its dialog is open, or its answer on the way.</summary>
    public bool IsBusy => unanswered > 0;

    int unanswered;

    /// <param name="service">Outlives scenes, as the answer has to.</param>
    /// <param name="open">Opens the dialog; without one the service agrees.</param>
    /// <param name="told">Runs once, when the dialog has gone and the delay is over.</param>
    /// <param name="decide">The service's own business, at the very moment of the answer, which it may overrule.</param>
    public void Ask(Component service, Func<StandInDialog>? open, Action<StandInAnswer> told, Func<StandInAnswer, StandInAnswer>? decide = null)
    {
        unanswered++;
        if (Answer is not null || open is null) Decide(Answer ?? StandInAnswer.Agreed, null);
        else if (StandInDialog.Current is not null) Decide(StandInAnswer.Cancelled, null);
        else
        {
            var dialog = open();
            dialog.Answered = answer => Decide(answer, dialog);
        }

        void Decide(StandInAnswer answer, StandInDialog? dialog) => service.StartRoutine(Tell(decide?.Invoke(answer) ?? answer, dialog));

        IEnumerator<Wait> Tell(StandInAnswer answer, StandInDialog? dialog)
        {
            if (dialog is not null) yield return Wait.Until(() => !dialog.Alive());
            if (Delay > 0) yield return Wait.RealSeconds(Delay);
            unanswered--;
            told(answer);
        }
    }
}

static class StandInAnswers
{
    public static void Tell(this StandInAnswer answer, Action? agreed, Action? cancelled, Action? failed) =>
        (answer switch { StandInAnswer.Agreed => agreed, StandInAnswer.Cancelled => cancelled, _ => failed })?.Invoke();
}
