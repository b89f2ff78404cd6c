using System.Diagnostics;
using Engine;

namespace Desktop;

/// Runs the game as long as the options say, with the fingers and the picture that they ask for.
sealed class Session(EngineHost host, StartOptions options)
{
    const int PressFrames = 4;
    const float FrameSeconds = 1f / 60;

    /// While a scripted hand thinks, the game goes on with few pictures.
    const float RestSeconds = 1f / 8;

    public int Run()
    {
        if (options is { OffScreen: false, Frames: null, HasHand: false })
            return host.Run();
        int last = options.Frames ?? int.MaxValue;
        Hand? hand = options.HasHand ? new Hand(host) : null;
        hand?.Listen();
        var watch = Stopwatch.StartNew();
        int start = 0;
        for (int frame = 1; frame <= last && !host.HasQuit; frame++)
        {
            Press(frame);
            hand?.Step();
            if (hand is { Rests: true })
            {
                host.Step(RestSeconds);
                Thread.Sleep(TimeSpan.FromSeconds(RestSeconds));
                (watch, start) = (Stopwatch.StartNew(), frame);
                continue;
            }
            if (frame == last && options.Picture is { } file)
                Photographer.Take(file);
            host.Step(FrameSeconds);
            WaitFor(watch, frame - start);
        }
        return host.ExitCode;
    }

    void Press(int frame)
    {
        for (int finger = 0; finger < options.Touches.Count; finger++)
            if (frame - options.Touches[finger].Frame is 0 or PressFrames)
                host.Touch(
                    finger,
                    frame == options.Touches[finger].Frame ? TouchPhase.Began : TouchPhase.Ended,
                    options.Touches[finger].Place
                );
    }

    /// No faster than time itself, so that answers of the servers come at the same frames on every machine that keeps up.
    static void WaitFor(Stopwatch watch, int frame)
    {
        double early = frame * FrameSeconds - watch.Elapsed.TotalSeconds;
        if (early > 0)
            Thread.Sleep(TimeSpan.FromSeconds(early));
    }
}
