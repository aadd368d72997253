namespace Tavro.HeroUI;

/// <summary>The created heroes as a list to scroll through.</summary>
public sealed class ControlSlotPlayer : Component
{
    const string KeyPlayed = "PLAYED_HERO";

    static readonly WorldSlot<int?> lastPlayed = new();

    public ScrollView scroll = null!;
    public SceneObject playerSlotPrefab = null!;

    /// <summary>What the cells stand on, one below the other.</summary>
    public Stack conten = null!;

    readonly List<ItemSlotPlayer> itemSlots = [];

    /// <summary>The hero that was played last in this run; the list opens there.</summary>
    public static int idSlotOld
    {
        get => lastPlayed.Value ?? 0;
        set => lastPlayed.Value = value;
    }

    /// <summary>Whoever comes back the next day goes on with the hero of the last one.</summary>
    public static int PlaceToOpen => lastPlayed.Value
        ?? Math.Max(SelectCharacterManager.dataCreatePlayerInfos.FindIndex(static hero => hero.indexCreate == Preferences.GetInt(KeyPlayed)), 0);

    protected override void OnStart() => Init();

    public static void Remember(int place)
    {
        idSlotOld = place;
        Preferences.SetInt(KeyPlayed, SelectCharacterManager.dataCreatePlayerInfos[place].indexCreate);
    }

    public void Init()
    {
        SelectCharacterData.Instance.deleteSlot = DeleteSlot;
        for (var i = 0; i < SelectCharacterManager.dataCreatePlayerInfos.Count; i++)
            itemSlots.Add(playerSlotPrefab.Copy(conten.Object).Get<ItemSlotPlayer>()!);
        conten.Reposition();
        scroll.ResetPosition();
        // The cells begin to follow the choice in their own first frame.
        StartRoutine(OpenOnLastPlayed());
    }

    IEnumerator<Wait> OpenOnLastPlayed()
    {
        yield return Wait.Frame;
        if (PlaceToOpen is var place && place >= itemSlots.Count) yield break;
        itemSlots[place].widget.OnClick.Invoke();
        scroll.ShowInMiddle(itemSlots[place].Object);
    }

    public void DeleteSlot(int slot)
    {
        itemSlots[slot].Object.Destroy();
        itemSlots.RemoveAt(slot);
        idSlotOld = 0;
        StartRoutine(ClearUI());
    }

    /// <summary>Every cell takes its new place.</summary>
    IEnumerator<Wait> ClearUI()
    {
        yield return Wait.FrameEnd;
        foreach (var cell in itemSlots) cell.Init();
        conten.Reposition();
        scroll.ResetPosition();
    }
}
