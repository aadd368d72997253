/*
 * Counts how often the player has taken each row of the swap stall, and turns that record into its
 * backup form and back. ExchangeRules compares the count with the row's maximum and raises it when
 * a trade is paid. Both conversions build a new list with new entries, so a later claim leaves the
 * counts in a finished form as they were.
 */
namespace Tavro.Events;

/// <summary>The event that trades things for others, each so many times.</summary>
public sealed class UserDataEventExchange
{
    public TimeEvent timeEvent = new();
    public List<RewardedExchange> rewardedEvent = [];

    public UserDataEventExchange() { }

    public UserDataEventExchange(ShortUserDataEventExchange form)
    {
        timeEvent = ShortTimeEvent.Full(form.te);
        rewardedEvent = form.re.ConvertAll(static exchange => new RewardedExchange(exchange.i, exchange.t));
    }

    /// <summary>
    /// A row that was never taken has no entry and counts as 0.
    /// </summary>
    public int NumberTimesClaim(int id) => Find(id)?.times ?? 0;

    /// <summary>
    /// The first claim of a row adds an entry at 1, the next makes it 2. The maximum is not checked
    /// here but in ExchangeRules.IsUsedUp.
    /// </summary>
    public void ClaimExchange(int id)
    {
        if (Find(id) is { } exchange) exchange.times++;
        else rewardedEvent.Add(new RewardedExchange(id, 1));
    }

    RewardedExchange? Find(int id) => rewardedEvent.Find(exchange => exchange.id == id);
}

public sealed class RewardedExchange
{
    public int id;
    public int times;

    public RewardedExchange() { }

    public RewardedExchange(int id, int times)
    {
        this.id = id;
        this.times = times;
    }
}

/// <summary><see cref="UserDataEventExchange"/> in the cloud backup.</summary>
public sealed class ShortUserDataEventExchange
{
    public ShortTimeEvent? te;
    public List<ShortRewardedExchange> re = [];

    public ShortUserDataEventExchange() { }

    public ShortUserDataEventExchange(UserDataEventExchange data)
    {
        te = ShortTimeEvent.Of(data.timeEvent);
        re = data.rewardedEvent.ConvertAll(static exchange => new ShortRewardedExchange(exchange));
    }
}

public sealed class ShortRewardedExchange
{
    public int i;
    public int t;

    public ShortRewardedExchange() { }

    public ShortRewardedExchange(RewardedExchange exchange) => (i, t) = (exchange.id, exchange.times);
}
