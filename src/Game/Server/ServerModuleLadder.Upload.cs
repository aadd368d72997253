namespace Tavro.Server;

public sealed partial class ServerModuleLadder : Component
{
    /// <summary>Sends the fighter that others meet in their groups. Always calls back, unless a hero is being tried out.</summary>
    /// <param name="data">A <see cref="DataPlayerInGamePlay"/> as JSON.</param>
    public void UpdateDataPlayer(string data, Action<int>? callback)
    {
        if (GameManager.Instance.isTryingHero) return;
        var request = new ServerRequest(Config.Instance.PvpHost, Config.RouterUpdatePlayerData,
            ("pa", ServerManager.configSercurity.PasswordServer), ("dt", StringCompressor.CompressString(data)))
        { IsOwners = true };
        Get<ServerManager>()!.Ask<Error>(request, reply => callback?.Invoke(reply.er), _ => callback?.Invoke(ServerManager.Disconnected));
    }
}
