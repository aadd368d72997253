/*
 * Passes a signed-in player's backup or restore to ServerManager and turns its reply into one of
 * the caller's callbacks; when sign-in is demanded instead, none of them runs.
 */
namespace Tavro.Server;

/// <summary>Keeps the backup on the game's server, for a player who is signed in.</summary>
public sealed class SaveCloudService : SaveCloudManager
{
    static string Player => GameManager.Instance.dataPlayerCreated.GetSocialId();

    public override void BackupData(bool isAuto, string data, Action? callbackSuccess, Action<int>? callbackFail)
    {
        if (!SocialManager.Instance.IsLogin) AskToSignIn();
        else ServerManager.Instance?.BackupData(isAuto, Player, data, (isKept, status) =>
        {
            if (isKept) callbackSuccess?.Invoke();
            else callbackFail?.Invoke(status);
        });
    }

    public override void RestoreData(bool isNotice, Action<BackupData>? callbackSuccess, Action<int>? callbackFail, Action? callbackError)
    {
        // Test mode goes on without sign-in, unlike a backup; ServerManager then puts idTest,
        // unless empty, in Player's place.
        if (!SocialManager.Instance.IsLogin && !GameManager.Instance.isTest) AskToSignIn();
        else ServerManager.Instance?.RestoreData(Player, isNotice, (isThere, reply, isError) =>
        {
            // Tested first because reply is null when isError is true, so reading its er would
            // throw.
            if (isError) callbackError?.Invoke();
            else if (isThere) callbackSuccess?.Invoke(reply!);
            else callbackFail?.Invoke(reply!.er);
        });
    }

    static void AskToSignIn() => EndWaiting("you_need_login_to_backup_and_restore_data");
}
