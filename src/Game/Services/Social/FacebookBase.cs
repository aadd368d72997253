namespace Tavro.Services;

/// <summary>The least that the binding of a real social network has to offer. A game at a desk has none.</summary>
public abstract class FacebookBase
{
    static readonly WorldSlot<FacebookBase?> instance = new();

    public Action? FinishLogin;

    public static FacebookBase? Instance
    {
        get => instance.Value;
        protected set => instance.Value = value;
    }

    public abstract bool IsLogin { get; set; }

    public abstract void Login(Action? LoginDoneCallBack, Action? LoginErrorCallBack);

    public abstract void Logout();

    public abstract void ShareLink(string linkShare, string title, string msg, string linkPicture);

    public abstract void Invite(string title, string msg, Action<int>? InviteDoneCallBack, Action? InviteErrorCallBack);

    public abstract void ShareScreenShot(SpriteImage screenShot);

    public abstract int GetFriendCount();

    public abstract int GetFriendInstallAppCount();

    public abstract string GetFriendId(int index);

    public abstract string GetFriendName(int index);
}
