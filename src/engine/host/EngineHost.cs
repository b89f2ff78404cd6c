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
        Frame.Clear();
        Areas.Start(options);
        running = this;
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
            var jump = pace.WallJump();
            if (SystemEvents.IsMinimized || jump != 0)
                StayAway(pace, jump);
            Frame.Run(pace.Wait(Clock.TargetFrameRate));
        }
        return ExitCode;
    }

    /// <summary>Waits while the window is minimised. The machine may sleep before and meanwhile.</summary>
    void StayAway(FramePace pace, double jump)
    {
        Suspend();
        while (SystemEvents.IsMinimized && !HasQuit)
        {
            Thread.Sleep(50);
            SystemEvents.Read();
        }
        Resume(pace.Lap() + Math.Max(jump + pace.WallJump(), 0));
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

    /// <summary>Tells all who want to know that nobody sees the game any more, and saves the preferences.</summary>
    public void Suspend()
    {
        SceneObject.TellAll<ISuspendable>(static component => component.OnSuspended(true));
        Preferences.Save();
    }

    /// <summary>Tells them that it is seen again, after so many seconds. The clock moves on first, so that they know how long that was.</summary>
    public void Resume(double secondsAway)
    {
        Clock.StayAway(secondsAway);
        SceneObject.TellAll<ISuspendable>(static component => component.OnSuspended(false));
    }

    /// <summary>Ends all that runs, with everything saved.</summary>
    public void Dispose()
    {
        if (running != this)
            return;
        // What is being written counts as written, while all who wait for it are there.
        TextInput.EndEdit();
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
