namespace Tavro.HeroUI;

/// <summary>The choice of a hero: one index that the list, the figures and the panels of the scene follow, and its buttons.</summary>
public sealed class SelectCharacterData : SingletonMono<SelectCharacterData>
{
    /// <summary>The chosen hero's place in the profile's list.</summary>
    public DataIndex dataPlayer = null!;

    /// <summary>Takes the cell at a place out of the list.</summary>
    [Live] public Action<int>? deleteSlot { get; set; }

    static List<DataCreatePlayerInfo> Heroes => SelectCharacterManager.dataCreatePlayerInfos;

    protected override void OnWake()
    {
        base.OnWake();
        dataPlayer ??= Object.GetOrAdd<DataIndex>();
    }

    public void ButtonStart()
    {
        if (SelectCharacterManager.Instance is not { IsLeaving: false } scene || dataPlayer.Index >= Heroes.Count) return;
        scene.PlayGamePlayer(dataPlayer.Index);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventPlayChar, Heroes[dataPlayer.Index].idPlayer);
    }

    public void ButtonDelete()
    {
        var chosen = dataPlayer.Index;
        if (chosen >= Heroes.Count) return;
        SelectCharacterManager.Instance?.DeleteSlotPlayer(chosen, () =>
        {
            deleteSlot?.Invoke(chosen);
            if (Heroes.Count > 0) dataPlayer.Index = 0;
        });
    }
}
