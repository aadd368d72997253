using System.Numerics;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>
/// Everything that one figure is made of: its drawing, its costumes, gear and faces, its animations. A file of animations
/// bears the figure's name; a line like "rig enemy-7 from hips lower 79" or "rig enemy-7 without hips" lets it move a
/// part of another figure's drawing.
/// </summary>
sealed class FighterSource
{
    const string Art = "art/fighters", Animations = "animations";

    readonly SourceFolder content;
    readonly string drawing;
    readonly string? top;
    readonly bool isWithout;
    readonly float lower;
    readonly IReadOnlyList<string> worn;
    readonly string? faces;

    FighterSource(SourceFolder content, string name, string drawing, Word[] cut)
    {
        (this.content, Name, this.drawing) = (content, name, drawing);
        if (cut.Length > 0)
        {
            if (cut.Length is not (2 or 4) || cut[0].Text is not ("from" or "without") || cut.Length == 4 && cut[2].Text != "lower")
                throw cut[0].Wrong("Expected: rig FIGURE from BONE, or rig FIGURE from BONE lower 79, or rig FIGURE without BONE.");
            top = cut[1].Text;
            isWithout = cut[0].Text == "without";
            lower = cut.Length == 4 ? cut[3].Number : 0;
        }
        var skins = drawing[..drawing.LastIndexOf('/')] + "/skins";
        var number = drawing[(drawing.LastIndexOf('-') + 1)..^".svg".Length];
        worn = [.. content.In(skins, ".svg").Where(file => file.StartsWith($"{skins}/skin-{number}-", StringComparison.Ordinal)
            || file == $"{skins}/weapon-{number}.svg" || file == $"{skins}/armour-{number}.svg")];
        faces = content.In(skins, $"/faces-{number}.svg").FirstOrDefault();
    }

    public string Name { get; }

    /// <summary>Every drawing that gives it pictures.</summary>
    public IEnumerable<string> Drawings => faces is null ? [drawing, .. worn] : [drawing, .. worn, faces];

    /// <summary>Its own animation file and those that this one uses; empty for somebody who cannot move yet.</summary>
    public IReadOnlyList<string> AnimationFiles
    {
        get
        {
            var read = new List<string>();
            if (content.Has(Figure.AnimationFile(Name))) MotionText.Read(Name, name =>
            {
                if (!read.Contains(Figure.AnimationFile(name))) read.Add(Figure.AnimationFile(name));
                return ReadAnimations(name);
            });
            return read;
        }
    }

    public static IEnumerable<FighterSource> All(SourceFolder content)
    {
        var drawings = content.In(Art, ".svg").Where(file => !file.Contains("/skins/")).ToDictionary(NameOf);
        foreach (var (name, file) in drawings) yield return new FighterSource(content, name, file, []);
        foreach (var file in content.In(Animations, ".anim").Where(file => !drawings.ContainsKey(NameOf(file))))
            if (MotionText.Read(NameOf(file), name => content.Has(Figure.AnimationFile(name)) ? content.ReadText(Figure.AnimationFile(name)) : null)
                .Find(statement => statement.Head is { Text: "rig" } head && head.File == file) is { Words: [_, var other, .. var cut] })
                yield return new FighterSource(content, NameOf(file),
                    drawings.GetValueOrDefault(other.Text) ?? throw other.Wrong($"There is no drawing '{other.Text}'."), cut);
    }

    static string NameOf(string file) => Path.GetFileNameWithoutExtension(file);

    /// <summary>A costume is worn by the name of its file, look 3 of weapon-0.svg as "weapon-3".</summary>
    static string LookOf(string file, DrawnPart part) => part.File.Look is { } look ? $"{NameOf(file).Split('-')[0]}-{look}" : NameOf(file);

    public string? ReadAnimations(string name) => content.Has(Figure.AnimationFile(name)) ? content.ReadText(Figure.AnimationFile(name)) : null;

    /// <param name="measure">Whether the parts are painted to find their boxes; the names alone come without.</param>
    public Rig ReadRig(bool measure = true)
    {
        var drawn = DrawnPart.Read(content, drawing);
        var bones = drawn.Select(static part => part.Joint).Append("root").Append("all").ToHashSet();
        if (drawn.FirstOrDefault(part => part.Parent is { } parent && !bones.Contains(parent)) is { } loose)
            throw loose.File.Error(loose.Group, $"'{loose.Name}' hangs on a bone '{loose.Parent}' that nothing has" + Spelling.Near(bones, loose.Parent!));
        var spare = worn.SelectMany(file => DrawnPart.Read(content, file).Select(part => (part.Name, Look: LookOf(file, part), Part: part)))
            .Concat(faces is null ? []
                : DrawnPart.Read(content, faces).Select(part => (Name: "face", Look: part.Name[(part.Name.LastIndexOf('-') + 1)..], Part: part)))
            .ToLookup(spare => spare.Name);
        var joints = Rig.Sort(drawn.DistinctBy(part => part.Joint).Select(part => (part.Joint, part.Parent, part.Pivot)));
        if (top is not null) joints = Cut(joints);
        var places = joints.Select((joint, place) => (joint.Name, place)).ToDictionary(pair => pair.Name, pair => pair.place);
        var parts = new List<Part>();
        foreach (var part in drawn.Where(part => places.ContainsKey(part.Joint)))
        {
            var pictures = new Dictionary<string, string?> { [Part.Own] = part.IsEmpty ? null : part.Picture };
            foreach (var (_, look, other) in spare[part.Name]) pictures[look] = other.IsEmpty ? null : other.Picture;
            if (pictures.Values.All(picture => picture is null)) continue;
            var (image, box) = measure ? part.Paint(1) : default;
            image?.Dispose();
            parts.Add(new Part(part.Name, places[part.Joint], box, pictures));
        }
        return new Rig { Joints = joints, Parts = parts, Shift = new Vector2(0, -lower) };
    }

    /// <summary>Keeps one joint and all that hangs on it, or everything else.</summary>
    IReadOnlyList<Joint> Cut(IReadOnlyList<Joint> joints)
    {
        var found = new HashSet<string>();
        foreach (var joint in joints)
            if (joint.Name == top || joint.Parent >= 0 && found.Contains(joints[joint.Parent].Name))
                found.Add(joint.Name);
        if (found.Count == 0) throw new SourceError(Figure.AnimationFile(Name), 1, $"{NameOf(drawing)} has no bone '{top}'.");
        return Rig.Sort(joints.Where(joint => found.Contains(joint.Name) != isWithout)
            .Select(joint => (joint.Name, joint.Parent < 0 ? null : joints[joint.Parent].Name, joint.Pivot)));
    }
}
