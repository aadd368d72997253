/*
 * Turns the key lines of one animation into keys, events and part marks, collected in a
 * MotionDraft. ReadKey finds a line's moment, lets ReadItems gather its values in line, and only
 * then writes them to current and Own. ReadItems calls itself for poses and passes the other words
 * to ReadPart or ReadValues. Lines must be read in file order, since '+', 'by', 'hold' and 'home'
 * build on what earlier ones left in Now and current.
 */
namespace Tavro.Engine;

/// <summary>The keys of one animation as they are read, line by line.</summary>
sealed class KeyReader(FigureReader figure, Anatomy anatomy, Dictionary<string, Statement> poses, float scale, bool loops)
{
    /// <summary>
    /// The words are the names of Ease in lower case, so renaming a member there changes what an
    /// animation file may say.
    /// </summary>
    static readonly Dictionary<string, Ease> eases = Enum.GetValues<Ease>().ToDictionary(ease => ease.ToString().ToLowerInvariant());

    /// <summary>
    /// The value read last for each channel, in file order and not by time. A channel that no key
    /// has touched is absent, and GoHome relies on that.
    /// </summary>
    readonly Dictionary<int, float> current = [];
    /// <summary>
    /// Holds the values until the whole line is read, so numbers written after a pose can replace
    /// or add to what the pose set.
    /// </summary>
    readonly Dictionary<int, float> line = [];

    public static bool IsReserved(string word) => eases.ContainsKey(word) || word is "hold" or "by" or "home";

    public MotionDraft Own { get; } = new() { Loops = loops };

    /// <summary>The moment of the line that was read last; a plain number may lead back, to write an arm after a leg.</summary>
    public float Now { get; private set; }

    /// <summary>
    /// Counts a line's moment even if it sets no values, and does not fall when Now leads back.
    /// </summary>
    public float Last { get; private set; }

    public void ReadKey(Word[] words)
    {
        // A '+' counts from the line before: after a line at 1s, '+0.5s' means 1.5s.
        var moment = words[0].Text[0] == '+' ? Now + (words[0] with { Text = words[0].Text[1..] }).Seconds : words[0].Seconds;
        Now = moment;
        Last = Math.Max(Last, Now);
        // Null means that no ease was written: the items then begin one word earlier, and the keys
        // get Flow.
        var ease = words.Length > 1 && eases.TryGetValue(words[1].Text, out var named) ? named : (Ease?)null;
        line.Clear();
        ReadItems(words.AsSpan(ease is null ? 1 : 2), scale, 0);
        foreach (var (channel, value) in line)
        {
            current[channel] = value;
            // A trail is there or not.
            var way = channel % Anatomy.Channels == (int)Channel.Trail ? Ease.Jump : ease ?? Ease.Flow;
            // Set removes a key less than 1e-4 seconds away on the same channel, so the later of
            // two lines for one moment wins.
            Own.Set(channel, new MotionKey(Now, value, way));
        }
    }

    void ReadItems(ReadOnlySpan<Word> words, float size, int depth)
    {
        if (depth > 8) throw words[0].Wrong("These poses contain each other.");
        for (var i = 0; i < words.Length;)
        {
            var word = words[i];
            // A number, 'by' or 'home' behind a word makes it a bone or channel, even if a pose
            // has the same name.
            var hasNumber = i + 1 < words.Length && (words[i + 1].IsNumber || words[i + 1].Text is "by" or "home");
            if (word.Text[0] == '!') Own.Marks.Add(new Mark(Now, word.Text[1..]));
            else if (word.Text.AsSpan().IndexOfAny("=<>") >= 0) ReadPart(word);
            else if (word.Text == "hold") foreach (var (channel, value) in current) line[channel] = value;
            else if (!hasNumber && poses.TryGetValue(word.Text, out var pose))
            {
                // Skips the statement's first word and the pose's name. Distances in it stretch by
                // the pose's own size, not by that of the animation using it.
                ReadItems(pose.Words.AsSpan(2), pose.Size, depth + 1);
                foreach (var more in pose.Body) ReadItems(more, pose.Size, depth + 1);
            }
            else if (hasNumber)
            {
                // The count includes the name, so the usual step of one word is left out.
                i += ReadValues(words[i..], size);
                continue;
            }
            else throw word.Wrong($"'{word.Text}' is no pose, and no number follows it.");
            i++;
        }
    }

    /// <summary>A name and its numbers; answers how many words that were.</summary>
    int ReadValues(ReadOnlySpan<Word> words, float size)
    {
        var name = words[0];
        if (Shorthand(words, out var read)) return read;
        var (controls, channel) = figure.TargetOf(name);
        var count = 1;
        if (words[1].Text == "home")
        {
            foreach (var control in controls ?? []) GoHome(control, channel);
            return 2;
        }
        var relative = words[1].Text == "by";
        if (relative) count++;
        // A named channel takes one number for all its controls, several controls take one turn
        // each, and a single one takes up to three, in the way of Order. Without controls the
        // numbers are still counted, so that reading goes on behind them.
        var most = channel is not null ? 1 : controls is { Length: > 1 } ? controls.Length : 3;
        for (var i = 0; i < most && count < words.Length && words[count].IsNumber; i++, count++)
        {
            if (controls is null) continue;
            if (channel is { } one) foreach (var control in controls) Set(control, one, relative, words[count].Number, size);
            else if (controls.Length > 1) Set(controls[i], Channel.Turn, relative, words[count].Number, size);
            else Set(controls[0], Order(controls[0], i), relative, words[count].Number, size);
        }
        // The count has not moved past the name, or past 'by', so no number was read.
        if (count == (relative ? 2 : 1)) throw name.Wrong($"A number is missing after '{name.Text}'.");
        if (count < words.Length && words[count].IsNumber) throw words[count].Wrong($"'{name.Text}' takes no more than {most} number(s).");
        return count;
    }

    /// <summary>As drawn. Scales and the like only matter where the animation has changed them.</summary>
    void GoHome(int control, Channel? only)
    {
        for (var i = 0; i < Anatomy.Channels; i++)
        {
            var channel = Anatomy.Of(control, (Channel)i);
            // With no channel named, turn, X and Y always go back; the others only if an earlier
            // line gave them a value.
            if (only == (Channel)i || only is null && (i <= (int)Channel.Y || current.ContainsKey(channel))) line[channel] = anatomy.Drawn[channel];
        }
    }

    /// <summary>A leg is put somewhere and tilted; a bone is turned and shifted.</summary>
    Channel Order(int control, int number) => figure.IsLeg(control)
        ? number switch { 0 => Channel.X, 1 => Channel.Y, _ => Channel.Turn }
        : number switch { 0 => Channel.Turn, 1 => Channel.X, _ => Channel.Y };

    void Set(int control, Channel what, bool relative, float value, float size)
    {
        var channel = Anatomy.Of(control, what);
        // Must come before the addition: the value added to is already stretched. At size 2, 'by
        // 5' on an X of 10 gives 20, not 30.
        if (what is Channel.X or Channel.Y) value *= size;
        // Starts from this line's value, then from that of earlier lines, then from the drawn
        // pose.
        if (relative) value += line.TryGetValue(channel, out var here) || current.TryGetValue(channel, out here) ? here : anatomy.Drawn[channel];
        line[channel] = value;
    }

    /// <summary>squash and size set both scales at once; squashing keeps the volume.</summary>
    bool Shorthand(ReadOnlySpan<Word> words, out int read)
    {
        read = 2;
        var (text, squash) = (words[0].Text, words[0].Text.EndsWith(".squash", StringComparison.Ordinal));
        if (!squash && !text.EndsWith(".size", StringComparison.Ordinal)) return false;
        if (!words[1].IsNumber) throw words[1].Wrong($"'{text}' takes a plain number.");
        var value = words[1].Number;
        foreach (var control in figure.ControlsAt(words[0] with { Text = text[..text.LastIndexOf('.')] }) ?? [])
        {
            // A squash of 0.2 gives 0.8 in height and 1 / 0.8 = 1.25 in width, whose product stays
            // 1.
            line[Anatomy.Of(control, Channel.ScaleY)] = squash ? 1 - value : value;
            line[Anatomy.Of(control, Channel.ScaleX)] = squash ? 1 / (1 - value) : value;
        }
        return true;
    }

    /// <summary>face=hurt, weapon&lt;torso, weapon&gt;torso, and weapon&lt;&gt; to put it back.</summary>
    void ReadPart(Word word)
    {
        // ReadItems has already found one of these signs in the word, so the position is not
        // negative.
        var at = word.Text.AsSpan().IndexOfAny("=<>");
        if (figure.PartAt(word with { Text = word.Text[..at] }) is not { } part) return;
        // 'weapon<>' splits into '<' and '>'; that second sign, where a part's name would be,
        // makes a mark that sets the part beside itself.
        var (sign, other) = (word.Text[at], word.Text[(at + 1)..]);
        if (sign == '=')
        {
            var picture = other is "own" ? Part.Own : other is "none" ? null : other;
            if (picture is null or Part.Own || figure.HasPicture(word, part, picture)) Own.PartMarks.Add(new PartMark(Now, part, picture));
        }
        else if (other == ">") Own.PartMarks.Add(new PartMark(Now, part, null, part));
        else if (figure.PartAt(word with { Text = other }) is { } beside)
            Own.PartMarks.Add(new PartMark(Now, part, null, beside, sign == '>'));
    }
}
