namespace Tavro.BattleUI;

/// <summary>Clears a mastered stage of the campaign without a fight, once or ten times: it pays what the last win did, and draws the loot anew.</summary>
public sealed class ControlUISkipBattle : ControlUISkipBase
{
    const int Many = 10;

    static readonly Item priceOfMany = Item.Of(TypeResourcesValue.Skip, Many);

    /// <summary>The server may answer between the two halves of a double click, which means one skip.</summary>
    const float RestSeconds = .5f;

    public Label txtTime = null!, txtTimeB = null!, txtGoldB = null!, txtEXPB = null!, txtLevel = null!, txtSkipx10 = null!;
    public Bar silderEXP = null!;
    public CellList gridAccessory = null!;

    /// <summary>In the place of the loot: it tells what will be shown there, and after a skip without any that nothing turned up.</summary>
    public Label nothingFound = null!;

    [Live] public TypeLevelMap typeMap;
    [Live] public int mapId, stageId;

    /// <summary>Of one clear.</summary>
    [Live] public int gold, goldBonus, exp, expBonus, stamina;

    /// <summary>What the latest skip has found.</summary>
    public readonly Dictionary<TypeResources, Dictionary<int, int>> resourceAccessory = [];

    double readyAt;

    static GameManager Game => GameManager.Instance;

    public void SetInfoBasePVE(TypeLevelMap typeLevelMap, int mapId, int stageId)
    {
        (typeMap, this.mapId, this.stageId) = (typeLevelMap, mapId, stageId);
        resourceAccessory.Clear();
    }

    // ---- showing ----

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        SetValueDialogPVE();
    }

    public void SetValueDialogPVE()
    {
        var maps = MapLevelManager.Instance;
        var (won, stage) = (maps.GetDataStage(typeMap, mapId, stageId) ?? new MapDataState(), maps.GetDataStageRaw(mapId, stageId));
        var difficulty = ObjectDataManager.Instance.listDataGameDifficult[UtilityGame.GetTypeMapId(typeMap)];
        (goldBonus, expBonus) = ((int)(stage.rwGold * difficulty.gold), (int)(stage.rwExp * difficulty.exp));
        (gold, exp, stamina) = (Math.Max(won.gold, 0), Math.Max(won.exp, 0), stage.stamina);

        txtTime.Text = BattleTexts.Duration(UtilityGame.ConvertSecond(won.clearTime));
        txtTimeB.Text = BattleTexts.Duration(UtilityGame.ConvertSecond(won.bestTime));
        (txtGold.Text, txtGoldB.Text) = (BattleTexts.Gain(gold), BattleTexts.Gain(goldBonus));
        (txtEXP.Text, txtEXPB.Text) = (BattleTexts.Gain(exp), BattleTexts.Gain(expBonus));
        txtStamina.Text = StaminaText(1);
        ShowLevel();
        silderEXP.Jump(silderEXP.Value);
        CreateAccessory();
    }

    protected override void ShowCosts()
    {
        Costs.Show(txtSkip, TypeResourcesValue.Skip, 1);
        Costs.ShowForTen(txtSkipx10, priceOfMany);
        Costs.Show(txtStamina, TypeResourcesValue.Stamina, stamina);
    }

    string StaminaText(int clears) => "-" + UtilityGame.ConvertKMT(stamina * clears);

    void ShowLevel() => (txtLevel.Text, silderEXP.Value) = (Game.HeroLv.UILevel.ToString(), Game.HeroLv.GetPercentExp());

    public void CreateAccessory() => ShowLoot(Loot.InCells(resourceAccessory));

    void ShowLoot(IEnumerable<LootShare> shares)
    {
        gridAccessory.Show(shares,
            static (ItemAccessoryWinLose cell, LootShare share) => cell.UpdateInfo(share.Kind, share.Id, share.Quantity, share.Multiplier));
        gridAccessory.GetInParents<ScrollView>()?.ResetPosition();
    }

    public void UpdateEffect(int value)
    {
        ClaimEffect(txtGold, BattleTexts.Gain((long)gold * value));
        ClaimEffect(txtGoldB, BattleTexts.Gain((long)goldBonus * value));
        ClaimEffect(txtStamina, StaminaText(value));
        ClaimEffect(value == 1 ? txtSkip : txtSkipx10);
    }

    // ---- skipping ----

    public void ClickSkipBattle() => CheckServer(() => OnClickSkip(1));

    public void ClickSkipBattleMore() => CheckServer(() => OnClickSkip(Many));

    public void CheckServer(Action action)
    {
        if (Clock.RealTime >= readyAt) ServerCheck.Then(this, _ => action());
    }

    public static void OpenBuySkipPVE() => Menu.OpenNotificationLackResource(TypeTabShop.Skip);

    public void OnClickSkip(int value)
    {
        if (Menu.CheckOrTell(TypeTabShop.Skip, value) && Menu.CheckOrTell(TypeTabShop.Stamina, value * stamina)) this.IfLootFits(() => SkipExecute(value));
    }

    public void SkipExecute(int value)
    {
        var pay = Item.Gold((int)Math.Min(ValueChecking.CheckedMulti((long)ValueChecking.CheckedAdd(gold, goldBonus), value), int.MaxValue));
        Game.Together(() =>
        {
            UpdateAccessory(value);
            SpendTickets(value);
            ResourcesUtil.Instance.AddResource(pay.type, pay.id, pay.value, true);
            Game.HeroLv.SetCurrentExp(Game.HeroLv.ExpCurrent + ValueChecking.CheckedMulti((long)ValueChecking.CheckedAdd(exp, expBonus), value));
            Game.SubStatmina(value * stamina);
            Game.managerFeatureMain.CheckEventStage(typeMap, mapId, stageId);
            Game.questManager.AddValueToQuest(QuestType.UseSkip, value);
            Game.SaveDataToLocal();
        });
        SaveCloudManager.BackUpIfOwn();
        readyAt = Clock.RealTime + RestSeconds;
        ShowLevel();
        // Emptied first, so that the cells arrive anew.
        ShowLoot([]);
        CreateAccessory();
        nothingFound.Text = Localize.GetLocalizedString("result_found_nothing");
        UpdateEffect(value);
        Claiming.Fly(txtGold, [pay]);
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.SkipBattle);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventPlayPVESkip, $"{typeMap}_{mapId * 1000 + stageId}_{value}");
    }

    public void UpdateAccessory(int numberSkip)
    {
        resourceAccessory.Clear();
        for (var clear = 0; clear < numberSkip; clear++) Log.Try(RandomAccessory);
        SaveAccessoryToLocal();
    }

    public void SaveAccessoryToLocal() => Loot.Grant(resourceAccessory);

    public void AddAccessory(TypeResources typeResource, int itemId, int quantity) => Loot.Add(resourceAccessory, typeResource, itemId, quantity);

    public void RandomAccessory()
    {
        var stage = mapId * UtilityGame.MAX_STAGE_IN_MAP + stageId;
        foreach (var group in Loot.GroupsDue(stage, typeMap))
        {
            if (group.GetItemRandom() is { } item) AddAccessory(item.type, item.id, item.value);
            if (Loot.IsSure(group)) Loot.DroppedGroups(stage).Add(group.group);
        }
    }
}
