namespace Tavro.Engine;

/// <summary>An animation while its file is read: keys that can still be copied, replaced and shifted.</summary>
sealed class MotionDraft
{
    public SortedDictionary<int, List<MotionKey>> Keys { get; private init; } = [];
    public List<Wave> Waves { get; private init; } = [];
    public List<Mark> Marks { get; private set; } = [];
    public List<PartMark> PartMarks { get; private set; } = [];
    public float Length { get; set; }
    public bool Loops { get; set; }
    public float Mix { get; set; } = 5f / Clock.StepsPerSecond;
    public float Speed { get; set; }

    /// <summary>The same, <paramref name="pace"/> times as fast.</summary>
    public MotionDraft Copy(float pace) => new()
    {
        Keys = new(Keys.ToDictionary(row => row.Key, row => row.Value.ConvertAll(key => key with { Time = key.Time / pace }))),
        Waves = Waves.ConvertAll(wave => wave with { Period = wave.Period / pace, Start = wave.Start / pace }),
        Marks = Marks.ConvertAll(mark => mark with { Time = mark.Time / pace }),
        PartMarks = PartMarks.ConvertAll(mark => mark with { Time = mark.Time / pace }),
        Length = Length / pace,
        Loops = Loops,
        Mix = Mix,
        Speed = Speed * pace,
    };

    public void Set(int channel, MotionKey key)
    {
        if (!Keys.TryGetValue(channel, out var row)) Keys[channel] = row = [];
        row.RemoveAll(other => Math.Abs(other.Time - key.Time) < 1e-4f);
        row.Add(key);
    }

    public void Drop(int control)
    {
        var (from, to) = (control * Anatomy.Channels, (control + 1) * Anatomy.Channels);
        for (var channel = from; channel < to; channel++) Keys.Remove(channel);
        Waves.RemoveAll(wave => wave.Channel >= from && wave.Channel < to);
    }

    public void DropMarks()
    {
        Marks = [];
        PartMarks = [];
    }

    /// <summary>Lays <paramref name="own"/> over this: a bone that has keys there loses those that it has here, and so do events and parts.</summary>
    public void Replace(MotionDraft own)
    {
        foreach (var control in own.Keys.Keys.Select(channel => channel / Anatomy.Channels).Distinct().ToList()) Drop(control);
        foreach (var (channel, keys) in own.Keys) Keys[channel] = keys;
        if (own.Marks.Count > 0) Marks = own.Marks;
        if (own.PartMarks.Count > 0) PartMarks = own.PartMarks;
    }

    /// <summary>Lets one bone do everything a little later; in an animation that ends it still arrives at the end.</summary>
    public void Delay(int control, float seconds)
    {
        for (var channel = control * Anatomy.Channels; channel < (control + 1) * Anatomy.Channels; channel++)
            if (Keys.TryGetValue(channel, out var row))
                Keys[channel] = Shift(row, seconds);
    }

    List<MotionKey> Shift(List<MotionKey> row, float seconds)
    {
        var sorted = row.OrderBy(key => key.Time).ToList();
        if (Loops) return sorted.ConvertAll(key => key with { Time = Wrap(key.Time + seconds) });
        var last = sorted[^1];
        var shifted = sorted.Take(1).Concat(sorted.Skip(1).SkipLast(1).Select(key => key with { Time = key.Time + seconds })
            .Where(key => key.Time < Math.Min(last.Time + seconds, Length) - 1e-4f)).ToList();
        if (sorted.Count > 1) shifted.Add(last with { Time = Math.Min(last.Time + seconds, Length) });
        return shifted;
    }

    public void CopyBone(int from, int to, float seconds, float shift)
    {
        Drop(to);
        for (var i = 0; i < Anatomy.Channels; i++)
            if (Keys.TryGetValue(from * Anatomy.Channels + i, out var row))
                Keys[to * Anatomy.Channels + i] = row.ConvertAll(key => key with
                {
                    Time = Loops ? Wrap(key.Time + seconds) : key.Time + seconds,
                    Value = key.Value + (i == (int)Channel.X ? shift : 0),
                });
    }

    float Wrap(float time) => time >= Length - 1e-4f ? time - Length : time < 0 ? time + Length : time;

    /// <param name="name">What it is called.</param>
    /// <param name="drawn">The drawn pose: whatever has no key at the beginning starts from there.</param>
    public Motion Finish(string name, float[] drawn) => new()
    {
        Name = name,
        Length = Length,
        Loops = Loops,
        Mix = Mix,
        Speed = Speed,
        Curves = [.. Keys.Select(row => new Curve(row.Key, Loops ? Ring(row.Value) : Line(row.Value, drawn[row.Key])))],
        Waves = [.. Waves],
        Marks = [.. Marks.OrderBy(mark => mark.Time)],
        PartMarks = [.. PartMarks.OrderBy(mark => mark.Time)],
    };

    static MotionKey[] Line(List<MotionKey> row, float start)
    {
        MotionKey[] keys = [.. row.OrderBy(key => key.Time)];
        if (keys[0].Time > 1e-4f) keys = [new MotionKey(0, start, Ease.Flow), .. keys];
        Curve.SetSlopes(keys);
        return keys;
    }

    /// <summary>Closes a loop: the last key is seen again before the first, and the first after the last.</summary>
    MotionKey[] Ring(List<MotionKey> row)
    {
        var keys = row.OrderBy(key => key.Time).ToList();
        // A key at the very end is the first one again; it says how that is reached.
        if (keys.Count > 1 && keys[0].Time < 1e-4f && keys[^1].Time > Length - 1e-4f)
        {
            keys[0] = keys[0] with { Ease = keys[^1].Ease };
            keys.RemoveAt(keys.Count - 1);
        }
        if (keys.Count == 1) return [.. keys];
        MotionKey[] ring = [
            keys[^2] with { Time = keys[^2].Time - Length }, keys[^1] with { Time = keys[^1].Time - Length },
            .. keys,
            keys[0] with { Time = keys[0].Time + Length }, keys[1] with { Time = keys[1].Time + Length }];
        Curve.SetSlopes(ring);
        return ring[1..^1];
    }
}
