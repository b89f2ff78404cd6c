using System.Numerics;

namespace Engine;

/// <summary>Starts the engine, runs its frames and ends it. One runs at a time in a process.</summary>
public sealed class EngineHost : IDisposable
{
    static EngineHost? running;

    public EngineHost(EngineOptions options)
    {
        if (running is not null)
            throw new InvalidOperationException("the engine runs already: one host at a time");
        running = this;
        Frame.Clear();
        Areas.Start(options);
    }

    /// <summary>Somebody closed the window or called `Device.Quit`.</summary>
    public bool HasQuit => Device.ExitCode is not null;
    public int ExitCode => Device.ExitCode ?? 0;

    /// <summary>Bytes on the graphics card, which is the machine's own memory where there is none.</summary>
    public long CardBytes => Card.IsThere ? Card.Weigh() : 0;

    /// <summary>Runs until the window is closed or the game quits. Returns the program's exit code.</summary>
    public int Run()
    {
        var pace = new FramePace();
        while (!HasQuit)
        {
            if (pace.MachineSlept())
            {
                Suspend(true);
                Suspend(false);
                pace.Lap();
            }
            var away = SystemEvents.IsMinimized ? WaitUntilBack(pace) : 0;
            Frame.Run(pace.Wait(Clock.TargetFrameRate), away);
        }
        return ExitCode;
    }

    /// <summary>Waits, and returns the seconds for which the window was minimised.</summary>
    double WaitUntilBack(FramePace pace)
    {
        Suspend(true);
        while (SystemEvents.IsMinimized && !HasQuit)
        {
            Thread.Sleep(50);
            SystemEvents.Read();
        }
        Suspend(false);
        return pace.Lap();
    }

    /// <summary>Runs one frame of this length. Unless `isWatched`, cameras draw only where the game itself needs the picture.</summary>
    public void Step(float seconds = 1f / 60, bool isWatched = true)
    {
        Drawing.IsWatched = isWatched;
        Frame.Run(seconds);
    }

    // A scripted hand, for tests: what it does counts from the next step on. Places run from 0 to 1, from the lower left.
    public void Touch(int finger, TouchPhase phase, Vector2 place) =>
        Input.Take(new InputEvent(KindOf(phase), finger, place));

    public void Wheel(Vector2 place, float turns)
    {
        Input.Take(new InputEvent(InputKind.MouseMove, Place: place));
        Input.Take(new InputEvent(InputKind.Wheel, Place: new Vector2(0, turns)));
    }

    public void Press(Key key, bool down = true) =>
        Input.Take(new InputEvent(down ? InputKind.KeyDown : InputKind.KeyUp, (long)key));

    public void Type(string text) => Input.Take(new InputEvent(InputKind.Text, Text: text));

    public void Suspend(bool suspended) =>
        SceneObject.TellAll<ISuspendable>(component => component.OnSuspended(suspended));

    /// <summary>Ends all that runs, with everything saved.</summary>
    public void Dispose()
    {
        if (running != this)
            return;
        SceneObject.TellAll<IQuitting>(static component => component.OnQuitting());
        Areas.End();
        running = null;
    }

    static InputKind KindOf(TouchPhase phase) =>
        phase switch
        {
            TouchPhase.Began => InputKind.FingerDown,
            TouchPhase.Ended => InputKind.FingerUp,
            TouchPhase.Cancelled => InputKind.FingerCancel,
            _ => InputKind.FingerMove,
        };
}
