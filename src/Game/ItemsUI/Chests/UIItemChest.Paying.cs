namespace Tavro.ItemsUI;

/// <summary>Paying for an opening. The price and what the chest held are one save.</summary>
public sealed partial class UIItemChest
{
    static ResourcesUtil Owned => ResourcesUtil.Instance;

    /// <summary>
    /// The most that were opened at once for nothing or for keys since the player last agreed to a price. Whoever is used to that button may not see that it
    /// now takes gold.
    /// </summary>
    int Unpaid
    {
        get => mostUnpaid.Value.GetValueOrDefault(Data.id);
        set => mostUnpaid.Value[Data.id] = value;
    }

    /// <summary>By chest, and since the game began: there may have been battles in between.</summary>
    static readonly WorldSlot<Dictionary<int, int>> mostUnpaid = new(static () => []);

    public void RequestOpenSingleChest() => RequestSingle(false);

    public void RequestOpenMultiChest() => RequestMulti(false);

    /// <param name="isAgreed">The player was asked about the price.</param>
    void RequestSingle(bool isAgreed)
    {
        // A button that said "free" takes nothing, whatever the page hears while the reply is on its way.
        var wasFree = isFree;
        Request(now =>
        {
            if (wasFree || isFree) dataOpen.Trade(() => UseFreeOpening(now), OpenSingleChest);
            else if (keyData.count >= 1) dataOpen.Trade(() => UseKeys(1), OpenSingleChest);
            else if (MayPay(Data.priceSingle, 1, isAgreed, RequestSingle))
                dataOpen.Trade(OpenSingleChest, () => Owned.SubResource(Data.priceSingle, true));
        });
    }

    void RequestMulti(bool isAgreed) => Request(_ =>
    {
        if (keyData.count >= KeysForMulti) dataOpen.Trade(() => UseKeys(KeysForMulti), OpenMultiChest);
        else if (MayPay(Data.priceMulti, KeysForMulti, isAgreed, RequestMulti))
            dataOpen.Trade(() => Owned.SubResource(Data.priceMulti, true), OpenMultiChest);
    });

    /// <summary>Too few keys for a multi opening are as many single ones.</summary>
    void RequestOpenRest()
    {
        if (keyData.count >= KeysForMulti) RequestOpenMultiChest();
        else
            Request(_ =>
            {
                var keys = (int)keyData.count;
                if (keys > 0) dataOpen.Trade(() => UseKeys(keys), () => Announce(false, keys));
            });
    }

    /// <summary>Most of what lies in a chest may be for heroes who have come much further.</summary>
    public static string AfterLevelOf(Item goods, string question)
    {
        if (goods.type != TypeResources.ChestItem) return question;
        var level = ObjectDataManager.Instance.accessoriesData.CratesDataDict[goods.id].UsualLevel;
        return level <= GameManager.Instance.HeroLv.UILevel ? question
            : $"{XMathf.ToUITextFormat(UtilityGame.Text("chest_for_level", level), CraftAccessoriesController.Warning)}\n{question}";
    }

    /// <param name="again">Runs after a yes: by then the chest may be free.</param>
    bool MayPay(Item price, int count, bool isAgreed, Action<bool> again)
    {
        if (!Costs.Check(price)) return false;
        if (isAgreed || Unpaid < count && !Costs.IsDear(price)) return true;
        var goods = count > 1 ? $"{count} × {nameLabel.Text}" : nameLabel.Text;
        var question = AfterLevelOf(new Item(TypeResources.ChestItem, Data.id, count), Costs.Question("chest_ask", goods, price));
        PopupManager.Instance.OpenNotification(question, Agree, true);
        return false;

        void Agree()
        {
            Unpaid = 0;
            again(true);
        }
    }

    void Request(Action<DateTime> open) => ServerCheck.Then(this, now =>
    {
        if (this.HasRoomOrTell(TypeResources.Recipes)) open(now);
    });

    void UseFreeOpening(DateTime now)
    {
        FreeChest.Use(Data, now);
        isFree = false;
        Unpaid = Math.Max(Unpaid, 1);
    }

    void UseKeys(int count)
    {
        keyData.count -= count;
        Unpaid = Math.Max(Unpaid, count);
        Owned.SubResource(TypeResources.KeyItem, keyData.idOnInventory, count, true);
    }

    public void OpenSingleChest() => Announce(false);

    public void OpenMultiChest() => Announce(true);

    void Announce(bool isMulti, int singles = 1)
    {
        (dataOpen.isMultiChest, dataOpen.singles, dataOpen.openRest) = (isMulti, singles, RequestOpenRest);
        this.PostEvent(EventID.OpenChest, dataOpen);
    }
}
