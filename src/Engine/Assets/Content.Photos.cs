using System.Numerics;

namespace Tavro.Engine;

public sealed partial class Content
{
    /// <summary>Pictures that were not baked lie on pages of their own, far behind the atlas's.</summary>
    const int FirstPhoto = 4096;

    readonly Dictionary<string, SpriteImage> photos = new(StringComparer.Ordinal);
    readonly List<byte[]> photoPages = [];

    public SpriteImage? FindPhoto(string name)
    {
        lock (changing) return photos.GetValueOrDefault(name);
    }

    /// <summary>Makes a picture of pixels that came from outside. They are kept packed, for whoever draws.</summary>
    public SpriteImage AddPhoto(string name, PagePixels pixels)
    {
        using var packed = new MemoryStream();
        pixels.Write(packed);
        var box = new Box(Vector2.Zero, new Vector2(pixels.Width, pixels.Height));
        lock (changing)
        {
            if (photos.TryGetValue(name, out var known)) return known;
            photoPages.Add(packed.ToArray());
            return photos[name] = new SpriteImage
            {
                Name = name, Size = box.Size, Origin = box.Centre, Painted = box, Page = FirstPhoto + photoPages.Count - 1, Pixels = box,
            };
        }
    }

    /// <summary>The picture in a file; null where there is none, or nothing in it that is a picture.</summary>
    public SpriteImage? OpenPhoto(string file)
    {
        try
        {
            using var pixels = File.Exists(file) ? PhotoReader.Read(File.ReadAllBytes(file), WebPicture.LargestSide) : null;
            return pixels is null ? null : AddPhoto(file, pixels);
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Writes a picture from outside as JPEG, to be opened the next time. The game's own drawings need no keeping.</summary>
    public void KeepPhoto(SpriteImage picture, string file)
    {
        using var pixels = ReadPhoto(picture.Page);
        try
        {
            if (pixels is not null) File.WriteAllBytes(file, PhotoReader.AsJpeg(pixels));
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            Journal.Write(JournalLevel.Warning, $"{file} cannot be written: {refused.Message}");
        }
    }

    PagePixels? ReadPhoto(int page)
    {
        lock (changing)
            return page - FirstPhoto is >= 0 and var place && place < photoPages.Count ? PagePixels.Read(new MemoryStream(photoPages[place])) : null;
    }
}
