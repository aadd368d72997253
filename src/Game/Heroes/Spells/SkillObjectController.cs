namespace Tavro.Heroes;

/// <summary>The hub of an object that does a skill's work: whoever spawns it names the owner and runs its events.</summary>
public sealed class SkillObjectController : Component
{
    public Signal eventControl = new();

    [Live] public BaseCharacterController characterController = null!;

    public void RunEvent() => eventControl.Invoke();
}
