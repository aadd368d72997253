namespace Tavro.Developer;

/// <summary>A picture's old name and its new one.</summary>
public sealed class MapString
{
    public string origin = "", newString = "";
}

/// <summary>Finds an atlas's sprites in the tree that it lies in, and tries pictures of another atlas on them.</summary>
public sealed class ToolFindReferenceInScene : Component
{
    public string atlasFind = "", atlasChangeInScene = "";
    public List<MapString> spritesNameConvert = [];

    [Live] public List<Sprite> allSprite = [];

    public void LoadAllAtlas() => allSprite = Object.Root.GetAll<Sprite>(true)
        .FindAll(sprite => sprite.Atlas == atlasFind && (spritesNameConvert.Count == 0 || MappingOf(sprite) is not null));

    public void ChangeAtlasFind()
    {
        foreach (var sprite in allSprite)
            if (MappingOf(sprite) is { } mapping)
                sprite.Assign(atlasChangeInScene, mapping.newString);
    }

    MapString? MappingOf(Sprite sprite) => spritesNameConvert.Find(mapping => mapping.origin == sprite.SpriteName);
}
