using System.Numerics;
using Tavro.BattleUI;
using Tavro.Core;

namespace Tavro.Baker;

/// <summary>Tells the game where the road of each map leads in its drawing, so that its lamps never stand beside it.</summary>
public sealed class RoadStep : IBakeStep
{
    public string Name => "roads";

    public int Version => 1;

    public IEnumerable<BakeJob> Plan(SourceFolder content) =>
        from file in content.In("art/campaign", "/land.svg")
        select new BakeJob(file, [file], output =>
        {
            var drawing = SvgFile.Load(content, file);
            if (drawing.Way is not { } way || way.Stages.Count() != UtilityGame.MAX_STAGE_IN_MAP)
                throw drawing.Error(drawing.Root, $"A map needs a road, a path whose data-stages names {UtilityGame.MAX_STAGE_IN_MAP} of its corners.");
            var middle = drawing.Numbers(drawing.Root, "data-anchor", 2) ?? throw drawing.Error(drawing.Root, "A map needs data-anchor, the screen's middle.");
            // The interface counts upwards.
            Vector2[][] stages = [.. way.Stages.Select((place, stage) => way.StepsFrom(stage).Prepend(place)
                .Select(spot => Vector2.Round(new Vector2(spot.X - middle[0], middle[1] - spot.Y))).ToArray())];
            output.Write(MapRoad.FileOf(drawing.Name), new MapRoad(drawing.Name, stages).ToString());
        });
}
