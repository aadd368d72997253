namespace Tavro.Server;

/// <summary>Signs in with the <see cref="DeskAccount"/> of this desk: by itself, as platforms do, and with a question once somebody has signed out.</summary>
public sealed class SocialService : SocialManager
{
    DeskAccount? account;
    bool wasSignedOut;

    public StandIn StandIn { get; } = new();

    /// <summary>Made anew, since its name follows the language.</summary>
    public override LocalUser localUser => account is null ? LocalUser.Nobody : new LocalUser(account.id, SignInDialog.NameOf(account), true);

    public override void Login(Action<bool>? callback) => StandIn.Ask(this, wasSignedOut ? SignInDialog.Open : null, answer =>
    {
        account = answer == StandInAnswer.Agreed ? DeskAccount.Current : null;
        IsLogin = account is not null;
        if (IsLogin) wasSignedOut = false;
        callback?.Invoke(IsLogin);
        (IsLogin ? LoginSucces : LoginFail)?.Invoke();
    });

    public override void Logout() => (IsLogin, account, wasSignedOut) = (false, null, true);
}
