using System.Text;
using System.Text.Json;

namespace Tavro.Services;

/// <summary>What a stand-in remembers: a small file beside the saves, since a real service would keep it out of their reach, too.</summary>
static class DeskFile
{
    /// <summary>Gives null where there is no file, or a damaged one, which is kept under another name. False if it is there and cannot be opened.</summary>
    public static bool TryRead<T>(string name, Func<T, bool> isWhole, out T? record) where T : class
    {
        record = null;
        if (PathOf(name) is not { } file || !File.Exists(file)) return true;
        try
        {
            if (Parse<T>(File.ReadAllText(file)) is { } read && isWhole(read)) record = read;
            else
            {
                File.Move(file, Path.ChangeExtension(file, $"damaged-{Guid.NewGuid().ToString()[..8]}.json"));
                Log.Warning($"{name} could not be read and was put aside.");
            }
            return true;
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{name} cannot be opened: {refused.Message}");
            return false;
        }
    }

    /// <summary>Replaces the file in one piece, for its owner's eyes only. Without a data folder nothing needs keeping, which counts as done.</summary>
    public static bool Write(string name, object record)
    {
        if (PathOf(name) is not { } file) return true;
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var next = new FileStream(file + ".new", options))
            {
                next.Write(Encoding.UTF8.GetBytes(Json.Write(record)));
                next.Flush(flushToDisk: true);
            }
            File.Move(file + ".new", file, true);
            return true;
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{name} cannot be written: {refused.Message}");
            return false;
        }
    }

    public static bool IsMissing(string name) => PathOf(name) is { } file && !File.Exists(file);

    static string? PathOf(string name) => DataFolder.Path is { } folder ? Path.Combine(folder, name) : null;

    static T? Parse<T>(string text) where T : class
    {
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
