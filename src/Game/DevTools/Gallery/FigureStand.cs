namespace Tavro.DevTools;

/// <summary>One figure with a button for each of its animations.</summary>
static class FigureStand
{
    public static void Build(Figure figure, SceneObject scene, SceneObject screen)
    {
        var stand = scene.Add(figure.Name);
        stand.LocalPosition = new Vector3(0, 0, -1);
        var skeleton = stand.Add(new Skeleton { Figure = figure, Animation = "idle" });

        var list = screen.Add("animations");
        list.Add(new Widget { Anchor = Anchor.TopLeft });
        list.LocalPosition = new Vector3(130, -50, 0);
        foreach (var motion in figure.Motions.OrderBy(static motion => motion.Name, StringComparer.Ordinal))
        {
            var button = Templates.Current.Get("Gallery/ExhibitButton").Copy(list);
            button.GetInChildren<Label>()!.Text = motion.Name;
            button.Get<Button>()!.OnClick.Add(() => skeleton.Play(0, motion.Name, true));
        }
        list.Add(new Grid { Arrangement = Arrangement.Vertical, CellHeight = 62, CellWidth = 215, PerLine = 9 });
    }
}
