namespace Tavro.DevTools;

/// <summary>What makes a blow felt: a short hold, a spark, a number, a sound, a shaken camera.</summary>
static class Hits
{
    static readonly TextStyle plain = new() { Size = 34, Weight = 800, OutlineWidth = 4, Align = TextAlign.Centre };
    static readonly TextStyle strong = plain with { Size = 52, Colour = Colour.Parse("#ffe27a"), Foot = Colour.Parse("#f2b94b") };

    public static SceneObject Effect(Content content, SceneObject on, string name, Vector3 place)
    {
        var thing = new SceneObject(name) { LocalPosition = place };
        var pictures = thing.Add(new AnimatedSprite { Animation = content.Get<FrameAnimation>(name) });
        pictures.OnEnd.Add(thing.Destroy);
        return on.Add(thing);
    }

    public static void Number(SceneObject on, Vector3 place, bool strongly)
    {
        var thing = new SceneObject("number") { LocalPosition = place };
        var amount = strongly ? RandomNear(1284) : RandomNear(452);
        var text = thing.Add(new PopText { Text = $"{amount}", Style = strongly ? strong : plain });
        text.OnEnd.Add(thing.Destroy);
        on.Add(thing);
    }

    static int RandomNear(int middle) => (int)(middle * RandNumber.Random(.9f, 1.1f));

    public static void Sound(Component at, Content content, string name) =>
        at.Object.GetOrAdd<SoundPlayer>().PlayOnce(content.Find<SoundClip>(name));

    /// <summary>Both sides stand still for a moment: that is what a heavy blow is made of.</summary>
    public static void Hold(Component who, bool strongly)
    {
        who.Clock.Scale = .05f;
        who.StartRoutine(LetGo(who, strongly ? .09 : .05));
        who.World.Scene.GetInChildren<CameraShake>()?.Shake(new Shaking { Strength = new Vector2(strongly ? .12f : .05f), Seconds = strongly ? .3f : .15f });
    }

    static IEnumerator<Wait> LetGo(Component who, double seconds)
    {
        yield return Wait.RealSeconds(seconds);
        who.Clock.Scale = 1;
    }
}
