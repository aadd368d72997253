/*
 * Answers a GET for the time with JSON, without checking who asks. The time is the injected
 * calendar's UTC, written as fourteen digits from year to second, whatever the machine's culture.
 */
using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Tavro.GameServer;

/// <summary>Tells the time, which the player's own clock is not trusted with.</summary>
static class TimeRoutes
{
    const int Good = 200;

    public static void Add(WebApplication server, ServerData data, TimeProvider calendar) =>
        server.MapGet("/pvp/time", reply => reply.Response.WriteAsync(
            Json.Write(new TimeReply { er = Good, ti = calendar.GetUtcNow().ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture), opened = data.Opened })));

    sealed class TimeReply
    {
        public int er;
        public string ti = "";
        public long opened;
    }
}
