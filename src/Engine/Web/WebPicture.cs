namespace Tavro.Engine;

/// <summary>A picture from the web, such as another player's portrait; made small enough for the game, whatever arrives.</summary>
public sealed class WebPicture
{
    /// <summary>Its longer side in pixels at most.</summary>
    internal const int LargestSide = 512;

    WebPicture(SpriteImage? known)
    {
        Image = known;
        IsDone = known is not null;
    }

    public bool IsDone { get; private set; }

    public Wait Done => Wait.Until(() => IsDone);

    /// <summary>Null until it is there, and for good when nothing came that is a picture.</summary>
    public SpriteImage? Image { get; private set; }

    /// <summary>Asks for a picture; one that was fetched before is there at once.</summary>
    public static WebPicture Get(Content content, string address, double seconds = Web.UsualLimit)
    {
        var picture = new WebPicture(content.FindPhoto(address));
        if (picture.IsDone) return picture;
        var world = World.Current;
        Task.Run(async () =>
        {
            SpriteImage? image = null;
            try
            {
                var reply = await Web.Ask(HttpMethod.Get, address, null, [], seconds).ConfigureAwait(false);
                using var pixels = reply.IsGood ? PhotoReader.Read(reply.Data, LargestSide) : null;
                if (pixels is not null) image = content.AddPhoto(address, pixels);
            }
            finally
            {
                world.Post(() => (picture.Image, picture.IsDone) = (image, true));
            }
        });
        return picture;
    }
}
