namespace Tavro.Core;

/// <summary>The copies of one template, in use and waiting.</summary>
public sealed class Pool
{
    readonly SceneObject prefab;
    readonly SceneObject prefabContrainer;
    readonly Stack<SceneObject> inactive;
    int nextId;

    public Pool(SceneObject template, int initQuantify)
    {
        prefab = template;
        prefabContrainer = World.Current.Scene.Add(template.Name + "_pool");
        inactive = new Stack<SceneObject>(initQuantify);
    }

    public bool CheckPoolExist() => prefabContrainer.Alive();

    public SceneObject Spawn(Vector3 position, Rotation rotation)
    {
        while (inactive.TryPop(out var waiting))
        {
            if (!waiting.Alive()) continue;
            waiting.Get<PoolIdentify>()!.isWaiting = false;
            waiting.Position = position;
            waiting.Rotation = rotation;
            waiting.Active = true;
            return waiting;
        }
        return Make(position, rotation);
    }

    SceneObject Make(Vector3 position, Rotation rotation)
    {
        var made = prefab.CopyAsleep();
        made.Name = $"{prefab.Name}_{nextId++:00}";
        made.GetOrAdd<PoolIdentify>().pool = this;
        made.LocalPosition = position;
        made.LocalRotation = rotation;
        made.Active = true;
        return prefabContrainer.Add(made);
    }

    /// <summary>An object that is back already stays so: handed out twice, it would be two things at once.</summary>
    public void Despawn(SceneObject obj)
    {
        var mark = obj.Get<PoolIdentify>()!;
        if (mark.isWaiting) return;
        mark.isWaiting = true;
        obj.Active = false;
        inactive.Push(obj);
    }

    /// <summary>Takes back everything that is in use.</summary>
    public void ReturnPool()
    {
        foreach (var child in prefabContrainer.Children)
            if (child.Active)
                Despawn(child);
    }

    public void DestroyAll()
    {
        inactive.Clear();
        prefabContrainer.Destroy();
    }
}

/// <summary>Marks an object as one of a pool's.</summary>
[Live]
public sealed class PoolIdentify : Component
{
    /// <summary>Null on copies that others made of a pooled object.</summary>
    [Live] public Pool? pool;

    [Live] public bool isWaiting;
}
