/*
 * Turns finger events into the touches that the game reads during a frame. Input calls BeginFrame,
 * which drops fingers that are over and makes the others stationary, then Take for each waiting
 * event, then EndFrame, which copies the fingers into the touches. Readers see that copy, so what
 * Take or CancelAll changes shows after the next EndFrame. The finger lifted last is remembered
 * beyond its removal, to count taps.
 */
using System.Numerics;

namespace Engine;

/// <summary>The fingers on the screen. One that began or ended does nothing more in that frame: what follows waits for the next.</summary>
internal sealed class Fingers
{
    const double TapSeconds = 0.3;
    const float TapDistance = 50;

    readonly List<Finger> fingers = [];
    readonly List<Touch> touches = [];
    Finger? lastTap;
    double lastTapTime;

    public Listing<Touch> Touches => new(touches);
    public bool AllowsMany { get; set; } = true;

    /// <summary>The finger with this number, or null.</summary>
    public Touch? this[int id]
    {
        get
        {
            foreach (var touch in touches)
                if (touch.Id == id)
                    return touch;
            return null;
        }
    }

    public void BeginFrame()
    {
        // Backwards, so that a removal doesn't shift fingers that are still to be visited.
        for (var i = fingers.Count - 1; i >= 0; i--)
        {
            var finger = fingers[i];
            finger.Delta = Vector2.Zero;
            if (finger.IsOver)
                fingers.RemoveAt(i);
            else
                finger.Phase = TouchPhase.Stationary;
        }
    }

    /// <summary>False when the event must wait for the next frame. Events of unknown fingers are ignored.</summary>
    public bool Take(InputKind kind, long source, Vector2 position)
    {
        var finger = Find(source);
        // A press and a lift that arrive together show as Began in one frame and Ended in the
        // next; otherwise the lift would overwrite the press. A new press from a source that has
        // just ended also waits, until BeginFrame has removed the old finger.
        if (finger is { Phase: TouchPhase.Began or TouchPhase.Ended or TouchPhase.Cancelled })
            return false;
        if (kind == InputKind.FingerDown)
        {
            if (finger is null && (AllowsMany || fingers.Count == 0))
                Begin(source, position);
            return true;
        }
        if (finger is null)
            return true;
        // Summed, as several moves may come in one frame: x from 10 to 14 to 20 gives 4 + 6 = 10.
        finger.Delta += position - finger.Position;
        finger.Position = position;
        finger.Phase = kind switch
        {
            InputKind.FingerUp => TouchPhase.Ended,
            InputKind.FingerCancel => TouchPhase.Cancelled,
            _ => TouchPhase.Moved,
        };
        if (finger.Phase == TouchPhase.Ended)
            (lastTap, lastTapTime) = (finger, Clock.RealTime);
        return true;
    }

    public void CancelAll()
    {
        foreach (var finger in fingers)
            finger.Phase = TouchPhase.Cancelled;
    }

    public void EndFrame(float seconds)
    {
        touches.Clear();
        foreach (var finger in fingers)
            touches.Add(
                new Touch(
                    finger.Id,
                    finger.Phase,
                    finger.Position,
                    finger.Delta,
                    seconds,
                    finger.TapCount,
                    finger.Start
                )
            );
    }

    public void Clear()
    {
        fingers.Clear();
        touches.Clear();
        lastTap = null;
        AllowsMany = true;
    }

    void Begin(long source, Vector2 position)
    {
        // Time counts from the last lift, distance from where it happened. A press 0.2 seconds
        // later and 30 points away gets TapCount 2, one after 0.4 seconds gets 1.
        var isNextTap =
            lastTap is not null
            && Clock.RealTime - lastTapTime < TapSeconds
            && Vector2.Distance(lastTap.Position, position) < TapDistance;
        fingers.Add(
            new Finger
            {
                Source = source,
                Id = FreeId(),
                Position = position,
                Start = position,
                Phase = TouchPhase.Began,
                TapCount = isNextTap ? lastTap!.TapCount + 1 : 1,
            }
        );
    }

    /// <summary>
    /// The lowest number that no listed finger has: with 0 and 1 down, once 0 is removed the next
    /// finger gets 0, which again moves the mouse in Input.
    /// </summary>
    int FreeId()
    {
        var id = 0;
        while (fingers.Exists(finger => finger.Id == id))
            id++;
        return id;
    }

    Finger? Find(long source)
    {
        foreach (var finger in fingers)
            if (finger.Source == source)
                return finger;
        return null;
    }

    sealed class Finger
    {
        public long Source;
        public int Id,
            TapCount;
        public TouchPhase Phase;
        public Vector2 Start,
            Position,
            Delta;
        public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
    }
}
