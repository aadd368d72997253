namespace Tavro.Services;

/// <summary>People's pictures by their addresses. The stand-ins' people have none in the web: theirs are drawings of the game's own.</summary>
public static class Portrait
{
    const string Drawings = "community/avatar-";
    const int Faces = 6;

    public static SpriteImage Nobody => Art.Of(Drawings + "none");

    /// <summary>Always the same face for the same account.</summary>
    public static string OfDeskAccount => Drawn(DeskAccount.Current is { } account ? int.Parse(account.Number) : 0);

    public static string Drawn(int face) => Drawings + face % Faces;

    /// <param name="arrived">Gets null where nothing came that is a picture.</param>
    public static IEnumerator<Wait> Load(string address, Action<SpriteImage?> arrived)
    {
        var content = (Content)Templates.Current.Assets;
        if (address.StartsWith(Drawings, StringComparison.Ordinal))
        {
            arrived(content.Find<SpriteImage>(address));
            yield break;
        }
        var picture = WebPicture.Get(content, address);
        yield return picture.Done;
        arrived(picture.Image);
    }
}
