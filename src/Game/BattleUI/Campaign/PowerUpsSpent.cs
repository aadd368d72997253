namespace Tavro.BattleUI;

/// <summary>
/// On the button that starts the battle: the power-ups that it will use up. The first is switched on by itself, and who overlooks its tick sees it here.
/// </summary>
public sealed class PowerUpsSpent : Component
{
    public BoxPowerUp box = null!;

    /// <summary>Their pictures, in the order of the box.</summary>
    public List<SceneObject> pictures = [];

    /// <summary>What lies beside them, and themselves.</summary>
    public Stack whole = null!, own = null!;

    protected override void OnFrame()
    {
        var isSame = true;
        for (var i = 0; i < pictures.Count; i++)
        {
            isSame &= pictures[i].Active == box.IsSwitchedOn(i);
            pictures[i].Active = box.IsSwitchedOn(i);
        }
        if (isSame) return;
        own.Object.Active = pictures.Exists(static picture => picture.Active);
        own.Reposition();
        whole.Reposition();
    }
}
