namespace Tavro.Developer;

/// <summary>The sprites that were found in one template.</summary>
public sealed class SpritesResource
{
    public List<Sprite> data = [];
}

/// <summary>Finds the templates that show an atlas or one of its pictures, and gives them others: in the running game, and in their authored files.</summary>
public sealed class FindRefrenceInResources : Component
{
    public string atlasResource = "", spriteName = "", spriteNameChange = "", atlasChangeResources = "";

    /// <summary>The folder of authored files that is written to.</summary>
    [Live] public string sources = Atlases.Sources;

    /// <summary>The paths of the templates that were found, and in the same order their sprites.</summary>
    [Live] public List<string> allresource = [];

    [Live] public List<SpritesResource> allresourceSprite = [];

    public bool IsEqualSpriteName(string name) => spriteName == "" || spriteName == name;

    public void LoadResources()
    {
        (allresource, allresourceSprite) = ([], []);
        foreach (var path in Templates.Current.All)
        {
            var found = Templates.Current.Get(path).GetAll<Sprite>(true)
                .FindAll(sprite => sprite.Atlas == atlasResource && IsEqualSpriteName(sprite.SpriteName));
            if (found.Count == 0) continue;
            allresource.Add(path);
            allresourceSprite.Add(new SpritesResource { data = found });
        }
    }

    public void ChangeAtlasResources() => Change(static sprite => sprite.SpriteName);

    public void ChangeNameSprite() => Change(_ => spriteNameChange);

    /// <summary>A picture with borders is sliced unless it keeps its shape or is filled in part. This lasts for the run only.</summary>
    public void ChangeNameSlice()
    {
        if (!HasTarget()) return;
        foreach (var sprite in allresourceSprite.SelectMany(static resource => resource.data)) (sprite.KeepShape, sprite.FillFrom) = (false, FillFrom.None);
    }

    bool HasTarget()
    {
        if (atlasChangeResources == "") Log.Error("atlasChange null");
        return atlasChangeResources != "";
    }

    void Change(Func<Sprite, string> newName)
    {
        if (!HasTarget()) return;
        foreach (var (path, resource) in allresource.Zip(allresourceSprite))
            foreach (var sprite in resource.data)
            {
                var (before, name) = (sprite.Image!.Name, newName(sprite));
                if (!Atlases.Holds(atlasChangeResources, name))
                {
                    Log.Error($"{atlasChangeResources} not have sprite name : {sprite.SpriteName}");
                    continue;
                }
                sprite.Assign(atlasChangeResources, name);
                Rewrite(path, before, sprite.Image.Name);
            }
    }

    /// <summary>A template that has the picture from one of its parts does not name it; that part is among those found.</summary>
    void Rewrite(string template, string before, string after)
    {
        var file = Path.Combine(sources, "templates", template + ".xml");
        if (!File.Exists(file)) return;
        var text = File.ReadAllText(file);
        var changed = text.Replace($"\"{before}\"", $"\"{after}\"", StringComparison.Ordinal);
        if (changed == text) return;
        File.WriteAllText(file, changed);
        Log.Info($"{template}: {before} is now {after}");
    }
}
