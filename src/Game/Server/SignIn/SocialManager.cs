namespace Tavro.Server;

/// <summary>Who is signed in with the platform.</summary>
public sealed record LocalUser(string id, string userName, bool authenticated)
{
    public static LocalUser Nobody { get; } = new("", "", false);
}

/// <summary>The door to the platform's game service, where players sign in. A service without boards or achievements leaves those as they are here.</summary>
public abstract class SocialManager : SingletonMonoDontDestroy<SocialManager>
{
    /// <summary>Told after each sign-in, and after each that has failed.</summary>
    public Action? LoginSucces, LoginFail;

    [Live] public bool IsLogin { get; set; }

    public abstract LocalUser localUser { get; }

    /// <summary>The answer may come later.</summary>
    public abstract void Login(Action<bool>? callback);

    /// <summary>Goes on at once for a player who is signed in, and otherwise after a sign-in, whatever came of it.</summary>
    public void AfterLogin(Action goOn)
    {
        if (IsLogin) goOn();
        else Login(_ => goOn());
    }

    public abstract void Logout();

    public virtual string GetEmail() => "";

    public virtual void PostScore(string leaderboardId, long score, Action<bool>? callback) => callback?.Invoke(false);

    /// <summary>Whether <see cref="ShowLeaderboard()"/> has anything to show.</summary>
    public virtual bool HasLeaderboards => false;

    public virtual void ShowLeaderboard() { }

    public virtual void ShowLeaderboard(string leaderboardId) { }

    public virtual void ShowAchievement() { }

    public virtual void ReportProgress(string achievementId, double progress, Action<bool>? callback) => callback?.Invoke(false);
}
