namespace Tavro.HeroUI;

/// <summary>The window of costumes: those that the hero can buy, those that the player owns, and all that there are.</summary>
public sealed class ControlCostume : AnimatorPanel
{
    const float RebuildDelay = .02f;

    public StoreController store = null!;
    public WardrobeController wardrobe = null!;
    public CollecttionController collecttion = null!;

    [Live] public List<SkinData> skinsData = [], skinsDataOwned = [], skinsDataUnOwned = [], skinsDataCollection = [];

    public event Action? finishPurchase;

    static int HeroId => GameManager.Instance.selectedHeroId;

    static IEnumerable<int> AllHeroes => Enumerable.Range(0, ObjectDataManager.Instance.listSkinsData.Count).Select(UtilityGame.GetHeroId);

    static PanelEquipController? panelEquipController => SceneMainMenu.controls?.controlsUI.controlUIEquip;

    protected override void OnWake() => this.RegisterListener(EventID.BuySkinSuccess, (_, _) => FinishPurchase());

    public override void Open()
    {
        if (IsOpened) return;
        base.Open();
        if (skinsDataCollection.Count == 0) LoadCollection();
        UpdateInfo();
    }

    // ---- the lists ----

    public void UpdateInfo()
    {
        LoadEquip();
        store.UpdateInfo(skinsDataUnOwned);
        wardrobe.UpdateInfo(skinsDataOwned);
    }

    void LoadData() => skinsData = CostumeTrade.Of(HeroId);

    void LoadEquip()
    {
        LoadData();
        skinsDataOwned = skinsData.FindAll(static skin => skin.IsOwned);
        skinsDataUnOwned = [.. skinsData.Where(static skin => skin is { IsOwned: false, IsEvent: false }).Order(new PriorityComparer())];
        LoadDataOtherCharacter();
    }

    void LoadDataOtherCharacter() =>
        skinsDataOwned.AddRange(AllHeroes.Where(static hero => hero != HeroId).SelectMany(CostumeTrade.Of).Where(static skin => skin.IsOwned));

    void LoadCollection()
    {
        skinsDataCollection = [.. AllHeroes.SelectMany(static hero => ObjectDataManager.Instance.GetListSkinData(hero).Where(skin => skin.PlayerId == hero))];
        collecttion.UpdateInfo(skinsDataCollection);
    }

    // ---- buying ----

    public static void BuyGem(SkinData skin) => CostumeTrade.BuyWithSoul(skin);

    /// <summary>Tells that it is not for sale; a window that was hidden for this is shown again <paramref name="afterwards"/>.</summary>
    public static void ShowInfo(Action? afterwards = null) =>
        PopupManager.Instance.OpenNotification(UtilityGame.NotiRequireLevelGetSkin, actionClose: afterwards);

    void FinishPurchase()
    {
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.BuyPackage);
        // It leaves the store, and nobody would know where to take it off. The shop's own card says it.
        if (IsOpened || finishPurchase is not null) Get<TabHost>()!.Select("wardrobe");
        finishPurchase?.Invoke();
        CallLater(UpdateInfo, RebuildDelay);
    }

    // ---- looking closer ----

    public void SelectSkinStore(SkinData skin) => panelEquipController?.Show(skinsDataUnOwned, skinsDataUnOwned.IndexOf(skin), true);

    public void SelectSkinCollection(SkinData skin) => panelEquipController?.Show(skinsDataCollection, skinsDataCollection.IndexOf(skin), false);

    /// <summary>From the window that was opened over this one.</summary>
    public void ShowWardrobe()
    {
        panelEquipController?.Close();
        Get<TabHost>()!.Select("wardrobe");
    }

    // ---- wearing ----

    public void Equip(SkinData skin)
    {
        MainMenuController.Instance!.EquipSkin(skin.Id);
        wardrobe.ResetState();
    }

    public void UnEquip()
    {
        MainMenuController.Instance!.UnEquipSkin();
        wardrobe.ResetState();
    }

    public void ShowCostume() => Manager?.OpenPopupAndKeepParent(TypeWindowInMainMenu.Costume);

    public void CloseCostume() => ClosePanelOnly();
}

public sealed class CostumeTab : PageTab;

/// <summary>Marks the store's tab.</summary>
public sealed class TabStoreCostumeController : Component;
