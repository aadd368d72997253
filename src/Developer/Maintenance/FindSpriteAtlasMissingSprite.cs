/*
 * Walks the whole tree from its root, wherever in it the component sits, and leaves what it finds
 * in public fields for the caller to read. The lists are snapshots: each stays as it was until the
 * method that fills it runs again.
 */
namespace Tavro.Developer;

/// <summary>Takes stock of the tree that it lies in, the hidden parts too.</summary>
public sealed class FindSpriteAtlasMissingSprite : Component
{
    [Live] public List<string> allAtlas = [];
    [Live] public List<Sprite> allUISpriteMissingSprite = [], allSpriteNullAtlas = [];
    [Live] public List<Component> allCOmponent = [];
    [Live] public int countObject, componentCount;

    List<Sprite> Sprites => Object.Root.GetAll<Sprite>(true);

    public void LoadAllAtlas()
    {
        allSpriteNullAtlas = Sprites.FindAll(static sprite => sprite.Image is null);
        allUISpriteMissingSprite = Sprites.FindAll(static sprite => sprite.Atlas is { } atlas && !Atlases.Holds(atlas, sprite.SpriteName));
    }

    public void LoadAllAtlasInScene() => allAtlas = [.. Sprites.Select(static sprite => sprite.Atlas).OfType<string>().Distinct()];

    public void GetCount()
    {
        allCOmponent = Object.Root.GetAll<Component>(true);
        (countObject, componentCount) = (ObjectsIn(Object.Root), allCOmponent.Count);
    }

    /// <summary>
    /// Counts the given object too: a root with two childless children gives 1 + (1 + 1) = 3.
    /// </summary>
    static int ObjectsIn(SceneObject tree) => 1 + tree.Children.Sum(ObjectsIn);
}
