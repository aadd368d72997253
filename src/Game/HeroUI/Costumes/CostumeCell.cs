namespace Tavro.HeroUI;

/// <summary>A costume with its name, as a picture or worn by its hero.</summary>
public abstract class CostumeCell : Component
{
    public Label txtName = null!;
    public Sprite? sprSkin;
    public HeroStand? stand;

    [Live] public SkinData skinData = null!;

    /// <summary>The language may have changed meanwhile.</summary>
    protected override void OnEnabled()
    {
        if (skinData is not null) txtName.Text = skinData.SkinName;
    }

    public virtual void SetValue(SkinData skin)
    {
        skinData = skin;
        txtName.Text = skin.SkinName;
        sprSkin?.Image = CostumeTrade.PictureOf(skin);
        stand?.Show(skin);
    }

    protected ControlCostume Window => GetInParents<ControlCostume>()!;
}
