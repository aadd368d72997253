using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Tavro.Engine;

/// <summary>One corner of a quad, in pixels of the screen. Its depth carries the share of the fill colour.</summary>
[StructLayout(LayoutKind.Sequential)]
struct Corner : IVertexType
{
    static readonly VertexDeclaration declaration = new(
        new VertexElement(0, VertexElementFormat.Vector3, VertexElementUsage.Position, 0),
        new VertexElement(12, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(16, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0));

    public Vector2 Place;
    public float MinusFill;
    public uint Colour;
    public Vector2 Share;

    readonly VertexDeclaration IVertexType.VertexDeclaration => declaration;
}

/// <summary>
/// Collects the quads of a frame and draws them in as few calls as their textures, fill colours and clips allow.
/// The fog of the effect is what lays an exact colour over a picture: its amount comes with each corner.
/// </summary>
sealed partial class QuadBatch : IDisposable
{
    /// <summary>What 16-bit indices reach.</summary>
    const int MostQuadsInRun = 16384;

    /// <summary>Pictures that are drawn a little smaller than they are stay crisp.</summary>
    static readonly SamplerState sampler = new()
    {
        Name = "Sprites",
        Filter = TextureFilter.LinearMipPoint,
        AddressU = TextureAddressMode.Clamp,
        AddressV = TextureAddressMode.Clamp,
        MipMapLevelOfDetailBias = -.7f,
        // A page carries two smaller copies of itself.
        MaxMipLevel = 2,
    };

    static readonly RasterizerState clipped = new() { Name = "Clipped", CullMode = CullMode.None, ScissorTestEnable = true };

    /// <summary>Quads for one call, up to the next run's first.</summary>
    struct Run
    {
        public Texture2D Texture;
        public Colour Fill;
        public bool HasFill;
        public Xna.Rectangle Clip;
        public int First;
    }

    readonly GraphicsDevice device;
    readonly BasicEffect effect;
    readonly IndexBuffer indices;
    DynamicVertexBuffer? buffer;
    Corner[] corners = new Corner[4 * 1024];
    Run[] runs = new Run[64];
    int quadCount;
    int runCount;
    bool hasFilled;

    public QuadBatch(GraphicsDevice device)
    {
        this.device = device;
        effect = new BasicEffect(device)
        {
            TextureEnabled = true, VertexColorEnabled = true, FogStart = 0, FogEnd = 1,
        };
        var order = new ushort[MostQuadsInRun * 6];
        for (var i = 0; i < MostQuadsInRun; i++)
            for (var j = 0; j < 6; j++)
                order[i * 6 + j] = (ushort)(i * 4 + (j < 3 ? j : j == 3 ? 0 : j - 2));
        indices = new IndexBuffer(device, IndexElementSize.SixteenBits, order.Length, BufferUsage.WriteOnly);
        indices.SetData(order);
    }

    /// <summary>How many draw calls the last frame took.</summary>
    public int RunCount => runCount;

    public int QuadCount => quadCount;

    public void Begin()
    {
        quadCount = 0;
        runCount = 0;
    }

    /// <summary>All that was added, four for each quad.</summary>
    public Span<Corner> Corners => corners.AsSpan(0, quadCount * 4);

    /// <summary>What follows is only drawn inside this rectangle of pixels.</summary>
    public Xna.Rectangle Clip { get; set; }

    /// <summary>Forgets what was added since there were so many quads.</summary>
    public void TakeBack(int quads)
    {
        while (runCount > 0 && runs[runCount - 1].First >= quads) runCount--;
        quadCount = quads;
    }

    /// <summary>The four corners of a new quad, to be filled in: lower left, upper left, upper right, lower right.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Span<Corner> Add(Texture2D texture, in Fill fill)
    {
        if (runCount == 0 || !Continues(ref runs[runCount - 1], texture, fill)) StartRun(texture, fill);
        var first = quadCount++ * 4;
        if (first == corners.Length) Array.Resize(ref corners, first * 2);
        return corners.AsSpan(first, 4);
    }

    /// <summary>Adds quads that were drawn before.</summary>
    public void Add(Texture2D texture, in Fill fill, ReadOnlySpan<Corner> quads)
    {
        for (var i = 0; i < quads.Length; i += 4) quads.Slice(i, 4).CopyTo(Add(texture, fill));
    }

    /// <summary>The corners that were added since there were so many quads; none if they lie on several textures.</summary>
    public ReadOnlySpan<Corner> Since(int quads, out Texture2D? texture)
    {
        texture = null;
        if (runCount == 0 || runs[runCount - 1].First > quads) return default;
        texture = runs[runCount - 1].Texture;
        return corners.AsSpan(quads * 4, (quadCount - quads) * 4);
    }

    bool Continues(ref Run run, Texture2D texture, in Fill fill)
    {
        if (run.Texture != texture || run.Clip != Clip || quadCount - run.First == MostQuadsInRun) return false;
        if (fill.Share <= 0 || run.HasFill && run.Fill == fill.Colour) return true;
        if (run.HasFill) return false;
        run.HasFill = true;
        run.Fill = fill.Colour;
        return true;
    }

    void StartRun(Texture2D texture, in Fill fill)
    {
        if (runCount == runs.Length) Array.Resize(ref runs, runCount * 2);
        runs[runCount++] = new Run { Texture = texture, Fill = fill.Colour, HasFill = fill.Share > 0, Clip = Clip, First = quadCount };
    }

    /// <summary>Draws everything over what the device shows.</summary>
    public void Draw()
    {
        if (quadCount == 0) return;
        FillBuffer();
        device.Indices = indices;
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = clipped;
        device.SamplerStates[0] = sampler;
        // The device passes a clip on only when it changes, yet the same one means other rows after a change of target.
        device.ScissorRectangle = Xna.Rectangle.Empty;
        var screen = device.Viewport;
        effect.Projection = Xna.Matrix.CreateOrthographicOffCenter(0, screen.Width, screen.Height, 0, -1, 2);
        if (!hasFilled) PrepareFilling();
        for (var i = 0; i < runCount; i++)
        {
            ref var run = ref runs[i];
            effect.Texture = run.Texture;
            effect.FogEnabled = run.HasFill;
            if (run.HasFill) effect.FogColor = new Xna.Vector3(run.Fill.R, run.Fill.G, run.Fill.B);
            effect.CurrentTechnique.Passes[0].Apply();
            device.ScissorRectangle = run.Clip;
            var end = i + 1 < runCount ? runs[i + 1].First : quadCount;
            device.DrawIndexedPrimitives(PrimitiveType.TriangleList, run.First * 4, 0, (end - run.First) * 2);
            run.Texture = null!;
        }
    }

    /// <summary>The card takes a new buffer for each picture, and a software one clears all of it: one that is far too large costs a millisecond.</summary>
    void FillBuffer()
    {
        var needed = quadCount * 4;
        if (buffer is null || needed > buffer.VertexCount || needed < buffer.VertexCount / 8)
        {
            buffer?.Dispose();
            buffer = new DynamicVertexBuffer(device, typeof(Corner), (int)BitOperations.RoundUpToPowerOf2((uint)needed), BufferUsage.WriteOnly);
        }
        buffer.SetData(corners, 0, needed, SetDataOptions.Discard);
        device.SetVertexBuffer(buffer);
    }

    /// <summary>
    /// Cards compile what draws a fill colour when it is first used, which would be in the middle of the game.
    /// This uses it and draws nothing, since the clip is still empty.
    /// </summary>
    void PrepareFilling()
    {
        hasFilled = true;
        effect.Texture = runs[0].Texture;
        effect.FogEnabled = true;
        effect.CurrentTechnique.Passes[0].Apply();
        device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, 0, 1);
    }

    public void Dispose()
    {
        buffer?.Dispose();
        indices.Dispose();
        effect.Dispose();
    }
}
