namespace Tavro.Battle;

/// <summary>Makes a place of its own of each stage: it lies further along its map's road than the one before, and later in the evening.</summary>
static class Evening
{
    /// <summary>World units from a stage's beginning to the next one's.</summary>
    const float WayOfStage = 67;

    static readonly Colour sunset = Colour.Parse("#ffd2cc"), night = Colour.Parse("#bd91ea");

    /// <summary>Only what lies behind the fighters, and the more the further away it is: they and the ground stay as bright as ever.</summary>
    public static void Fall(SceneObject map, int stage)
    {
        var hour = (float)stage / UtilityGame.MAX_STAGE_ID;
        var light = hour < .5f ? Colour.Lerp(Colour.White, sunset, 2 * hour) : Colour.Lerp(sunset, night, 2 * hour - 1);
        foreach (var layer in map.GetAll<BackdropRenderer>(true))
        {
            layer.Object.LocalPosition -= new Vector3((1 - layer.Follow.X) * WayOfStage * stage, 0, 0);
            layer.Colour = Colour.Lerp(Colour.White, light, Math.Max(layer.Follow.X, 0));
        }
    }
}
