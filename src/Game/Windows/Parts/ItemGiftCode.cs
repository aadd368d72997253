/*
 * Fills a cell with the picture, name and amount of one item, and answers a click with more about
 * it. SetItem records the item in ItemData and picks a filling method by its type; those methods
 * can also be called alone and then leave ItemData as it was. Pictures go through ShowIcon, which
 * resets frame and badge, so rarity and badge have to be set after it. OnClick goes by ItemData,
 * not by what is drawn.
 */
namespace Tavro.Windows;

/// <summary>A cell that shows one reward or price: a currency, something from the bag, a costume or a hero.</summary>
public class ItemGiftCode : Component
{
    public bool isCustomPositionWithSkinOrHero;
    public bool isLockSizeForSkinOrHero;
    public Sprite sprItem = null!;
    public Label txtName = null!;
    public Label txtValue = null!;
    public int widthMax = 100;
    public int heightMax = 88;
    public int widthMaxSkinOrHero = 120;
    public int heightMaxSkinOrHero = 103;
    public Vector3 positionCustomSkinOrHero;
    public Vector3 positionOrigin;
    public AnimatedSprite? animation;
    public Skeleton? spine;

    /// <summary>Shows an "x" instead of the amount.</summary>
    public bool isXValue;

    public Sprite? sprFragment;
    public RarityFrame? frame;

    /// <summary>
    /// Written only by SetItem and Clear. Each write also switches the button on this object, if it
    /// has one: null turns it off, a costume or hero turns it on.
    /// </summary>
    [Live]
    public Item? ItemData
    {
        get;
        private set
        {
            field = value;
            // Nobody shall press a currency and wait for an answer.
            Get<Button>()?.Enabled = value is { type: var type } && (UtilityGame.IsItemInventory(type) || type is TypeResources.Skin or TypeResources.Hero);
        }
    }

    protected static SpriteAtlas atlasInapp => ObjectDataManager.Instance.atlasInApp;

    public virtual void Clear() => ItemData = null;

    /// <summary>The content has changed; cells with a look of their own bring it up to date.</summary>
    public virtual void CallAfterSet() { }

    /// <summary>A recipe also tells the picture of what it makes; only some cells have room for it.</summary>
    public virtual void SetItemAccessory(string spriteName) { }

    /// <summary>
    /// A cell that is switched on again stays without its badge until the overload with a fragment
    /// name runs once more.
    /// </summary>
    protected override void OnDisabled() => HideBadge();

    void HideBadge()
    {
        if (sprFragment.Alive()) sprFragment.Object.Active = false;
    }

    /// <param name="item">What to show.</param>
    /// <param name="isXValue">Of no effect: the cell's own switch decides.</param>
    public void SetItem(Item item, bool isXValue = false)
    {
        // Has to come before the item is stored, since Clear sets ItemData to null; overrides drop
        // their old content here too.
        Clear();
        ItemData = item;
        // Undoes the shift that ShowPortrait makes, so a cell that goes from a hero to a currency
        // does not keep the hero's place.
        if (isCustomPositionWithSkinOrHero) sprItem.Object.LocalPosition = positionOrigin;
        switch (item.type)
        {
            // Draws nothing: picture and texts stay, and only ItemData changes before
            // CallAfterSet.
            case TypeResources.None: break;
            case TypeResources.Resources:
                SetInfo(UtilityGame.GetSpriteNameResources(item.id), ResourcesUtil.GetNameFromType(item.type, item.id), item.value);
                break;
            // Here id names the hero and value the costume, not an amount: id 3 with value 2 is
            // costume 2 of hero 3. ShowCostume reads the pair in the same way.
            case TypeResources.Skin: SetInfo(item.id, item.value, item.value); break;
            case TypeResources.Hero: SetInfo(item.id, ObjectDataManager.Instance.GetHero(item.id).NameLocalize); break;
            default: SetItemOfBag(item); break;
        }
        // ShowIcon has called this already, but before the size was fitted and the texts were
        // written. This call sees the finished cell, so an override must bear running more than
        // once for one item.
        CallAfterSet();
    }

    void SetItemOfBag(Item item)
    {
        // An unknown item ends here, with picture and texts untouched.
        if (AccessoriesHelper.GetItemData(item.type, item.id) is not { } found) return;
        SetItemInventory(found.spriteName, found.NameLocalize, item.value);
        // Only now, because SetItemInventory has just reset the frame to its plain look by way of
        // ShowIcon.
        frame?.Show(found.Rarity());
        if (found is RecipeData recipe) SetItemAccessory(AccessoriesHelper.GetAccessoryData(recipe.idAccessory).spriteName);
    }

    // ---- kinds ----

    public void SetInfo(string sprName, string name, long value)
    {
        // Without a picture ShowIcon is skipped, so frame, badge and icon stay, while the texts
        // below still change.
        if (atlasInapp.GetSprite(sprName) is { } picture) ShowIcon(picture, widthMax, heightMax);
        else Log.Error("Have not spriteName = " + sprName);
        // The name is a text key here, whereas SetItemInventory and ShowPortrait take a name that
        // is ready to show.
        txtName.Text = Localize.GetLocalizedString(name);
        txtValue.Text = isXValue ? "x" : UtilityGame.ConvertKMT(value);
    }

    /// <summary>All four have one name, so what this one raises stands below it.</summary>
    public void SetPowerUp(string picture, long count)
    {
        // Comes first because it overwrites the name to which the next statement adds a line.
        SetInfo(picture, "power_up", count);
        txtName.Text += "\n" + Localize.GetLocalizedString(picture switch
        {
            "power_up_tangdame" => "label_attack",
            "power_up_tanggiap" => "label_defence",
            "power_up_tocdodanh" => "label_attack_speed",
            _ => "label_health",
        });
    }

    /// <param name="heroId">-1 for the selected hero.</param>
    public void SetInfo(int heroId, int skinId, int value)
    {
        heroId = GameManager.Instance.HeroOfCostume(heroId);
        if (ObjectDataHelper.GetDataSkin(skinId, heroId) is not { } skin)
        {
            Log.Error(UtilityGame.Format("Skin is not exist: heroId: skinId: {0} {1}", heroId, skinId));
            return;
        }
        ShowPortrait(heroId, UtilityGame.GetSkinName(heroId, skinId), skin.SkinName);
    }

    public void SetInfo(int heroId, string name) => ShowPortrait(heroId, UtilityGame.GetSpriteHeroName(heroId), name);

    void ShowPortrait(int heroId, string picture, string name)
    {
        txtName.Text = name;
        txtValue.Text = "";
        if (isCustomPositionWithSkinOrHero) sprItem.Object.LocalPosition = positionCustomSkinOrHero;
        // ShowIcon fits the sprite to the new picture, so a cell with a locked size needs the old
        // one kept here and put back afterwards.
        var size = sprItem.Size;
        ShowIcon(ObjectDataManager.Instance.GetSkinById(heroId).GetSprite(picture), widthMaxSkinOrHero, heightMaxSkinOrHero);
        if (isLockSizeForSkinOrHero) sprItem.Size = size;
    }

    public void SetItemInventory(string spriteName, string name, int count)
    {
        ShowIcon(ObjectDataManager.Instance.GetIconAccessory(spriteName), widthMax, heightMax);
        txtName.Text = name;
        txtValue.Text = isXValue ? "x" : count.ToString();
    }

    /// <summary>Lays a badge over the icon, which tells that these are parts of something.</summary>
    public void SetItemInventory(string spriteName, string fragmentName, string name, int count)
    {
        // Must run before the badge is switched on, since ShowIcon hides it.
        SetItemInventory(spriteName, name, count);
        // The badge is a copy of the icon, made when first needed and used again by later calls as
        // long as it is alive.
        if (!sprFragment.Alive()) sprFragment = sprItem.Object.Copy(sprItem.Object, sprItem.Position).Get<Sprite>()!;
        sprFragment.Object.Active = true;
        sprFragment.Image = ObjectDataManager.Instance.GetIconAccessory(fragmentName);
        CallAfterSet();
    }

    /// <summary>
    /// Brings the cell back to a plain frame without a badge, fits the picture to the given bounds
    /// and switches the cell on, even if it was hidden before.
    /// </summary>
    void ShowIcon(SpriteImage? picture, int width, int height)
    {
        frame?.Show(null);
        HideBadge();
        sprItem.Image = picture;
        CallAfterSet();
        sprItem.SetNativeSizeUi(width, height, false);
        Object.Active = true;
    }

    // ---- effects ----

    public void PlayEffect() => animation?.Restart();

    /// <summary>
    /// Starts the animation on track 0 over by playing it again under its own name; an empty track
    /// is left alone.
    /// </summary>
    public void PlaySpine()
    {
        if (spine?.On(0) is { } playing) spine.Play(0, playing.Name);
    }

    // ---- touch ----

    /// <summary>Shows more about what it holds.</summary>
    public virtual void OnClick()
    {
        // Nothing to tell after Clear. A currency gets past this line but matches no branch below.
        if (ItemData is not { } item) return;
        Log.Try(() =>
        {
            if (UtilityGame.IsItemInventory(item.type)) ShowDetails(item);
            else if (item.type == TypeResources.Skin) ShowCostume(item);
            else if (item.type == TypeResources.Hero) ShowHero(item.id);
        });
    }

    void ShowDetails(Item item)
    {
        // The cell opens no window itself; it posts the data it found for whoever listens to the
        // event.
        if (AccessoriesHelper.GetItemData(item.type, item.id) is { } found) this.PostEvent(EventID.ShowInfoItem, found);
    }

    static void ShowCostume(Item item)
    {
        if (ObjectDataHelper.GetDataSkin(item.value, GameManager.Instance.HeroOfCostume(item.id)) is { } skin)
            SceneMainMenu.controls?.controlsUI.controlUIEquip?.Show([skin], 0, false);
    }

    static void ShowHero(int heroId)
    {
        // Outside the main menu there is no collection to open, so the click has no effect.
        if (SceneMainMenu.controls?.controlsUI is not { } menu) return;
        menu.controllerPanel.OpenPopupAndCloseParent(TypeWindowInMainMenu.Collection);
        menu.collections?.ShowHero(heroId);
    }
}
