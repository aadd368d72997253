using Tavro.DevTools;
using static Tavro.Events.LimitedEventTab;

namespace Tavro.Tests;

/// <summary>For tests of the limited events, which all run on this Tuesday, the 15th of December at noon.</summary>
public abstract class InEventHub : InMainMenu
{
    /// <summary>Day by Day is there for somebody who has paid once; so little makes nobody a member.</summary>
    protected InEventHub()
    {
        Profile.accumulateSpendLocal = .01f;
        Manager.SaveDataPlayerCreated();
        Play("wait buttonLimitedEvent");
    }

    protected static DataAccount Account => Manager.dataAccount;
    protected static ControlUILimitedEvent Hub => UI.controlLimitedEvent!;

    /// <summary>A letter for each row of the open tab: Waiting, Ready, Claimed or Missed, read from what the row shows.</summary>
    protected static string States => string.Concat(All<EventRow>().Select(static row =>
        row.tick.Active ? 'C' : row.failed?.Active == true ? 'M' : row.buttonClaim is { Usable: true, Object.Active: true } ? 'R' : 'W'));

    protected static string Dotted =>
        string.Join(' ', All<ButtonTabLimitedEvent>().Where(static button => button.notification.Active).Select(static button => button.tab));

    protected static List<T> All<T>() where T : Component => Hub.Object.GetAll<T>();

    /// <summary>What the tables promise for this row of an event; the hours of a weekday are counted from its number, with Monday 0, times 100.</summary>
    protected static List<Item> GiftOf(LimitedEventTab tab, int row)
    {
        var design = ObjectDataManager.Instance;
        return tab switch
        {
            EventSale => design.allDataEventSale[0].daysSaleData[row].dataItem.allItem,
            EventLadder => design.allDataEventLadder[row].rewards.allItem,
            EventWheel => design.eventWheelData.listRollPrizeData[row].listItems,
            EventViral => design.allDataEventViral.Single(hour => hour.idDay * 100 + hour.idOnDay == row).rewardItems.allItem,
            EventStage => design.allDataEventStage[row].rewardItems.allItem,
            EventLogin => design.allDataEventLogin[row].rewardItems.allItem,
            EventLevelChallenges => design.allDataEventLevelChallenges[0].dataEvent[row].rewards.allItem,
            _ => throw new ArgumentOutOfRangeException(nameof(tab)),
        };
    }

    /// <summary>As <see cref="TakeReward"/> reads it.</summary>
    protected static string Told(string title, IEnumerable<Item> gift) =>
        $"{title}: {string.Join(' ', gift.Select(static item => $"{item.type}:{item.id}:{item.value}"))}";

    protected static long Owned(string thing) => Owned(new Item(thing + ":0"));

    protected void Open(LimitedEventTab tab)
    {
        // After an absence the menu greets the player with gifts of its own.
        if (Visit.Window == TypeWindowInMainMenu.GiftRetention) Play("click btnReceiveAll; run .6");
        if (Visit.Window == TypeWindowInMainMenu.ShowItems) TakeReward();
        if (Visit.Window == TypeWindowInMainMenu.None) Play("click buttonLimitedEvent");
        Play($"click button{tab}; run .4");
    }

    /// <summary>With the mouse, where it stands on the screen.</summary>
    protected void Click(Component thing)
    {
        var place = (Drive.PlaceOf(thing.Object) - Screen.Size / 2) * (Screen.Units / Screen.Size.Y);
        Play($"click {place.X} {-place.Y}; run .5");
    }

    /// <summary>Claims a row, and leaves the window that tells of it.</summary>
    /// <returns>That window's title and rewards.</returns>
    protected string Claim(int row)
    {
        Click(All<EventRow>()[row].buttonClaim);
        return TakeReward();
    }

    protected string TakeReward()
    {
        Assert.Equal(TypeWindowInMainMenu.ShowItems, Visit.Window);
        var told = UI.rewardItems!.dataPost!;
        Play("click ShowItems/claim; run .6");
        return Told(told.title, told.data.allItem);
    }
}
