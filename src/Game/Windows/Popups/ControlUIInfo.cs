namespace Tavro.Windows;

/// <summary>A page that explains something.</summary>
public sealed class ControlUIInfo : Component
{
    public Label txtLabel = null!;
    public Label txtDes = null!;

    /// <param name="spacingY">Free space between two lines.</param>
    public void Init(string label, string des, int spacingY)
    {
        txtLabel.Text = label;
        txtDes.Text = des;
        txtDes.Spacing = spacingY;
        txtDes.GetInParents<ScrollView>()?.ResetPosition();
    }
}
