namespace Tavro.Services;

/// <summary>The players' community on the social network, and what it has given them.</summary>
public sealed class FBManager : SingletonMonoDontDestroy<FBManager>
{
    public void OpenFanpageOnApp() => Addresses.Open(Addresses.Current.fanpage);
}
