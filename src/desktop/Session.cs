using System.Diagnostics;
using Engine;

namespace Desktop;

/// <summary>Runs the game as long as the options say, with the fingers and the picture that they ask for.</summary>
sealed class Session(EngineHost host, StartOptions options)
{
    const int PressFrames = 4;
    const float FrameSeconds = 1f / 60;

    const float HandSeconds = 1f / 30;
    const float RestSeconds = 1f / 8;

    /// <summary>Without a window only each eighth frame is drawn, and those of which the hand takes a picture.</summary>
    const int DrawnFrames = 8;

    public int Run()
    {
        if (options is { OffScreen: false, Frames: null, HasHand: false })
            return host.Run();
        if (options.HasHand)
            return FollowOrders();
        var last = options.Frames ?? int.MaxValue;
        var watch = Stopwatch.StartNew();
        for (var frame = 1; frame <= last && !host.HasQuit; frame++)
        {
            Press(frame);
            if (frame == last && options.Picture is { } file)
                Photographer.Take(file);
            host.Step(FrameSeconds);
            Sleep(frame * FrameSeconds - watch.Elapsed.TotalSeconds);
        }
        return host.ExitCode;
    }

    /// <summary>The game keeps to real time. A busy machine therefore draws fewer frames, and few are enough while the hand has no orders.</summary>
    int FollowOrders()
    {
        var hand = new Hand(host);
        hand.Listen();
        var seconds = HandSeconds;
        for (var frame = 0; !host.HasQuit; frame++)
        {
            var watch = Stopwatch.StartNew();
            hand.Step(seconds);
            host.Step(seconds, !options.OffScreen || hand.CountsFrames || frame % DrawnFrames == 0);
            Sleep((hand.Rests ? RestSeconds : HandSeconds) - watch.Elapsed.TotalSeconds);
            seconds = Math.Clamp((float)watch.Elapsed.TotalSeconds, HandSeconds, RestSeconds);
        }
        return host.ExitCode;
    }

    void Press(int frame)
    {
        for (var finger = 0; finger < options.Touches.Count; finger++)
            if (frame - options.Touches[finger].Frame is 0 or PressFrames)
                host.Touch(
                    finger,
                    frame == options.Touches[finger].Frame ? TouchPhase.Began : TouchPhase.Ended,
                    options.Touches[finger].Place
                );
    }

    /// <summary>Frames are no faster than time itself, so that an answer of the servers comes in the same frame on every machine that keeps up.</summary>
    static void Sleep(double seconds)
    {
        if (seconds > 0)
            Thread.Sleep(TimeSpan.FromSeconds(seconds));
    }
}
