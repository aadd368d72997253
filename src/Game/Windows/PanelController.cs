namespace Tavro.Windows;

/// <summary>
/// Finds, makes, opens and closes the main menu's windows by their type, and knows which is in front. None stands for
/// no window everywhere.
/// </summary>
public sealed class PanelController : Component, IPreloads
{
    [Live] public TypeWindowInMainMenu currentWindow;

    /// <summary>The window from which the current one was opened.</summary>
    [Live] public TypeWindowInMainMenu originWindow;

    /// <summary>Windows that are in the scene from the start.</summary>
    public List<MainMenuBasePanel> allPanelInMainMenu = [];

    /// <summary>Templates of others; what is in neither list comes from "UI/" and the type's name.</summary>
    public List<MainMenuBasePanel> allPanelMainMenuPrefabs = [];

    Dictionary<TypeWindowInMainMenu, MainMenuBasePanel>? _allControllerDict;

    public Dictionary<TypeWindowInMainMenu, MainMenuBasePanel> allController
    {
        get
        {
            if (_allControllerDict is not null) return _allControllerDict;
            _allControllerDict = [];
            foreach (var window in allPanelInMainMenu) _allControllerDict.TryAdd(window.windowType, window);
            return _allControllerDict;
        }
    }

    // ---- finding ----

    /// <summary>The window of this type, ready to be opened; made at its first use and again after its end.</summary>
    public MainMenuBasePanel? GetPanelPopup(TypeWindowInMainMenu type)
    {
        if (type == TypeWindowInMainMenu.None) return null;
        var window = GetControllerUI(type);
        if (window is null)
        {
            if ((window = LoadFromResources(type)) is null) return null;
            allController[type] = window;
        }
        window.Object.Active = true;
        SceneMainMenu.controls?.controlResource?.Add(window.Object);
        return window;
    }

    public T? GetPanelControl<T>(TypeWindowInMainMenu type) where T : MainMenuBasePanel => GetPanelPopup(type) as T;

    /// <summary>Makes none.</summary>
    public MainMenuBasePanel? GetControllerUI(TypeWindowInMainMenu type) => allController.GetValueOrDefault(type).IfAlive();

    public bool isExistInScene(TypeWindowInMainMenu type) => allController.ContainsKey(type);

    /// <summary>Some types are only kept because the numbers of the others count on them.</summary>
    public static bool HasTemplate(TypeWindowInMainMenu type) => Templates.Current.Has(PathOf(type));

    public void Preload(Preloader ahead)
    {
        // Pages that a window makes only when they are asked for lie in a folder of its name.
        foreach (var window in Enum.GetValues<TypeWindowInMainMenu>().Where(HasTemplate).Select(PathOf))
            foreach (var path in Templates.Current.In(window).Prepend(window))
                ahead.Rehearse(path);
    }

    public static string PathOf(TypeWindowInMainMenu type) => $"UI/{type}";

    MainMenuBasePanel? LoadFromResources(TypeWindowInMainMenu type)
    {
        var path = PathOf(type);
        try
        {
            var template = allPanelMainMenuPrefabs.FindLast(window => window.windowType == type)?.Object ?? Templates.Current.Find(path);
            var parent = SceneMainMenu.controls?.controlsUI?.Object ?? Object;
            if (template?.Copy(parent).Get<MainMenuBasePanel>() is not { } window)
            {
                Log.Error("There is no window at " + path);
                return null;
            }
            Templates.Current.LetGo(path);
            window.Object.Name = type.ToString();
            window.windowType = type;
            if (window is AnimatorPanel animated)
            {
                animated.Wire();
                if (animated.panel.animOn is { } content) content.Object.Active = false;
                if (animated.panel.bgLayer is { } ground) ground.Active = false;
            }
            return window;
        }
        catch (Exception failure)
        {
            Log.Error(failure);
            return null;
        }
    }

    /// <summary>The current window, the one that it was opened from, and so on back to the bare menu.</summary>
    public IEnumerable<TypeWindowInMainMenu> Trail
    {
        get
        {
            // Windows that were opened from each other lead round for ever.
            var seen = new HashSet<TypeWindowInMainMenu> { TypeWindowInMainMenu.None };
            for (var type = currentWindow; seen.Add(type); type = GetControllerUI(type)?.originPanelType ?? TypeWindowInMainMenu.None) yield return type;
        }
    }

    // ---- opening ----

    public void OpenPopup(MainMenuBasePanel? window)
    {
        if (window is null)
        {
            currentWindow = originWindow = TypeWindowInMainMenu.None;
            return;
        }
        window.Object.Active = true;
        // A parent that stayed open comes to the front when the window before it has faded away, not over it.
        if (!window.IsOpened) window.Get<Panel>()?.BringToFront();
        currentWindow = window.windowType;
        window.Open();
        originWindow = window.originPanelType;
    }

    public void OpenPopupOnly(TypeWindowInMainMenu type) => OpenPopup(GetPanelPopup(type));

    /// <summary>The usual way: over the current window, which stays open.</summary>
    /// <param name="callback">Runs when this window comes to the front again after one that was opened from it.</param>
    public void OpenPopupAndKeepParent(TypeWindowInMainMenu type, Action? callback = null)
    {
        if (GetPanelPopup(type) is not { } window) return;
        if (window.windowType != currentWindow) Remember(window, callback);
        OpenPopup(window);
    }

    /// <summary>In the place of the current window, which comes back afterwards.</summary>
    public void OpenPopupAndCloseParent(TypeWindowInMainMenu type, Action? callback = null)
    {
        if (type == currentWindow || GetPanelPopup(type) is not { } window) return;
        Remember(window, callback);
        ClosePanel(GetPanelPopup(currentWindow), true);
        OpenPopup(window);
    }

    public void OpenPopupAndCloseAllParentBefore(TypeWindowInMainMenu type, Action? callback = null)
    {
        if (type == currentWindow || GetPanelPopup(type) is not { } window) return;
        Remember(window, callback);
        CloseAll();
        OpenPopup(window);
    }

    void Remember(MainMenuBasePanel window, Action? callback)
    {
        window.AddCallBack(callback);
        window.originPanelType = currentWindow;
    }

    // ---- closing ----

    public static void ClosePanel(MainMenuBasePanel? window, bool imidiate)
    {
        if (imidiate) window?.CloseNotPlayAnimation();
        else window?.ClosePanelOnly();
    }

    void CloseAll()
    {
        foreach (var window in allController.Values.ToArray())
            if (window.Alive() && window.IsOpened)
                ClosePanel(window, true);
    }

    /// <summary>One step back: the current window closes, the one that it was opened from is current again.</summary>
    public void CloseCurrentPopupAndOpenOrigin()
    {
        if (GetPanelPopup(currentWindow) is not { } window)
        {
            CloseAll();
            return;
        }
        if (!window.CanClose)
        {
            window.ProcessBackButton();
            return;
        }
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.HidePopUp);
        // An origin that was hidden plays its own opening; two animations at once would be a muddle.
        var originReturns = GetPanelPopup(originWindow) is { IsOpened: false };
        ClosePanel(window, originReturns);
        window.OpenPanelParent();
        Log.Try(() => GetPanelPopup(currentWindow)?.CallActionOpenParentAgain());
    }

    /// <summary>Closes the current window and all that it was opened from.</summary>
    public void CloseToNonePopup()
    {
        foreach (var type in Trail)
        {
            currentWindow = type;
            ClosePanel(GetPanelPopup(type), false);
        }
        currentWindow = TypeWindowInMainMenu.None;
        Garbage.CollectBeside(); // Making a window leaves more behind than all that moves in the menu.
    }

    public void CloseToPopup(TypeWindowInMainMenu type)
    {
        CloseToNonePopup();
        OpenPopup(GetPanelPopup(type));
    }

    /// <summary>Makes room for a pop-up; the window stays current.</summary>
    public void HideCurrentPanel() => GetPanelPopup(currentWindow)?.ClosePanelOnly();

    /// <summary>The pop-up may have outlived the menu.</summary>
    public void ShowCurrentPanel()
    {
        if (this.Alive() && GetPanelPopup(currentWindow) is { IsOpened: false } window) window.OpenPanelOnly();
    }

    /// <summary>What the main menu's Back button does.</summary>
    public void BackGlobalWindow()
    {
        if (PopupManager.Instance.IsNotificationOpening)
        {
            PopupManager.Instance.CloseNotificationPopUp(false);
            return;
        }
        if (currentWindow == TypeWindowInMainMenu.None)
        {
            SceneMainMenu.controls?.BacktoSceneSelectCharacter();
            return;
        }
        var before = currentWindow;
        CloseCurrentPopupAndOpenOrigin();
        if (before == TypeWindowInMainMenu.MapSelect) AnalyticManager.LogScenceTitle("MainMenu");
    }
}
