namespace Tavro.Services;

/// <summary>The players' community on the social network, and what it has given them.</summary>
public sealed class FBManager : SingletonMonoDontDestroy<FBManager>
{
    const string FanpageUrl = "https://example.com/tavro";

    public void OpenFanpageOnApp() => Device.OpenPage(FanpageUrl);
}
