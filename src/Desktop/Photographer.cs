using System.Numerics;
using Tavro.DevTools;
using Tavro.Engine;

namespace Tavro.Desktop;

/// <summary>Runs the game without a window and brings back pictures.</summary>
sealed class Photographer(World world, Content content, Options options)
{
    /// <summary>Before that a picture would show the cover of a scene that loads, and hide what goes wrong behind it.</summary>
    const double SecondsToOpen = 2;

    /// <summary>Does what the command line asks for; false if it wants a window instead.</summary>
    public bool Work()
    {
        Screen.Size = new Vector2(options.Width, options.Height);
        if (options.Drive is { } script)
        {
            var folder = Path.GetDirectoryName(Path.GetFullPath(options.Shot ?? "x"))!;
            new Drive(world, name => Take().Save(Path.Combine(folder, name + ".png"))).Play(Path.GetFileName(script), File.ReadAllText(script));
        }
        else if (options.Shot is { } file)
        {
            world.Run(options.After ?? SecondsToOpen);
            Take().Save(file);
        }
        else if (options.Strip is { } strip)
        {
            world.Run(options.After ?? 0);
            TakeStrip().Save(strip);
        }
        else return false;
        return true;
    }

    /// <summary>Twice, since letters are only at their sharpest when they have not moved from one picture to the next.</summary>
    Picture Take()
    {
        var (width, height) = ((int)Screen.Size.X, (int)Screen.Size.Y);
        Darkroom.Only.Take(world, content, width, height);
        return Darkroom.Only.Take(world, content, width, height);
    }

    /// <summary>The middle of the screen, again and again, in rows of six.</summary>
    Picture TakeStrip()
    {
        const int perRow = 6;
        var (width, height) = (options.Height * 5 / 8, options.Height * 5 / 8);
        var (left, top) = ((options.Width - width) / 2, options.Height - height - options.Height / 8);
        var rows = (options.Frames + perRow - 1) / perRow;
        var strip = new byte[width * perRow * rows * height * 4];
        for (var frame = 0; frame < options.Frames; frame++)
        {
            var picture = Take();
            var place = (frame / perRow * height * perRow + frame % perRow) * width;
            for (var line = 0; line < height; line++)
                picture.Pixels.AsSpan(((top + line) * options.Width + left) * 4, width * 4).CopyTo(strip.AsSpan((place + line * width * perRow) * 4));
            world.Run(options.Every);
        }
        return new Picture(width * perRow, rows * height, strip);
    }
}
