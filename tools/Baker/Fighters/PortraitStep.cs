using System.Numerics;
using SkiaSharp;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>
/// Takes the picture of each hero in each costume, for shops and rewards: nobody has to draw them a second time. The game
/// knows them as Skin/Skin1/hero_0 and Skin/Skin1/skin_0_3; folders count heroes from 1.
/// </summary>
public sealed class PortraitStep : IBakeStep
{
    const string Hero = "hero-";

    /// <summary>Where there may be paint around a hero's feet, in drawing units.</summary>
    static readonly SKRectI surroundings = new(-400, -500, 400, 100);

    public string Name => "portraits";

    public int Version => 3;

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
        var painted = portraits.ConvertAll(portrait =>
        {
            skeleton.Look = portrait.Look;
            world.Run(1); // Cloth and hair come to rest.
            return Take(portrait.Name, skeleton, album);
        });
        output.Write($"pictures/{group}.index", new Atlas(group, [.. painted], output).Write().Write);
        foreach (var portrait in painted) portrait.Piece.Dispose();
    }

    /// <summary>Looks where the figure reaches to, and cuts the picture there.</summary>
    static Painter.Result Take(string name, Skeleton skeleton, FighterAlbum album)
    {
        using var wide = Record(name, skeleton, album, surroundings);
        return Painter.Measure(Record(name, skeleton, album, Painter.FindPaint(wide)));
    }

    static Piece Record(string name, Skeleton skeleton, FighterAlbum album, SKRectI box)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(box.Width, box.Height));
        canvas.Translate(-box.Left, -box.Top);
        canvas.Scale(100, -100);
        skeleton.Draw(new PaperCanvas(canvas, album.PixelsOf), Matrix3x2.Identity);
        var picture = recorder.EndRecording();
        return new Piece(name, name, box, new Lazy<SKPicture>(picture)) { Zero = new Vector2(box.MidX, box.MidY) };
    }
}
