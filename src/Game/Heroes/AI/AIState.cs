namespace Tavro.AI;

public abstract class AIAction : Component
{
    public abstract void Act(AIStateController controller);
}

public abstract class AIDecision : Component
{
    /// <summary>Whom it asks about: the hero that is played, or its target.</summary>
    public enum Type { Player, Enemy }

    public Type applyFor;

    public abstract bool Decide(AIStateController controller);

    /// <summary>False while something that it asks about is not there.</summary>
    public virtual bool CanDecide(AIStateController controller) => true;

    /// <summary>Null where the target is asked about and is no hero.</summary>
    protected PlayerController? Subject(AIStateController controller) => applyFor == Type.Player ? controller.AI.mController : controller.Opponent;
}

public sealed class AITransition
{
    public AIDecision? decision;
    public AIState? trueState;
    public AIState? falseState;
}

/// <summary>
/// A node of a tree of decisions; the trees are the templates in AI. In every frame a state acts, and then every one of its
/// transitions leads on. A later wish to move or to cast replaces an earlier one.
/// </summary>
public sealed class AIState : Component
{
    public AIAction? action;
    public List<AITransition> transitions = [];

    public void UpdateState(AIStateController controller)
    {
        if (!controller.Enter()) return;
        DoActions(controller);
        CheckTransitions(controller);
    }

    public void DoActions(AIStateController controller) => action?.Act(controller);

    /// <summary>A transition that cannot be followed ends those of its state.</summary>
    public void CheckTransitions(AIStateController controller)
    {
        foreach (var transition in transitions)
        {
            if (transition.decision is not { } decision || !decision.CanDecide(controller)) return;
            if ((decision.Decide(controller) ? transition.trueState : transition.falseState) is not { } next) return;
            next.UpdateState(controller);
        }
    }

    public bool LeadsInCircle() => LeadsBackTo([]);

    bool LeadsBackTo(HashSet<AIState> way)
    {
        if (!way.Add(this)) return true;
        var found = transitions.Exists(step => step.trueState?.LeadsBackTo(way) == true || step.falseState?.LeadsBackTo(way) == true);
        way.Remove(this);
        return found;
    }
}

/// <summary>Walks a tree for one hero.</summary>
public sealed class AIStateController
{
    /// <summary>No sound tree passes more states in one frame; one that leads in a circle is cut off here.</summary>
    const int MostStates = 200;

    AIState currentState;
    int passed;

    public AIStateController(PlayerAI ai, AIState startState)
    {
        (AI, currentState) = (ai, startState);
        if (startState.LeadsInCircle()) Log.Error($"The tree {startState.Object.Name} leads in a circle.");
    }

    public PlayerAI AI { get; }

    /// <summary>The target, if it is a hero.</summary>
    public PlayerController? Opponent => AI.eController as PlayerController;

    public void UpdateAI()
    {
        passed = 0;
        currentState.UpdateState(this);
    }

    public void TransitionToState(AIState nextState)
    {
        if (nextState == currentState || nextState.Object.Name == "EndState") return;
        currentState = nextState;
        UpdateAI();
    }

    public static void OnExitState() { }

    internal bool Enter() => passed++ < MostStates;
}
