/*
 * Copies the typed texts into tool components, runs them and logs what they leave in their fields.
 * The search tools sit on the page's own object and are reused, so a change can work on the lists
 * that a search has just filled; FixPanel goes on the scene object that is named in the part
 * field. Changes to templates and scene sprites therefore search first. Rewriting authored files
 * is put to the desk as a question, while changes to the running scene happen at once.
 */
namespace Tavro.Developer;

/// <summary>The desk's page of the maintenance tools: hands them what was typed, and writes what they found into the log.</summary>
public sealed class MaintenancePage : Component
{
    public TextField atlas = null!, picture = null!, newAtlas = null!, newPicture = null!, part = null!, offset = null!;

    FindRefrenceInResources InTemplates => Object.GetOrAdd<FindRefrenceInResources>();
    ToolFindReferenceInScene InScene => Object.GetOrAdd<ToolFindReferenceInScene>();
    FindSpriteAtlasMissingSprite Stock => Object.GetOrAdd<FindSpriteAtlasMissingSprite>();

    // ---- all templates ----

    public void FindInTemplates()
    {
        var tool = SearchTemplates();
        Tell("templates", [.. tool.allresource.Zip(tool.allresourceSprite, static (path, found) => $"{path}: {found.data.Count}")]);
    }

    /// <summary>
    /// The method is bound before the search runs, but to the same component that the search then
    /// fills, so it sees the new lists.
    /// </summary>
    public void MoveToAtlas() => ChangeTemplates($"their namesakes in {newAtlas.Text}", InTemplates.ChangeAtlasResources);

    public void Rename() => ChangeTemplates($"{newAtlas.Text}/{newPicture.Text}", InTemplates.ChangeNameSprite);

    /// <summary>
    /// Asks nothing, as it only sets fields of loaded sprites and writes no file. The tool still
    /// refuses to run while the new atlas is empty.
    /// </summary>
    public void Slice() => SearchTemplates().ChangeNameSlice();

    /// <summary>Without a new atlas or a match nothing is written, so there is nothing to ask.</summary>
    void ChangeTemplates(string pictures, Action change)
    {
        // Counts templates, not sprites, and is an upper bound: the tool passes over pictures that
        // the new atlas lacks, and files that are absent or do not name the old picture.
        var found = SearchTemplates().allresource.Count;
        // The change is called even here, because it is what logs the error for an empty new
        // atlas.
        if (found == 0 || newAtlas.Text == "") change();
        else DeveloperDesk.Ask($"Rewrite up to {found} templates in content/, to show {pictures} in place of {Chosen}?", change);
    }

    string Chosen => picture.Text == "" ? $"all pictures of {atlas.Text}" : $"{atlas.Text}/{picture.Text}";

    FindRefrenceInResources SearchTemplates()
    {
        var tool = InTemplates;
        (tool.atlasResource, tool.spriteName, tool.atlasChangeResources, tool.spriteNameChange) = (atlas.Text, picture.Text, newAtlas.Text, newPicture.Text);
        // Reads the atlas and picture set above, so they must be assigned first.
        tool.LoadResources();
        Log.Info($"{tool.allresourceSprite.Sum(static found => found.data.Count)} sprites match");
        return tool;
    }

    public void CopyBorders()
    {
        var tool = Object.GetOrAdd<CopyAtlas>();
        (tool.atlasBefore, tool.atlasAfter, tool.spriteName) = (atlas.Text, newAtlas.Text, picture.Text);
        Log.Info("Comparing borders");
        if (newAtlas.Text == "") tool.CopyBorder();
        else DeveloperDesk.Ask($"Rewrite drawings in content/art/{newAtlas.Text}, to have the borders of {Chosen}?", tool.CopyBorder);
    }

    // ---- this scene ----

    public void FindInScene()
    {
        var tool = InScene;
        (tool.atlasFind, tool.atlasChangeInScene) = (atlas.Text, newAtlas.Text);
        // An empty list makes the search match the whole atlas, but gives ChangeAtlasFind no new
        // names; a swap needs a typed picture.
        tool.spritesNameConvert = picture.Text == "" ? [] : [new MapString { origin = picture.Text, newString = newPicture.Text }];
        tool.LoadAllAtlas();
        Tell("sprites match", tool.allSprite);
    }

    public void SwapInScene()
    {
        // Fills the list of sprites and the mapping that ChangeAtlasFind goes by.
        FindInScene();
        // Tested here because ChangeAtlasFind assigns the new name without looking whether the
        // atlas holds it.
        if (Atlases.Holds(newAtlas.Text, newPicture.Text)) InScene.ChangeAtlasFind();
        else Log.Error($"There is no picture {newAtlas.Text}/{newPicture.Text} to put in their place.");
    }

    public void FindMissing()
    {
        Stock.LoadAllAtlas();
        Tell("sprites show a picture that is missing", Stock.allUISpriteMissingSprite);
        Tell("sprites have no picture", Stock.allSpriteNullAtlas);
    }

    public void ListAtlases()
    {
        Stock.LoadAllAtlasInScene();
        Tell("atlases", Stock.allAtlas);
    }

    public void Count()
    {
        Stock.GetCount();
        Log.Info($"{Stock.countObject} objects with {Stock.componentCount} components");
    }

    // ---- one part of it ----

    public void PartDepths() => Fix(static tool => tool.FixLayerSprite());

    public void ShiftSprites() => Fix(static tool => tool.FixSprite());

    /// <summary>
    /// Labels are numbered in the order of the tree walk: with offset 5 the first three get depths
    /// 5, 6 and 7.
    /// </summary>
    public void NumberLabels() => Fix(static tool => tool.FixText());

    public void AssignAtlas() => Fix(static tool => tool.FixAtlas());

    void Fix(Action<FixPanel> fix)
    {
        if (part.Text == "" || World.Scene.Find(part.Text) is not { } found)
        {
            Log.Error($"The scene has no object '{part.Text}'.");
            return;
        }
        // The tool stays on the object and is reused by the next fix, so both fields are set anew
        // each time. An offset that is no whole number counts as 0.
        var tool = found.GetOrAdd<FixPanel>();
        (tool.atlas, tool.index) = (newAtlas.Text, int.TryParse(offset.Text, out var typed) ? typed : 0);
        fix(tool);
        Tell("widgets", [.. found.GetAll<Widget>(true).Select(static widget => $"{widget.Object.Name}: depth {widget.Depth}")]);
    }

    static void Tell(string what, List<Sprite> sprites) => Tell(what, sprites.ConvertAll(static sprite => sprite.Object.PathInTree));

    static void Tell(string what, List<string> lines)
    {
        Log.Info($"{lines.Count} {what}");
        lines.ForEach(Log.Info);
    }
}
