using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>Decides which pictures a drawing gives, by what the drawing says of itself.</summary>
static class Cutter
{
    /// <summary>Backdrops are wider than a page, and an empty stretch costs nothing when it is a piece of its own.</summary>
    const int PieceWidth = 640, PieceHeight = 240;

    /// <summary>For what stands far from the play plane, and for what flashes by: there two pixels do the work of three.</summary>
    static readonly float[] softScales = [1, 1.25f, 1.5f, 2];

    static readonly float[] sharpScales = PictureIndex.Sets;

    /// <summary>Heroes also stand before the player alone, more than twice as large as in a battle.</summary>
    static readonly float[] portraitScales = [2.5f, 3.5f, 4, 5];

    /// <summary>For the few pictures that are also shown at twice their size.</summary>
    static readonly float[] largeScales = [2, 2.5f, 3, 4];

    public static void Cut(SvgFile file, string name, List<Piece> pieces, List<PictureIndex.Series> rows)
    {
        if (file.Parts is { Count: > 0 } parts) pieces.AddRange(parts.Select(part => CutPart(file, name, part)));
        else if (file.Root.Attribute("data-frames") is not null) CutFrames(file, name, pieces, rows);
        else if (file.Root.Attribute("data-layer") is { } layer) CutBackdrop(file, name, layer, pieces, rows);
        else CutPicture(file, name, pieces);
    }

    static Piece CutPart(SvgFile file, string name, XElement part) =>
        new(file, $"{name}/{part.Attribute("id")!.Value}", [part])
        {
            Free = true,
            Scales = name.StartsWith("fighters/heroes/", StringComparison.Ordinal) ? portraitScales : sharpScales,
        };

    /// <summary>One picture; what shines in it only at times is a group called light and a picture of its own, laid over it.</summary>
    static void CutPicture(SvgFile file, string name, List<Piece> pieces)
    {
        var standing = name.StartsWith("scenery/", StringComparison.Ordinal);
        var zero = Anchor(file) ?? (standing ? Vector2.Zero : file.Corner + file.Size / 2);
        // The file counts left, top, right, bottom.
        var border = file.Numbers(file.Root, "data-slice", 4) is { } edge ? new Vector4(edge[0], edge[3], edge[2], edge[1]) : default;
        if (border.X + border.Z > file.Size.X || border.Y + border.W > file.Size.Y)
            throw file.Error(file.Root, "data-slice (left, top, right, bottom) leaves no middle.");
        var scales = file.Root.Attribute("data-large")?.Value == "true" ? largeScales : sharpScales;
        foreach (var layer in file.Shapes.ToLookup(shape => shape.Attribute("id")?.Value == "light"))
            pieces.Add(new Piece(file, layer.Key ? $"{name}/light" : name, layer) { Zero = zero, Border = border, Scales = scales });
    }

    /// <summary>A strip of frames side by side. They may reach into each other: each is drawn from its own group.</summary>
    static void CutFrames(SvgFile file, string name, List<Piece> pieces, List<PictureIndex.Series> rows)
    {
        var count = (int)Number("data-frames");
        var width = (int)Number("data-frame-width");
        var rate = Number("data-fps");
        if (count < 1 || width < 1 || rate <= 0) throw file.Error(file.Root, "data-frames, data-frame-width and data-fps must be above zero.");
        if (width * count != file.Size.X)
            throw file.Error(file.Root, $"{count} frames of {width} units are not the width of the viewBox, {file.Size.X}.");
        var frames = new string[count];
        for (var i = 0; i < count; i++)
        {
            var shapes = count == 1 ? file.Shapes : file.Shapes.Where(shape => shape.Attribute("id")?.Value == $"frame-{i}").ToList();
            if (!shapes.Any()) throw file.Error(file.Root, $"There is no group with the id 'frame-{i}'.");
            var box = SKRectI.Create((int)file.Corner.X + i * width, (int)file.Corner.Y, width, (int)file.Size.Y);
            var zero = Anchor(file) ?? new Vector2(width, file.Size.Y) / 2;
            frames[i] = count == 1 ? name : $"{name}/{i}";
            pieces.Add(new Piece(file, frames[i], shapes)
            {
                Box = box,
                Window = box,
                Zero = zero + new Vector2(i * width, 0),
                Scales = count == 1 ? sharpScales : softScales,
                Free = true,
            });
        }
        if (count > 1 && file.Shapes.Count() != count) throw file.Error(file.Shapes.Last(), $"Only the {count} frame groups may stand here.");
        rows.Add(new PictureIndex.Series(name, new Vector2(width, file.Size.Y), rate, file.Root.Attribute("data-loop")?.Value == "true", frames));

        float Number(string attribute) =>
            file.Numbers(file.Root, attribute, 1)?[0] ?? throw file.Error(file.Root, $"A strip of frames needs {attribute}.");
    }

    static void CutBackdrop(SvgFile file, string name, XAttribute layer, List<Piece> pieces, List<PictureIndex.Series> rows)
    {
        if (layer.Value is not ("soft" or "sharp")) throw file.Error(layer, $"data-layer is 'soft' or 'sharp', not '{layer.Value}'.");
        var names = new List<string>();
        var box = file.Box;
        var whole = new Lazy<SKPicture>(() => file.Draw(file.Shapes, box));
        for (var y = box.Top; y < box.Bottom; y += PieceHeight)
            for (var x = box.Left; x < box.Right; x += PieceWidth)
            {
                names.Add($"{name}/{names.Count}");
                pieces.Add(new Piece(names[^1], file.Name, box, whole)
                {
                    Window = SKRectI.Intersect(box, SKRectI.Create(x, y, PieceWidth, PieceHeight)),
                    Zero = Anchor(file) ?? Vector2.Zero,
                    Joins = true,
                    Scales = layer.Value == "soft" ? softScales : sharpScales,
                });
            }
        rows.Add(new PictureIndex.Series(name, file.Size, 0, false, [.. names]));
    }

    static Vector2? Anchor(SvgFile file) => file.Numbers(file.Root, "data-anchor", 2) is { } at ? new Vector2(at[0], at[1]) : null;
}
