using Jitter2;

namespace Engine;

/// <summary>The solver behind bodies and colliders. It knows what was placed before the last `Sync`.</summary>
internal static class PhysicsWorld
{
    /// <summary>Far more than any scene is wide.</summary>
    public const float Reach = 100_000;

    static readonly List<Body> Bodies = [];
    static readonly List<Collider> Colliders = [];
    static World? world;
    static int movesSeen = -1;

    /// <summary>Made for the first thing that needs it.</summary>
    public static World World =>
        world ??= new World
        {
            SolveMode = SolveMode.Deterministic,
            BroadPhaseFilter = new Touching(),
            NarrowPhaseFilter = new SurfaceMixer(),
        };
    public static bool IsEmpty => Colliders.Count == 0;
    public static Listing<Body> AllBodies => new(Bodies);
    public static Listing<Collider> AllColliders => new(Colliders);

    public static void Join()
    {
        Physics.Reset();
        Frame.Join(FrameMoment.Physics, Step);
        Frame.Join(FrameMoment.Triggers, static _ => Triggers.Tell());
        Frame.Join(FrameMoment.Triggers, static _ => Collisions.Tell());
    }

    /// <summary>Places bodies smoothly, before anything of the frame looks at them.</summary>
    public static void JoinShowing() => Frame.Join(FrameMoment.Updates, static _ => ShowSmoothly());

    public static void Stop()
    {
        Bodies.Clear();
        Colliders.Clear();
        Triggers.Clear();
        Collisions.Clear();
        world?.Dispose();
        world = null;
    }

    public static void Add(Body body)
    {
        Bodies.Add(body);
        Reattach(body.Object);
    }

    public static void Remove(Body body)
    {
        Bodies.Remove(body);
        Reattach(body.Object);
    }

    public static void Add(Collider collider)
    {
        Colliders.Add(collider);
        movesSeen = -1;
    }

    public static void Remove(Collider collider)
    {
        Colliders.Remove(collider);
        Triggers.Forget(collider);
        Collisions.Forget(collider);
    }

    /// <summary>Colliders below an object whose body came or went.</summary>
    static void Reattach(SceneObject below)
    {
        foreach (var collider in Colliders)
            if (IsBelow(collider.Object, below))
                collider.Renew();
        movesSeen = -1;
    }

    static bool IsBelow(SceneObject? at, SceneObject above)
    {
        for (; at is not null; at = at.Parent)
            if (at == above)
                return true;
        return false;
    }

    /// <summary>Call it when something changed without moving.</summary>
    public static void Touch() => movesSeen = -1;

    /// <summary>Takes up what was placed, added or changed since the last time.</summary>
    public static void Sync()
    {
        if (movesSeen == Transform.Moves)
            return;
        foreach (var body in Bodies)
            body.TakePlace();
        foreach (var collider in Colliders)
            collider.TakePlace();
        foreach (var body in Bodies)
            body.TakeShapes();
        movesSeen = Transform.Moves;
    }

    static void Step(float seconds)
    {
        if (Bodies.Count == 0)
            return;
        Sync();
        foreach (var body in Bodies)
            body.BeginStep(seconds);
        World.Gravity = Physics.Gravity;
        World.Step(seconds, multiThread: false);
        foreach (var body in Bodies)
            body.EndStep();
        movesSeen = Transform.Moves;
    }

    static void ShowSmoothly()
    {
        var part = Clock.StepPart;
        foreach (var body in Bodies)
            if (body.MovesSmoothly)
                body.ShowBetweenSteps(part);
    }
}
