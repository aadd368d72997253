/*
 * Times physics steps over the same set of shapes twice, first spread out and then crowded
 * together. Fill builds the scene in a fresh world, and a Walker on each fighter and shot keeps
 * them moving, so that contacts go on beginning for as long as the steps are measured. Rows is
 * lazy: the first world is disposed when the second row is asked for.
 */
namespace Tavro.Bench;

/// <summary>A full battle's worth of moving shapes: 150 hurt boxes of 75 fighters and 60 shots, on ground.</summary>
static class ContactBench
{
    public static IEnumerable<Row> Rows()
    {
        using (var world = new World())
        {
            Fill(world, 40);
            yield return new Row("physics step, 150 boxes and 60 shots", Measure.Of(world.Step).Text(), "0.100 ms, 0 bytes");
        }
        using (var world = new World())
        {
            // 75 fighters on a width of 6 stand more than twelve to a unit, against fewer than two
            // on 40, so far more pairs overlap.
            Fill(world, 6);
            yield return new Row("the same on one heap", Measure.Of(world.Step).Text(), "0.300 ms, 0 bytes");
        }
    }

    static void Fill(World world, float width)
    {
        var random = new Random(1);
        var fighters = Layers.Of("fighters");
        var shots = Layers.Of("shots");
        // Neither fighters nor shots meet their own kind, which leaves fighters against shots, and
        // what meets the ground.
        Physics.Current.SetMeeting(fighters, fighters, false);
        Physics.Current.SetMeeting(shots, shots, false);
        world.Scene.Add("ground").Add<GroundLine>();
        for (var i = 0; i < 75; i++)
        {
            var fighter = Thing(world, "fighter", fighters, random.NextSingle() * width, 1);
            fighter.Add(new BoxCollider { Size = new Vector2(1, 2), Offset = new Vector2(0, 1) });
            fighter.Add(new Body());
            fighter.Add<Walker>().Width = width;
            var hand = fighter.Add("hand");
            // The hand is an object of its own and gets the layer too. With its box each fighter
            // has two, which makes the 150.
            hand.Layer = fighters;
            hand.Add(new BoxCollider { Size = new Vector2(.6f, .4f), Offset = new Vector2(.8f, 1), Trigger = true });
        }
        for (var i = 0; i < 60; i++)
        {
            var shot = Thing(world, "shot", shots, random.NextSingle() * width, .5f + random.NextSingle() * 2);
            shot.Add(new CircleCollider { Radius = .15f, Trigger = true });
            shot.Add(new Body { Kinematic = true });
            shot.Add<Walker>().Width = width;
            shot.Get<Walker>()!.Speed = 12;
        }
    }

    static SceneObject Thing(World world, string name, int layer, float x, float y)
    {
        var thing = world.Scene.Add(name);
        thing.Layer = layer;
        thing.Position = new Vector3(x, y, 0);
        return thing;
    }

    /// <summary>Goes to and fro, and counts what it meets.</summary>
    sealed class Walker : Component
    {
        public float Width, Speed = 2;
        public int Met;
        float way = 1;

        protected override void OnStep()
        {
            // The direction is set and not flipped, so a walker that is still outside on the next
            // step goes on inwards and does not turn back.
            if (Position.X < 0) way = 1;
            if (Position.X > Width) way = -1;
            var body = Get<Body>()!;
            // The vertical speed is passed on, so that walking does not cancel a fall.
            body.Velocity = new Vector2(Speed * way, body.Velocity.Y);
        }

        protected override void OnContactBegin(Contact contact) => Met++;
    }
}
