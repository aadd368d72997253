namespace Tavro.HeroUI;

/// <summary>The window that shows a hero in one of its costumes.</summary>
public sealed class PanelEquipController : AnimatorPanel
{
    [Live] public List<SkinData> skinDatas = [];
    [Live] public int index;
    [Live] public bool isPurchase;

    public void Show(List<SkinData> skinDatas, int index, bool isPurchase)
    {
        this.skinDatas = skinDatas;
        this.index = index;
        this.isPurchase = isPurchase;
        Manager?.OpenPopupAndCloseParent(windowType);
    }
}
