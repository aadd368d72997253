namespace Tavro.ItemsUI;

/// <summary>What the page shows of the choice, and of the outcome. Both outcomes begin alike, so nothing changes before the altar tells.</summary>
public sealed partial class CombineAccessoryController
{
    /// <summary>The main accessory, its copy, the card or crystal, and what comes of them.</summary>
    public AltarIcon iconTop = null!, iconLeft = null!, iconRight = null!, iconBottom = null!;

    public PriceButtons gridButton = null!;
    public Label txtSuccessRate = null!, txtStatBeforeCombine = null!, txtStatAfterCombine = null!;

    /// <summary>Holds the two stat texts and the arrow between them; while nothing is chosen the rules stand in its place.</summary>
    public SceneObject comparison = null!, howTo = null!;

    /// <summary>Holds the chance and the prices, and fades while the altar works.</summary>
    public ClipPlayer terms = null!;

    /// <summary>What to choose next.</summary>
    public Label hint = null!;

    /// <summary>Says in words what came of it.</summary>
    public ClipPlayer verdict = null!;

    public Label txtVerdict = null!;
    public Colour inkOfSuccess, inkOfFailure;

    UpgradeAccessoryData Table => AccessoriesHelper.GetUpgradeAccessoryData(data1!.rarity);

    float Rate => Table.combineRate[item1!.level].rate;

    void LoadAltar()
    {
        LoadButtonCombine();
        LoadSuccessRate();
        LoadStat();
        LoadAnimBeforeCombine();
        LoadHint();
    }

    public void LoadButtonCombine()
    {
        if (item1 is null)
        {
            terms.Object.Active = false;
            return;
        }
        gridButton.Show(Table.goldPrices[item1.level].value, Table.soulPrices[item1.level].value,
            item2 is null ? Localize.GetLocalizedString("why_no_copy") : null);
        if (!terms.Object.Active) terms.Play(false);
    }

    public void LoadSuccessRate()
    {
        if (item1 is null) return;
        txtSuccessRate.Text = $"{UtilityGame.SuccessRate} {Percent(Rate)}%" + (crystalData is { } crystal ? $" [08ff00]+ {Percent(crystal.value)}%[-]" : "");

        // Cut off, but as it was written: in binary .53 is a hair less than 53 in a hundred.
        static int Percent(float share) => (int)((decimal)share * 100);
    }

    public void LoadStat()
    {
        (comparison.Active, howTo.Active) = (item1 is not null, item1 is null);
        txtStatBeforeCombine.Text = data1?.GetStat(item1!.level) ?? "";
        txtStatAfterCombine.Text = data1?.GetStat(item1!.level + 1) ?? "";
    }

    public void LoadAnimBeforeCombine()
    {
        var help = cardData ?? (BaseItem?)crystalData;
        iconTop.Show(data1, item1?.level ?? 0);
        iconLeft.Show(item2 is null ? null : data1, item2?.level ?? 0);
        iconRight.Show(help);
        var altar = combineAccessorySpineController;
        switch (item1, item2, help)
        {
            case (null, _, null): altar.Refresh(); break;
            case (null, _, _): altar.SelectItem3(); break;
            case (_, null, null): altar.SelectItem1(); break;
            case (_, null, _): altar.SelectItem13(); break;
            case (_, _, null): altar.SelectItem12(); break;
            default: altar.SelectItem123(); break;
        }
    }

    /// <summary>With all three chosen it tells what the third does: the first line of its description.</summary>
    void LoadHint() => hint.Text =
        item1 is null ? Localize.GetLocalizedString("label_choose_main")
        : item2 is null ? Localize.GetLocalizedString("label_choose_copy")
        : (cardData ?? (BaseItem?)crystalData)?.GetDescription().Split('\n')[0] ?? Localize.GetLocalizedString("label_choose_help");

    // ---- the show ----

    void BeginShow()
    {
        block.Active = true;
        GetInParents<ControlUIAccessories>()?.isComining = true;
        terms.Play(true);
        hint.Text = "";
        combineAccessorySpineController.Combine(success);
    }

    public void HideItemCenter()
    {
        iconLeft.Show(null);
        iconRight.Show(null);
    }

    public void HideItemTop() => iconTop.Show(null);

    public void HideItemClaim() => iconBottom.Show(null);

    public void ShowItemClaim()
    {
        iconBottom.Show(data1, item1!.level);
        Tell("combine_succeeded");
    }

    void ShowFailure() => Tell(item1!.level < levelBefore ? "combine_fell" : "combine_held");

    void Tell(string key)
    {
        txtVerdict.Text = UtilityGame.Format(Localize.GetLocalizedString(key), data1!.NameLocalize, item1!.level);
        txtVerdict.Ink = success ? inkOfSuccess : inkOfFailure;
        verdict.Replay();
    }

    /// <summary>The claim follows by itself, and only its end frees the page.</summary>
    public void EndCombineSuccess() { }

    public void EndClaim()
    {
        ResetCombine();
        LoadPage();
    }

    public void EndCombineFail()
    {
        EndClaim();
        if (dataMaterialReturn is null) return;
        this.PostEvent(EventID.ReceiveItemData, ItemDataPost.Received(dataMaterialReturn, Localize.GetLocalizedString("material_return"), isKeepParent: true));
    }

    public void ResetCombine()
    {
        item1 = item2 = itemCard = itemCrystal = null;
        LoadAnimBeforeCombine();
        HideItemClaim();
        tabAccessory.OnSelectTab();
        block.Active = verdict.Object.Active = false;
        GetInParents<ControlUIAccessories>()?.isComining = false;
    }
}
