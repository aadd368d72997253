using static Tavro.Core.TypeWindowInMainMenu;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>Between the menu and the campaign.</summary>
public sealed class ReturnTests
{
    [Theory]
    [InlineData(1, "Amberwood 1-1", true), InlineData(19, "Sunken Court 2-4", false), InlineData(91, "Silkhollow 6-15", false)]
    public void Play_names_the_next_stage_and_leads_to_its_map(int level, string stage, bool invites)
    {
        using var visit = new Visit(level);
        Assert.Equal((stage, invites), (UI.controlUIBottom.nextStage.Text, UI.controlUIBottom.invitation.Playing));
        UI.controlUIBottom.invitation.Stop();
        visit.Play("click startPve");
        Assert.Equal(MapSelect, Window);
    }

    /// <summary>The whole campaign is won on Normal, and the first map up to Extreme.</summary>
    [Theory]
    [InlineData(0, 3, 0, 4, TypeLevelMap.Nightmare), InlineData(2, 14, 3, 0, TypeLevelMap.Hard), InlineData(5, 14, 5, -1, TypeLevelMap.None)]
    public void After_a_stage_the_next_one_is_offered_at_its_hardest(int map, int stage, int nextMap, int nextStage, TypeLevelMap difficulty)
    {
        using var visit = new Visit(91, () =>
        {
            for (var won = 0; won < 15; won++)
                foreach (var level in new[] { TypeLevelMap.Hard, TypeLevelMap.Extreme })
                    Books.Player.listDataMap[0].UpdateDataState(level, won, 3, 70, 70, 0, 0);
            (DataSceneManager.Instance.mapId, DataSceneManager.Instance.stageId) = (map, stage);
            SceneManager.Instance.eventChangeScene = TypeEventScene.OpenStage;
        });
        Assert.Equal((nextMap, nextStage < 0 ? MapSelect : MapRequest), (UI.controlMapLevel!.indexMap, Window));
        if (nextStage < 0) return;
        var request = UI.controlRequestMap!;
        Assert.Equal((nextMap, nextStage, difficulty), (request.indexMap, request.stageId, request.typeMap));
        visit.Play("press Escape");
        Assert.Equal((nextMap, MapSelect), (UI.controlMapLevel.indexMap, Window));
    }
}
