namespace Engine;

public sealed partial class SceneObject
{
    bool hasEnded;

    /// <summary>
    /// After that much game time it, all below it and their components count as absent: not drawn, not laid out, not found. `OnDisabled` runs at that moment, and no
    /// frame hook after it. Tasks go on to the end of the frame, then it goes, with whatever `OnDestroyed` destroys. Doing it twice is harmless.
    /// </summary>
    public void Destroy(float afterSeconds = 0)
    {
        if (afterSeconds > 0)
        {
            Graveyard.Later(this, afterSeconds);
            return;
        }
        isRemoved = true;
        if (IsDestroyed)
            return;
        var absent = ComponentLists.Borrow();
        BecomeAbsent(absent);
        foreach (var component in absent)
            component.StopRunning();
        ComponentLists.GiveBack(absent);
        Graveyard.Add(this);
    }

    /// <summary>Gone now, hooks included.</summary>
    public void DestroyNow()
    {
        Destroy();
        End();
    }

    void BecomeAbsent(List<Component> absent)
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        Active = false;
        absent.AddRange(components);
        foreach (var child in children)
            child.BecomeAbsent(absent);
    }

    /// <summary>The last hooks, parents first; then it leaves the tree.</summary>
    internal void End()
    {
        if (hasEnded)
            return;
        var ending = ComponentLists.Borrow();
        CollectEnding(ending);
        foreach (var component in ending)
            component.End();
        ComponentLists.GiveBack(ending);
        Siblings.Remove(this);
        foreach (var sleeper in Sleepers)
            sleeper.DestroyNow();
    }

    void CollectEnding(List<Component> ending)
    {
        if (hasEnded)
            return;
        hasEnded = true;
        ending.AddRange(components);
        foreach (var child in children)
            child.CollectEnding(ending);
    }

    internal void End(Component removed)
    {
        removed.End();
        components.Remove(removed);
    }
}
