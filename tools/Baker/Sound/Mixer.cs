namespace Tavro.Baker.Sound;

/// <summary>Turns a piece into samples: parts, the echo and the room that they share, the master.</summary>
sealed class Mixer(Piece piece, bool music)
{
    const double Ceiling = .86; // -1.3 dB: leaves room for what a sound card makes between the samples

    readonly int length = (int)((piece.Seconds + (piece.Loops ? 0 : piece.RoomSeconds + 4)) * Signal.Rate);

    public Channel Render()
    {
        var all = new Channel(length);
        using Channel sound = new(length), echo = new(length), room = new(length);
        foreach (var part in piece.Parts.Where(p => p.Notes.Count > 0))
        {
            var settings = part.Settings;
            Play(part, sound);

            // Parts are levelled by measure: at the same "level" any two instruments are equally loud.
            double measured = Ear.Loudness(sound), gain = Signal.Gain(settings.Number("level", 0) - 20 - measured), pan = settings.Number("pan", 0);
            double left = gain * 1.414 * Math.Cos(Math.PI / 4 * (1 + pan)), right = gain * 1.414 * Math.Sin(Math.PI / 4 * (1 + pan));
            all.Add(sound, left, right);
            if (settings.Number("echo", 0) is > 0 and double toEcho) echo.Add(sound, toEcho * left, toEcho * right);
            if (settings.Number("room", 0) is > 0 and double toRoom) room.Add(sound, toRoom * left, toRoom * right);
        }
        Through(echo, new Echo(piece.EchoSeconds).Next);
        all.Add(echo, 1, 1);
        room.Add(echo, .3, .3);
        Through(room, new Room(piece.RoomSeconds, piece.RoomBright, length).Next);
        all.Add(room, 1, 1);
        Master(all);
        return all;
    }

    /// <summary>
    /// Sends a sound through an effect. Before a loop's beginning comes its end, unheard, so that rooms and echoes are
    /// already full of it: that is the tail folded into the beginning.
    /// </summary>
    void Through(Channel sound, Func<double, double, long, (double, double)> effect)
    {
        Span<float> lefts = sound.Left, rights = sound.Right;
        if (!lefts.ContainsAnyExcept(0) && !rights.ContainsAnyExcept(0)) return;
        for (var i = piece.Loops ? -Math.Min(length, 8 * Signal.Rate) : 0; i < length; i++)
        {
            var at = i < 0 ? i + length : i;
            var (left, right) = effect(lefts[at], rights[at], i);
            if (i >= 0) (lefts[i], rights[i]) = ((float)left, (float)right);
        }
    }

    void Play(Part part, Channel sound)
    {
        sound.Clear();
        var chance = new Chance(piece.Name + part.Name);
        foreach (var note in part.Notes)
            foreach (var layer in part.Instrument.Layers)
                Voice.Play(note, layer, sound, chance);
        foreach (var body in part.Settings.List("eq").Chunk(2))
        {
            Sieve left = new Sieve('b', 1).Set(body[0]), right = new Sieve('b', 1).Set(body[0]);
            var more = Signal.Gain(body[1]) - 1;
            Through(sound, (l, r, _) => (l + more * left.Next(l), r + more * right.Next(r)));
        }
        if (part.Settings.Number("chorus", 0) is > 0 and double amount) Through(sound, new Chorus(amount, length).Next);
    }

    /// <summary>Takes away what lies below hearing, clears the middle of music and gives it air, sets the loudness, rounds the peaks and limits them.</summary>
    void Master(Channel sound)
    {
        Sieve[] both(char kind, double hertz) => [new Sieve(kind, .6).Set(hertz), new Sieve(kind, .6).Set(hertz)];
        Sieve[] low = both('h', 32), middle = both('b', 550), air = both('h', 3500);
        double clear(int side, double x) => low[side].Next(x) is var y && music ? y - .22 * middle[side].Next(y) + .45 * air[side].Next(y) : y;
        Through(sound, (l, r, _) => (clear(0, l), clear(1, r)));
        Span<float> left = sound.Left, right = sound.Right;
        for (var pass = 0; pass < 3; pass++)
        {
            var end = length;
            while (end > 0 && !(Math.Abs(left[end - 1]) > .001)) end--; // a tail must not count as silence
            var sum = 1e-12;
            for (var i = 0; i < end; i++) sum += left[i] * left[i] + right[i] * right[i];
            var gain = Signal.Gain(music ? piece.Loud - 10 * Math.Log10(sum / (end + 1) / 2) : piece.Loud - 15 - Ear.Loudness(sound));
            for (var i = 0; i < length; i++)
                (left[i], right[i]) = (Round(gain * left[i]), Round(gain * right[i]));
            Limiter.Apply(sound, Ceiling, piece.Loops);
        }
    }

    static float Round(double x) => (float)(Math.Abs(x) <= .6 ? x : Math.Sign(x) * (.6 + .4 * Math.Tanh((Math.Abs(x) - .6) / .4)));
}
