/*
 * Draws one day's cell in the gift calendar: its picture, amount, tick and glow. The calendar
 * calls UpdateItem first, because the picture and the sheet depend on the id and data stored
 * there, then SetCollected and SetDue. The glow object doubles as the sign that the cell is due:
 * while it exists, a click is passed on to the calendar's ClaimToday. A second small component
 * sets the speed of the glow's animation.
 */
namespace Tavro.RewardsUI;

/// <summary>One day of the calendar of gifts.</summary>
public sealed class ItemDailyReward : Component
{
    const int PictureSize = 100;

    // The heaps grow with the days: gold every fifth, the others every tenth.
    static readonly string[] goldHeaps = ["small_gold", "big_gold", "huge_gold", "nightmare_gold", "bigchest_gold"];
    static readonly string[] soulHeaps = ["gem_3", "gem_4", "big_soul"];
    static readonly string[] staminaHeaps = ["stamina_1", "normal_stamina", "big_stamina"];

    public Colour goldColor, gemColor, skipColor;
    public Label txtName = null!, txtValue = null!;
    public Label? txtRatio;
    public Sprite sheet = null!, sprItem = null!;
    public Button btnItem = null!;
    public SceneObject objColleted = null!, glowTemplate = null!;

    [Live] public int id;
    [Live] public ItemDaily itemData = null!;

    /// <summary>The glow, which only today's cell has.</summary>
    [Live] public SceneObject? objEffect;

    public void UpdateItem(int id, ItemDaily itemData)
    {
        (this.id, this.itemData) = (id, itemData);
        var (reward, ratio) = (itemData.reward, DailyGifts.RatioOf(itemData));
        txtName.Text = UtilityGame.Format(Localize.GetLocalizedString("day_number"), id + 1);
        // A skin's value picks the skin and is no amount, so nothing is written for it.
        txtValue.Text = reward.type == TypeResources.Skin ? "" : UtilityGame.ConvertKMT(reward.value);
        txtRatio?.Text = $"x{ratio}";
        txtRatio?.Object.Active = ratio > 1;
        (sprItem.Image, txtValue.Ink) = LookOf(reward);
        sprItem.SetNativeSizeUi(PictureSize, PictureSize, true);
    }

    (SpriteImage?, Colour) LookOf(Item reward)
    {
        // The id names a kind of resource only beside the type Resources, so the cases test both
        // together. A gift that matches no case gets no picture and white ink.
        var design = ObjectDataManager.Instance;
        return (reward.type, (TypeResourcesValue)reward.id) switch
        {
            (TypeResources.Resources, TypeResourcesValue.Gold) => (Heap(goldHeaps, 5), goldColor),
            (TypeResources.Resources, TypeResourcesValue.Soul) => (Heap(soulHeaps, 10), gemColor),
            (TypeResources.Resources, TypeResourcesValue.Stamina) => (Heap(staminaHeaps, 10), goldColor),
            (TypeResources.Resources, TypeResourcesValue.Skip) => (design.atlasInApp.GetSprite("normal_skip"), skipColor),
            (TypeResources.PowerUp, _) => (design.atlasInApp.GetSprite("power_up"), Colour.White),
            (TypeResources.Skin, _) when GameManager.Instance.HeroOfCostume(reward.id) is var hero =>
                (design.GetSkinById(hero).GetSprite(ObjectDataManager.GetSkinName(hero, reward.value)), Colour.White),
            _ when UtilityGame.IsItemInventory(reward.type) && AccessoriesHelper.GetItemData(reward.type, reward.id) is { } thing =>
                (design.GetIconAccessory(thing.spriteName), Colour.White),
            _ => (null, Colour.White),
        };

        // Whole division picks the heap, and the last one serves the later days too: for gold, id
        // 12 gives 12 / 5 = 2, huge_gold, and id 27 gives 5, cut to 4, bigchest_gold.
        SpriteImage? Heap(string[] heaps, int days) => design.atlasInApp.GetSprite(heaps[Math.Min(id / days, heaps.Length - 1)]);
    }

    public void SetCollected(bool isCollected)
    {
        objColleted.Active = isCollected;
        btnItem.Usable = !isCollected;
    }

    public void SetDue(bool isDue)
    {
        btnItem.Enabled = isDue;
        sheet.Image = Claiming.Picture(isDue ? "daily/day-today" : itemData.isSpecial ? "daily/day-special" : "daily/day");
        if (isDue)
        {
            // Made once and kept, so refreshing a due cell does not stack glows.
            objEffect ??= glowTemplate.Copy(Object);
            return;
        }
        objEffect?.Destroy();
        // Must be cleared along with the object, or OnClickButton would still take the cell for
        // today's, and it would get no new glow when due again.
        objEffect = null;
    }

    public void OnClickButton()
    {
        if (objEffect is not null) GetInParents<ControlTabStarterGift>()!.ClaimToday();
    }
}

/// <summary>Sets the pace of the glow around today's gift.</summary>
public sealed class DailyGiftEffect : Component
{
    public AnimatedSprite uiSpriteAnimation = null!;
    public int framePerSecond = 60;

    /// <summary>
    /// With 60 frames wanted and an animation rate of 30, the speed is 2. The animation must be set
    /// before this component is enabled.
    /// </summary>
    protected override void OnEnabled() => uiSpriteAnimation.Speed = framePerSecond / uiSpriteAnimation.Animation!.Rate;
}
