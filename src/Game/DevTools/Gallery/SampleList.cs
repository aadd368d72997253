namespace Tavro.DevTools;

/// <summary>A list of any length, shown with a handful of rows.</summary>
public sealed class SampleList : Component
{
    public int rows;

    readonly KavrelWrap<SampleRow> list = new();

    protected override void OnStart()
    {
        var settings = Get<KavrelWrapContentInfo>()!;
        settings.minIndex = 1 - rows;
        list.onInitializeItem += static (row, _, index) => row!.Show(1 - index);
        list.Start(settings);
    }

    public void Jump(int row) => list.GoToIndex(row);
}

public sealed class SampleRow : Component
{
    public Label text = null!;
    public Label value = null!;

    public void Show(int place)
    {
        text.Text = "Player " + place;
        value.Text = (1_000_000 / place).ToString();
    }
}
