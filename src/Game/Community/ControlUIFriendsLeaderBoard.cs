/*
 * Signs the player in to the social network and shows their name, picture, score and friends.
 * LoginFB leads through SignedIn to UpdateUIItem, which starts the separate loads; their answers
 * arrive by callback, possibly after the panel is gone or a cell has been given to another friend.
 * The arrival of the player's picture, or of its placeholder, is what ends the waiting popup and
 * turns the panel from its empty side to its list. Friends' pictures are loaded by one routine for
 * each cell, and all of these are stopped before the list is refilled.
 */
namespace Tavro.Community;

/// <summary>The player as the social network knows them, and their friends who play.</summary>
public sealed class ControlUIFriendsLeaderBoard : AnimatorPanel
{
    public const string FILE_NAME = "userpic.jpg";

    const int TriesForPicture = 3;

    public CellList userFriendsParent = null!;
    public Label countFriends = null!, countInstalledFriends = null!, lbName = null!, lbScrore = null!;
    public Sprite avatar = null!;
    public Button btnLogin = null!;

    /// <summary>Shown until somebody has signed in here, and from then on.</summary>
    public SceneObject empty = null!, list = null!;

    /// <summary>
    /// True once LoadOrSavePicture has run, even with the placeholder; it decides which side of the
    /// panel shows and stops opening from signing in again.
    /// </summary>
    bool isLoaded;

    static FacebookManager Network => FacebookManager.Instance;

    static Content Content => (Content)Templates.Current.Assets;

    /// <summary>
    /// Null when there is no data folder; the picture is then neither looked up nor stored.
    /// </summary>
    static string? PictureFile => DataFolder.Path is { } folder ? Path.Combine(folder, FILE_NAME) : null;

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        SceneMainMenu.controls?.controlsUI.controlPanelRight.SetNotificationFacebook(false);
        AutoLogin();
        // Whoever has signed in elsewhere is not asked again.
        if (Network.KnowsPlayer && !isLoaded) LoginFB();
    }

    public void AutoLogin() => (btnLogin.Object.Active, empty.Active, list.Active) = (!isLoaded, !isLoaded, isLoaded);

    public void LoginFB()
    {
        // Closed by LoadOrSavePicture after a successful sign-in, or by the failure callback
        // below, so a new way out of the login must close it as well.
        PopupManager.Instance.OpenWaiting(UtilityGame.Waiting);
        if (Network.IsLogin) SignedIn();
        else Network.Login(SignedIn, static () =>
        {
            PopupManager.Instance.CloseWaitingAtOnce();
            PopupManager.Instance.OpenNotification("Login is not success");
        });
    }

    void SignedIn()
    {
        GameManager.Instance.dataPlayerCreated.isLoggedFacebook = true;
        GameManager.Instance.SaveDataPlayerCreated();
        // The sign-in is saved even if the panel has gone meanwhile; only the display needs it
        // alive.
        if (this.Alive()) UpdateUIItem();
    }

    public void LogoutFB()
    {
        Network.Logout();
        Log.Info("Logged Out !");
    }

    public void UpdateUIItem()
    {
        LoadPlayerName();
        LoadDPifExists();
        lbScrore.Text = $"{GameCounter.Instance.allTimeCounterData.Score}";
        GetFriendsInfo();
    }

    // ---- the player ----

    public void LoadPlayerName() => Network.LoadPlayerName(name => lbName.Text = name, null);

    /// <summary>
    /// A stored picture wins and is not written again; the network is asked only when there is none
    /// that opens.
    /// </summary>
    public void LoadDPifExists()
    {
        if (PictureFile is { } file && Content.OpenPhoto(file) is { } stored)
        {
            LoadOrSavePicture(stored, false);
            Log.Info("Dp Loaded From Local Storage! Address => " + file);
            return;
        }
        Log.Info("Nothing Stored Locally Yet!");
        LoadPlayerPic(true);
    }

    /// <summary>
    /// The placeholder goes in with save off, so it never lands in the file and the real picture is
    /// asked for again another time.
    /// </summary>
    public void LoadPlayerPic(bool save) =>
        Network.LoadPlayerPicture(picture => LoadOrSavePicture(picture, save), () => LoadOrSavePicture(Portrait.Nobody, false));

    public IEnumerator<Wait> GetProfilePicRoutine(string address, bool save) =>
        Portrait.Load(address, picture => LoadOrSavePicture(picture ?? Portrait.Nobody, save && picture is not null));

    /// <summary>
    /// Each way of getting the player's picture ends here, failures included, as this also closes
    /// the waiting popup and switches the panel over.
    /// </summary>
    public void LoadOrSavePicture(SpriteImage picture, bool save)
    {
        PopupManager.Instance.CloseWaitingAtOnce();
        (isLoaded, avatar.Image) = (true, picture);
        AutoLogin();
        if (save && PictureFile is { } file) Content.KeepPhoto(picture, file);
    }

    // ---- the friends ----

    public void GetFriendsInfo()
    {
        // Runs before the request, so no old routine goes on writing into cells that are about to
        // be refilled.
        ClearUserFriendsData();
        Network.LoadFriends((friends, total) =>
        {
            if (!this.Alive()) return;
            userFriendsParent.Show(friends.Index(), static (ItemFriendFacebook cell, (int Index, Dictionary<string, object> Item) friend) =>
                cell.AssignValues($"{friend.Item["id"]}", $"{friend.Item["name"]}", friend.Index + 1));
            // Only after the cells have been assigned, since each request starts from the cell's
            // fId.
            foreach (var cell in userFriendsParent.Cells<ItemFriendFacebook>()) LoadFriendsAvatar(cell);
            (countInstalledFriends.Text, countFriends.Text) = ($"{friends.Count}", $"{total}");
        }, null);
    }

    public void ClearUserFriendsData()
    {
        CloseApp();
        userFriendsParent.Show<ItemFriendFacebook, int>([], static (_, _) => { });
    }

    public void LoadFriendsAvatar(ItemFriendFacebook cell)
    {
        // Remembered because the cell may show another friend by the time the address arrives;
        // such a late answer is dropped.
        var friend = cell.fId;
        Network.LoadAvatar(friend, address =>
        {
            if (!this.Alive() || cell.fId != friend) return;
            cell.picUrl = address;
            StartRoutine(LoadFPicRoutine(cell));
        }, null);
    }

    /// <summary>A picture that does not come is asked for again after a pause, and after a longer one.</summary>
    public static IEnumerator<Wait> LoadFPicRoutine(ItemFriendFacebook cell)
    {
        SpriteImage? picture = null;
        for (var tries = 0; picture is null && tries < TriesForPicture; tries++)
        {
            // No pause before the first try, 2 seconds before the second and 4 before the third.
            // Real seconds keep running while onHidePellam holds the time scale at 0.
            if (tries > 0) yield return Wait.RealSeconds(tries * 2);
            // Stepped by hand so that its waits are passed on to whoever runs this routine; the
            // callback fills picture before the loop looks at it again.
            using var load = Portrait.Load(cell.picUrl, arrived => picture = arrived);
            while (load.MoveNext()) yield return load.Current;
        }
        cell.imgPic.Image = picture ?? Portrait.Nobody;
    }

    public static void onHidePellam(bool isGameShown) => UtilityGame.SetTimeScale(isGameShown ? 1 : 0);

    /// <summary>
    /// Stops this panel's routines, which are the friends' picture loads; the application itself
    /// goes on.
    /// </summary>
    public void CloseApp() => StopRoutines();
}
