using System.Collections.Concurrent;

namespace Tavro.Engine;

/// <summary>A name in an animation file that a figure does not know.</summary>
public readonly record struct Gap(string File, int Line, string Name);

/// <summary>Somebody or something drawn in parts, with all its animations. Shared by every <see cref="Skeleton"/> that shows it.</summary>
public sealed class Figure : IAsset
{
    readonly Dictionary<string, Motion> motions;
    readonly ConcurrentDictionary<string, SpriteImage?> images = [];
    readonly Func<string, SpriteImage?> findImage;

    internal Figure(string name, Anatomy anatomy, Dictionary<string, Motion> motions, Func<string, SpriteImage?> findImage, IReadOnlyList<Gap> skipped)
    {
        Name = name;
        Anatomy = anatomy;
        this.motions = motions;
        this.findImage = findImage;
        Skipped = skipped;
        var drawn = anatomy.Rig.Parts.Where(part => part.Box.Size.X > 0).Select(part => part.Box).ToList();
        if (drawn.Count > 0) Extent = drawn.Aggregate((all, box) => all.Union(box));
    }

    public string Name { get; }

    public Rig Rig => Anatomy.Rig;

    internal Anatomy Anatomy { get; }

    public IReadOnlyCollection<Motion> Motions => motions.Values;

    public Motion? Find(string motion) => motions.GetValueOrDefault(motion);

    /// <summary>Bones, parts and pictures that shared files speak of and this figure lacks.</summary>
    public IReadOnlyList<Gap> Skipped { get; }

    /// <summary>Every name that <see cref="Skeleton.Wear"/> takes.</summary>
    public IEnumerable<string> Looks => Rig.Parts.SelectMany(part => part.Pictures.Keys).Where(name => name != Part.Own).Distinct();

    /// <summary>All that the drawing fills, in drawing units.</summary>
    public Box Extent { get; }

    internal SpriteImage? ImageOf(Part part, string name)
    {
        if (!part.Pictures.TryGetValue(name, out var picture) || picture is null) return null;
        return images.GetOrAdd(picture, findImage);
    }

    /// <summary>Where the build puts the rig of a figure, and the text of an animation file.</summary>
    public static string RigFile(string name) => $"figures/{name}.rig";

    public static string AnimationFile(string name) => $"animations/{name}.anim";

    /// <summary>Loads a figure that the build has made; null where there is none.</summary>
    public static Figure? Load(Content content, string name)
    {
        var rig = ReadText(content, RigFile(name));
        // A drawing that nobody has animated yet can still be shown.
        return rig is null ? null : Read(name, rig, file => ReadText(content, AnimationFile(file)) ?? (file == name ? "" : null), content.Find<SpriteImage>);
    }

    /// <summary>What stands where a figure should be.</summary>
    internal static Figure Missing(string name, SpriteImage mark) =>
        Read(name, "part mark all -32 0 32 64\npicture - mark", _ => "", _ => mark);

    static string? ReadText(Content content, string file)
    {
        var path = content.PathOf(file);
        return File.Exists(path) ? File.ReadAllText(path) : null;
    }

    /// <summary>
    /// Reads a figure from the build's text of its rig and from its animation file, which may use others.
    /// </summary>
    /// <exception cref="SourceError">Something in an animation file is wrong; it says where.</exception>
    public static Figure Read(string name, string rig, Func<string, string?> findAnimations, Func<string, SpriteImage?> findImage) =>
        new FigureReader(name, Rig.Read(rig), MotionText.Read(name, findAnimations)).Read(findImage);
}
