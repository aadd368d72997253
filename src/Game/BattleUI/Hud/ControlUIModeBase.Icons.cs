/*
 * Fills the hero's pictures and the row of chips from what the mode holds. InitIcons runs through
 * auto-play, ratios, power-ups and accessories and then lays out the grid; LoadIconPlayerInGame
 * sets the face and the buttons. Both read the mode's hero, so they have to wait until he exists.
 * During the fight OnOffBonusUI switches the potion chips.
 */
namespace Tavro.BattleUI;

/// <summary>The hero's pictures, and the row of chips that tells what makes them stronger in this battle.</summary>
public abstract partial class ControlUIModeBase
{
    public Grid grid = null!;

    /// <summary>The badges for twice, three times and five times.</summary>
    public List<SpriteImage> textureRatios = [];

    public SceneObject iconXP = null!, iconGold = null!;
    public Sprite textureIconXP = null!, textureIconGold = null!;
    public SceneObject iconPowerAtk = null!, iconPowerDef = null!, iconPowerHp = null!, iconPowerAtkSpeed = null!;
    public SceneObject iconDef = null!, iconAtk = null!, iconSpeed = null!;
    public Sprite IconFaceChar = null!, btnIconAttack = null!, btnIconJump = null!, btnIconDash = null!;

    public List<AccessoryChip> iconAccessories => ChipsOf(grid);

    /// <summary>
    /// Collected anew on each call, in the order of the row's children; children without an
    /// AccessoryChip are left out.
    /// </summary>
    protected static List<AccessoryChip> ChipsOf(Grid row) => [.. row.Object.Children.Select(static chip => chip.Get<AccessoryChip>()).OfType<AccessoryChip>()];

    public virtual void InitIcons()
    {
        CheckAuto();
        ShowRatio(iconXP, textureIconXP, Mode.ratioExp);
        ShowRatio(iconGold, textureIconGold, Mode.ratioGold);
        SceneObject[] powerUps = [iconPowerAtk, iconPowerHp, iconPowerAtkSpeed, iconPowerDef];
        foreach (var slot in Mode.dataPowerUp ?? [])
        {
            // The slot is an index into powerUps, so the array's order matters: 0 is attack, 1
            // health, 2 attack speed, 3 defence. A slot of 4 or -1 finds nothing and is logged.
            if (powerUps.ElementAtOrDefault(slot) is { } icon) icon.Active = true;
            else Log.Error("Type Power Up is not exist: " + slot);
        }
        if (DataSceneManager.Instance.isPowerUpVideo) iconPowerAtk.Active = iconPowerDef.Active = iconPowerHp.Active = true;
        InitIconsAccessory(Mode.dataHero.al, iconAccessories);
        // Comes last, because the steps above change which chips are active.
        grid.Reposition();
    }

    void ShowRatio(SceneObject icon, Sprite badge, int ratio)
    {
        if (ratio > 1) (icon.Active, badge.Image) = (true, GetRatioTexture(ratio));
    }

    /// <summary>
    /// Anything but 3 and 5 gets the first badge, so a ratio of 4 would show the same one as 2. The
    /// list needs three entries in this order.
    /// </summary>
    public SpriteImage GetRatioTexture(int ratio) => textureRatios[ratio switch { 5 => 2, 3 => 1, _ => 0 }];

    /// <param name="listAccessories">Pairs of id and level.</param>
    /// <param name="icons">Accessories beyond these are not shown.</param>
    public static void InitIconsAccessory(List<int> listAccessories, List<AccessoryChip> icons) => Log.Try(() =>
    {
        // Pair i lies at 2i and 2i + 1. With [7, 2, -1, 0, 9, 1] and two chips, the first shows 7,
        // the second is left as it was for its negative id, and 9 has no chip. An odd number at
        // the end is dropped by the division.
        for (var i = 0; i < Math.Min(listAccessories.Count / 2, icons.Count); i++)
            if (listAccessories[2 * i] >= 0)
                icons[i].Show(listAccessories[2 * i]);
    });

    public virtual void OnOffBonusUI(TypeBonusInMap typeBonus, bool value, bool isEnemy)
    {
        ChipOf(typeBonus, iconDef, iconSpeed, iconAtk)?.Active = value;
        grid.Reposition();
    }

    protected static SceneObject? ChipOf(TypeBonusInMap potion, SceneObject defence, SceneObject speed, SceneObject attack) =>
        potion switch { TypeBonusInMap.Def => defence, TypeBonusInMap.Speed => speed, TypeBonusInMap.Atk => attack, _ => null };

    public virtual void LoadIconPlayerInGame()
    {
        // The buttons go by the controller's id, the face by the hero's data.
        var (icons, assets) = (ObjectDataManager.Instance.listIconPlayerInGame[Mode.mController.id], Templates.Current.Assets);
        IconFaceChar.Image = SkinPlayer.FaceOf(Mode.dataHero);
        btnIconAttack.Image = assets.Get<SpriteImage>(icons.attack);
        btnIconJump.Image = assets.Get<SpriteImage>(icons.jump);
        btnIconDash.Image = assets.Get<SpriteImage>(icons.dash);
    }
}

/// <summary>A worn accessory on the HUD.</summary>
public sealed class AccessoryChip : Component
{
    public Sprite icon = null!;

    public void Show(int id)
    {
        icon.Image = ObjectDataManager.Instance.GetIconAccessory(AccessoriesHelper.GetAccessoryData(id).spriteName);
        Object.Active = true;
    }
}
