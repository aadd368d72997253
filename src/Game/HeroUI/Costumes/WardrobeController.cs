/*
 * Lists the owned costumes and keeps their buttons in step with what is worn. UpdateInfo gives
 * each cell its costume, while ResetState only has the cells look again. Equip and UnEquip of a
 * cell go up to ControlCostume, which changes what is worn and then calls ResetState for the whole
 * list, as the costume worn before has to change too.
 */
namespace Tavro.HeroUI;

/// <summary>Every costume that the player owns, those of the selected hero first.</summary>
public sealed class WardrobeController : Component
{
    public CellList content = null!;

    public void UpdateInfo(List<SkinData> skins) => content.Show(skins, static (ItemWardrobeCostume cell, SkinData skin) => cell.SetValue(skin));

    public void ResetState()
    {
        foreach (var cell in content.Cells<ItemWardrobeCostume>()) cell.ResetState();
    }
}

public sealed class ItemWardrobeCostume : CostumeCell
{
    public Sprite card = null!;
    public SpriteImage? ownedCard, wornCard;
    public SceneObject equipButton = null!, unEquipButton = null!, tick = null!;

    /// <summary>Says whose it is, in the place of the buttons.</summary>
    public Label owner = null!;

    public Cheer cheer = null!;

    public bool IsEquip => CostumeTrade.IsWorn(skinData);

    public override void SetValue(SkinData skin)
    {
        base.SetValue(skin);
        owner.Text = UtilityGame.Format(Localize.GetLocalizedString("only_for_character"), ObjectDataManager.Instance.GetHero(skin.PlayerId).NameLocalize);
        ResetState();
    }

    /// <summary>
    /// IsEquip is asked afresh and demands the selected hero, so another hero's costume shows its
    /// owner and neither button.
    /// </summary>
    public void ResetState()
    {
        var fits = skinData.PlayerId == GameManager.Instance.selectedHeroId;
        owner.Object.Active = !fits;
        equipButton.Active = fits && !IsEquip;
        unEquipButton.Active = tick.Active = IsEquip;
        card.Image = IsEquip ? wornCard : ownedCard;
    }

    public void Equip()
    {
        Window.Equip(skinData);
        cheer.Play();
    }

    public void UnEquip() => Window.UnEquip();
}
