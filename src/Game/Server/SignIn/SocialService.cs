namespace Tavro.Server;

/// <summary>Signs in with the <see cref="DeskAccount"/> of this desk: by itself, as platforms do, and with a question once somebody has signed out.</summary>
public sealed class SocialService : SocialManager
{
    bool wasSignedOut;

    public StandIn StandIn { get; } = new();

    public override void Login(Action<bool>? callback) => StandIn.Ask(this, wasSignedOut ? SignInDialog.Open : null, answer =>
    {
        var account = answer == StandInAnswer.Agreed ? DeskAccount.Current : null;
        localUser = account is null ? LocalUser.Nobody : new LocalUser(account.id, SignInDialog.NameOf(account), true);
        IsLogin = localUser.authenticated;
        if (IsLogin) wasSignedOut = false;
        callback?.Invoke(IsLogin);
        (IsLogin ? LoginSucces : LoginFail)?.Invoke();
    });

    public override void Logout() => (IsLogin, localUser, wasSignedOut) = (false, LocalUser.Nobody, true);
}
