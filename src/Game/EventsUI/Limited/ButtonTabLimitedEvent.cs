/*
 * Draws an event's button from what its tab tells: the title in capitals above the time left, and
 * the marks for news and gifts.
 */
namespace Tavro.EventsUI;

/// <summary>An event's button in the hub. The chosen one is the one that cannot be clicked.</summary>
public sealed class ButtonTabLimitedEvent : Component
{
    public LimitedEventTab tab;
    public Label nameText = null!;
    public Button buttonClick = null!;
    public SceneObject notification = null!, gift = null!;

    public void ShowTime(TimeSpan remaining)
    {
        // Whole days are taken off, since the text names them separately: 2 days and 5 hours give
        // a clock of 5 hours beside the number 2.
        var clock = UtilityGame.TimeSpanToString(remaining - TimeSpan.FromDays(remaining.Days));
        var left = remaining.Days switch
        {
            0 => clock,
            1 => UtilityGame.Format(Localize.GetLocalizedString("event_one_day_left"), clock),
            var days => UtilityGame.Format(Localize.GetLocalizedString("event_many_days_left"), days, clock),
        };
        nameText.Text = $"{tab.Title.ToUpperInvariant()}\n[48FF42FF]{left}";
    }

    public void UpdateNotification() => (notification.Active, gift.Active) = (tab.HasDot, tab.HasGift);
}
