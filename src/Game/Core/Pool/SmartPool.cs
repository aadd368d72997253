using System.Numerics;

namespace Tavro.Core;

/// <summary>Keeps what a battle makes again and again: coins, shots, effects, enemies. One pool a template.</summary>
public sealed class SmartPool : SingletonMono<SmartPool>
{
    public const int DEFAULT_POOL_SIZE = 3;

    readonly Dictionary<SceneObject, Pool> pools = [];

    public SceneObject Spawn(SceneObject template, Vector3 position, Rotation rotation = default) =>
        Init(template, DEFAULT_POOL_SIZE).Spawn(position, rotation);

    /// <summary>Gives an object back; one that no pool made is only switched off.</summary>
    public void Despawn(SceneObject thing)
    {
        if (thing.Get<PoolIdentify>()?.pool is { } pool) pool.Despawn(thing);
        else thing.Active = false;
    }

    /// <summary>Makes the first objects before the battle needs them.</summary>
    public void Preload(SceneObject template, int quantify)
    {
        var pool = Init(template, quantify);
        var made = new SceneObject[quantify];
        for (var i = 0; i < quantify; i++) made[i] = pool.Spawn(Vector3.Zero, Rotation.None);
        foreach (var thing in made) pool.Despawn(thing);
    }

    public void DestroyPool(SceneObject template)
    {
        if (pools.Remove(template, out var pool)) pool.DestroyAll();
    }

    public void ReturnPool(SceneObject template) => pools.GetValueOrDefault(template)?.ReturnPool();

    public void ReturnPoolAll()
    {
        foreach (var mark in World.Scene.GetAll<PoolIdentify>()) mark.pool?.Despawn(mark.Object);
    }

    Pool Init(SceneObject template, int quantify)
    {
        if (pools.TryGetValue(template, out var pool) && pool.CheckPoolExist()) return pool;
        return pools[template] = new Pool(template, quantify);
    }
}
