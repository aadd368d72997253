namespace Tavro.Services;

/// <summary>The game's pages in the web, from a file that came with it. Whoever publishes the game fills them in.</summary>
public sealed class Addresses
{
    const string FileName = "addresses.json";

    static readonly WorldSlot<Addresses> current = new(Read);

    /// <summary>Where the newest version is to be had.</summary>
    public string store = "";

    /// <summary>The link that players pass on to their friends.</summary>
    public string share = "";

    public string fanpage = "";

    /// <summary>The players' groups, with {0} for a group's id, and the id of the one for countries without their own.</summary>
    public string group = "", groupId = "";

    /// <summary>The game's accounts on other networks.</summary>
    public string instagramLink = "", twitterLink = "", redditLink = "", youtubeLink = "";

    /// <summary>Their replies carry the date, for when the game's server tells none.</summary>
    public List<string> timeSites = [];

    public static Addresses Current => current.Value;

    /// <summary>There is a page on which players can write to us.</summary>
    public bool HasContact => fanpage != "" || group != "";

    /// <summary>Shows a page in the player's browser, or says that there is none.</summary>
    public static void Open(string address)
    {
        if (address == "") Device.ShowToast(Localize.GetLocalizedString("no_such_page"));
        else Device.OpenPage(address);
    }

    /// <summary>The page of one of our games in the platform's store; without an id, the page of them all.</summary>
    public static void OpenStore(string id) => Open(id == "" ? Current.store : $"market://details?id={id}");

    static Addresses Read() =>
        (Templates.CurrentOrNull?.Assets is Content content && content.PathOf(FileName) is var file && File.Exists(file)
            ? Json.Read<Addresses>(File.ReadAllText(file))
            : null) ?? new Addresses();
}
