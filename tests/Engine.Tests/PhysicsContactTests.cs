/*
 * Checks which contacts between colliders are told, to whom, in what order and how often, and what
 * ray and circle queries find. Thing places trigger boxes, and a Feeler on an object writes down
 * each begin as "+name" and each end as "-name" of the other side. Story joins those notes and
 * clears them, so each assertion covers only what happened since the last reading. A Feeler's Then
 * lets a test change the scene from inside a contact.
 */
using System.Numerics;

namespace Tavro.Engine.Tests;

public sealed class PhysicsContactTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Writes down what touches it and may do something about it.</summary>
    sealed class Feeler : Component
    {
        public readonly List<string> Felt = [];
        public Action<Contact>? Then;

        /// <summary>
        /// The note is written before Then runs, so it survives even when Then throws or destroys
        /// something.
        /// </summary>
        protected internal override void OnContactBegin(Contact contact)
        {
            Felt.Add("+" + contact.Object.Name);
            Then?.Invoke(contact);
        }

        protected internal override void OnContactEnd(Contact contact) => Felt.Add("-" + contact.Object.Name);
    }

    /// <summary>
    /// The box is centred on the object, so two of size 1 overlap while their centres are less than
    /// 1 apart on both axes. The position is set after the parent is known.
    /// </summary>
    SceneObject Thing(string name, float x, float y = 0, SceneObject? parent = null, float size = 1)
    {
        var thing = (parent ?? world.Scene).Add(name);
        thing.Position = new Vector3(x, y, 0);
        var box = new BoxCollider { Size = new Vector2(size), Trigger = true };
        thing.Add(box);
        return thing;
    }

    static string Story(Feeler feeler)
    {
        var story = string.Join(" ", feeler.Felt);
        feeler.Felt.Clear();
        return story;
    }

    /// <summary>A victim has to read a shot before that goes back to its pool.</summary>
    [Theory, InlineData(.5f), InlineData(-.5f)]
    public void Who_was_here_first_is_told_first_on_either_side(float place)
    {
        // Both boxes overlap by half in either case; only the side changes. The order must follow
        // creation and not the place along the axis.
        List<string> told = [];
        Thing("victim", 0).Add(new Feeler { Then = _ => told.Add("victim") });
        Thing("shot", place).Add(new Feeler { Then = _ => told.Add("shot") });
        world.Step();
        Assert.Equal(["victim", "shot"], told);
    }

    [Fact]
    public void A_contact_lasts_while_shapes_move_and_is_told_to_the_body_above()
    {
        var fighter = world.Scene.Add("fighter");
        fighter.Add(new Body { Kinematic = true });
        var above = fighter.Add<Feeler>();
        var hand = Thing("hand", 0, 0, fighter);
        var own = hand.Add<Feeler>();
        // Hand and hip lie on top of each other but belong to one body, so neither reports the
        // other: `own` hears of the stone alone.
        Thing("hip", 0, 0, fighter);
        var stone = Thing("stone", .8f).Add<Feeler>();

        world.Step();
        hand.Get<BoxCollider>()!.Offset = new Vector2(.3f, 0);
        hand.Get<BoxCollider>()!.Size = new Vector2(.5f);
        fighter.LocalRotation = new Rotation(10);
        world.Step(3);
        Assert.Equal("+stone", Story(own));
        // The body's object hears one begin for each of its colliders that touches, hence the
        // stone twice, while the stone is told the names of the limbs and not of the fighter.
        Assert.Equal("+stone +stone", Story(above));
        Assert.Equal("+hand +hip", Story(stone));

        // Facing away takes the hand to the other side, and the contact with it; the hip still touches.
        fighter.LocalRotation = new Rotation(0, true);
        // The hand's middle lies at .5 + .3 = .8 in front, which the mirrored fighter puts at -.8.
        // Its box then ends near -.55, well short of the stone's edge at .3.
        hand.LocalPosition = new Vector3(.5f, 0, 0);
        world.Step();
        Assert.Equal("-stone", Story(own));
        Assert.Equal("-stone", Story(above));
    }

    [Fact]
    public void A_hitbox_that_switches_itself_off_in_its_contact_hits_once_and_serves_again()
    {
        var shot = Thing("shot", 0);
        var heard = shot.Add<Feeler>();
        heard.Then = _ => shot.Active = false;
        // All three victims overlap the shot in the same step, so it could hit each of them;
        // switching off in the first contact has to drop the other two.
        Feeler[] victims = [Thing("a", -.4f).Add<Feeler>(), Thing("b", .8f).Add<Feeler>(), Thing("c", 0, .8f).Add<Feeler>()];
        // Victim c also overlaps a and b, so only notes about the shot are kept. Reading through
        // Story empties the lists for the second round.
        string Hits() => string.Join(" ", victims.SelectMany(victim => Story(victim).Split(' ')).Where(felt => felt.EndsWith("shot")));

        world.Step(3);
        Assert.Equal("+shot -shot", Hits());
        Assert.Equal("+a -a", Story(heard));

        shot.Active = true;
        world.Step(3);
        Assert.Equal("+shot -shot", Hits());
    }

    [Fact]
    public void Switching_off_destroying_and_removing_report_the_end_at_once_even_while_time_stands()
    {
        var stone = Thing("stone", 0).Add<Feeler>();
        var arm = world.Scene.Add("arm");
        Thing("off", 0, 0, arm);
        var gone = Thing("gone", 0);
        var bare = Thing("bare", 0);
        world.Step();
        // With the clock stopped no step can deliver the ends, so the notes below must come from
        // the calls themselves. The later steps check that none is told twice.
        world.Clock.Scale = 0;
        Story(stone);

        // The end is told when the whole arm sleeps, so switching it on again there is safe.
        stone.Then = null;
        arm.Active = false;
        gone.Destroy();
        bare.Get<BoxCollider>()!.Enabled = false;
        Assert.Equal("-off -gone -bare", Story(stone));
        world.Step(2);
        Assert.Equal("", Story(stone));
    }

    [Fact]
    public void Listeners_may_destroy_create_and_move_anything()
    {
        var nest = world.Scene.Add("nest");
        nest.Add(new Body { Kinematic = true });
        // The eggs span x from 0 to 1.9 and the fox covers -1.5 to 3.5, so all twenty touch it in
        // the first step, and the listener destroys some whose contacts may still be waiting to be
        // told.
        for (var i = 0; i < 20; i++) Thing($"egg{i}", i * .1f, 0, nest).Add<Feeler>();
        var fox = Thing("fox", 1, 0, null, 5).Add<Feeler>();
        var born = 0;
        fox.Then = contact =>
        {
            foreach (var egg in nest.Children)
                if (egg != contact.Object && egg.Index % 2 == 0)
                    egg.Destroy();
            contact.Object.Position += new Vector3(100, 0, 0);
            // Chicks are born inside the fox and start contacts of their own. The limit of three
            // keeps the listener from feeding itself without end.
            if (born++ < 3) Thing("chick", 1, 0, nest);
        };
        for (var i = 0; i < 10; i++) world.Step();
        Assert.DoesNotContain(nest.Children, child => child.Position.X < 50);
        // However a contact was cut short, by destruction or by the move of 100 units, its begin
        // must be matched by one end.
        Assert.Equal(fox.Felt.Count(felt => felt[0] == '+'), fox.Felt.Count(felt => felt[0] == '-'));
    }

    [Fact]
    public void A_listener_that_fails_is_reported_and_the_others_still_hear()
    {
        var failures = new List<Exception>();
        Failures.Reported = failures.Add;
        Thing("a", 0).Add<Feeler>().Then = _ => throw new InvalidOperationException("a");
        var b = Thing("b", 0).Add<Feeler>();
        world.Step();
        Assert.Equal("a", Assert.Single(failures).Message);
        Assert.Equal("+a", Story(b));
    }

    [Theory]
    [InlineData("wall", "+wall")]
    [InlineData("ghost", "")]
    public void Layers_decide_who_meets(string layer, string felt)
    {
        // Only the pair of wall and ghost is switched off; two things on the wall layer still
        // meet, which is the first case.
        Physics.Current.SetMeeting(Layers.Of("test wall"), Layers.Of("test ghost"), false);
        Thing("wall", 0).Layer = Layers.Of("test wall");
        var other = Thing("b", 0).Add<Feeler>();
        other.Object.Layer = Layers.Of("test " + layer);
        world.Step();
        Assert.Equal(felt, Story(other));
    }

    [Fact]
    public void A_fast_shot_meets_a_thin_sheet()
    {
        var sheet = Thing("sheet", 5).Add<Feeler>();
        sheet.Object.LocalScale = new Vector2(.02f, 1);
        var shot = Thing("shot", .03f, 0, null, .1f);
        // 80 a second is 1.33 units a step, so the shot stands at 4.03 and then at 5.36, while the
        // sheet covers only 4.99 to 5.01. No step ends in an overlap; the contact has to be found
        // on the way.
        shot.Add(new Body { GravityScale = 0, Velocity = new Vector2(80, 0) });
        world.Step(10);
        Assert.Equal("+shot -shot", Story(sheet));
    }

    [Fact]
    public void Questions_see_shapes_where_they_stand_now()
    {
        var ground = Layers.Of("test ground");
        var far = Thing("far", 8);
        var near = Thing("near", 4);
        var round = world.Scene.Add("round");
        round.Position = new Vector3(2, 0, 0);
        round.Add(new CircleCollider { Radius = .5f });
        near.Layer = far.Layer = ground;
        near.LocalRotation = new Rotation(45);

        // No step is taken in this test, so the queries must use the positions, rotations and
        // layers just set.
        AssertMeets("round", 1.5f, Layers.All);
        // The turned box points its corner at the ray, half a diagonal or .707 before its middle,
        // at 3.293. That is also why the next ray, with a reach of 3, finds nothing on this layer.
        AssertMeets("near", 4 - MathF.Sqrt(.5f), 1 << ground);
        Assert.Null(Physics.Current.CastRay(default, Vector2.UnitX, 3, 1 << ground));
        Assert.Null(Physics.Current.CastRay(default, -Vector2.UnitX, 20));

        // The corner of a turned box reaches up to 0.707, not out to the corner of its bounds.
        Assert.Null(Physics.Current.InCircle(new Vector2(4.6f, .6f), .1f));
        Assert.Equal(near, Physics.Current.InCircle(new Vector2(4, .75f), .1f)?.Object);
        near.Position = new Vector3(0, 5, 0);
        Assert.Null(Physics.Current.InCircle(new Vector2(4, .75f), .1f));

        static void AssertMeets(string name, float x, int layers)
        {
            // The direction has length 3 on purpose: the hit point must not scale with it.
            var hit = Physics.Current.CastRay(default, new Vector2(3, 0), 20, layers)!.Value;
            Assert.Equal(name, hit.Collider.Object.Name);
            Assert.Equal(x, hit.Point.X, 1e-4f);
        }
    }
}
