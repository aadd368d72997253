using System.Numerics;
using SkiaSharp;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>
/// Takes the picture of each hero in each costume, for shops and rewards: nobody has to draw them a second time. The game
/// knows them as Skin/Skin1/hero_0 and Skin/Skin1/skin_0_3, and the round face above it as Skin/Face1/skin_0_3; folders count heroes from 1.
/// </summary>
public sealed class PortraitStep : IBakeStep
{
    const string Hero = "hero-";

    /// <summary>Where there may be paint around a hero's feet, in drawing units.</summary>
    static readonly SKRectI surroundings = new(-400, -500, 400, 100);

    public string Name => "portraits";

    /// <summary>A face as those in battle/, which show the hero without a costume.</summary>
    const int FaceSize = 88;

    static readonly SKRoundRect faceCircle = new(SKRect.Create(1, 1, FaceSize - 2, FaceSize - 2), FaceSize / 2 - 1);

    /// <summary>Where the ground below the hero's feet lies on that picture, and how large he is.</summary>
    static readonly SKMatrix faceView = SKMatrix.CreateScaleTranslation(.94f, .94f, 37, 172);

    public int Version => 4;

    public IEnumerable<BakeJob> Plan(SourceFolder content) =>
        from hero in FighterSource.All(content)
        where hero.Name.StartsWith(Hero, StringComparison.Ordinal)
        let number = int.Parse(hero.Name.AsSpan(Hero.Length))
        select new BakeJob(hero.Name, [.. hero.Drawings, .. hero.AnimationFiles], output => Bake(content, hero, number, output));

    static void Bake(SourceFolder content, FighterSource hero, int number, BakeOutput output)
    {
        using var album = new FighterAlbum(content, hero, PictureIndex.Sets[^1]);
        using var world = new World();
        var skeleton = new Skeleton { Figure = album.Figure, Animation = "idle" };
        world.Scene.Add(hero.Name).Add(skeleton);
        var group = $"Skin/Skin{number + 1}";
        List<(string Name, string Look)> portraits = [($"{group}/hero_{number}", ""), ($"{group}/skin_{number}_0", "")];
        foreach (var look in album.Figure.Looks.Where(static look => look.StartsWith("skin-", StringComparison.Ordinal)))
            portraits.Add(($"{group}/{look.Replace('-', '_')}", look));
        var faceGroup = $"Skin/Face{number + 1}";
        List<Painter.Result> painted = [], faces = [];
        foreach (var (name, look) in portraits)
        {
            // From its beginning, or some of them would blink.
            (skeleton.Look, skeleton.Animation) = (look, "idle");
            world.Run(1); // Cloth and hair come to rest.
            painted.Add(Take(name, skeleton, album));
            if (look != "") faces.Add(Painter.Measure(Face(name.Replace(group, faceGroup), skeleton, album)));
        }
        Write(group, painted, output);
        Write(faceGroup, faces, output);
    }

    static void Write(string group, List<Painter.Result> painted, BakeOutput output)
    {
        output.Write($"pictures/{group}.index", new Atlas(group, [.. painted], output).Write().Write);
        foreach (var picture in painted) picture.Piece.Dispose();
    }

    /// <summary>Looks where the figure reaches to, and cuts the picture there.</summary>
    static Painter.Result Take(string name, Skeleton skeleton, FighterAlbum album)
    {
        using var wide = Record(name, skeleton, album, surroundings);
        return Painter.Measure(Record(name, skeleton, album, Painter.FindPaint(wide)));
    }

    static Piece Face(string name, Skeleton skeleton, FighterAlbum album) =>
        Record(name, skeleton, album, SKRectI.Create(FaceSize, FaceSize), static canvas =>
        {
            canvas.ClipRoundRect(faceCircle, antialias: true);
            canvas.Concat(faceView);
        });

    static Piece Record(string name, Skeleton skeleton, FighterAlbum album, SKRectI box, Action<SKCanvas>? frame = null)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(box.Width, box.Height));
        canvas.Translate(-box.Left, -box.Top);
        frame?.Invoke(canvas);
        canvas.Scale(100, -100);
        skeleton.Draw(new PaperCanvas(canvas, album.PixelsOf), Matrix3x2.Identity);
        var picture = recorder.EndRecording();
        return new Piece(name, name, box, new Lazy<SKPicture>(picture)) { Zero = new Vector2(box.MidX, box.MidY) };
    }
}
