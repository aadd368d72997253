namespace Tavro.Battle;

/// <summary>Brings a hero back between the gates at a marked moment of the animations that carry it away.</summary>
public sealed class CheckOutGateCharacterEndAnim : Component
{
    public PlayerController? player;
    public Skeleton? animation;
    public List<string> nameAnim = [];

    /// <summary>The event that marks the moment.</summary>
    public string e_SavePos = "";

    protected override void OnStart()
    {
        player ??= Get<PlayerController>();
        animation ??= GetInChildren<Skeleton>(true);
        animation?.EventReached += HandleEvent;
    }

    protected override void OnDestroyed() => animation?.EventReached -= HandleEvent;

    public void HandleEvent(Playing entry, string name)
    {
        if (name == e_SavePos) EndAnimation(entry);
    }

    public void EndAnimation(Playing entry)
    {
        if (nameAnim.Contains(entry.Name)) player!.CheckOutOfGate();
    }
}
