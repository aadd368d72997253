/*
 * Shows one piece's values, prices and coming look, and reports clicks on its two prices through
 * onClickUpgrade without charging or raising anything itself. UpdateUI brings new figures after a
 * change of the piece, while OnLevelHeroChange only judges again whether the buttons may be used.
 * Look links the steps: it tells the first showing from later ones, and lets the window notice a
 * new shape.
 */
namespace Tavro.HeroUI;

/// <summary>The card of one piece of equipment: what it gives, what its next level adds, and the two prices of that.</summary>
public sealed class TypeUIUpdateChar : Component
{
    internal const string Effect = "upgrade";
    const float EffectSeconds = .5f;

    public EquipmentType equipmentType;
    public Sprite ImgType = null!;
    public RarityFrame frame = null!;
    public Label txtLevel = null!, txtValueNext = null!, txtPriceGold = null!, txtPriceGem = null!;
    public Counter txtValue = null!;
    public SceneObject arrow = null!;

    /// <summary>The next shape of the piece, and the level that brings it: something to look forward to, beyond a few points more.</summary>
    public SceneObject later = null!;
    public Sprite laterLook = null!;
    public Label laterLevel = null!;

    /// <summary>In the place of the prices, behind the last level.</summary>
    public SceneObject finished = null!;

    public Button btnUpdateGold = null!, btnUpdateGem = null!;
    public Arranger grid = null!;
    public Skeleton? layAnim;
    public Cheer cheer = null!;

    /// <summary>Sets the level in the test mode.</summary>
    public TextField? inputChest;

    [Live] public int valgold = int.MaxValue, valgem = int.MaxValue;

    public Action<EquipmentType, TypeResources, int>? onClickUpgrade;

    /// <summary>Which of its shapes the piece has; -1 before the first is shown.</summary>
    [Live] public int Look { get; private set; } = -1;

    /// <summary>
    /// Needs a living MainMenuController that has stats for this type.
    /// </summary>
    LevelBase Level => MainMenuController.Instance!.EquipmentStatDict[equipmentType].LevelEquip;

    protected override void OnEnabled()
    {
        inputChest?.Object.Active = GameManager.Instance.isTest;
        txtValue.Jump(txtValue.Value);
        PlayEffect();
    }

    /// <summary>
    /// Passes on the prices last stored by UpdateUI in each frame, not only when they change.
    /// </summary>
    protected override void OnFrame()
    {
        Costs.Show(txtPriceGold, TypeResourcesValue.Gold, valgold);
        Costs.Show(txtPriceGem, TypeResourcesValue.Soul, valgem);
    }

    /// <summary>
    /// PlayEffect starts only while the light is off, so one left on here would block the next.
    /// </summary>
    protected override void OnDisabled() => layAnim?.Object.Active = false;

    public void UpdateUI(int level, int iconId, Stat.Stat stat, Stat.Stat statNext, ResourceCollection resources)
    {
        ImgType.Image = Art.Of(GameManager.Instance.GetIcon(equipmentType, iconId));
        frame.ShowGear(iconId);
        txtLevel.Text = "Lv." + LevelBase.Displayed(level);
        // Must run before Look is set, because a Look below zero marks the first showing.
        ShowValues(stat.BaseValue, statNext.BaseValue);
        Look = iconId;
        ShowLaterLook(level);

        (valgold, valgem) = (resources.GetResource(GrowthPrice.Gold), resources.GetResource(GrowthPrice.Soul));
        (txtPriceGold.Text, txtPriceGem.Text) = (UtilityGame.ConvertKMT(valgold), UtilityGame.ConvertKMT(valgem));
        (btnUpdateGold.Object.Active, btnUpdateGem.Object.Active) = (valgold > 0, valgem > 0);
        // Comes after the buttons are switched, as a price of zero hides its button and changes
        // what has to be arranged.
        grid.Reposition();

        Offer(level, GameManager.Instance.HeroLv.Lv);
        arrow.Active = level < EquipmentStat.LastLevel;
        finished.Active = !arrow.Active;
        // Replaces the gain that ShowValues has just written, so it has to come later.
        if (!arrow.Active) txtValueNext.Text = Localize.GetLocalizedString("max");
    }

    void ShowLaterLook(int level)
    {
        // Walks up from the present level to the first with another icon. If levels 3 and 4 have
        // icon 1 and level 5 has icon 2, a piece at 3 stops at 5. If the last level still has the
        // same icon, the preview is hidden. Level data must exist for each level passed.
        var levels = ObjectDataManager.Instance.equipmentCollection;
        while (level < EquipmentStat.LastLevel && levels.GetDataLevel(level)!.IconId == Look) level++;
        var look = levels.GetDataLevel(level)!.IconId;
        later.Active = look != Look;
        laterLook.Image = Art.Of(GameManager.Instance.GetIcon(equipmentType, look));
        laterLevel.Text = "Lv." + LevelBase.Displayed(level);
    }

    void ShowValues(float now, float next)
    {
        var isChance = equipmentType == EquipmentType.Amulet;
        // An amulet's value is a fraction shown in percent, so 0.125 becomes 12.5 and then 13.
        // Other values lose their decimals: 12.9 becomes 12.
        long Whole(float value) => isChance ? (long)MathF.Round(value * 100, MidpointRounding.AwayFromZero) : (long)value;
        // Set before the number is, since the gain below is written in the same form.
        txtValue.Write = value => isChance ? $"+{value}%" : $"+{value}";
        // The first value is put there at once; later ones go through Value.
        if (Look < 0) txtValue.Jump(Whole(now));
        else txtValue.Value = Whole(now);
        txtValueNext.Text = txtValue.Write(Whole(next - now));
    }

    public void OnLevelHeroChange(object? sender, LevelChangeEventArgs args) => Offer(Level.Lv, args.NewLevel);

    void Offer(int level, int heroLevel)
    {
        // The last level is tested first, so its message wins. Otherwise a piece must be below the
        // hero: at level 4 it is held back by a hero at 4 and free with one at 5. No hindrance
        // leaves null, and the buttons usable.
        var hindrance = level >= EquipmentStat.LastLevel ? "string_max_level" : level >= heroLevel ? "label_gear_level_rule" : null;
        foreach (var button in new[] { btnUpdateGold, btnUpdateGem }) button.UsableUnless(hindrance is null ? null : Localize.GetLocalizedString(hindrance));
    }

    public void ClickButtonGold() => onClickUpgrade?.Invoke(equipmentType, TypeResources.Resources, GrowthPrice.Gold);

    public void ClickButtonSoul() => onClickUpgrade?.Invoke(equipmentType, TypeResources.Resources, GrowthPrice.Soul);

    /// <summary>Only for a level that was paid: a click alone has earned no light.</summary>
    public void Celebrate()
    {
        cheer.Play();
        PlayEffect();
    }

    void PlayEffect()
    {
        // Does nothing without a light, or while one is still shining, so two routines never
        // switch the same light.
        if (layAnim is { Object.Active: false }) StartRoutine(Shine(layAnim));
    }

    static IEnumerator<Wait> Shine(Skeleton light)
    {
        light.Object.Active = true;
        light.Play(1, Effect);
        yield return Wait.Seconds(EffectSeconds);
        light.Object.Active = false;
    }

    public void ChestLevel()
    {
        // Typed levels start at 1 and stored ones at 0: 5 is stored as 4, while 0 or less is
        // stored as 0. Text that is no number is ignored.
        if (GameManager.Instance.isTest && int.TryParse(inputChest?.Text, out var shown)) Level.SetLevel(Math.Max(shown, 1) - 1);
    }
}
