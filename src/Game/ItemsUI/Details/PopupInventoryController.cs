namespace Tavro.ItemsUI;

/// <summary>
/// One thing from near by, with what can be done with it. As a window it is opened first and filled then; the book has one as
/// a page, which lacks all that only an owner needs.
/// </summary>
public sealed partial class PopupInventoryController : AnimatorPanel
{
    /// <summary>Goes before the description of accessories and recipes.</summary>
    public string colorDescriptionAccessory = "[FFE58BFF]";

    public RarityFrame frame = null!;
    public Sprite icon = null!;
    public Sprite? inlay;
    public SceneObject? iconFragment;

    /// <summary>Lights behind the thing, which take the colour of its rarity.</summary>
    public List<Sprite> glow = [];

    /// <summary>Carries the thing, and stands in the middle where nothing is written below it.</summary>
    public List<SceneObject> stand = [];

    public Label txtName = null!, txtRarity = null!, txtDescript = null!, txtStat = null!;
    public Label? txtTier, txtNotiCanNotEquip;

    /// <summary>What the properties are written on.</summary>
    public SceneObject? statField;

    public Stars star = null!;
    public Button? btnOptain;
    public Arranger? gridButton;

    /// <summary>Where rarity and stars stand with a line below them, and without; where they are, if these are not set.</summary>
    public Vector3? posRarityAccessory, posStarAccessory, posRarityRecipe, posStarRecipe;

    /// <summary>How far the <see cref="stand"/> sinks.</summary>
    public float standDrop;

    [Live] public TypeResources typeResource;
    [Live] public int idItem;

    /// <summary>None for a thing of the catalogue.</summary>
    [Live] public ItemAccessories? item;

    static Colour PlainGlow => UtilityGame.HexToColor("8F7CC8");

    // ---- things of the catalogue ----

    /// <summary>On the book's paper.</summary>
    static readonly Colour inkOfPossible = Colour.Parse("#7a4a40"), inkOfImpossible = Colour.Parse("#8f1f45");

    public void InitIAccessory(AccessoryData data)
    {
        Show(TypeResources.Accessory, data, null, data.rarity);
        ShowStat(data, 0);
        Note(data.heroIDRequired is [>= 0, ..] ? OnlyFor(data) : NeedsLevel(data));
        txtNotiCanNotEquip?.Ink = Hindrance(data) is null ? inkOfPossible : inkOfImpossible;
        Offer(btnOptain);
    }

    public void InitMaterial(MaterialData data, bool activeOptain)
    {
        Show(TypeResources.Materials, data, null, null);
        if (activeOptain) Offer(btnOptain);
    }

    public void InitFragmentAccessoryRandomInfo(FragmentRarityData data) =>
        Show(TypeResources.FragmentRarityAccessory, data, null, data.Rarity(), UtilityGame.Text("fragment_word"));

    public void InitFragmentAccessoryInfo(FragmentAccessoryData dataFragment)
    {
        var accessory = dataFragment.Accessory()!;
        Show(TypeResources.FragmentAccessory, dataFragment, null, accessory.rarity, UtilityGame.Text("fragment_word"));
        idItem = accessory.id;
        txtName.Text = accessory.NameLocalize;
        txtDescript.Text = UtilityGame.CraftFragmentAccessory(dataFragment.fragmentNeed, accessory.NameLocalize);
        ShowStat(accessory, 0);
    }

    // ---- what all of them do ----

    /// <summary>Shows what every thing has, and takes away all that the one before has left.</summary>
    void Show(TypeResources kind, BaseItem data, ItemAccessories? owned, RarityType? rarity, string? tier = null)
    {
        (typeResource, idItem, item, priceSell) = (kind, data.id, owned, data.priceSell);
        icon.ShowItem(data, frame, inlay);
        iconFragment?.Active = data is FragmentAccessoryData;
        var colour = data.Rarity() is { } rare ? UtilityGame.GetColorRarity(rare) : PlainGlow;
        foreach (var light in glow) light.Colour = colour.WithAlpha(light.Colour.A);
        txtName.Write(data.NameLocalize, rarity);
        txtDescript.Text = (data is AccessoryData or RecipeData ? colorDescriptionAccessory : "") + data.GetDescription();
        ShowRarity(rarity, tier);
        txtStat.Object.Active = false;
        statField?.Active = false;
        Note(null);
        foreach (var button in new[] { btnOptain, btnSell, btnEquip, btnUnEquip, btnCraft, btnCraftRandom, btnOpenCheat }) button?.Object.Active = false;
        SetSlider(false);
    }

    void ShowRarity(RarityType? rarity, string? tier)
    {
        txtRarity.Object.Active = star.Object.Active = rarity is not null;
        txtTier?.Object.Active = tier is not null;
        txtTier?.Text = tier ?? "";
        foreach (var part in stand) part.LocalPosition = new Vector3(0, rarity is null ? -standDrop : 0, 0);
        if (rarity is not { } known) return;
        txtRarity.Write(UtilityGame.GetLocalizeRarity(known), known);
        SetStar(AccessoryData.GetStar(known));
        txtRarity.Object.LocalPosition = (tier is null ? posRarityRecipe : posRarityAccessory) ?? txtRarity.Object.LocalPosition;
        star.Object.LocalPosition = (tier is null ? posStarRecipe : posStarAccessory) ?? star.Object.LocalPosition;
    }

    public void SetStar(int star)
    {
        this.star.Object.Active = true;
        this.star.Count = star;
    }

    void ShowStat(BaseItem data, int level)
    {
        txtStat.Text = data.GetStat(level) + (data is AccessoryData accessory ? WorthOfDefence(accessory, level) : "");
        txtStat.Object.Active = true;
        statField?.Active = true;
    }

    /// <summary>A percentage of defence says little to whoever does not know what it is taken off.</summary>
    static string WorthOfDefence(AccessoryData accessory, int level)
    {
        var points = DefenceWith([accessory.id, level]) - DefenceWith([]);
        return points > 0 ? $"\n[B9A9CF]{UtilityGame.Text("defence_gained", points)}" : "";
    }

    static int DefenceWith(List<int> worn) =>
        GameManager.GetHeroStat(Game.selectedHeroId, Game.currentDataPlayer, worn)?[Stat.StatType.PhysicalDefense] ?? 0;

    void Note(string? why)
    {
        tooYoung?.Text = "";
        OfferPlaces(false);
        txtNotiCanNotEquip?.Object.Active = why is not null;
        txtNotiCanNotEquip?.Text = why ?? "";
    }

    void Offer(Button? button, string? hindrance = null)
    {
        button?.Object.Active = true;
        button?.UsableUnless(hindrance);
        gridButton?.Reposition();
    }

    // ---- where it comes from ----

    /// <summary>Over the window that shows this.</summary>
    public void OnClickOptain()
    {
        Manager?.OpenPopupAndKeepParent(TypeWindowInMainMenu.Optain);
        TellWhereFrom();
    }

    /// <summary>In the place of the window that this one was opened from.</summary>
    public void OnClickOptainClose()
    {
        if (!Leave()) return;
        Manager?.OpenPopupAndCloseParent(TypeWindowInMainMenu.Optain);
        TellWhereFrom();
    }

    void TellWhereFrom() => SceneMainMenu.controls?.controlsUI.controlUIOptain?.Init(typeResource, idItem);
}
