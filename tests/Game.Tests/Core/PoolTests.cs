namespace Tavro.Tests;

public sealed class PoolTests : IDisposable
{
    readonly Run run = new();
    readonly SceneObject coin = new("Coin");

    public void Dispose() => run.Dispose();

    SceneObject Spawn(float x = 0) => SmartPool.Instance.Spawn(coin, new Vector3(x, 0, 0));

    [Fact]
    public void Objects_come_back_to_their_pool_and_out_again()
    {
        var first = Spawn();
        Assert.Equal("Coin_00", first.Name);
        Assert.Equal("Coin_pool", first.Parent!.Name);
        Assert.True(first.ActiveInTree);

        SmartPool.Instance.Despawn(first);
        SmartPool.Instance.Despawn(first);
        Assert.False(first.Active);

        Assert.Same(first, Spawn(7));
        Assert.Equal((7f, true), (first.Position.X, first.Active));
        Assert.NotSame(first, Spawn());
    }

    [Fact]
    public void What_is_preloaded_needs_no_making_and_the_dead_are_passed_over()
    {
        SmartPool.Instance.Preload(coin, 10);
        var pool = run.World.Scene.Find("Coin_pool")!;
        Assert.Equal(10, pool.Children.Count);
        pool.Find("Coin_09")!.Destroy();

        var out9 = Enumerable.Range(0, 9).Select(_ => Spawn()).ToHashSet();
        Assert.Equal(9, out9.Count);
        Assert.Equal(9, pool.Children.Count);
        Assert.Equal("Coin_10", Spawn().Name);

        SmartPool.Instance.ReturnPoolAll();
        Assert.All(pool.Children, static child => Assert.False(child.Active));
        SmartPool.Instance.DestroyPool(coin);
        Assert.False(pool.Alive());
        Assert.Equal("Coin_00", Spawn().Name);
    }

    [Fact]
    public void A_stranger_is_only_switched_off()
    {
        var stranger = run.World.Scene.Add("stranger");
        SmartPool.Instance.Despawn(stranger);
        Assert.False(stranger.Active);
    }

    [Fact]
    public void What_comes_out_again_faces_the_way_that_is_asked_for_now()
    {
        var first = Spawn();
        first.LocalRotation = Rotation.HalfTurn;
        SmartPool.Instance.Despawn(first);

        Assert.Equal(1, Spawn().Rotation.Right.X);
    }
}
