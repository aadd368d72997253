namespace Tavro.Developer;

/// <summary>For the maintenance tools an atlas is a folder of pictures, "interface/kit", and a sprite's name is its picture's name in there.</summary>
static class Atlases
{
    /// <summary>The checkout's authored files, which the build made the game's content of.</summary>
    public static string Sources => Path.GetFullPath(Path.Combine(Content.DefaultFolder, "../../content"));

    public static bool Holds(string atlas, string name) => Templates.Current.Assets.Find<SpriteImage>($"{atlas}/{name}") is not null;

    extension(Sprite sprite)
    {
        /// <summary>Null without a picture, and for the plain shapes, which lie in no folder.</summary>
        public string? Atlas => sprite.Image?.Name is { } name && name.LastIndexOf('/') is var end and > 0 ? name[..end] : null;

        public string SpriteName => Path.GetFileName(sprite.Image?.Name ?? "");

        /// <summary>A picture that the atlas lacks shows as the mark of a missing one.</summary>
        public void Assign(string atlas, string name) => sprite.Image = Templates.Current.Assets.Get<SpriteImage>($"{atlas}/{name}");
    }

    extension(SceneObject thing)
    {
        public SceneObject Root => thing.Parent?.Root ?? thing;

        public string PathInTree => thing.Parent is { } parent ? $"{parent.PathInTree}/{thing.Name}" : thing.Name;
    }
}
