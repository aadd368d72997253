/*
 * Places each cell by its index in the list: Place hands the cells to ResetPosition, which writes
 * what GetPosition works out into LocalPosition, the first cell at x and y zero.
 */
namespace Tavro.Windows;

/// <summary>A grid that begins at any of its corners.</summary>
public class KavrelGrid : Grid
{
    public enum StartCorner { UpperLeft, UpperRight, LowerLeft, LowerRight }

    public StartCorner startCorner;

    public void ResetPosition(IReadOnlyList<SceneObject> list)
    {
        for (var i = 0; i < list.Count; i++) list[i].LocalPosition = GetPosition(i, list[i].Position.Z);
    }

    protected override void Place(List<SceneObject> cells) => ResetPosition(cells);

    public Vector3 GetPosition(int index, float posZ)
    {
        var column = startCorner is StartCorner.UpperLeft or StartCorner.LowerLeft ? CellWidth : -CellWidth;
        var row = startCorner is StartCorner.UpperLeft or StartCorner.UpperRight ? -CellHeight : CellHeight;
        var (along, line) = PerLine > 0 ? (index % PerLine, index / PerLine) : (index, 0);
        // Without a positive PerLine startCorner has no effect: the single line runs towards
        // positive x or y.
        return (Arrangement, PerLine) switch
        {
            (Arrangement.Vertical, > 0) => new Vector3(column * along, row * line, posZ),
            (Arrangement.Horizontal, > 0) => new Vector3(column * line, row * along, posZ),
            (Arrangement.Vertical, _) => new Vector3(along * CellWidth, 0, posZ),
            _ => new Vector3(0, along * CellHeight, posZ),
        };
    }

    public Vector3 PositionStart() => Position;
}
