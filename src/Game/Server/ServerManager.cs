namespace Tavro.Server;

/// <summary>
/// The game's line to its servers. It lies in the first scene and goes on through all others; a second one, when that
/// scene opens again, is not needed. Its routes stand in files beside this, one for each subject.
/// </summary>
public sealed partial class ServerManager : Component
{
    public const int Good = (int)ErrorCode.Success, Disconnected = (int)ErrorCode.Disconnect;

    const string ChangeName = "Your name get some words valid.\nChange another name, please!!!";

    static readonly WorldSlot<ServerManager?> instance = new();
    static readonly WorldSlot<bool> maintenance = new();

    /// <summary>Null before the first scene is awake.</summary>
    public static ServerManager? Instance => instance.Value.IfAlive();

    /// <summary>The server has said that it is being repaired, and nothing good since.</summary>
    public static bool isMaintain
    {
        get => maintenance.Value;
        set => maintenance.Value = value;
    }

    public ServerModuleLog ModuleLog => Object.GetOrAdd<ServerModuleLog>();

    public ServerModuleLadder ModuleLadder => Object.GetOrAdd<ServerModuleLadder>();

    public FightReports Fights => Object.GetOrAdd<FightReports>();

    public static ConfigServer configSercurity => Config.Instance.Security;

    protected override void OnWake()
    {
        if (Instance is null) instance.Value = this;
        else Object.Destroy();
    }

    protected override void OnStart() => Object.MoveTo(World.Kept);

    public void Init() => ModuleLog.Init();

    /// <summary>Does what a status means for the whole game, and ends the waiting for it.</summary>
    public void GetErrorCode(int er)
    {
        switch ((ErrorCode)er)
        {
            case ErrorCode.Success:
                if (isMaintain) GetTimeArena();
                isMaintain = false;
                CloseWaiting();
                break;
            case ErrorCode.Maintain:
                isMaintain = true;
                goto default;
            case ErrorCode.None_Enemy: break; // The arena goes on, with a bot.
            case ErrorCode.Change_Name:
                RequireChangeName();
                CloseWaiting(ChangeName);
                break;
            default: CloseWaiting(Meaning((ErrorCode)er) ?? Localize.GetLocalizedString("not_found")); break;
        }
    }

    /// <summary>Null for a status that only says that something has failed.</summary>
    public static string? Meaning(ErrorCode status) => status switch
    {
        ErrorCode.Maintain => UtilityGame.ServerMaintain,
        ErrorCode.Banned => UtilityGame.BannedUser,
        ErrorCode.Server_Error_Pass => Localize.GetLocalizedString("server_other_password"),
        ErrorCode.Server_Error_Phrase => Localize.GetLocalizedString("server_other_phrase"),
        ErrorCode.Disconnect => UtilityGame.DisconnectServer,
        _ => null,
    };

    static void CloseWaiting(string? notice = null) =>
        PopupManager.Instance?.CloseWaiting(notice is null ? null : () => PopupManager.Instance.OpenNotification(notice));

    static void RequireChangeName()
    {
        if (GameManager.Instance.currentDataPlayer is not { } hero) return;
        hero.isRequireChangeName = true;
        hero.numberRequireChangeName++;
        GameManager.Instance.SaveDataToLocal();
    }
}
