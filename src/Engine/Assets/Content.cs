using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// Everything that the build made of the authored files. Names of pictures come from small indexes, so rules and
/// layout work without a window; pixels are read when somebody draws them.
/// </summary>
public sealed partial class Content : AssetSource, IPageSource
{
    /// <summary>The page that shows the mark of a missing picture.</summary>
    public const int MissingPage = -1;

    /// <summary>The build's list of all other files with their sizes.</summary>
    public const string Parts = "parts.txt";

    const string Pictures = "pictures";
    const int MarkSize = 64;

    readonly string folder;
    readonly Lock changing = new();
    readonly Dictionary<string, PictureIndex?> groups = new(StringComparer.Ordinal);

    /// <summary>Every picture that was ever asked for or found; one that does not exist shows the mark.</summary>
    readonly Dictionary<string, SpriteImage> pictures = new(StringComparer.Ordinal);

    readonly List<string> pages = [];
    int set;

    public Content(string folder)
    {
        this.folder = Path.GetFullPath(folder);
        Register(FindPicture, MarkOf);
        Register(FindAnimation, name => new FrameAnimation { Name = name, Frames = [MarkOf(name)], Rate = 1 });
        Register(name => Figure.Load(this, name), name => Figure.Missing(name, MarkOf(name)));
        Register(FindBackdrop, name => new Backdrop { Name = name, Size = new Vector2(MarkSize), Pieces = [MarkOf(name)] });
    }

    /// <summary>Whoever holds textures of the pages lets them go: they are numbered anew.</summary>
    public event Action? PagesChanged;

    /// <summary>The build's folder beside the program, or in the project that the program was built from.</summary>
    public static string DefaultFolder
    {
        get
        {
            for (var place = new DirectoryInfo(AppContext.BaseDirectory); place is not null; place = place.Parent)
                foreach (var name in (string[])["content", "build/content"])
                    if (IsIn(Path.Combine(place.FullName, name))) return Path.Combine(place.FullName, name);
            return Path.Combine(AppContext.BaseDirectory, "content");
        }
    }

    public static bool IsIn(string folder) => Directory.Exists(Path.Combine(folder, Pictures));

    /// <summary>
    /// The first file that is gone or cut short, as where the game was copied by half; null if all is there. Looking at the sizes takes 20 ms; a text or
    /// a table that lacks its end would only be noticed in the midst of the game.
    /// </summary>
    public static string? FindDamage(string folder)
    {
        var list = Path.Combine(folder, Parts);
        if (!File.Exists(list)) return list;
        foreach (var line in File.ReadLines(list))
        {
            if (line.Split('\t') is not [var size, var part]) return list;
            var file = new FileInfo(Path.Combine(folder, part));
            if (!file.Exists || $"{file.Length}" != size) return file.FullName;
        }
        return null;
    }

    /// <summary>Where a plain file lies: a text, a table, a font.</summary>
    public string PathOf(string file) => Path.Combine(folder, file);

    /// <summary>The names of all pictures, for the gallery and for tests that look at each.</summary>
    public IReadOnlyList<string> PictureNames =>
        [.. AllGroups().SelectMany(group => group.Pictures).Select(picture => picture.Name).Order(StringComparer.Ordinal)];

    /// <summary>The names of all frame animations.</summary>
    public IReadOnlyList<string> AnimationNames =>
        [.. AllGroups().SelectMany(group => group.Rows).Where(row => row.Rate > 0).Select(row => row.Name).Order(StringComparer.Ordinal)];

    /// <summary>The pictures of one folder, without those of the folders in it.</summary>
    public IReadOnlyList<SpriteImage> PicturesIn(string group)
    {
        lock (changing) return [.. GroupNamed(group)?.Pictures.Select(picture => pictures[picture.Name]) ?? []];
    }

    /// <summary>Takes the pictures from the set that suits a window of this height.</summary>
    public void FitWindow(int lines)
    {
        // A window a little larger than a set is served well by it: 800 lines need no pictures for 1080.
        var fit = Array.FindIndex(PictureIndex.Sets, detail => lines <= detail * 720 * 1.12f);
        if (fit < 0) fit = PictureIndex.Sets.Length - 1;
        if (fit == set) return;
        lock (changing)
        {
            set = fit;
            pages.Clear();
            foreach (var (name, group) in groups)
                if (group is not null) Lay(name, group);
        }
        PagesChanged?.Invoke();
    }

    /// <summary>Looks at the built files anew; pictures that are in use show what was saved.</summary>
    public override void Forget()
    {
        lock (changing)
        {
            pages.Clear();
            foreach (var (name, picture) in pictures) picture.Become(MakeMark(name));
            foreach (var name in groups.Keys.ToList()) groups[name] = Load(name);
        }
        base.Forget();
        PagesChanged?.Invoke();
    }

    /// <summary>Reads a page's pixels from the disk; whoever draws makes a texture of them and disposes them.</summary>
    public PagePixels ReadPage(int page)
    {
        if (ReadPhoto(page) is { } photo) return photo;
        string file;
        lock (changing)
        {
            if (page < 0 || page >= pages.Count) return Mark();
            file = pages[page];
        }
        Reading?.Invoke(file);
        try
        {
            using var stream = File.OpenRead(file);
            return PagePixels.Read(stream);
        }
        catch (Exception damage) when (damage is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Report($"{file} cannot be read: {damage.Message}");
            return Mark();
        }
    }

    SpriteImage? FindPicture(string name)
    {
        if (Shapes.Find(name) is { } shape) return shape;
        lock (changing)
            return GroupOf(name) is not null && pictures.TryGetValue(name, out var picture) && picture.Page != MissingPage ? picture : null;
    }

    FrameAnimation? FindAnimation(string name) => FindRow(name, row => row.Rate > 0) is { } row
        ? new FrameAnimation { Name = name, Frames = PicturesOf(row), Rate = row.Rate, Loops = row.Loops }
        : null;

    Backdrop? FindBackdrop(string name) => FindRow(name, row => row.Rate == 0) is { } row
        ? new Backdrop { Name = name, Size = row.Size, Pieces = PicturesOf(row) }
        : null;

    PictureIndex.Series? FindRow(string name, Predicate<PictureIndex.Series> kind)
    {
        lock (changing) return GroupOf(name)?.Rows.Find(row => row.Name == name && kind(row));
    }

    SpriteImage[] PicturesOf(PictureIndex.Series row)
    {
        lock (changing) return [.. row.Pictures.Select(name => pictures[name])];
    }

    /// <summary>A group's name is the beginning of its pictures' names.</summary>
    PictureIndex? GroupOf(string name)
    {
        for (var end = name.Length; end > 0; end = name.LastIndexOf('/', end - 1))
            if (GroupNamed(name[..end]) is { } group) return group;
        return null;
    }

    PictureIndex? GroupNamed(string name)
    {
        if (!groups.TryGetValue(name, out var group)) groups[name] = group = Load(name);
        return group;
    }

    IEnumerable<PictureIndex> AllGroups()
    {
        var root = PathOf(Pictures);
        if (!Directory.Exists(root)) yield break;
        foreach (var file in Directory.EnumerateFiles(root, "*.index", SearchOption.AllDirectories))
        {
            PictureIndex? group;
            lock (changing) group = GroupNamed(Path.GetRelativePath(root, file)[..^6].Replace('\\', '/'));
            if (group is not null) yield return group;
        }
    }

    PictureIndex? Load(string name)
    {
        var file = PathOf($"{Pictures}/{name}.index");
        if (!File.Exists(file)) return null;
        Reading?.Invoke(file);
        using var stream = File.OpenRead(file);
        var index = PictureIndex.Read(stream);
        Lay(name, index);
        return index;
    }

    /// <summary>Points the group's pictures to the pages of the running set.</summary>
    void Lay(string name, PictureIndex index)
    {
        var first = pages.Count;
        for (var page = 0; page < index.PageCounts[set]; page++) pages.Add(PathOf($"{Pictures}/{PictureIndex.PageFile(name, set, page)}"));
        foreach (var picture in index.Pictures)
        {
            var found = new SpriteImage
            {
                Name = picture.Name,
                Size = picture.Size,
                Origin = picture.Origin,
                Border = picture.Border,
                Painted = picture.Painted,
                Page = first + picture.Spots[set].Page,
                Pixels = picture.Spots[set].Pixels,
            };
            if (pictures.TryGetValue(picture.Name, out var known)) known.Become(found);
            else pictures.Add(picture.Name, found);
        }
    }

    SpriteImage MarkOf(string name)
    {
        lock (changing)
        {
            if (!pictures.TryGetValue(name, out var picture)) pictures[name] = picture = MakeMark(name);
            return picture;
        }
    }

    static SpriteImage MakeMark(string name)
    {
        var box = new Box(Vector2.Zero, new Vector2(MarkSize));
        return new SpriteImage { Name = name, Size = box.Size, Origin = box.Centre, Painted = box, Page = MissingPage, Pixels = box };
    }

    /// <summary>Squares in a colour that no drawing uses.</summary>
    static PagePixels Mark()
    {
        var pixels = new PagePixels(MarkSize, MarkSize, 1);
        for (var i = 0; i < pixels.All.Length; i += 4)
        {
            var light = ((i / 4 % MarkSize / 16) + (i / 4 / MarkSize / 16)) % 2 == 0;
            ReadOnlySpan<byte> colour = light ? [255, 0, 220, 255] : [40, 0, 40, 255];
            colour.CopyTo(pixels.All[i..]);
        }
        return pixels;
    }
}
