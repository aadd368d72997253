using System.Diagnostics.CodeAnalysis;
using R3;

namespace Tavro.Engine;

/// <summary>What the player should be told about the saves.</summary>
public enum StorageProblem
{
    None,

    /// <summary>A file was damaged and put aside. The other has stood in for it, or else what could still be read of it.</summary>
    Mended,

    /// <summary>Neither file could be read. They were put aside and fresh ones started.</summary>
    Damaged,

    /// <summary>The last save did not reach the disk, most often since it is full. What was saved before is untouched.</summary>
    NotSaved,
}

/// <summary>
/// Numbers and texts by key. What changes in one frame reaches the disk together at the frame's end, or at once by
/// <see cref="Save"/>: after a crash either all of it is there or none.
/// </summary>
public static class Preferences
{
    /// <summary>Seconds until a save that failed is tried again by itself.</summary>
    const double Patience = 5;

    static readonly WorldSlot<Values> current = new(static () => new Values(null, null));

    /// <summary>The last problem, also one from before anybody could listen.</summary>
    public static ReadOnlyReactiveProperty<StorageProblem> Problem => current.Value.Problem;

    internal static void Open(string folder)
    {
        var file = new PreferenceFiles(folder);
        current.Value.Dispose();
        current.Value = new Values(folder, file);
        current.Value.Problem.Value = file.Problem;
    }

    public static IEnumerable<string> Keys => current.Value.All.Keys;

    public static bool HasKey(string key) => current.Value.All.ContainsKey(key);

    /// <summary>The number under this key, or <paramref name="other"/> where there is none.</summary>
    public static int GetInt(string key, int other = 0) => current.Value.Get(key) is long value ? (int)value : other;

    public static float GetFloat(string key, float other = 0) => current.Value.Get(key) is double value ? (float)value : other;

    public static string GetString(string key, string other = "") => current.Value.Get(key) is string value ? value : other;

    public static void SetInt(string key, int value) => current.Value.Set(key, (long)value);

    /// <exception cref="ArgumentException">The value is no number, which a save could not hold.</exception>
    public static void SetFloat(string key, float value) =>
        current.Value.Set(key, float.IsNaN(value) ? throw new ArgumentException($"'{key}' cannot be kept: its value is no number.") : (double)value);

    public static void SetString(string key, string value) => current.Value.Set(key, value);

    public static void DeleteKey(string key) => current.Value.Set(key, null);

    public static void DeleteAll()
    {
        foreach (var key in current.Value.All.Keys.ToList()) DeleteKey(key);
    }

    /// <summary>Makes changes that stand or fall together: nothing is saved meanwhile, and if they throw, all is again as it was.</summary>
    public static void Together(Action changes) => current.Value.Together(changes);

    /// <summary>Writes all changes in one piece; they are on the disk when this returns true, which it never does within <see cref="Together"/>.</summary>
    public static bool Save() => current.Value.Save();

    /// <summary>Copies what was last saved into a file of its own, which has the reason in its name. False if there is no room for it.</summary>
    public static bool CopyAside(string reason) => current.Value.CopyAside(reason);

    sealed class Values : IDisposable
    {
        readonly string? folder;
        readonly World world = World.Current;
        readonly HashSet<string> changed = [];
        readonly Stack<(string Key, object? Value)> overwritten = [];
        PreferenceFiles? file;
        int changesGoingOn;
        double nextTry;

        /// <param name="folder">Null for what no disk shall keep.</param>
        /// <param name="file">What lies there.</param>
        public Values(string? folder, PreferenceFiles? file)
        {
            (this.folder, this.file) = (folder, file);
            All = file?.Found ?? [];
            if (folder is not null) world.FrameEnded += SaveChanges;
        }

        public Dictionary<string, object> All { get; }

        public ReactiveProperty<StorageProblem> Problem { get; } = new();

        public object? Get(string key) => All.GetValueOrDefault(key);

        public void Set(string key, object? value)
        {
            if (Equals(Get(key), value)) return;
            if (changesGoingOn > 0) overwritten.Push((key, Get(key)));
            Put(key, value);
        }

        public void Together(Action changes)
        {
            var before = overwritten.Count;
            changesGoingOn++;
            try
            {
                changes();
            }
            catch
            {
                while (overwritten.Count > before && overwritten.Pop() is var (key, value)) Put(key, value);
                throw;
            }
            finally
            {
                if (--changesGoingOn == 0) overwritten.Clear();
            }
        }

        void Put(string key, object? value)
        {
            if (value is null) All.Remove(key);
            else All[key] = value;
            changed.Add(key);
        }

        public bool Save()
        {
            if (changesGoingOn > 0) return false;
            if (changed.Count == 0 || folder is null) return true;
            if (!HasFiles(folder) || !file.Write([.. changed.Select(key => (key, Get(key)))]))
            {
                nextTry = world.Clock.RealTime + Patience;
                Problem.Value = StorageProblem.NotSaved;
                return false;
            }
            changed.Clear();
            if (Problem.Value == StorageProblem.NotSaved) Problem.Value = StorageProblem.None;
            return true;
        }

        public bool CopyAside(string reason) => folder is null || file?.CopyAside(reason) == true;

        /// <summary>
        /// Begins them anew with all that is known if somebody has cleared them away under the running game: the system would
        /// go on writing into the old ones, and nobody could ever read that.
        /// </summary>
        [MemberNotNullWhen(true, nameof(file))]
        bool HasFiles(string folder)
        {
            if (file?.AreThere == true) return true;
            file?.Dispose();
            file = null;
            try
            {
                Directory.CreateDirectory(folder);
                file = new PreferenceFiles(folder);
                changed.UnionWith(All.Keys.Concat(file.Found.Keys));
                return true;
            }
            catch (Exception refused) when (refused is StorageError or IOException or UnauthorizedAccessException)
            {
                return false;
            }
        }

        void SaveChanges()
        {
            if (changed.Count > 0 && world.Clock.RealTime >= nextTry) Save();
        }

        public void Dispose()
        {
            world.FrameEnded -= SaveChanges;
            Save();
            file?.Dispose();
            Problem.Dispose();
        }
    }
}
