namespace Tavro.HeroUI;

/// <summary>A level as a row of pips, with a mark on the one that comes next.</summary>
public sealed class ProgressNode : Component
{
    /// <summary>Its children are the pips.</summary>
    public SceneObject uiLevel = null!;

    public SceneObject bgLight = null!;

    public void SetProgress(int index)
    {
        var pips = uiLevel.Children;
        for (var i = 0; i < pips.Count; i++) pips[i].Active = i < index;
        bgLight.Active = index < pips.Count;
        if (bgLight.Active) bgLight.Position = pips[index].Position;
    }

    public void SetProgress(float progress) => SetProgress((int)(uiLevel.Children.Count * progress));

    public void SetProgressMax() => SetProgress(uiLevel.Children.Count);
}
