using R3;

namespace Tavro.Engine;

/// <summary>An object's contacts as streams, for those who listen from outside and for a while; they end with the object.</summary>
public static class ContactStreaming
{
    public static Observable<Contact> ContactBegins(this SceneObject thing) => thing.GetOrAdd<ContactStreams>().Begins;
}

sealed class ContactStreams : Component
{
    public readonly Subject<Contact> Begins = new();

    protected internal override void OnContactBegin(Contact contact) => Begins.OnNext(contact);

    protected internal override void OnDestroyed() => Begins.OnCompleted();
}
