/*
 * Plans one job for each text under sound/music and sound/effects, and none when there is no sound
 * content. The instruments are read once, when the plan is first walked through, and shared by the
 * jobs. A piece is built, mixed and written only when its job's delegate runs.
 */
using System.Text;

namespace Tavro.Baker.Sound;

/// <summary>Plays the texts of content/sound: effects become WAV files in mono, music becomes Ogg Vorbis in stereo.</summary>
public sealed class SoundStep : IBakeStep
{
    const string Instruments = "sound/instruments.txt";

    public string Name => "sound";

    public int Version => 2;

    public IEnumerable<BakeJob> Plan(SourceFolder content)
    {
        if (content.In("sound").Count == 0) yield break;
        var instruments = Instrument.Read(content, Instruments);

        foreach (var file in (string[])[.. content.In("sound/music", ".txt"), .. content.In("sound/effects", ".txt")])
        {
            var music = file.StartsWith("sound/music/", StringComparison.Ordinal);
            var name = (music ? "music/" : "") + Path.GetFileNameWithoutExtension(file);
            yield return new BakeJob(name, [file], output =>
            {
                var piece = new Piece(content, file, instruments);
                using var all = new Mixer(piece, music).Render();
                // Looping music keeps its full length, since cutting it would move the seam; the
                // rest is trimmed.
                using var sound = music && piece.Loops ? all : all.Trimmed();
                if (music) output.Write($"sound/{name}.ogg", stream => Ogg.Write(stream, sound, piece.Loops));
                else output.Write($"sound/{name}.wav", stream => Wav.Write(stream, sound));
            })
            {
                // The job lists only its own text as a source, so the instruments it depends on
                // are added here as text.
                Settings = TextOf(instruments, content.ReadText(file)),
                IsLarge = music,
            };
        }
    }

    /// <summary>The instruments whose names stand in a text: changing one renders exactly the sounds that use it.</summary>
    static string TextOf(Dictionary<string, Instrument> instruments, string text)
    {
        // A name counts only as a whole word between spaces or line ends: "bell2" does not bring
        // in "bell".
        var words = text.Split([' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries).ToHashSet(StringComparer.Ordinal);
        var all = new StringBuilder();
        foreach (var (name, instrument) in instruments)
            if (words.Contains(name))
                all.AppendLine(instrument.Text);
        return all.ToString();
    }
}
