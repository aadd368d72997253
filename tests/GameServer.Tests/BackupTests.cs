/*
 * Sends saves for one account and checks which version the server keeps when requests repeat, come
 * late or meet a server that has lost data. Send passes the version that the device last knew, and
 * the reply carries the new version or the refusal 407; Held reads back the stored copy. Tickets
 * put requests in order, so tests make them with Ticket.After where one must count as later than
 * another.
 */
using Tavro.Server;

namespace Tavro.GameServer.Tests;

/// <summary>Which copy of a player's saves the server holds, whatever becomes of requests and replies on their way.</summary>
public sealed class BackupTests : OwnServer
{
    readonly string first = Ticket.Make();

    /// <summary>
    /// The signature covers the data itself. A null ticket leaves the header out altogether, which
    /// is not the same as sending an empty one.
    /// </summary>
    BackupResult Send(string data, int known, string? ticket, string device = "desk")
    {
        var signed = new HeaderRequest().Sign(data, new ConfigServer(Password, Phrase));
        (string, string)[] headers = [(AccountId.SecretHeader, annsSecret), .. signed, .. ticket is null ? [] : new[] { (Ticket.Header, ticket) }];
        return Post<BackupResult>(Config.RouterBackupData, Form($"id={Ann}&dt={data}&bv=0&vd={known}&dv={device}"), headers);
    }

    BackupData Held(string id = Ann) => Post<BackupData>(Config.RouterRestoreData, Form($"id={id}&bv=0"),
        [(AccountId.SecretHeader, annsSecret), .. new HeaderRequest().Sign(id, new ConfigServer(Password, Phrase))]);

    [Theory, InlineData(true), InlineData(false)]
    public void A_request_that_arrives_twice_counts_once(bool hasTicket)
    {
        var ticket = hasTicket ? first : null;
        // All four calls share one ticket, yet "b" on version 1 is stored as version 2: a repeat
        // is recognised without one, and an old ticket does not block new data.
        Assert.Equal([1, 1, 2, 2], [Send("a", 0, ticket).vd, Send("a", 0, ticket).vd, Send("b", 1, ticket).vd, Send("b", 1, ticket).vd]);
    }

    [Fact]
    public void Who_has_missed_replies_goes_on_and_what_comes_late_replaces_nothing_newer()
    {
        var (second, third) = (Ticket.After(first), Ticket.After(Ticket.After(first)));
        // The third request still claims version 0, because its sender missed the reply to the
        // first. Its later ticket gets it accepted as version 2.
        Assert.Equal([1, 2], [Send("a", 0, first).vd, Send("c", 0, third).vd]);
        Assert.Equal((407, 407, "c"), (Send("b", 0, second).er, Send("a", 0, first).er, Held().dt));
    }

    [Fact]
    public void A_refusal_and_a_copy_tell_when_it_was_made_and_where()
    {
        Send("a", 0, first, "old desk");
        calendar.Advance(TimeSpan.FromDays(3));
        var (refusal, copy) = (Send("b", 0, Ticket.Make()), Held());
        Assert.Equal(("20270115080000", "old desk"), (refusal.ti, refusal.dv));
        Assert.Equal(("20270115080000", "old desk"), (copy.ti, copy.dv));
    }

    [Fact]
    public void After_the_server_went_back_to_its_daily_copy_a_device_replaces_its_own_older_saves()
    {
        Send("a", 0, first);
        // Whoever has counted further on another server comes with other saves.
        Assert.Equal((407, false), (Send("b", 40, Ticket.Make()).er, Held().cp));
        // The copy holds "a" as version 1, while the device goes on to version 2 with "c". After
        // the return, a device that knows version 2 may replace "a" and gets 3; those that claim 0
        // or 40 are refused.
        server.KeepCopy();
        calendar.Advance(TimeSpan.FromHours(3));
        Assert.Equal(2, Send("c", 1, Ticket.Make()).vd);
        GoBackToCopy();
        Assert.Equal(("a", true), (Held().dt, Held().cp));
        Assert.Equal((407, 3), (Send("d", 0, Ticket.Make()).er, Send("e", 2, Ticket.Make()).vd));
        Assert.Equal((407, false), (Send("f", 40, Ticket.Make()).er, Held().cp));
    }

    [Fact]
    public void What_a_server_has_lost_is_in_the_days_copy_also_after_it_was_started_again()
    {
        Send("a", 0, first);
        server.KeepCopy();
        calendar.Advance(TimeSpan.FromHours(3));
        LoseData();
        // The second copy is asked for when the data is already gone, and must not replace the one
        // that holds "a".
        server.KeepCopy();
        GoBackToCopy();
        Assert.Equal("a", Held().dt);
    }

    [Fact]
    public void Versions_go_on_rising_on_a_server_that_has_lost_its_data()
    {
        Assert.Equal(58, Send("a", 57, first).vd);
        Assert.Equal(407, Send("b", 1, Ticket.Make(), "a desk that was not used for long").er);
        var highest = Ticket.After(first);
        // Adding one to int.MaxValue would overflow, so the count starts again at 1 and goes on
        // from there.
        Assert.Equal([1, 2], [Send("c", int.MaxValue, highest).vd, Send("d", 1, Ticket.Make()).vd]);
    }
}
