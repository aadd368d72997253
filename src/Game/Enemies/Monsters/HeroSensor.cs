namespace Tavro.Enemies;

/// <summary>Tells when the hero touches the collider on its object, and when he has left it.</summary>
[Live]
public sealed class HeroSensor : Component
{
    public Action<PlayerController>? entered;
    public Action<PlayerController>? left;

    public static HeroSensor On(SceneObject area) => area.GetOrAdd<HeroSensor>();

    protected override void OnContactBegin(Contact contact) => Tell(entered, contact);

    protected override void OnContactEnd(Contact contact) => Tell(left, contact);

    void Tell(Action<PlayerController>? listener, Contact contact)
    {
        if (contact.Tag == Tags.Player && contact.Own.Object == Object && ManagerModeBase.Instance?.GetPlayer().IfAlive() is { } hero)
            listener?.Invoke(hero);
    }
}

/// <summary>Gives the enemy on its object a habit of its own.</summary>
public abstract class MonsterHabit : Component
{
    protected EnemyController controller { get; private set; } = null!;

    protected static PlayerController Hero => ManagerModeBase.Instance.GetPlayer();

    protected override void OnWake()
    {
        controller = GetInParents<EnemyController>()!;
        controller.GetInChildren<Skeleton>(true)!.EventReached += HandleEvent;
    }

    /// <summary>An animation of its enemy has reached an event.</summary>
    protected virtual void HandleEvent(Playing playing, string name) { }

    /// <summary>Shows an effect once, as large as the enemy is and with the enemy's damage.</summary>
    protected SceneObject Raise(SceneObject template, Vector3 place, float size = 1)
    {
        var effect = OneShot.Show(template, place, controller.Object.Rotation);
        effect.LocalScale = controller.Object.LocalScale * size;
        controller.Own(effect);
        return effect;
    }
}
