/*
 * Lets the player step through five frame rates and shows the present one by name. The enum's
 * numbers are the rates themselves, so they are cast straight to and from GameManager's saved
 * Quality. A click sets the property, which tells the listeners and redraws the label, and then
 * saves the number.
 */
namespace Tavro.Settings;

/// <summary>Pictures a second.</summary>
public enum QualityState { Ultra = 60, High = 50, Medium = 40, Low = 30, VeryLow = 20 }

/// <summary>Each click lowers the frame rate by a step, and after the lowest comes the highest.</summary>
public sealed class ButtonQuality : Component
{
    public Label txtQuality = null!;

    QualityState quality = QualityState.High;

    public event Action<QualityState>? onChangeQuality;

    [Live]
    public QualityState Quality
    {
        get => quality;
        set
        {
            quality = value;
            onChangeQuality?.Invoke(value);
            UpdateUi();
        }
    }

    /// <summary>
    /// Sets the field, not the property, so showing the saved rate does not raise onChangeQuality.
    /// </summary>
    protected override void OnEnabled()
    {
        quality = (QualityState)GameManager.Instance.Quality;
        UpdateUi();
    }

    /// <summary>
    /// A saved number that is no member, such as 45, leaves the label's text as it was.
    /// </summary>
    public void UpdateUi() => txtQuality.Text = quality switch
    {
        QualityState.Ultra => Localize.GetLocalizedString("ultra"),
        QualityState.High => Localize.GetLocalizedString("high"),
        QualityState.Medium => Localize.GetLocalizedString("medium"),
        QualityState.Low => Localize.GetLocalizedString("low"),
        QualityState.VeryLow => Localize.GetLocalizedString("very_low"),
        _ => txtQuality.Text,
    };

    public void ButtonClick()
    {
        Quality = quality switch
        {
            QualityState.Ultra => QualityState.High,
            QualityState.High => QualityState.Medium,
            QualityState.Medium => QualityState.Low,
            QualityState.Low => QualityState.VeryLow,
            QualityState.VeryLow => QualityState.Ultra,
            _ => quality,
        };
        // Only a click saves; setting Quality from elsewhere just notifies and redraws.
        GameManager.Instance.Quality = (int)quality;
    }
}
