/*
 * Runs one endless routine that advances a counter of seconds and, on each tick, calls the
 * registered actions whose interval divides it. Init registers the built-in actions and starts the
 * routine once. An action that has finished its work puts its id on a removal list, which the next
 * tick empties before it walks the table.
 */
namespace Tavro.Rewards;

/// <summary>Counts the seconds of a run, in every scene, and does what is due every so many of them.</summary>
public sealed class CountTimeOnlineGame : Component
{
    const int Save = 0, CountOnline = 1, FetchRemoteConfig = 2, AskVersion = 3;

    readonly OrderedDictionary<int, ActionRepeatTimeOnGame> repeatActionWithTime = [];
    readonly List<int> removeActionIds = [];
    int time;
    bool isInit;

    public void Init()
    {
        if (isInit) return;
        isInit = true;
        RegisterListener(Save, new ActionRepeatTimeOnGame(10, SaveDataCreatPlayer));
        RegisterListener(FetchRemoteConfig, new ActionRepeatTimeOnGame(3, FetchDataRemoteConfig));
        RegisterListener(AskVersion, new ActionRepeatTimeOnGame(2, GetVersionGame));
        RegisterListener(CountOnline, new ActionRepeatTimeOnGame(1, IncTimeOnline));
        StartRoutine(CountTimeInGame());
    }

    public void RegisterListener(int id, ActionRepeatTimeOnGame action)
    {
        // Actions are compared by reference: the same object registered twice is skipped, while
        // another object under an id already in use makes Add throw.
        if (!repeatActionWithTime.ContainsValue(action)) repeatActionWithTime.Add(id, action);
    }

    IEnumerator<Wait> CountTimeInGame()
    {
        while (true)
        {
            // Counting comes before the check, so the first check sees 1; at 0 every interval
            // would count as due.
            time++;
            CheckAction();
            yield return UtilityGame.OneSecond;
        }
    }

    void CheckAction()
    {
        // Removal waits until here because actions run while the table is being enumerated. An id
        // listed twice does no harm, since removing a missing key does nothing.
        foreach (var id in removeActionIds) repeatActionWithTime.Remove(id);
        removeActionIds.Clear();
        foreach (var repeated in repeatActionWithTime.Values)
        {
            // Caught for each action, so one that throws does not stop the others or end the
            // routine.
            try
            {
                // At second 6 the intervals 1, 2 and 3 are due, but 10 is not.
                if (time % repeated.timeRepeat == 0) repeated.action();
            }
            catch (Exception failure)
            {
                Log.Error("Action Null " + failure);
            }
        }
    }

    static void SaveDataCreatPlayer()
    {
        if (GameManager.Instance.IsLoaded) GameManager.Instance.SaveDataPlayerCreated();
    }

    static void IncTimeOnline()
    {
        if (GameManager.Instance.IsLoaded) GameManager.Instance.dataAccount.dataOnlineGift.timeInGameFromLastReceive++;
    }

    void FetchDataRemoteConfig()
    {
        if (RemoteConfig.Instance.IsHasData) removeActionIds.Add(FetchRemoteConfig);
        else RemoteConfig.Instance.FetchData();
    }

    void GetVersionGame() => ServerManager.Instance?.SendGetVersion(reply =>
    {
        // Any other reply leaves the action registered, so the question is asked again at its next
        // turn.
        if (reply is not { er: ServerManager.Good }) return;
        VersionRequired.Remember(reply);
        removeActionIds.Add(AskVersion);
    });
}

/// <summary>Something to do every so many seconds of a run.</summary>
public sealed class ActionRepeatTimeOnGame(int time, Action action)
{
    public int timeRepeat = time;
    public Action action = action;
}
