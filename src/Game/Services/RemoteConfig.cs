namespace Tavro.Services;

/// <summary>
/// The door to the service that tells the game what is on. It hands out texts by key and understands none of them:
/// that is <see cref="RemoteConfigValue"/>'s part.
/// </summary>
public abstract class RemoteConfig : SingletonMonoDontDestroy<RemoteConfig>
{
    /// <summary>A fetch has ended and its values count.</summary>
    public bool isFetched;

    /// <summary>The service was asked too often and stands by what it said last.</summary>
    public bool isThrottled;

    /// <summary>Once values have arrived they stay for the run.</summary>
    public bool IsHasData => isFetched || isThrottled;

    public override void Init() => InitializeFirebase();

    protected abstract void InitializeFirebase();

    /// <summary>Asks for the values; they may arrive later. Harmless while an earlier request is on its way.</summary>
    public abstract void FetchData();

    /// <summary>Empty for a key without a value.</summary>
    public abstract string GetStringValue(string key);
}
