using System.Globalization;
using System.Numerics;
using System.Text;

namespace Tavro.Engine;

/// <summary>Where two bones meet: its place in the drawing, y up, and the joint above it.</summary>
public sealed record Joint(string Name, int Parent, Vector2 Pivot);

/// <summary>A drawn piece that moves with a joint, and what may be seen in its place, by name; null hides it.</summary>
public sealed record Part(string Name, int Joint, Box Box, IReadOnlyDictionary<string, string?> Pictures)
{
    /// <summary>The name of the picture that the figure's own drawing shows.</summary>
    public const string Own = "";

    internal bool IsLit { get; } = Name == "light" || Name.Contains("-lit", StringComparison.Ordinal);

    internal bool IsUnlit { get; } = Name.Contains("-unlit", StringComparison.Ordinal);
}

/// <summary>
/// The bones and drawn parts of a figure as its drawing shows them, in drawing units. The first two joints are
/// in every rig: "root" is the way that the figure has gone, "all" is the whole figure as one picture.
/// </summary>
public sealed class Rig
{
    public const int Root = 0;
    public const int All = 1;

    public required IReadOnlyList<Joint> Joints { get; init; }

    /// <summary>How far everything stands from where it is drawn: a rider's drawing shows him in the saddle.</summary>
    public Vector2 Shift { get; init; }

    /// <summary>From back to front.</summary>
    public required IReadOnlyList<Part> Parts { get; init; }

    public int JointOf(string name)
    {
        for (var i = 0; i < Joints.Count; i++)
            if (Joints[i].Name == name)
                return i;
        return -1;
    }

    public int PartOf(string name)
    {
        for (var i = 0; i < Parts.Count; i++)
            if (Parts[i].Name == name)
                return i;
        return -1;
    }

    /// <summary>The piece that a joint moves; of several the first.</summary>
    internal Part? PartAt(int joint) => Parts.FirstOrDefault(part => part.Joint == joint && part.Box.Size.X > 0);

    /// <summary>
    /// Puts joints into an order in which each follows the one above it. A file may name them in any;
    /// joints with no known parent hang on the whole figure.
    /// </summary>
    public static IReadOnlyList<Joint> Sort(IEnumerable<(string Name, string? Parent, Vector2 Pivot)> joints)
    {
        var sorted = new List<Joint> { new("root", -1, Vector2.Zero), new("all", Root, Vector2.Zero) };
        var left = joints.Where(joint => joint.Name is not "root" and not "all").ToList();
        while (left.Count > 0)
        {
            var before = left.Count;
            for (var i = 0; i < left.Count; i++)
            {
                var (name, parent, pivot) = left[i];
                if (left.Exists(other => other.Name == parent)) continue;
                var above = sorted.FindIndex(joint => joint.Name == parent);
                sorted.Add(new Joint(name, above <= Root ? All : above, pivot));
                left.RemoveAt(i--);
            }
            if (left.Count == before)
                throw new FormatException($"The bones {string.Join(", ", left.Select(joint => joint.Name))} hang on each other in a ring.");
        }
        return sorted;
    }

    // ---- the build's text of it ----

    public string Write()
    {
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"shift {Shift.X} {Shift.Y}\n");
        foreach (var joint in Joints.Skip(2))
            text.Append(CultureInfo.InvariantCulture, $"joint {joint.Name} {Joints[joint.Parent].Name} {joint.Pivot.X} {joint.Pivot.Y}\n");
        foreach (var part in Parts)
        {
            text.Append(CultureInfo.InvariantCulture,
                $"part {part.Name} {Joints[part.Joint].Name} {part.Box.Low.X} {part.Box.Low.Y} {part.Box.High.X} {part.Box.High.Y}\n");
            foreach (var (name, picture) in part.Pictures) text.Append($"picture {(name == Part.Own ? "-" : name)} {picture ?? "-"}\n");
        }
        return text.ToString();
    }

    public static Rig Read(string text)
    {
        var shift = Vector2.Zero;
        var joints = new List<(string, string?, Vector2)>();
        var parts = new List<(string Name, string Joint, Box Box, Dictionary<string, string?> Pictures)>();
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var words = line.Split(' ');
            if (words[0] == "shift") shift = Pair(words, 1);
            else if (words[0] == "joint") joints.Add((words[1], words[2], Pair(words, 3)));
            else if (words[0] == "part") parts.Add((words[1], words[2], new Box(Pair(words, 3), Pair(words, 5)), []));
            else parts[^1].Pictures[words[1] == "-" ? Part.Own : words[1]] = words[2] == "-" ? null : words[2];
        }
        var sorted = Sort(joints);
        return new Rig
        {
            Joints = sorted,
            Shift = shift,
            Parts = [.. parts.Select(part => new Part(part.Name, Find(sorted, part.Joint), part.Box, part.Pictures))],
        };
    }

    static int Find(IReadOnlyList<Joint> joints, string name) =>
        Enumerable.Range(0, joints.Count).FirstOrDefault(i => joints[i].Name == name, All);

    static Vector2 Pair(string[] words, int at) =>
        new(float.Parse(words[at], CultureInfo.InvariantCulture), float.Parse(words[at + 1], CultureInfo.InvariantCulture));
}
