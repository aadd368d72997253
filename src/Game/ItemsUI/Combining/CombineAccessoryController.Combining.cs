namespace Tavro.ItemsUI;

/// <summary>Asking, paying and rolling. The price and the outcome are one save, made before the show begins.</summary>
public sealed partial class CombineAccessoryController
{
    /// <summary>Every card keeps the level. With these two the copy is lost, with the second for half its materials; all others keep the copy, too.</summary>
    const int PlainCard = 0, MaterialCard = 1;

    /// <summary>Keeps fingers off while the altar works.</summary>
    public SceneObject block = null!;

    /// <summary>Added to the chance, and not shown.</summary>
    public float rateWatchVideo;

    [Live] public bool success;
    [Live] public ItemGroup? dataMaterialReturn;

    int levelBefore;

    public string notiCombine => Question + (MayLoseLevel ? $"\n{Risk}" : "");

    string Question => item1!.level == item2!.level
        ? UtilityGame.Text("combine_ask_twin", NameOf(item1))
        : UtilityGame.Text("combine_ask", NameOf(item2), NameOf(item1));

    bool MayLoseLevel => item1!.level > 0 && cardData is null;

    string Risk => UtilityGame.Format(Localize.GetLocalizedString("combine_risk"), NameOf(item1!));

    string NameOf(ItemAccessories copy) => data1!.NameLocalize + (copy.level > 0 ? $" +{copy.level}" : "");

    public void OnClickCombineBuyGold() => AskToCombine(gridButton.Gold);

    public void OnClickCombineBuyGem() => AskToCombine(gridButton.Gem);

    /// <summary>The server's reply may be long in coming: it acts on what the player agreed to, or not at all.</summary>
    void AskToCombine(Item price)
    {
        // A second finger on the other price would add it to a question that is not about it.
        if (PopupManager.Instance.IsNotificationOpening || !Owned.CheckOrSuggest(price)) return;
        var agreed = Choice;
        OpenPopupNotiCombine(() =>
        {
            if (Choice != agreed || !IsAllThere()) LoadPage();
            else if (Owned.CheckOrSuggest(price))
            {
                GameManager.Instance.Together(() =>
                {
                    Owned.SubResource(price, true);
                    Combine();
                });
                SaveCloudManager.BackUpIfOwn();
            }
        });
        PopupManager.Instance.controlNotification!.txtDes.Text += Costs.LineFor(price);
    }

    (ItemAccessories?, int?, ItemAccessories?, int?, int?) Choice => (item1, item1?.level, item2, itemCard?.idItem, itemCrystal?.idItem);

    bool IsAllThere() =>
        Owned.Owns(TypeResources.Accessory, item1!, 1) && Owned.Owns(TypeResources.Accessory, item2!, 1) &&
        !listAccessoryEquip.Contains(item2!.idOnInventory) && ((itemCard ?? itemCrystal) is not { } help || Owned.Owns(help.type, help, 1));

    public void OpenPopupNotiCombine(Action action) => PopupManager.Instance.OpenNotification(notiCombine, () =>
    {
        if (GameManager.Instance.isTest) action();
        else ServerCheck.Then(this, _ => action());
    }, true);

    public void Combine()
    {
        var (main, copy, card) = (item1!, item2!, cardData?.id);
        success = RandNumber.Random01() <= Rate + (crystalData?.value ?? 0) + rateWatchVideo;
        if ((itemCrystal ?? itemCard) is { } help) Owned.SubResource(help.type, help.idOnInventory, 1, true);

        levelBefore = main.level;
        if (success) main.level++;
        else if (card is null) main.level = Math.Max(0, main.level - 1);
        if (success || card is null or PlainCard or MaterialCard) Owned.SubResource(TypeResources.Accessory, copy.idOnInventory, 1, true);
        dataMaterialReturn = !success && card == MaterialCard ? HalfTheMaterialsOf(copy) : null;
        if (dataMaterialReturn is not null) Owned.ReceiveItem(dataMaterialReturn);
        GameManager.Instance.SaveDataPlayerCreated();

        this.PostEvent(EventID.ChangeAccessoryEquipped);
        BeginShow();
    }

    /// <summary>Each level of the copy counts as one more accessory. Nothing where no half comes to a whole piece.</summary>
    static ItemGroup? HalfTheMaterialsOf(ItemAccessories copy)
    {
        var returned = AccessoriesHelper.GetRecipesDataByAccessoryId(copy.idItem).materialsRequired
            .ConvertAll(needed => new Item(TypeResources.Materials, needed.idMat, needed.count * (copy.level + 1) / 2))
            .FindAll(static item => item.value > 0);
        return returned.Count > 0 ? new ItemGroup { allItem = returned } : null;
    }
}
