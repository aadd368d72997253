/*
 * Shows one entry as a cell that can be pressed and marked, both in shelves and among the entries
 * on a sheet. Whoever owns the cell sets choose and calls Show, and a press then hands back the
 * place that Show stored.
 */
namespace Tavro.DevTools;

/// <summary>An entry as it lies in a list.</summary>
public sealed class ShelfCell : Component
{
    public Sprite picture = null!;
    /// <summary>
    /// Parts that may be null are left out by some templates, and Show passes over them.
    /// </summary>
    public Sprite? inlay;
    public FigureView? figure;
    public RarityFrame? frame;
    public Label? title;
    public Label note = null!;
    public SceneObject chosen = null!;

    [Live] public Action<int>? choose;
    [Live] int place;

    public void Choose() => choose?.Invoke(place);

    public void Show(Entry entry, int place, int chosenPlace)
    {
        // Stored before Mark, which compares it with the chosen place.
        this.place = place;
        picture.Image = entry.Look.Picture;
        if (inlay is not null) inlay.Image = entry.Look.Inlay;
        figure?.Show(entry.Look.Figure, entry.Look.Costume);
        frame?.Show(entry.Rarity);
        if (title is not null) title.Text = entry.Name;
        note.Text = entry.Note;
        Mark(chosenPlace);
    }

    public void Mark(int chosenPlace) => chosen.Active = place == chosenPlace;
}

/// <summary>Cells side by side; the list moves them together.</summary>
public sealed class ShelfLine : Component
{
    [Live] public readonly List<ShelfCell> cells = [];
}
