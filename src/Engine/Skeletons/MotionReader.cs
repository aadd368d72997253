/*
 * Builds a finished Motion from the statements written for an animation's name. Read takes the
 * last version and passes it to Draft, which has ReadHead copy the source named by 'from', itself
 * made by Draft. The body is then read in passes: keys through a KeyReader, 'drop' lines, and last
 * the lines that Change handles. These work on the draft's merged keys and its length, so the
 * passes can't trade places. Finish turns the result into curves.
 */
namespace Tavro.Engine;

/// <summary>
/// Turns the statements of one figure's poses and animations into motions. Poses are looked up last, so that a figure's own one serves in
/// shared animations too.
/// </summary>
sealed class MotionReader(FigureReader figure, Anatomy anatomy, Dictionary<string, Statement> poses, Dictionary<string, List<Statement>> motions)
{
    /// <summary>
    /// The statements being drafted now, one inside the other. A statement met again while still in
    /// here would lead round in a circle.
    /// </summary>
    readonly HashSet<Statement> open = [];

    /// <summary>
    /// The name must be a key of motions. Its last version counts; an earlier one has effect only
    /// where a later one starts from it.
    /// </summary>
    public Motion Read(string name)
    {
        var versions = motions[name];
        var draft = Draft(versions, versions.Count - 1);
        if (draft.Length <= 0) throw versions[^1].Head.Wrong($"The animation '{name}' has no length.");
        return draft.Finish(name, anatomy.Drawn);
    }

    MotionDraft Draft(List<Statement> versions, int version)
    {
        var statement = versions[version];
        if (!open.Add(statement)) throw statement.Head.Wrong($"The animation '{statement.Words[1].Text}' is made from itself.");
        var (draft, hasLength) = ReadHead(statement, versions, version);
        var scene = new KeyReader(figure, anatomy, poses, statement.Size, draft.Loops);
        // Keys go into the KeyReader's own draft first, so that 'drop' can't touch them, wherever
        // it stands in the body.
        foreach (var line in statement.Body)
            if (MotionText.IsMoment(line[0].Text)) scene.ReadKey(line);
        // Comes before Replace, so only what 'from' brought along is taken away.
        foreach (var line in statement.Body)
            if (line[0].Text == "drop") Drop(draft, line);
        draft.Replace(scene.Own);
        // A copied length stays if it is longer: 1s with new keys up to 1.2s gives 1.2s, with keys
        // up to 0.8s it stays 1s.
        if (!hasLength) draft.Length = Math.Max(draft.Length, scene.Last);
        else if (scene.Last > draft.Length + 1e-4f) throw statement.Head.Wrong($"'{statement.Words[1].Text}' has keys after its end.");
        // In written order, so a 'late' above a 'copy' delays the keys that are copied, and one
        // below it does not.
        foreach (var line in statement.Body)
            if (!MotionText.IsMoment(line[0].Text)) Change(draft, line, statement.Size);
        // Lets several animations start from this one.
        open.Remove(statement);
        return draft;
    }

    (MotionDraft, bool HasLength) ReadHead(Statement statement, List<Statement> versions, int version)
    {
        var words = statement.Words;
        // Zero stands for no length given; then the length comes from the source or the keys.
        var length = words.Length > 2 && MotionText.IsMoment(words[2].Text) ? words[2].Seconds : 0;
        var draft = new MotionDraft();
        for (var i = 2; i < words.Length; i++)
        {
            var word = words[i];
            switch (word.Text)
            {
                case "from":
                    var source = Next(words, ref i);
                    // Its own name means the version before this one, so a later file can build on
                    // what it replaces. Any other name means that animation's last version.
                    draft = source.Text == words[1].Text && version > 0 ? Draft(versions, version - 1)
                        : motions.TryGetValue(source.Text, out var others) ? Draft(others, others.Count - 1)
                        : throw source.Wrong($"There is no animation '{source.Text}' to start from.");
                    // A given length changes the pace: a source of 1.2s squeezed into 0.6s runs
                    // twice as fast, with its times halved and its ground speed doubled.
                    draft = draft.Copy(length > 0 ? draft.Length / length : 1);
                    break;
                case "loop": draft.Loops = true; break;
                case "once": draft.Loops = false; break;
                case "mix": draft.Mix = Next(words, ref i).Seconds; break;
                case "speed": draft.Speed = Next(words, ref i).Number * statement.Size; break;
                default:
                    // Only the third word may be the length; a moment further on is refused like
                    // an unknown word.
                    if (i > 2 || length == 0)
                        throw word.Wrong($"'{word.Text}' says nothing about an animation. Expected: anim NAME LENGTH, then loop, once, from, mix, speed.");
                    break;
            }
        }
        if (length > 0) draft.Length = length;
        return (draft, length > 0);
    }

    /// <summary>
    /// Moves the caller's index too, so its loop does not read the value again as an option.
    /// </summary>
    static Word Next(Word[] words, ref int i) => ++i < words.Length ? words[i] : throw words[i - 1].Wrong($"Something is missing after '{words[i - 1].Text}'.");

    // ---- lines that change what the keys have made ----

    void Change(MotionDraft draft, Word[] line, float size)
    {
        switch (line[0].Text)
        {
            case "wave": AddWave(draft, line, size); return;
            case "late":
                // The word 'late' and full pairs make an odd count of at least three.
                if (line.Length < 3 || line.Length % 2 == 0) throw line[0].Wrong("Expected: late BONE FRAMES BONE FRAMES ...");
                for (var i = 1; i < line.Length; i += 2)
                    foreach (var control in figure.ControlsAt(line[i]) ?? [])
                        draft.Delay(control, line[i + 1].Seconds);
                return;
            case "copy": Copy(draft, line, size); return;
        }
    }

    /// <summary>Takes away what was copied from another animation.</summary>
    void Drop(MotionDraft draft, Word[] line)
    {
        foreach (var word in line.AsSpan(1))
            if (word.Text == "events") draft.DropMarks();
            else foreach (var control in figure.ControlsAt(word) ?? []) draft.Drop(control);
    }

    /// <summary>
    /// Pairs the bones of both sides by position and stops at the shorter side. CopyBone empties
    /// each target first, so nothing of its old keys or waves remains.
    /// </summary>
    void Copy(MotionDraft draft, Word[] line, float size)
    {
        // A distance, so it is stretched by the statement's size; CopyBone adds it to X alone.
        var shift = line is [.., { Text: "by" }, var number] ? number.Number * size : 0;
        var words = shift == 0 ? line : line[..^2];
        if (words.Length is not (4 or 5) || words[2].Text != "to") throw line[0].Wrong("Expected: copy BONE to BONE, then +FRAMES, then by DISTANCE.");
        if (figure.ControlsAt(words[1]) is not { } from || figure.ControlsAt(words[3]) is not { } to) return;
        for (var i = 0; i < Math.Min(from.Length, to.Length); i++)
            draft.CopyBone(from[i], to[i], words.Length == 5 ? words[4].Seconds : 0, shift);
    }

    void AddWave(MotionDraft draft, Word[] line, float size)
    {
        // Taken off the end first, so that the remaining words can be counted and read by
        // position.
        var fades = line[^1].Text == "fade";
        var words = fades ? line[..^1] : line;
        if (words.Length is not (4 or 5)) throw line[0].Wrong("Expected: wave BONE.CHANNEL SIZE PERIOD, then where it starts, then fade.");
        var (controls, channel) = figure.TargetOf(words[1]);
        if (controls is null) return;
        var period = words[3].Seconds;
        if (period <= 0) throw words[3].Wrong("A wave needs a period above 0.");
        // A loop must hold whole periods, or the wave would jump at the seam: 2s with a period of
        // 0.5s makes 4 and passes, 0.6s makes 3.33 and is refused.
        if (draft.Loops && Math.Abs(draft.Length / period - MathF.Round(draft.Length / period)) > 1e-3f)
            throw words[3].Wrong("This wave does not come out even when the animation goes round.");
        // Only distances stretch with the size; a turn or a scale keeps its number.
        var height = words[2].Number * (channel is Channel.X or Channel.Y ? size : 1);
        foreach (var control in controls)
            draft.Waves.Add(new Wave(Anatomy.Of(control, channel ?? Channel.Turn), height, period, words.Length > 4 ? words[4].Seconds : 0, fades));
    }
}
