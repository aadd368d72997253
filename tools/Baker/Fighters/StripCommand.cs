using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>Draws an animation as a row of pictures, so that motion can be judged on paper.</summary>
static class StripCommand
{
    public const string Usage = """
        strip FIGURE ANIMATION FILE.png   an animation as a row of pictures; "all" for every one, a row each
          --frames N      pictures in the row (12)
          --every N       a picture every N frames instead
          --scale F       pixels for a drawing unit (1)
          --wide F        width of a picture in drawing units
          --below F       how much of it lies under the ground (34)
          --columns N     pictures in a line, when one row gets too long
          --wear "LOOK"   a costume
          --after NAME    what was played before it (idle)
          --move "X Y"    how fast the figure goes, in drawing units a second
        """;

    sealed class Options
    {
        public int Frames = 12, Every, Columns = int.MaxValue;
        public float Scale = 1, Wide, Below = 34;
        public string Look = "", After = "idle";
        public Vector2? Move;
    }

    public static int Run(ReadOnlySpan<string> args, string contentFolder)
    {
        if (args.Length < 3) return Fail(Usage);
        var options = new Options();
        for (var i = 3; i < args.Length; i++)
        {
            if (i + 1 == args.Length) return Fail(Usage);
            if (args[i] == "--wear") options.Look = args[++i];
            else if (args[i] == "--after") options.After = args[++i];
            else if (args[i] == "--move" && args[i + 1].Split(' ') is [var x, var y])
            {
                options.Move = new Vector2(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture));
                i++;
            }
            else if (!float.TryParse(args[++i], CultureInfo.InvariantCulture, out var number) || number <= 0) return Fail(Usage);
            else if (args[i - 1] == "--frames") options.Frames = (int)number;
            else if (args[i - 1] == "--every") options.Every = (int)number;
            else if (args[i - 1] == "--below") options.Below = number;
            else if (args[i - 1] == "--columns") options.Columns = (int)number;
            else if (args[i - 1] == "--scale") options.Scale = number;
            else if (args[i - 1] == "--wide") options.Wide = number;
            else return Fail(Usage);
        }
        try
        {
            var content = new SourceFolder(contentFolder);
            var name = args[0];
            var source = FighterSource.All(content).FirstOrDefault(source => source.Name == name);
            if (source is null) return Fail($"There is no drawing '{name}' in art/fighters.");
            using var album = new FighterAlbum(content, source, options.Scale * 2);
            var gaps = album.Figure.Skipped.Select(gap => gap.Name).Distinct().ToList();
            if (gaps.Count > 0) Console.WriteLine($"Shared files also speak of {string.Join(", ", gaps)}; {name} has none.");
            var motions = args[1] == "all" ? [.. album.Figure.Motions] : args[1].Split(',').Select(album.Figure.Find).ToList();
            if (motions.Contains(null)) return Fail($"{name} has only these: {string.Join(", ", album.Figure.Motions.Select(motion => motion.Name))}.");
            var rows = motions.ConvertAll(motion => Draw(album, motion!, options));
            Save(rows, args[2]);
            return 0;
        }
        catch (SourceError mistake)
        {
            return Fail(mistake.Message);
        }
    }

    static int Fail(string message)
    {
        Console.Error.WriteLine(message);
        return 2;
    }

    static void Save(List<SKImage> rows, string file)
    {
        using var sheet = new SKBitmap(rows.Max(row => row.Width), rows.Sum(row => row.Height));
        using (var canvas = new SKCanvas(sheet))
        {
            canvas.Clear(new SKColor(0x1a, 0x14, 0x30));
            var y = 0;
            foreach (var row in rows)
            {
                canvas.DrawImage(row, 0, y, SKSamplingOptions.Default);
                y += row.Height;
                row.Dispose();
            }
        }
        using var png = sheet.Encode(SKEncodedImageFormat.Png, 90);
        using var target = File.Create(file);
        png.SaveTo(target);
    }

    static SKImage Draw(FighterAlbum album, Motion motion, Options options)
    {
        var length = Math.Max(1, (int)MathF.Round(motion.Length * Clock.StepsPerSecond));
        var moments = options.Every > 0
            ? [.. Enumerable.Range(0, length / options.Every + 1).Select(i => i * options.Every)]
            : Enumerable.Range(0, options.Frames)
                .Select(i => (int)MathF.Round((float)i * length / (motion.Loops ? options.Frames : Math.Max(options.Frames - 1, 1)))).Distinct().ToList();

        using var world = new World();
        var stage = world.Scene.Add(album.Figure.Name);
        var skeleton = new Skeleton { Figure = album.Figure, Look = options.Look };
        stage.Add(skeleton);
        skeleton.Play(0, options.After, options.After == "idle");
        if (skeleton.Has(options.After)) world.Run(Math.Max(skeleton.LengthOf(options.After), .5f));
        skeleton.Play(0, motion.Name, motion.Loops);
        var speed = (options.Move ?? new Vector2(motion.Speed, 0)) / 100 / Clock.StepsPerSecond;
        var (now, missed, missedAt) = (0, 1f, 0f);
        if (motion.Loops) Go(Math.Max(length, length * (90 / length)));
        var events = new List<string>();
        skeleton.EventReached += (_, name) => events.Add(name);

        var sheet = new Sheet(album, motion, options, moments.Count);
        foreach (var moment in moments)
        {
            Go(moment - now);
            now = moment;
            sheet.Add(skeleton, moment, events);
            events.Clear();
        }
        if (missed > 1) Console.WriteLine($"{motion.Name}: at {missedAt * Clock.StepsPerSecond:0} a foot is {missed:0} units out of reach.");
        return sheet.Finish();

        void Go(int steps)
        {
            for (var i = 0; i < steps; i++)
            {
                stage.LocalPosition += new Vector3(speed, 0);
                world.Step();
                if (skeleton.MissedStep <= missed) continue;
                (missed, missedAt) = (skeleton.MissedStep, skeleton.On(0)!.Time);
            }
        }
    }

    /// <summary>The paper: one dusk for each picture, with stones that stay where they are on the ground.</summary>
    sealed class Sheet
    {
        const int Label = 16;

        readonly FighterAlbum album;
        readonly Motion motion;
        readonly float scale;
        readonly Box view;
        readonly int columns, width, height;
        readonly SKSurface surface;
        int count;

        public Sheet(FighterAlbum album, Motion motion, Options options, int pictures)
        {
            (this.album, this.motion, scale) = (album, motion, options.Scale);
            var wide = options.Wide;
            var high = album.Figure.Rig.Parts.Max(part => part.Box.High.Y);
            if (wide <= 0) wide = Math.Max(high * 1.35f, album.Figure.Rig.Parts.Max(part => Math.Max(part.Box.High.X, -part.Box.Low.X)) * 2.2f);
            view = new Box(new Vector2(-wide / 2, -options.Below), new Vector2(wide / 2, high * 1.3f));
            columns = Math.Min(pictures, options.Columns);
            (width, height) = ((int)(view.Size.X * scale), (int)(view.Size.Y * scale) + Label);
            surface = SKSurface.Create(new SKImageInfo(columns * width, (pictures + columns - 1) / columns * height));
        }

        public void Add(Skeleton skeleton, int frame, List<string> events)
        {
            var canvas = surface.Canvas;
            canvas.Save();
            canvas.Translate(count % columns * width, count / columns * height);
            canvas.ClipRect(SKRect.Create(width - 1, height - 1));
            using var sky = new SKPaint
            {
                Shader = SKShader.CreateLinearGradient(default,
                new SKPoint(0, height), [new SKColor(0x4a, 0x3a, 0x66), new SKColor(0xb8, 0x6a, 0x78)], SKShaderTileMode.Clamp)
            };
            canvas.DrawPaint(sky);
            using var ink = new SKPaint { IsAntialias = true, Color = new SKColor(0x33, 0x28, 0x4f) };
            var ground = view.High.Y * scale;
            canvas.DrawRect(0, ground, width, height - ground, ink);
            using var light = new SKPaint { IsAntialias = true, Color = new SKColor(0xff, 0xd5, 0x9a), StrokeWidth = 1 };
            canvas.DrawLine(0, ground, width, ground, light);
            var place = skeleton.Bone("root")!.Position.X * 100;
            for (var stone = MathF.Ceiling((place + view.Low.X) / 40) * 40; stone < place + view.High.X; stone += 40)
                canvas.DrawOval((stone - place - view.Low.X) * scale, ground + 5 * scale, 5 * scale, 2 * scale, light);

            canvas.Save();
            canvas.Translate(-view.Low.X * scale, ground);
            canvas.Scale(scale * 100, -scale * 100);
            skeleton.Draw(new PaperCanvas(canvas, album.PixelsOf), Matrix3x2.CreateTranslation(skeleton.Position.X - place / 100, 0));
            canvas.Restore();

            using var font = new SKFont(SKTypeface.Default, 11);
            var text = count == 0 ? $"{motion.Name} {frame}" : $"{frame}";
            if (events.Count > 0) text += " !" + string.Join(" !", events);
            canvas.DrawText(text, 4, height - 5, SKTextAlign.Left, font, light);
            canvas.Restore();
            count++;
        }

        public SKImage Finish()
        {
            using (surface) return surface.Snapshot();
        }
    }
}
