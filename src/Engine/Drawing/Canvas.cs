/*
 * Turns pictures placed in world units into textured quads in screen pixels, gathers them in one
 * batch and draws them when the frame ends. BeginFrame comes first, since it sets the screen's
 * size; LookAt then works out the scale and zero by which later places become pixels; the drawing
 * calls follow, and EndFrame sends off what was gathered. A picture whose page is not at hand is
 * left out. Prepare orders pages and paints glyphs ahead, and also relies on the screen's size.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Tavro.Engine;

/// <summary>Turns pictures and texts into quads, in pixels of the screen.</summary>
sealed partial class Canvas(GraphicsDevice device, IPageSource source) : ICanvas, IDisposable
{
    readonly QuadBatch batch = new(device);
    readonly PageTextures pages = new(device, source);
    readonly GlyphAtlas glyphs = new(device);
    Vector2 screen;
    /// <summary>
    /// Pixels for one world unit. Y is negative, since places grow upwards and pixels downwards.
    /// </summary>
    Vector2 scale;
    /// <summary>
    /// The pixel on which the world's origin falls; it may lie off the screen.
    /// </summary>
    Vector2 zero;

    /// <summary>
    /// Read when a colour is packed, so a change touches only what is drawn afterwards.
    /// </summary>
    public bool Light { get; set; }

    /// <summary>How much is seen of the running drawable.</summary>
    public float Fade { get; set; } = 1;

    public Box View { get; private set; }

    /// <summary>Whether the running drawable is where it was in the last picture.</summary>
    public bool Still { get; set; }

    public int CallCount => batch.RunCount;
    /// <summary>
    /// Read before drawing, this is the mark to which TakeBack can return.
    /// </summary>
    public int QuadCount => batch.QuadCount;

    public float Share { get; private set; }

    public GlyphAtlas Glyphs => glyphs;

    public PageTextures Pages => pages;

    public void BeginFrame(Vector2 size, float share)
    {
        Share = share;
        screen = size;
        glyphs.BeginFrame();
        batch.Begin();
        overdraw.Begin(size);
    }

    /// <summary>From now on places are those of a world of which this much is seen.</summary>
    public void LookAt(in Box view)
    {
        View = view;
        // The view needs a width and a height, as both divide. On a screen of 1280 by 720, a view
        // from (-8, -4.5) to (8, 4.5) gives a scale of (80, -80) and a zero of (640, 360), so its
        // lower left corner comes to pixel (0, 720).
        scale = new Vector2(screen.X / view.Size.X, -screen.Y / view.Size.Y);
        zero = new Vector2(-view.Low.X * scale.X, screen.Y - view.Low.Y * scale.Y);
        // A clip is held in pixels, so one set under the former view would cut at the wrong place.
        Clip(null);
    }

    public void Clip(in Box? area)
    {
        if (area is not { } box)
        {
            batch.Clip = new Xna.Rectangle(0, 0, (int)screen.X, (int)screen.Y);
            return;
        }
        // Y turns over, so the upper left pixel comes from the box's low X and high Y. The other
        // corner is held at or beyond this one: a box wholly off the screen gives an empty
        // rectangle, not a negative one.
        var low = Vector2.Clamp(ToPixels(new Vector2(box.Low.X, box.High.Y)), Vector2.Zero, screen);
        var high = Vector2.Clamp(ToPixels(new Vector2(box.High.X, box.Low.Y)), low, screen);
        var (left, top) = ((int)MathF.Round(low.X), (int)MathF.Round(low.Y));
        // The size is the difference of rounded edges, so boxes that share an edge neither overlap
        // nor leave a gap.
        batch.Clip = new Xna.Rectangle(left, top, (int)MathF.Round(high.X) - left, (int)MathF.Round(high.Y) - top);
    }

    /// <summary>Forgets what was drawn since there were so many quads.</summary>
    public void TakeBack(int quads)
    {
        batch.TakeBack(quads);
        overdraw.Forget(quads);
    }

    public void EndFrame()
    {
        overdraw.Cut(batch.Corners);
        batch.Tidy();
        batch.Draw();
    }

    /// <summary>Does this picture's share of what the world wishes for.</summary>
    public void Prepare(Wishes wishes)
    {
        // The place reached is kept in the wishes, so the next call goes on from there and orders
        // no entry twice.
        for (; wishes.Ordered < wishes.Pictures.Count; wishes.Ordered++)
        {
            var (picture, atOnce) = wishes.Pictures[wishes.Ordered];
            pages.Wish(picture.Page, atOnce && !wishes.AreOfThisScene);
        }
        pages.TakeDelivery();
        // Glyphs that are due are painted until the queue is empty, whatever time that takes;
        // otherwise the rest stay queued once time is up. Time is checked before dequeuing, so no
        // glyph is lost.
        while ((wishes.AreDue || glyphs.HasTime) && wishes.Glyphs.TryDequeue(out var glyph))
            glyphs.Prepare(glyph.Face, glyph.Id, StandInSize * screen.Y, glyph.Edge);
        if (wishes.HaveLitter)
        {
            Sdl.PutShaderCompilerAway();
            NativeHeap.ClearOut();
        }
        wishes.AreDue = wishes.HaveLitter = false;
    }

    public void Image(SpriteImage image, in Matrix3x2 matrix, Colour colour, Fill fill = default)
    {
        if (colour.A <= 0 || pages[image.Page] is not { } page) return;
        var bounds = image.Bounds;
        // Directions take the scale alone; zero is added only to places.
        var right = new Vector2(matrix.M11, matrix.M12) * scale;
        var up = new Vector2(matrix.M21, matrix.M22) * scale;
        var corner = ToPixels(matrix.Translation) + right * bounds.Low.X + up * bounds.Low.Y;
        Parallelogram(page, image.Pixels, corner, right * bounds.Size.X, up * bounds.Size.Y, Pack(colour), fill);
    }

    public void Tile(SpriteImage image, in Box place, Colour colour, Fill fill = default)
    {
        if (colour.A <= 0 || pages[image.Page] is not { } page) return;
        var (foot, head) = (ToPixels(place.Low), ToPixels(place.High));
        if (IsLargeAndUpright(new Vector2(head.X - foot.X, 0), new Vector2(0, head.Y - foot.Y))) Strips(page, image.Pixels, foot, head, Pack(colour), fill);
        else Upright(page, image.Pixels, foot, head, Pack(colour), fill);
    }

    public void Quad(SpriteImage image, ReadOnlySpan<CanvasCorner> corners, Fill fill = default)
    {
        // Cover is not checked here, since each corner brings its own colour.
        if (pages[image.Page] is not { } page) return;
        var low = image.Pixels.Low * page.Pixel;
        var size = image.Pixels.Size * page.Pixel;
        var quad = batch.Add(page.Texture, fill);
        // Exactly four corners are read, and fewer would throw. Their shares span the picture's
        // part of the page, not the whole page.
        for (var i = 0; i < 4; i++)
            Set(ref quad[i], ToPixels(corners[i].Place), low + size * corners[i].Share, Pack(corners[i].Colour), fill);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Parallelogram(Page page, in Box pixels, Vector2 corner, Vector2 right, Vector2 up, uint colour, in Fill fill)
    {
        if (IsLargeAndUpright(right, up)) Strips(page, pixels, corner, corner + right + up, colour, fill);
        else AddQuad(page, pixels, corner, right, up, colour, fill);
    }

    void AddQuad(Page page, in Box pixels, Vector2 corner, Vector2 right, Vector2 up, uint colour, in Fill fill)
    {
        var low = pixels.Low * page.Pixel;
        var high = pixels.High * page.Pixel;
        var quad = batch.Add(page.Texture, fill);
        // Pictures count y downwards, so the lower corners take the high Y. The order is that of
        // Quad: lower left, upper left, upper right, lower right.
        Set(ref quad[0], corner, new Vector2(low.X, high.Y), colour, fill);
        Set(ref quad[1], corner + up, low, colour, fill);
        Set(ref quad[2], corner + up + right, new Vector2(high.X, low.Y), colour, fill);
        Set(ref quad[3], corner + right, high, colour, fill);
    }

    /// <summary>Both corners are kept to the last digit: what is worked out anew for each neighbour may leave a pixel between them to neither.</summary>
    void Upright(Page page, in Box pixels, Vector2 foot, Vector2 head, uint colour, in Fill fill)
    {
        var low = pixels.Low * page.Pixel;
        var high = pixels.High * page.Pixel;
        var quad = batch.Add(page.Texture, fill);
        Set(ref quad[0], foot, new Vector2(low.X, high.Y), colour, fill);
        Set(ref quad[1], new Vector2(foot.X, head.Y), low, colour, fill);
        Set(ref quad[2], head, new Vector2(high.X, low.Y), colour, fill);
        Set(ref quad[3], new Vector2(head.X, foot.Y), high, colour, fill);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void Set(ref Corner corner, Vector2 place, Vector2 share, uint colour, in Fill fill)
    {
        corner.Place = place;
        // A corner holds only the fill's share; its colour goes to the batch with Add.
        corner.MinusFill = -fill.Share;
        corner.Colour = colour;
        corner.Share = share;
    }

    Vector2 ToPixels(Vector2 place) => place * scale + zero;

    /// <summary>
    /// Gives the same pixel as applying the matrix and then the scale and zero, but in one step.
    /// </summary>
    Matrix3x2 ToPixels(in Matrix3x2 matrix) => new(
        matrix.M11 * scale.X, matrix.M12 * scale.Y, matrix.M21 * scale.X, matrix.M22 * scale.Y,
        matrix.M31 * scale.X + zero.X, matrix.M32 * scale.Y + zero.Y);

    /// <summary>Colour times cover, as the card blends it. Light covers nothing: it only adds.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    uint Pack(Colour colour)
    {
        // White at cover .5 and full Fade gives 127.5 + .5, so 128 in all four bytes. Clamping
        // comes before the scaling, as a larger value would spill into the next byte.
        var bytes = Vector4.Clamp(new Vector4(colour.R, colour.G, colour.B, 1) * (colour.A * Fade), Vector4.Zero, Vector4.One) * 255 + new Vector4(.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (Light ? 0 : (uint)bytes.W << 24);
    }

    public void Dispose()
    {
        batch.Dispose();
        pages.Dispose();
        glyphs.Dispose();
    }
}
