namespace Engine;

/// <summary>Destroyed things that wait for the end of the frame, and objects that will be destroyed at a later time.</summary>
internal static class Graveyard
{
    static readonly List<IDestroyable> Absent = [];
    static readonly List<(double Time, SceneObject Thing)> Doomed = [];

    public static void Join()
    {
        Absent.Clear();
        Doomed.Clear();
        Frame.Join(FrameMoment.Updates, static _ => DestroyDue());
        Frame.Join(FrameMoment.Destructions, static _ => Bury());
        Frame.Join(FrameMoment.Destructions, static _ => Scratch.Clear());
    }

    public static void Add(IDestroyable thing) => Absent.Add(thing);

    public static void Later(SceneObject thing, float seconds) => Doomed.Add((Clock.Time + seconds, thing));

    static void DestroyDue()
    {
        for (var i = Doomed.Count - 1; i >= 0; i--)
        {
            var (time, thing) = Doomed[i];
            if (Clock.Time < time)
                continue;
            Doomed.RemoveAt(i);
            thing.Destroy();
        }
    }

    /// <summary>Destroys all that is absent, and whatever the `OnDestroyed` hooks destroy meanwhile.</summary>
    public static void Bury()
    {
        for (var i = 0; i < Absent.Count; i++)
            if (Absent[i] is SceneObject sceneObject)
                sceneObject.End();
            else
                ((Component)Absent[i]).Object.End((Component)Absent[i]);
        Absent.Clear();
    }
}
