namespace Tavro.DevTools;

/// <summary>The gallery's first page: rooms at the left, what hangs in the chosen one at the right.</summary>
public sealed class Entrance : Component
{
    [Authored] SceneObject rooms = null!;
    [Authored] SceneObject exhibits = null!;
    [Authored] SceneObject roomButton = null!;
    [Authored] SceneObject exhibitButton = null!;

    Gallery gallery = null!;

    internal static void Build(Gallery gallery, SceneObject scene, SceneObject screen)
    {
        Rooms.Backdrop(scene);
        var page = Templates.Current.Get("Gallery/Entrance").CopyAsleep();
        page.Get<Entrance>()!.gallery = gallery;
        screen.Add(page);
    }

    protected override void OnStart()
    {
        var names = gallery.Exhibits.Select(static exhibit => exhibit.Room).Distinct().ToList();
        foreach (var name in names) AddButton(rooms, roomButton, name, () => Open(name));
        if (names.Count > 0) Open(names[0]);
    }

    void Open(string room)
    {
        foreach (var child in exhibits.Children) child.Destroy();
        foreach (var exhibit in gallery.Exhibits)
            if (exhibit.Room == room)
                AddButton(exhibits, exhibitButton, exhibit.Name[(exhibit.Name.IndexOf('/') + 1)..], () => World.Post(() => gallery.Show(exhibit.Name)));
        exhibits.Get<Grid>()!.Reposition();
        exhibits.GetInParents<ScrollView>()!.ResetPosition();
    }

    static void AddButton(SceneObject place, SceneObject template, string text, Action click)
    {
        var button = template.Copy(place);
        button.GetInChildren<Label>()!.Text = text;
        button.Get<Button>()!.OnClick.Add(click);
    }
}
