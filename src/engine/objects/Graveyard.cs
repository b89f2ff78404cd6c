namespace Engine;

/// <summary>What was destroyed and still waits for the frame's end, and what will be destroyed at its time.</summary>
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

    /// <summary>Ends all that is absent, with whatever the last hooks destroy.</summary>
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
