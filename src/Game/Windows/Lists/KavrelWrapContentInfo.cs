namespace Tavro.Windows;

/// <summary>The settings of one list that shows many rows with few cells.</summary>
public sealed class KavrelWrapContentInfo : Component
{
    /// <summary>Its children are the cells.</summary>
    public Grid grid = null!;

    /// <summary>Makes as many cells as the view needs, where the grid holds none.</summary>
    public SceneObject? cell;

    /// <summary>The panel's clip offset at the top of the list.</summary>
    public Vector2 startOffsetScroll;

    /// <summary>From one cell to the next.</summary>
    public int itemSize = 100;

    /// <summary>Switches cells off that nobody sees.</summary>
    public bool cullContent = true;

    /// <summary>Rows count downwards from 0 as negative numbers, columns upwards.</summary>
    public int minIndex;

    public int maxIndex;

    /// <summary>The list goes on for ever in both directions.</summary>
    public bool endless;

    public bool hideInactive;
}
