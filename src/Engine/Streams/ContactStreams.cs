using R3;

namespace Tavro.Engine;

/// <summary>An object's contacts as streams, for those who listen from outside and for a while; they end with the object.</summary>
public static class ContactStreaming
{
    public static Observable<Contact> ContactBegins(this SceneObject thing) => thing.GetOrAdd<ContactStreams>().Begins;

    public static Observable<Contact> ContactStays(this SceneObject thing) => thing.GetOrAdd<ContactStreams>().Stays;

    public static Observable<Contact> ContactEnds(this SceneObject thing) => thing.GetOrAdd<ContactStreams>().Ends;
}

sealed class ContactStreams : Component
{
    public readonly Subject<Contact> Begins = new(), Stays = new(), Ends = new();

    protected internal override void OnContactBegin(Contact contact) => Begins.OnNext(contact);

    protected internal override void OnContactStay(Contact contact) => Stays.OnNext(contact);

    protected internal override void OnContactEnd(Contact contact) => Ends.OnNext(contact);

    protected internal override void OnDestroyed()
    {
        Begins.OnCompleted();
        Stays.OnCompleted();
        Ends.OnCompleted();
    }
}
