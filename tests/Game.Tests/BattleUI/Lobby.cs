using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>The sample player of level 35 in the main menu, with 100 stamina, 950 souls and 5 tickets; every mode is open.</summary>
public abstract class Lobby : InMainMenu
{
    protected Lobby() => game.World.Run(.5);

    protected override void SetNumbers() => Numbers.SetFares();

    protected static int Done(QuestType quest) => GameManager.Instance.dataAccount.questData.allQuestState.Find(state => state.Row?.type == quest)!.value;

    protected static void FillMaterials()
    {
        while (!Profile.Inventory.isFullMaterial) ResourcesUtil.Instance.AddResource(TypeResources.Recipes, 0, 1, false);
    }

    /// <summary>The packs of this kind are suggested; Escape puts them away.</summary>
    protected void Lacks(TypeTabShop kind)
    {
        game.Play("wait suggestion/frame");
        Assert.Equal(kind, PopupManager.Instance.controlBuyItems!.typeTabShop);
        game.Play("run .5; press Escape; run .5");
    }

    protected void ChangeLevel(int level)
    {
        game.Dispose();
        game = new SampleGame(new SamplePlayer(Level: level));
        SetNumbers();
        game.World.Run(.5);
    }
}
