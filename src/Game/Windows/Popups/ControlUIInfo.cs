namespace Tavro.Windows;

/// <summary>A page that explains something.</summary>
public sealed class ControlUIInfo : Component
{
    public Label txtLabel = null!;
    public Label txtDes = null!;

    /// <param name="spacingY">Free space between two lines, in tenths of a unit.</param>
    public void Init(string label, string des, int spacingY)
    {
        txtLabel.Text = label;
        txtDes.Text = des;
        txtDes.Spacing = spacingY / 10f;
        txtDes.GetInParents<ScrollView>()?.ResetPosition();
    }
}
