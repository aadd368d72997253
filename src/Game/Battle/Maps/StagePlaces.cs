namespace Tavro.Battle;

/// <summary>What tells one stage of a map from another. All light is behind the fighters: they, their ground and all signs are as bright in each.</summary>
public sealed class StagePlace
{
    /// <summary>What falls on the scenery, and the more the further away that is.</summary>
    public Colour light = Colour.White;

    /// <summary>What the scenery vanishes in; its alpha says how much of the horizon does.</summary>
    public Colour haze = Colour.Clear;

    /// <summary>Times the size of the nearest scenery, and of that behind it; 0 leaves it out.</summary>
    public float near = 1, middle = 1;

    /// <summary>World units that the sky is further on, so that the sun is elsewhere or out of sight.</summary>
    public float sky;

    /// <summary>Whether the map's landmark is seen from here.</summary>
    public bool hasLandmark;

    public SceneObject? weather;

    /// <summary>What lies about here in place of what the map has.</summary>
    public SceneObject? trap;

    /// <summary>Seconds between two of them; 0 leaves that to the map, and so does no <see cref="ground"/>.</summary>
    public float trapEvery;

    public TypeGround? ground;

    /// <summary>Times the width of the map's sections.</summary>
    public float width = 1;

    /// <summary>What a stage asks of its player, where that is not the map's.</summary>
    public void Rule(ManagerMapPVE map)
    {
        map.objTrap = trap ?? map.objTrap;
        if (trapEvery > 0) map.timeSpawnTrap = trapEvery;
        map.typeGround = ground ?? map.typeGround;
        map.sectionWidth *= width;
    }
}

/// <summary>Makes a place of its own of each stage: it lies further along its map's road than the one before, in another light and weather.</summary>
public sealed class StagePlaces : Component
{
    /// <summary>World units from a stage's beginning to the next one's.</summary>
    const float WayOfStage = 67;

    const float FollowOfNear = .3f, FollowOfMiddle = .6f, FollowOfSky = 1;

    /// <summary>A sky keeps its own colours under the haze, or it would be a bare wall.</summary>
    const float HazeOfSky = .55f;

    /// <summary>The stages take them in turn.</summary>
    public List<StagePlace> places = [];

    /// <summary>What the gates and rifts of every other stage wear; the rest are purple, as everywhere in the country.</summary>
    public string gate = "";

    public SceneObject? landmark;

    const float SecondsOfDawn = 2.5f;

    /// <summary>Before the map wakes.</summary>
    public void Settle(SceneObject map, int stage)
    {
        var place = places[stage % places.Count];
        foreach (var layer in map.GetAll<BackdropRenderer>(true))
        {
            var distance = layer.Follow.X;
            layer.Object.LocalPosition -= new Vector3((1 - distance) * WayOfStage * stage, 0, 0);
            if (distance <= 0) continue;
            // Half of it already falls on what is near, or a stage would only change at its horizon.
            var share = MathF.Sqrt(distance);
            layer.Colour = Colour.Lerp(Colour.White, place.light, share);
            layer.Fill = new Fill(place.haze.WithAlpha(1), place.haze.A * (distance < FollowOfSky ? distance : HazeOfSky));
            var size = distance switch { FollowOfNear => place.near, FollowOfMiddle => place.middle, _ => 1 };
            layer.Object.LocalScale *= size;
            layer.Object.Active = size > 0;
            if (distance == FollowOfSky) layer.Object.LocalPosition += new Vector3(place.sky, 0, 0);
        }
        landmark?.Active = place.hasLandmark;
        place.weather?.Copy(map);
        place.Rule(map.Get<ManagerMapPVE>()!);
        if (stage % 2 > 0) return;
        foreach (var figure in map.GetAll<Skeleton>(true)) figure.Look = gate;
    }

    /// <summary>The scenery gets the colours back that this stage's light and haze have taken.</summary>
    public void LightUp(SceneObject map) =>
        StartRoutine(Brighten([.. map.GetAll<BackdropRenderer>().Select(static layer => (layer, layer.Colour, layer.Fill))]));

    IEnumerator<Wait> Brighten((BackdropRenderer Layer, Colour Colour, Fill Fill)[] layers)
    {
        for (var share = 0f; share < 1;)
        {
            yield return Wait.Frame;
            share = Math.Min(share + Clock.Delta / SecondsOfDawn, 1);
            foreach (var (layer, colour, fill) in layers)
                (layer.Colour, layer.Fill) = (Colour.Lerp(colour, Colour.White, share), fill with { Share = fill.Share * (1 - share) });
        }
    }
}
