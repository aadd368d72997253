namespace Tavro.Engine;

/// <summary>Somebody or something drawn in parts, with all its animations. Shared by every <see cref="Skeleton"/> that shows it.</summary>
public sealed class Figure : IAsset
{
    readonly Dictionary<string, Motion> motions;
    readonly Dictionary<string, SpriteImage?> images = [];
    readonly Func<string, SpriteImage?> findImage;
    SpriteImage? trail;

    /// <summary>The picture that every figure's strikes leave in the air.</summary>
    public const string TrailPicture = "animations/trail";

    internal Figure(string name, Body body, Dictionary<string, Motion> motions, Func<string, SpriteImage?> findImage, IReadOnlyList<string> skipped)
    {
        Name = name;
        Body = body;
        this.motions = motions;
        this.findImage = findImage;
        Skipped = skipped;
        var drawn = body.Rig.Parts.Where(part => part.Box.Size.X > 0).Select(part => part.Box).ToList();
        if (drawn.Count > 0) Extent = drawn.Aggregate((all, box) => all.Union(box));
    }

    public string Name { get; }

    public Rig Rig => Body.Rig;

    internal Body Body { get; }

    public IReadOnlyCollection<Motion> Motions => motions.Values;

    public Motion? Find(string motion) => motions.GetValueOrDefault(motion);

    /// <summary>Bones and parts that shared files speak of and this figure lacks, each with its file and line.</summary>
    public IReadOnlyList<string> Skipped { get; }

    /// <summary>Every name that <see cref="Skeleton.Wear"/> takes.</summary>
    public IEnumerable<string> Looks => Rig.Parts.SelectMany(part => part.Pictures.Keys).Where(name => name != Part.Own).Distinct();

    /// <summary>All that the drawing fills, in drawing units.</summary>
    internal Box Extent { get; }

    /// <summary>What a strike's arc is painted with.</summary>
    internal SpriteImage? TrailImage => trail ??= findImage(TrailPicture);

    internal SpriteImage? ImageOf(Part part, string name)
    {
        if (!part.Pictures.TryGetValue(name, out var picture) || picture is null) return null;
        if (images.TryGetValue(picture, out var image)) return image;
        return images[picture] = findImage(picture);
    }

    /// <summary>
    /// Reads a figure from the build's text of its rig and from its animation file, which may use others.
    /// </summary>
    /// <exception cref="TemplateError">Something in an animation file is wrong; it says where.</exception>
    public static Figure Read(string name, string rig, Func<string, string?> findAnimations, Func<string, SpriteImage?> findImage) =>
        new FigureReader(name, Rig.Read(rig), MotionText.Read(name, findAnimations)).Read(findImage);
}
