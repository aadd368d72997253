/*
 * Answers the game's calls to the social network locally. Signing in, sharing and inviting go
 * through StandIn.Ask, which opens a dialog or answers at once, and the answer picks which of the
 * caller's callbacks runs. Share and InviteFriend both end in Write, which has to copy the letter
 * before an agreed answer counts as success. Names and faces come from DeskAccount and a fixed
 * table of friends, and events go to EventLog.
 */
namespace Tavro.Services;

/// <summary>A social network with nobody behind it: the player carries its letters himself, and its events are kept with the others.</summary>
public sealed class FacebookService : FacebookManager
{
    /// <summary>
    /// AllFriends is the total that LoadFriends reports beside the 11 who play, so keep it no
    /// smaller than the table.
    /// </summary>
    const int MostInvited = 99, AllFriends = 23;

    /// <summary>Those who play. A friend's id is the place here.</summary>
    static readonly (string Name, int Face)[] friends =
    [
        ("Alda Thorne", 0), ("Mabel Ash", 1), ("Bram Wick", 2), ("Berta Lark", 3), ("Ulf Carter", 5), ("Nessa Birch", 0),
        ("Edda Hale", 3), ("Dorn Reed", 2), ("Cilla Moss", 1), ("Jory Lamb", 5), ("Quin Barrow", 4),
    ];

    public StandIn StandIn { get; } = new();

    /// <summary>There is one account at this desk, and the game has mostly signed in with it by itself.</summary>
    public override bool KnowsPlayer => IsLogin || SocialManager.Instance is { IsLogin: true };

    static string PlayerName => DeskAccount.Current is { } account ? SignInDialog.NameOf(account) : "";

    /// <summary>
    /// With null for the dialog StandIn agrees without asking, unless its Answer is set.
    /// </summary>
    public override void Login(Action? success, Action? error) => StandIn.Ask(this, KnowsPlayer ? null : SignInDialog.Open, answer =>
    {
        // Set before the callbacks run, because FBManager's retry after a sign-in reads it. Any
        // answer but Agreed leaves the player signed out.
        IsLogin = answer == StandInAnswer.Agreed;
        // Login has no callback for cancelling, so a cancelled sign-in is told as an error.
        answer.Tell(success, error, error);
    });

    public override void ShareLink(string link, Action? success, Action? canceled, Action? error) =>
        Share(WithPage(Localize.GetLocalizedString("message_post_screenshot"), link), success, canceled, error);

    /// <summary>
    /// Only the text goes into the letter: the picture is not used and no page is added.
    /// </summary>
    public override void ShareScreenshot(SpriteImage? picture, Action? success, Action? canceled, Action? error) =>
        Share(Localize.GetLocalizedString("message_post_screenshot"), success, canceled, error);

    void Share(string message, Action? success, Action? canceled, Action? error) =>
        Write(message, () => LetterDialog.Share(message, PlayerName), success, canceled, error);

    public override void InviteFriend(string title, string message, Action<int>? success, Action? canceled, Action? error)
    {
        // Built once, so that the text shown is also the text copied.
        var letter = WithPage(message, Addresses.Current.share);
        Write(letter, () => LetterDialog.Invite(title, letter, PlayerName),
            () => success?.Invoke(RandNumber.Random(1, MostInvited + 1)), canceled, error);
    }

    /// <summary>Until the game is in a store its page is a placeholder, and a friend would find nothing there.</summary>
    static string WithPage(string message, string page) => Addresses.Current.store == "" ? message : $"{message}\n{page}".Trim();

    /// <summary>A letter counts as sent once the player can paste it.</summary>
    void Write(string letter, Func<StandInDialog> open, Action? success, Action? canceled, Action? error) =>
        StandIn.Ask(this, open, answer => answer.Tell(success, canceled, error),
            answer => answer == StandInAnswer.Agreed && !Device.Copy(letter) ? StandInAnswer.Failed : answer);

    /// <summary>
    /// Like the other loaders here, it answers before it returns and never calls error.
    /// </summary>
    public override void LoadPlayerName(Action<string>? success, Action? error) => success?.Invoke(PlayerName);

    public override void LoadPlayerPicture(Action<SpriteImage>? success, Action? error) =>
        success?.Invoke(Art.Of(Portrait.OfDeskAccount));

    public override void LoadPlayerPictureUrl(Action<string>? success, Action? error) => success?.Invoke(Portrait.OfDeskAccount);

    public override void LoadAvatar(string friendId, Action<string>? success, Action? error) => success?.Invoke(Portrait.Drawn(Friend(friendId).Face));

    public override void LoadName(string friendId, Action<string>? success, Action? error) => success?.Invoke(Friend(friendId).Name);

    public override void LoadFriends(Action<List<Dictionary<string, object>>, int>? success, Action? error) =>
        success?.Invoke([.. friends.Select(static (friend, id) => new Dictionary<string, object> { ["id"] = $"{id}", ["name"] = friend.Name })], AllFriends);

    static (string Name, int Face) Friend(string id) =>
        int.TryParse(id, out var place) && place >= 0 && place < friends.Length ? friends[place] : (Localize.GetLocalizedString("stand_in_friend"), 0);

    /// <summary>
    /// The value is logged with description as its parameter name; valueToSum is not written.
    /// </summary>
    public override void LogEvent(string eventName, string description, string value, float valueToSum) =>
        EventLog.Write("social", eventName, new FireBaseParameter(description, value));

    /// <summary>
    /// A float of 4.99 widens to about 4.9899998, and rounding makes it 4.99 again. The other
    /// parameters are logged as text, null as an empty one.
    /// </summary>
    public override void LogPurchase(float amount, string currency, Dictionary<string, object> parameters) => EventLog.Write("social", "Purchase",
        [new("amount", Math.Round(amount, 2)), new("currency", currency),
         .. parameters.Select(static pair => new FireBaseParameter(pair.Key, $"{pair.Value}"))]);
}
