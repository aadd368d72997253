namespace Tavro.ItemsUI;

/// <summary>The bag's page of chests. Free openings are offered only while the server tells the time.</summary>
public sealed class TabUiChest : Component
{
    const float SecondsBetweenTries = 10;

    public List<UIItemChest> chestItems = [];

    /// <summary>Chests that this page never shows.</summary>
    public List<int> allIdIgnore = [];

    [Live] public TimeInGame currentTimeServer = new();
    [Live] public bool isHasConnections;

    /// <summary>When the time was told, in real seconds. The page is rebuilt long after that, too.</summary>
    double toldAt;

    protected override void OnWake()
    {
        Tell(UtilityGame.TimeDeviceNow);
        this.RegisterListener(EventID.OpenChest, (_, _) => Refresh());
    }

    protected override void OnEnabled() => Refresh();

    /// <summary>The keys are known at once, the time only with the reply.</summary>
    void Refresh()
    {
        InitData();
        CalculatorTimeToFree();
    }

    public void CalculatorTimeToFree()
    {
        CancelCalls(nameof(CalculatorTimeToFree));
        if (Object.ActiveInTree) ServerManager.Instance?.GetTime(reply => Log.Try(() => TakeTime(reply)));
    }

    void TakeTime(string reply)
    {
        if (!this.Alive()) return;
        isHasConnections = UtilityGame.TryConvertStringTime(reply, out var time);
        if (isHasConnections) Tell(GameManager.Instance.isTest ? UtilityGame.currentTimeServerTimeZoneZero : time);
        else if (Object.ActiveInTree) CallLaterInRealTime(CalculatorTimeToFree, SecondsBetweenTries);
        InitData();
    }

    void Tell(DateTime time)
    {
        currentTimeServer.SetTime(time);
        toldAt = Clock.RealTime;
    }

    public void InitData()
    {
        var now = currentTimeServer.DateTime.AddSeconds(Clock.RealTime - toldAt);
        var manager = GameManager.Instance;
        if (manager.dataPlayerCreated.chestFreeOnday.Count == 0) manager.managerFeatureMain.ResetFreeTimeChest();
        var chests = ObjectDataManager.Instance.accessoriesData.CratesDataDict.Values.Where(chest => !allIdIgnore.Contains(chest.id));
        foreach (var (cell, chest) in chestItems.Zip(chests.OrderBy(static chest => chest.id)))
            cell.FillData(chest, KeysOf(chest.id), now, isHasConnections && FreeChest.HasOneLeftToday(chest));
    }

    /// <summary>All keys of a chest as one record, which is a copy: the bag shows a large stack in pieces.</summary>
    static ItemStack KeysOf(int chest) => new()
    {
        idItem = chest,
        idOnInventory = ResourcesUtil.Instance.GetIdOnInventoryOfItemStackByIdItem(TypeResources.KeyItem, chest),
        count = (int)ResourcesUtil.Instance.GetCountItemByIdItem(TypeResources.KeyItem, chest),
    };
}
