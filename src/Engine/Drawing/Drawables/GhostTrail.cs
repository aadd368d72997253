using System.Numerics;

namespace Tavro.Engine;

/// <summary>Leaves fading after-images of another drawable behind it, of a sprite or a whole fighter, while it is switched on.</summary>
public class GhostTrail : Drawable
{
    readonly List<Ghost> ghosts = [];
    int count;
    float sinceLast;
    Vector2 last;

    sealed class Ghost
    {
        public readonly CanvasRecord Record = new();
        public float Age;
    }

    /// <summary>What leaves them; null for the first other drawable of the same object.</summary>
    public Drawable? Of { get; set; }

    /// <summary>Seconds from one to the next.</summary>
    public float Interval { get; set; } = .05f;

    /// <summary>World units that lie between two at least: whoever stands would only be drawn over again, where nobody sees it.</summary>
    public float Gap { get; set; } = .35f;

    public float Life { get; set; } = .3f;

    /// <summary>Laid over each: a ghost of one colour is a shape, not a second fighter.</summary>
    public Colour Tint { get; set; } = Colour.Parse("#b07cf0");

    public float TintShare { get; set; } = .7f;

    /// <summary>Off: those that are there fade, no others come.</summary>
    [Live] public bool Emitting { get; set; } = true;

    /// <summary>Ghosts stand behind what left them.</summary>
    public override DrawPlace PlaceAt(float depth) => Source?.PlaceAt(depth + .001f) ?? base.PlaceAt(depth);

    protected internal override void OnEnabled()
    {
        count = 0;
        sinceLast = Interval;
    }

    protected internal override void OnLateFrame()
    {
        for (var i = 0; i < count; i++) ghosts[i].Age += Clock.Delta;
        // The oldest is the first; its record serves again.
        while (count > 0 && ghosts[0].Age >= Life)
        {
            var oldest = ghosts[0];
            ghosts.RemoveAt(0);
            ghosts.Add(oldest);
            count--;
        }
        sinceLast += Clock.Delta;
        if (!Emitting || sinceLast < Interval || Source is not { } source) return;
        var place = source.Object.Matrix.Translation;
        if (Vector2.Distance(place, last) < Gap) return;
        (sinceLast, last) = (0, place);
        if (count == ghosts.Count) ghosts.Add(new Ghost());
        var ghost = ghosts[count++];
        ghost.Age = 0;
        ghost.Record.Clear();
        source.Draw(ghost.Record, source.Object.Matrix);
    }

    Drawable? Source
    {
        get
        {
            if (Of is not null) return Of.IfAlive();
            var components = Object.Components;
            for (var i = 0; i < components.Count; i++)
                if (components[i] is Drawable other && other != this)
                    return other;
            return null;
        }
    }

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        for (var i = 0; i < count; i++)
        {
            var left = 1 - ghosts[i].Age / Life;
            ghosts[i].Record.Replay(canvas, Colour.WithAlpha(Colour.A * left * .6f), new Fill(Tint, TintShare));
        }
    }
}
