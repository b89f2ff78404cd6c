/*
 * Registers three frame moments, each of which walks its own roll after giving waiting components
 * their first frame. `Component.StartRunning` fills the rolls and `FirstFrames`.
 */
namespace Engine;

/// <summary>Calls the components' hooks at their moments of the frame.</summary>
internal static class Hooks
{
    public static readonly Roll<Component> FixedSteps = new(),
        Frames = new(),
        LateFrames = new();
    public static readonly List<Component> FirstFrames = [];

    public static void Join()
    {
        FirstFrames.Clear();
        Engine.Frame.Join(FrameMoment.Physics, static _ => Call(FixedSteps, static component => component.FixedStep()));
        Engine.Frame.Join(FrameMoment.Updates, static _ => Call(Frames, static component => component.Frame()));
        Engine.Frame.Join(FrameMoment.LateUpdates, static _ =>
            Call(LateFrames, static component => component.LateFrame())
        );
    }

    static void Call(Roll<Component> roll, Action<Component> hook)
    {
        // `Count` is read anew each time: a first-frame hook may enable components that append
        // themselves here, and they get their turn in this same pass.
        for (var i = 0; i < FirstFrames.Count; i++)
            FirstFrames[i].FirstFrame();
        FirstFrames.Clear();
        roll.Walk(hook);
    }
}
