using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Tavro.Engine;

/// <summary>Draws a world as its cameras see it. Only reads the tree.</summary>
public sealed class Renderer : IDisposable
{
    /// <summary>What comes late into a window fades in over so many pictures. In a battle it is wanted at once.</summary>
    const int FadePictures = 7;

    readonly GraphicsDevice device;
    readonly Canvas canvas;
    readonly IPageSource pages;
    volatile bool pagesChanged = true;
    Wishes? known;

    public Renderer(GraphicsDevice device, IPageSource pages)
    {
        this.device = device;
        this.pages = pages;
        canvas = new Canvas(device, pages);
        pages.PagesChanged += ForgetPages;
    }

    /// <summary>How many calls and quads the last picture took.</summary>
    public (int Calls, int Quads) Cost => (canvas.CallCount, canvas.QuadCount);

    /// <summary>How many screens of pixels the last picture filled.</summary>
    public float Filled => canvas.Filled;

    /// <summary>The bytes of all pages on the graphics card.</summary>
    public long PageBytes => canvas.Pages.Bytes;

    /// <summary>Pages that are not being drawn from make way when all together are larger than so many screens of 16 by 9.</summary>
    public float RoomInScreens { get; set; } = 14;

    /// <summary>False while the last picture left something out whose page is still on its way.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Leaves out what is clear or hidden. The picture is the same without, and takes longer.</summary>
    public bool SparesPixels
    {
        get => canvas.SparesPixels;
        set => canvas.SparesPixels = value;
    }

    /// <summary>Waits for every page and paints every new letter at once, however long that takes: for a photograph.</summary>
    public bool IsPatient
    {
        get => canvas.Glyphs.IsPatient;
        init => canvas.Glyphs.IsPatient = value;
    }

    /// <summary>How many letters a picture had to wait for so far, since none like them had been painted.</summary>
    public int AwaitedGlyphs => canvas.Glyphs.Awaited;

    void ForgetPages() => pagesChanged = true;

    /// <summary>Shows the world on the device's present target, whose size the world knows as <see cref="Screen.Size"/>.</summary>
    /// <param name="world">Must be the calling thread's.</param>
    /// <param name="share">How much of the last step has been reached, for places between two steps.</param>
    public void Draw(World world, float share = 1)
    {
        var cameras = Camera.All;
        var background = cameras.Count == 0 ? Colour.Black : cameras[0].Background;
        device.Clear(new Xna.Color(background.R, background.G, background.B));
        Collect(world, share);
        canvas.EndFrame();
    }

    /// <summary>Everything but the work of the graphics card.</summary>
    internal void Collect(World world, float share)
    {
        pages.FitWindow((int)Screen.Size.Y);
        canvas.BeginFrame(Screen.Size, share);
        Prepare(Wishes.Current);
        IsComplete = true;
        var drawables = world.Life.Drawn.BackToFront();
        var cameras = Camera.All;
        for (var i = 0; i < cameras.Count; i++)
        {
            var camera = cameras[i];
            canvas.LookAt(camera.ViewFrom(camera.Object.MatrixAt(share).Translation + camera.Shake));
            foreach (var drawable in drawables)
                if ((camera.Mask >> drawable.Object.Layer & 1) != 0)
                    Draw(drawable, share);
        }
    }

    void Prepare(Wishes wishes)
    {
        var (textures, anew, arrives) = (canvas.Pages, pagesChanged, wishes.AreDue && wishes.AreOfThisScene);
        pagesChanged = false;
        var lines = (int)Math.Max(Screen.Size.Y, Screen.Units);
        if (anew)
        {
            textures.Clear();
            NativeHeap.KeepRoomForPictures(lines);
        }
        if (wishes != known) textures.ForgetScene();
        else if (arrives) textures.BeginScene();
        if (anew || wishes != known)
        {
            textures.ForgetWishes();
            (known, wishes.Ordered, wishes.AreHeard) = (wishes, 0, true);
        }
        textures.Room = (long)(lines * lines * 16 / 9 * 4 * RoomInScreens);
        // The first picture of a scene is covered by the last one's, so it can wait for all that is wished for. Where room is short
        // it does not: the card frees the last scene's pages only a picture later, and both scenes would lie there at once.
        textures.IsPatient = IsPatient || wishes.AreDue && textures.Bytes < textures.Room / 2;
        textures.BeginPicture();
        canvas.Prepare(wishes);
        // It waits for those that it shows all the same: as long as one is on its way the old picture stays, and the scene would run
        // unseen. So does the first picture of all, or of another size of window, which has nothing to show without them.
        textures.IsPatient |= anew || arrives;
    }

    void Draw(Drawable drawable, float share)
    {
        var item = drawable.Object;
        if (drawable.Hidden) return;
        var matrix = item.MatrixAt(share);
        if (drawable.Bounds is { } bounds && !bounds.Through(matrix).Overlaps(canvas.View)) return;
        var clip = drawable.Clip;
        if (clip is { } cut)
        {
            if (!cut.Overlaps(canvas.View)) return;
            canvas.Clip(cut);
        }
        canvas.Light = false;
        canvas.Still = drawable.DrawnWith == matrix || drawable.DrawnWith == default;
        drawable.DrawnWith = matrix;
        canvas.Fade = 1 - (float)drawable.Lateness / FadePictures;
        var (quads, misses) = (canvas.QuadCount, canvas.Pages.Misses);
        // Guarded on the spot, since every detour counts for thousands in each picture.
        try
        {
            drawable.Draw(canvas, matrix);
        }
        catch (Exception failure) when (Failures.Reported is not null)
        {
            Failures.Reported(failure);
        }
        if (clip is not null) canvas.Clip(null);
        if (drawable.Lateness > 0) drawable.Lateness--;
        if (canvas.Pages.Misses == misses) return;
        // Better a moment later than a hero without his head.
        canvas.TakeBack(quads);
        IsComplete = false;
        if (drawable.Above is not null) drawable.Lateness = FadePictures - 1;
    }

    public void Dispose()
    {
        pages.PagesChanged -= ForgetPages;
        canvas.Dispose();
    }
}
