namespace Engine;

/// <summary>The frame's layout: only what changed since the last one is looked at.</summary>
internal static class LayoutPass
{
    /// <summary>More than any screen needs; two layouts that contradict one another would go on for ever.</summary>
    const int MostRuns = 10_000;

    static readonly List<Box> Moved = [];
    static readonly List<Box> Resized = [];

    /// <summary>Outer ones first, since what they decide is where inner ones begin.</summary>
    static readonly PriorityQueue<Layout, int> Asked = new();

    public static void Join()
    {
        Moved.Clear();
        Resized.Clear();
        Asked.Clear();
        Frame.Join(FrameMoment.Layout, static _ =>
        {
            Run();
            Tell();
        });
    }

    public static void Add(Box box)
    {
        if (box.IsQueued)
            return;
        box.IsQueued = true;
        Moved.Add(box);
    }

    public static void Ask(Layout layout, int depth) => Asked.Enqueue(layout, depth);

    public static void TellLater(Box box)
    {
        if (!Resized.Contains(box))
            Resized.Add(box);
    }

    public static void Run()
    {
        var runs = 0;
        SettleMoved();
        while (Asked.TryDequeue(out var layout, out _))
        {
            if (++runs > MostRuns)
            {
                Asked.Clear();
                throw new InvalidOperationException(
                    $"{layout.Object.Path}: its layout and another one undo each other's work"
                );
            }
            layout.Guard(static layout => ((Layout)layout).Run());
            SettleMoved();
        }
    }

    static void SettleMoved()
    {
        for (var i = 0; i < Moved.Count; i++)
        {
            Moved[i].IsQueued = false;
            if (Moved[i].IsRunning)
                Moved[i].Settle();
        }
        Moved.Clear();
    }

    static void Tell()
    {
        for (var i = 0; i < Resized.Count; i++)
            if (Resized[i].IsRunning)
                Resized[i].Guard(static box => ((Box)box).TellResized());
        Resized.Clear();
        Run();
    }
}
