using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Tavro.GameServer;

/// <summary>Tells which versions of the game are still good. A server that came with the game knows of no newer one.</summary>
static class VersionRoutes
{
    public static void Add(WebApplication server) =>
        server.MapPost("/ranking/getVersion", reply => reply.Response.WriteAsync(Json.Write(new VersionReply { er = 200 })));

    sealed class VersionReply
    {
        public int er;

        /// <summary>The oldest that may still be played, and the newest; 1.2.3 is 10203.</summary>
        public int fv;
        public int cv;
    }
}
