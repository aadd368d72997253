namespace Tavro.Engine;

/// <summary>How it is planted, switched on and off, and destroyed.</summary>
public sealed partial class SceneObject
{
    /// <summary>Ends this object and all below it at once. References to it stay readable, and <c>Alive()</c> tells.</summary>
    public void Destroy()
    {
        if (Destroyed) return;
        if (ActiveInTree) Switch(false);
        End();
        Parent?.children.Remove(this);
    }

    void End()
    {
        if (Destroyed) return;
        // What the dying create has to go with them.
        do
        {
            foreach (var child in Children) child.End();
            foreach (var component in Components) component.End();
        }
        while (children.Exists(static child => !child.Destroyed) || components.Exists(static component => !component.Gone));
        Destroyed = true;
    }

    /// <summary>Takes this tree into a world, where it wakes.</summary>
    internal void Plant(World into)
    {
        Adopt(into);
        into.Life?.Drawn.TreeChanged();
        if (active && (Parent is null || Parent.ActiveInTree)) Switch(true);
    }

    void Adopt(World into)
    {
        world = into;
        foreach (var child in children) child.Adopt(into);
    }

    /// <summary>
    /// First everything wakes, parents before children, then everything is enabled: whoever is enabled may
    /// count on what others did while waking. What a component creates or switches off meanwhile has its own turn.
    /// </summary>
    void Switch(bool on)
    {
        Mark(on);
        if (on)
        {
            var movers = world!.Movers;
            var first = movers.Count;
            WakeAll();
            RefreshAll();
            // Who has moved to another place in the tree meanwhile, as something does that outlives its scene, was passed over.
            for (var i = first; i < movers.Count; i++) movers[i].CatchUp();
            movers.RemoveRange(first, movers.Count - first);
        }
        else
        {
            world?.BeginSwitchOff();
            try
            {
                RefreshAll();
                StopAll();
            }
            finally
            {
                world?.EndSwitchOff();
            }
        }
    }

    /// <summary>How far this object is with being switched on.</summary>
    enum Stage { Off, Awake, Running }

    void Join(Stage reached)
    {
        Mark(true);
        if (reached == Stage.Awake) WakeAll();
    }

    void CatchUp()
    {
        if (!ActiveInTree || stage == Stage.Running) return;
        WakeAll();
        RefreshAll();
    }

    void Mark(bool on)
    {
        ActiveInTree = on;
        if (on) Appear();
        stage = Stage.Off;
        foreach (var child in children)
            if (child.active)
                child.Mark(on);
    }

    void WakeAll()
    {
        if (!ActiveInTree) return;
        foreach (var component in Components) component.Wake();
        stage = Stage.Awake;
        foreach (var child in Children) child.WakeAll();
    }

    void RefreshAll()
    {
        foreach (var component in Components) component.Refresh();
        if (ActiveInTree) stage = Stage.Running;
        // On the way out nobody is passed over: a child may have been switched off by those above it, just now.
        foreach (var child in Children)
            if (child.active || !ActiveInTree)
                child.RefreshAll();
    }

    void StopAll()
    {
        if (ActiveInTree) return;
        foreach (var component in Components) component.StopEverything();
        foreach (var child in Children) child.StopAll();
    }
}
