using System.Globalization;
using System.Numerics;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>
/// Everything that one figure is made of: its drawing, its costumes and faces, its animations. A file of animations
/// bears the figure's name; a line like "rig enemy-7 from hips lower 79" or "rig enemy-7 without hips" lets it move a
/// part of another figure's drawing.
/// </summary>
sealed class FighterSource
{
    const string Art = "art/fighters/", Animations = "animations/";

    readonly SourceFolder content;
    readonly string drawing;
    readonly string? top;
    readonly bool isWithout;
    readonly float lower;

    FighterSource(SourceFolder content, string name, string drawing, string[] cut)
    {
        (this.content, Name, this.drawing) = (content, name, drawing);
        top = cut.ElementAtOrDefault(1);
        isWithout = cut.FirstOrDefault() == "without";
        lower = cut.Length > 3 ? float.Parse(cut[3], CultureInfo.InvariantCulture) : 0;
        var skins = drawing[..(drawing.LastIndexOf('/') + 1)] + "skins/";
        var number = drawing[(drawing.LastIndexOf('-') + 1)..^".svg".Length];
        Costumes = [.. content.In(skins[..^1], ".svg").Where(file => file.StartsWith($"{skins}skin-{number}-", StringComparison.Ordinal))];
        Faces = content.In(skins[..^1], $"/faces-{number}.svg").FirstOrDefault();
    }

    public string Name { get; }

    IReadOnlyList<string> Costumes { get; }

    string? Faces { get; }

    public IEnumerable<string> Drawings => Faces is null ? [drawing, .. Costumes] : [drawing, .. Costumes, Faces];

    public static IEnumerable<FighterSource> All(SourceFolder content)
    {
        var drawings = content.In(Art[..^1], ".svg").Where(file => !file.Contains("/skins/")).ToDictionary(NameOf);
        foreach (var (name, file) in drawings) yield return new FighterSource(content, name, file, []);
        foreach (var file in content.In(Animations[..^1], ".anim").Where(file => !drawings.ContainsKey(NameOf(file))))
            if (OtherRig(content, file) is { } words)
                yield return new FighterSource(content, NameOf(file),
                    drawings.GetValueOrDefault(words[1]) ?? throw new SourceError(file, 1, $"There is no drawing '{words[1]}'."),
                    words[2..]);
    }

    static string NameOf(string file) => Path.GetFileNameWithoutExtension(file);

    static string[]? OtherRig(SourceFolder content, string file)
    {
        var line = content.ReadText(file).Split('\n').FirstOrDefault(line => line.StartsWith("rig ", StringComparison.Ordinal));
        return line?.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    }

    /// <summary>The text of an animation file by its name; null where there is none.</summary>
    public static string? ReadAnimations(SourceFolder content, string name) =>
        content.In(Animations[..^1], $"/{name}.anim").FirstOrDefault() is { } file ? content.ReadText(file) : null;

    public bool HasAnimations => ReadAnimations(content, Name) is not null;

    public IReadOnlyList<DrawnPart> Parts => DrawnPart.Read(content, drawing);

    public Rig ReadRig()
    {
        var drawn = Parts;
        var spare = Costumes.SelectMany(file => DrawnPart.Read(content, file).Select(part => (part.Name, Look: NameOf(file), Picture: part.IsEmpty ? null : part.Picture)))
            .Concat(Faces is null ? [] : DrawnPart.Read(content, Faces).Select(part => (Name: "face", Look: part.Name[(part.Name.LastIndexOf('-') + 1)..], Picture: (string?)part.Picture)))
            .ToLookup(part => part.Name);
        var joints = Rig.Sort(drawn.DistinctBy(part => part.Joint).Select(part => (part.Joint, part.Parent, part.Pivot)));
        if (top is not null) joints = Cut(joints);
        var places = joints.Select((joint, place) => (joint.Name, place)).ToDictionary(pair => pair.Name, pair => pair.place);
        var parts = new List<Part>();
        foreach (var part in drawn.Where(part => places.ContainsKey(part.Joint)))
        {
            var pictures = new Dictionary<string, string?> { [Part.Own] = part.IsEmpty ? null : part.Picture };
            foreach (var (_, look, picture) in spare[part.Name]) pictures[look] = picture;
            if (pictures.Values.All(picture => picture is null)) continue;
            var (image, box) = part.IsEmpty ? (null, default) : part.Paint(1);
            image?.Dispose();
            parts.Add(new Part(part.Name, places[part.Joint], box, pictures));
        }
        return new Rig { Joints = joints, Parts = parts, Shift = new Vector2(0, -lower) };
    }

    /// <summary>Keeps one joint and all that hangs on it, or everything else.</summary>
    IReadOnlyList<Joint> Cut(IReadOnlyList<Joint> joints)
    {
        var kept = new HashSet<string>();
        foreach (var joint in joints)
            if (joint.Name == top || joint.Parent >= 0 && kept.Contains(joints[joint.Parent].Name))
                kept.Add(joint.Name);
        if (kept.Count == 0) throw new SourceError(drawing, 1, $"There is no joint '{top}' here.");
        return Rig.Sort(joints.Where(joint => kept.Contains(joint.Name) != isWithout).Select(joint => (joint.Name, joint.Parent < 0 ? null : joints[joint.Parent].Name, joint.Pivot)));
    }
}
