/*
 * Builds a Figure from a rig and the statements of its animation files. It first derives every
 * limb from the rig alone, then lets the statements change limbs, legs, sways and blinks in the
 * order they come. Poses and animations are only collected on the way and go to a MotionReader at
 * the end, together with this reader, once all arms and legs are known. Names that the figure
 * lacks end the reading when they stand in its own file; from other files they are gathered and
 * handed to the figure.
 */
using System.Numerics;

namespace Tavro.Engine;

/// <summary>Puts a rig and the statements of its animation files together.</summary>
sealed class FigureReader(string figure, Rig rig, List<Statement> statements)
{
    static readonly Dictionary<string, Channel> channels = new()
    {
        ["turn"] = Channel.Turn, ["x"] = Channel.X, ["y"] = Channel.Y, ["sx"] = Channel.ScaleX, ["sy"] = Channel.ScaleY,
        ["long"] = Channel.Long, ["bend"] = Channel.Bend, ["alpha"] = Channel.Alpha, ["trail"] = Channel.Trail,
    };

    /// <summary>
    /// By joint number, as in the rig. Arms and legs read the pivots of other limbs from here, so
    /// it must be full before the first statement is read.
    /// </summary>
    readonly Limb[] limbs = new Limb[rig.Joints.Count];
    readonly Dictionary<string, int[]> rows = [];
    /// <summary>
    /// By name. A leg is never removed, and its control number follows those of all joints, so
    /// joints and legs together number their rows without holes.
    /// </summary>
    readonly Dictionary<string, Leg> legs = [];
    readonly Dictionary<int, Sway> sways = [];
    readonly Dictionary<int, Blink> blinks = [];
    readonly bool[] soft = new bool[rig.Parts.Count];
    readonly Dictionary<string, Statement> poses = [];
    readonly Dictionary<string, List<Statement>> motions = [];
    /// <summary>
    /// A set, so a name that is looked up several times on the same line is reported once.
    /// </summary>
    readonly HashSet<Gap> skipped = [];
    Vector2 centre;

    public Figure Read(Func<string, SpriteImage?> findImage)
    {
        for (var i = 0; i < limbs.Length; i++) limbs[i] = AsDrawn(i);
        // Unless a centre statement says otherwise, the figure turns about a point at 45 % of its
        // highest part's top: 90 for a top at 200.
        centre = new Vector2(0, rig.Parts.Count == 0 ? 0 : rig.Parts.Max(part => part.Box.High.Y) * .45f);
        foreach (var statement in statements) Read(statement);

        // Only now are holds, directions and legs final, and DrawnPose depends on all three.
        var anatomy = new Anatomy
        {
            Rig = rig, Limbs = limbs, Legs = [.. legs.Values], Sways = [.. sways.Values], Blinks = [.. blinks.Values],
            Soft = soft, Centre = centre, Drawn = DrawnPose(),
        };
        var builder = new MotionReader(this, anatomy, poses, motions);
        // ToDictionary reads the motions at once, so whatever they skip is already in the set when
        // it is copied for the figure below.
        var built = motions.Keys.ToDictionary(name => name, builder.Read);
        return new Figure(figure, anatomy, built, findImage, [.. skipped]);
    }

    void Read(Statement statement)
    {
        var head = statement.Head;
        var rest = statement.Words.AsSpan(1);
        // These two may have lines under them and leave here, before the check that forbids such
        // lines to all others. A later pose replaces one of the same name, whereas every anim of a
        // name is kept, in order.
        switch (head.Text)
        {
            case "pose": poses[NameIn(statement)] = statement; return;
            case "anim":
                var name = NameIn(statement);
                if (!motions.TryGetValue(name, out var versions)) motions[name] = versions = [];
                versions.Add(statement);
                return;
        }
        if (statement.Body.Count > 0) throw statement.Body[0][0].Wrong($"Nothing can stand under '{head.Text}'.");
        if (rest.Length == 0) throw head.Wrong($"'{head.Text}' needs to know of what.");
        switch (head.Text)
        {
            case "leg" or "stub": ReadLeg(head, rest); break;
            case "arm": ReadArm(rest); break;
            case "aim":
                // Without a number the limb keeps the direction it has so far, be it from the rig
                // or from an earlier arm or leg.
                if (JointAt(rest[0]) is { } aimed)
                    limbs[aimed] = limbs[aimed] with { Hold = Hold.Aimed, Drawn = rest.Length > 1 ? rest[1].Number : limbs[aimed].Drawn };
                break;
            case "level":
                foreach (var word in rest)
                    if (JointAt(word) is { } joint)
                        limbs[joint] = limbs[joint] with { Hold = Hold.Level };
                break;
            case "sway": ReadSway(rest); break;
            case "blink": ReadBlink(head, rest); break;
            case "rig": break;
            // Scaled by the statement's size: "centre 0 50" at size 2 gives (0, 100). A missing
            // second number counts as 0.
            case "centre": centre = new Vector2(rest[0].Number, rest.Length > 1 ? rest[1].Number : 0) * statement.Size; break;
            default: throw head.Wrong($"'{head.Text}' begins nothing known: pose, anim, use, leg, stub, arm, aim, level, sway, blink, centre.");
        }
    }

    string NameIn(Statement statement)
    {
        if (statement.Words.Length < 2) throw statement.Head.Wrong($"This {statement.Head.Text} has no name.");
        var name = statement.Words[1];
        // Only poses are checked, since their names would clash with bones and with the words that
        // a key reserves.
        if (statement.Head.Text == "pose" && (rig.JointOf(name.Text) >= 0 || KeyReader.IsReserved(name.Text)))
            throw name.Wrong($"A pose cannot be called '{name.Text}', since that means something else.");
        return name.Text;
    }

    // ---- what the figure's body is like ----

    Limb AsDrawn(int joint)
    {
        var (_, parent, pivot) = rig.Joints[joint];
        // A joint without a part has nothing to measure, so it points to 0 degrees with no length.
        if (rig.PartAt(joint) is not { } part) return new Limb(parent, pivot, Hold.Joined, 0, 0);
        // A part's far end lies about as far beyond its middle as its joint lies before it.
        var half = part.Box.Centre - pivot;
        return new Limb(parent, pivot, Hold.Joined, DegreesOf(half), half.Length() * 2);
    }

    static float DegreesOf(Vector2 way) => Rotation.Towards(way).Degrees;

    /// <summary>
    /// Replaces the direction and length guessed from the part's box by those between two known
    /// points.
    /// </summary>
    void PointAt(int joint, Vector2 end, Hold hold)
    {
        var way = end - limbs[joint].Pivot;
        limbs[joint] = limbs[joint] with { Hold = hold, Drawn = DegreesOf(way), Length = way.Length() };
    }

    void ReadArm(ReadOnlySpan<Word> words)
    {
        // All names are resolved before anything is changed, so an arm that lacks a bone leaves
        // the limbs untouched and its name unknown.
        var joints = JointsIn(words);
        if (joints is null) return;
        // Each joint points to the next one's pivot. The last has no next: it keeps its length and
        // takes only its direction from a hand, if one hangs on it.
        for (var i = 0; i < joints.Length; i++)
            if (i + 1 < joints.Length) PointAt(joints[i], limbs[joints[i + 1]].Pivot, Hold.Aimed);
            else limbs[joints[i]] = limbs[joints[i]] with { Hold = Hold.Aimed, Drawn = EndOf(joints[i]) };
        rows[words[0].Text] = joints;
    }

    /// <summary>A forearm points to the hand that hangs on it, when there is one.</summary>
    float EndOf(int joint)
    {
        for (var i = 0; i < limbs.Length; i++)
            if (limbs[i].Parent == joint && rig.Joints[i].Name.StartsWith("hand", StringComparison.Ordinal))
                return DegreesOf(limbs[i].Pivot - limbs[joint].Pivot);
        return limbs[joint].Drawn;
    }

    void ReadLeg(Word kind, ReadOnlySpan<Word> words)
    {
        // A closing "hock" makes the knee bend the other way (Knee is -1). It is cut off before
        // the bones are looked up, or it would be taken for one.
        var backwards = words[^1].Text == "hock";
        if (JointsIn(backwards ? words[..^1] : words) is not { } joints) return;
        if (joints.Length > 3 || joints.Length == 1 && kind.Text == "leg")
            throw kind.Wrong("Expected: leg NAME = THIGH SHIN FOOT, or leg NAME = THIGH SHIN, or stub NAME = THIGH FOOT.");
        var isStub = kind.Text == "stub";
        // Missing pieces are -1: a leg of two bones has no foot, a stub has no shin, and a stub of
        // one bone is only a foot.
        var thigh = joints.Length > 1 ? joints[0] : -1;
        var shin = isStub ? -1 : joints[1];
        var foot = isStub || joints.Length == 3 ? joints[^1] : -1;
        var box = rig.PartAt(joints[^1])?.Box ?? default;
        // A leg without a foot ends in the middle of its sole, just inside the outline.
        var end = foot >= 0 ? limbs[foot].Pivot : new Vector2(box.Centre.X, box.Low.Y + 2);
        if (thigh >= 0) PointAt(thigh, isStub ? end : limbs[shin].Pivot, Hold.Aimed);
        if (shin >= 0) PointAt(shin, end, Hold.Aimed);
        if (foot >= 0) limbs[foot] = limbs[foot] with { Hold = Hold.Level };
        // The outline's round corners don't carry.
        const float corner = 5;
        var name = words[0].Text;
        // A leg told again keeps its number. With 20 joints and two legs the numbers are 20 and
        // 21; a fresh one for the retold leg would be 22, beyond the rows that DrawnPose makes.
        var control = legs.TryGetValue(name, out var known) ? known.Control : rig.Joints.Count + legs.Count;
        // Heel and toe are distances from the leg's end, so only the ankle needs the rig's shift.
        // A box from -10 to 30 with the end at 0 gives -5 and 25.
        legs[name] = new Leg(name, control, thigh, shin, foot, end + rig.Shift, box.Low.X + corner - end.X, box.High.X - corner - end.X, backwards ? -1 : 1);
    }

    void ReadSway(ReadOnlySpan<Word> words)
    {
        if (JointAt(words[0]) is not { } joint) return;
        var (pace, bounce, wind, least, most) = (2f, .4f, 0f, -70f, 70f);
        // Options come as a word and its number, so i moves on twice for each, except for "soft",
        // which stands alone.
        for (var i = 1; i < words.Length; i++)
        {
            var word = words[i];
            if (word.Text == "soft")
            {
                // Marks every part on this joint and leaves marks from other sways as they are.
                for (var part = 0; part < soft.Length; part++) soft[part] |= rig.Parts[part].Joint == joint;
                continue;
            }
            if (++i == words.Length) throw word.Wrong($"'{word.Text}' needs a number.");
            switch (word.Text)
            {
                case "pace": pace = words[i].Number; break;
                case "bounce": bounce = words[i].Number; break;
                case "wind": wind = words[i].Number; break;
                case "from": least = words[i].Number; break;
                case "to": most = words[i].Number; break;
                default: throw word.Wrong($"A sway has no '{word.Text}': pace, bounce, wind, from, to, soft.");
            }
        }
        if (pace is <= 0 or > 8 || bounce is < 0 or >= 1)
            throw words[0].Wrong("A sway's pace lies above 0 and up to 8 swings a second, its bounce from 0 to below 1.");
        // A later sway of the same joint replaces the earlier one whole: what it doesn't name goes
        // back to the defaults above, not to the earlier values.
        sways[joint] = new Sway(joint, pace, bounce, wind, least, most);
    }

    void ReadBlink(Word head, ReadOnlySpan<Word> words)
    {
        if (words.Length != 4 || words[0].Text.Split('=') is not [var name, var picture]) throw head.Wrong("Expected: blink PART=PICTURE LENGTH every TIME.");
        // The part must be found first, since HasPicture uses its number as an index. The line
        // gives the length before the interval, Blink takes them the other way round.
        if (PartAt(words[0] with { Text = name }) is { } part && HasPicture(words[0], part, picture))
            blinks[part] = new Blink(part, picture, words[3].Seconds, words[1].Seconds);
    }

    // ---- names ----

    /// <summary>NAME = BONE BONE ...; null where the figure lacks one of them.</summary>
    int[]? JointsIn(ReadOnlySpan<Word> words)
    {
        if (words.Length < 3 || words[1].Text != "=") throw words[0].Wrong("Expected: NAME = BONE BONE ...");
        var joints = new int[words.Length - 2];
        for (var i = 0; i < joints.Length; i++)
        {
            // Stops at the first missing bone, so the others on the line are not reported.
            if (JointAt(words[i + 2]) is not { } joint) return null;
            joints[i] = joint;
        }
        return joints;
    }

    public int? JointAt(Word word) => rig.JointOf(word.Text) is >= 0 and var joint ? joint : Skip<int?>(word, "bone");

    public int? PartAt(Word word) => rig.PartOf(word.Text) is >= 0 and var part ? part : Skip<int?>(word, "part");

    public bool HasPicture(Word word, int part, string picture) =>
        rig.Parts[part].Pictures.ContainsKey(picture) || Skip<bool>(word with { Text = $"{rig.Parts[part].Name}={picture}" }, "picture");

    /// <summary>The joints that one name moves, the first in the order of its numbers.</summary>
    public int[]? ControlsAt(Word word)
    {
        // Arms come before legs and legs before bones, so an arm's name hides a bone of the same
        // name. The row is handed out itself, not a copy, and must not be changed.
        if (rows.TryGetValue(word.Text, out var row)) return row;
        if (legs.TryGetValue(word.Text, out var leg)) return [leg.Control];
        return rig.JointOf(word.Text) is >= 0 and var joint ? [joint] : Skip<int[]?>(word, "bone");
    }

    /// <summary>A name with or without a channel behind a dot.</summary>
    public (int[]? Controls, Channel? Channel) TargetOf(Word word)
    {
        var dot = word.Text.IndexOf('.');
        if (dot < 0) return (ControlsAt(word), null);
        var name = word.Text[(dot + 1)..];
        // An unknown channel is an error in any file, shared or not, unlike an unknown bone.
        if (!channels.TryGetValue(name, out var channel))
            throw word.Wrong($"A bone has no '{name}' here: {string.Join(", ", channels.Keys)}; in a key also squash and size.");
        return (ControlsAt(word with { Text = word.Text[..dot] }), channel);
    }

    public bool IsLeg(int control) => control >= rig.Joints.Count;

    /// <summary>A shared file may speak of capes that not every figure wears; the figure's own file may not.</summary>
    T? Skip<T>(Word word, string kind)
    {
        // The default returned below is null for a number or row and false for a picture, which
        // tells the caller to leave the thing out.
        if (word.File == Figure.AnimationFile(figure)) throw word.Wrong($"{figure} has no {kind} '{word.Text}'.");
        skipped.Add(new Gap(word.File, word.Line, word.Text));
        return default;
    }

    float[] DrawnPose()
    {
        var drawn = new float[(rig.Joints.Count + legs.Count) * Anatomy.Channels];
        for (var i = 0; i < rig.Joints.Count + legs.Count; i++)
        {
            // Scales, length and alpha rest at 1, all other channels at 0 unless set below.
            foreach (var channel in (Channel[])[Channel.ScaleX, Channel.ScaleY, Channel.Long, Channel.Alpha]) drawn[Anatomy.Of(i, channel)] = 1;
            // Only aimed limbs count their turn as a direction; for the others 0 already means as
            // drawn. Legs have rows past the limbs and no entry there.
            if (i < limbs.Length && limbs[i].Hold == Hold.Aimed) drawn[Anatomy.Of(i, Channel.Turn)] = limbs[i].Drawn;
        }
        foreach (var leg in legs.Values)
        {
            drawn[Anatomy.Of(leg.Control, Channel.X)] = leg.Ankle.X;
            // With a foot, the drawn Y stays 0 instead of being the ankle's height.
            if (leg.Foot < 0) drawn[Anatomy.Of(leg.Control, Channel.Y)] = leg.Ankle.Y;
        }
        return drawn;
    }
}
