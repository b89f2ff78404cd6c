/*
 * Hands each touch of the frame to the `Pointer` with its id, which comes back to `HandlerOf` and
 * `Send` to find and call handlers. `Down` holds the pointers from press to lift: a touch that
 * begins adds one, and `End` lifts and removes it. The wheel goes through `mouse`, which is never
 * put into `Down`. `Join` resets this state and the static settings of `Pointer`, then registers
 * `Follow` for the frame's events.
 */
namespace Engine;

/// <summary>Turns the frame's fingers into events for what lies under them.</summary>
internal static class Pointers
{
    static readonly List<Pointer> Down = [];
    static Pointer mouse = new(0);

    public static void Join()
    {
        Down.Clear();
        mouse = new Pointer(0);
        Pointer.Enabled = true;
        Pointer.DragThreshold = 10;
        Pointer.Selected = null;
        Frame.Join(FrameMoment.Events, static _ => Follow());
    }

    public static bool IsOverUi(int id)
    {
        foreach (var pointer in Down)
            if (pointer.IsOnUi && (id < 0 || pointer.Id == id))
                return true;
        return false;
    }

    static void Follow()
    {
        foreach (var touch in Input.Touches)
            Follow(touch);
        if (Input.Wheel != default && Pointer.Enabled)
            mouse.Turn(Input.MousePosition, Input.Wheel);
        // Comes after the touches and handlers, so switching pointers off in one of them takes
        // effect in the same frame. `End` shortens the list, which ends the loop.
        if (!Pointer.Enabled)
            while (Down.Count > 0)
                End(Down[^1], Down[^1].Position, clicks: false);
    }

    static void Follow(in Touch touch)
    {
        var id = touch.Id;
        var pointer = Find(id);
        switch (touch.Phase)
        {
            case TouchPhase.Began when Pointer.Enabled:
                // An id that begins again while still down ends its old pointer first, so `Find`
                // has one match for each id.
                if (pointer is not null)
                    End(pointer, touch.Position, clicks: false);
                // Added before the press, so that handlers called by it already find this finger
                // in `IsOverUi`.
                Down.Add(pointer = new Pointer(id));
                pointer.Press(touch.Position);
                break;
            case TouchPhase.Moved:
                // A touch that began while pointers were off has no pointer, and is ignored until
                // it begins again.
                pointer?.Move(touch.Position, touch.Delta);
                break;
            case TouchPhase.Stationary:
                // A resting finger is moved too, because what lies under it may have changed; its
                // delta becomes zero.
                pointer?.Move(touch.Position, default);
                break;
            case TouchPhase.Ended or TouchPhase.Cancelled when pointer is not null:
                // The last movement is delivered before the lift, so it can still start a drag and
                // thereby prevent the click.
                if (touch.Delta != default)
                    pointer.Move(touch.Position, touch.Delta);
                End(pointer, touch.Position, clicks: touch.Phase == TouchPhase.Ended);
                break;
        }
    }

    static void End(Pointer pointer, System.Numerics.Vector2 position, bool clicks)
    {
        pointer.Lift(position, clicks);
        Down.Remove(pointer);
    }

    static Pointer? Find(int id)
    {
        foreach (var pointer in Down)
            if (pointer.Id == id)
                return pointer;
        return null;
    }

    /// <summary>The nearest object upwards with a running component of this kind.</summary>
    public static SceneObject? HandlerOf<T>(SceneObject? from)
        where T : class
    {
        // The search starts with `from` itself; null finds nothing.
        for (var above = from; above is not null; above = above.Parent)
            foreach (var component in above.Components)
                if (component is T && component.IsRunning)
                    return above;
        return null;
    }

    /// <summary>Answers who got it. What fails in one handler is logged and keeps nothing from the others.</summary>
    public static SceneObject? Send<T, TWith>(SceneObject? to, TWith with, Action<T, TWith> call)
        where T : class
    {
        // Only the nearest object with a handler is served, not those above it.
        var found = HandlerOf<T>(to);
        if (found is null)
            return null;
        var components = found.Components;
        // `IsRunning` is checked right before each call, so a component that an earlier handler
        // stopped is left out.
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T handler && components[i].IsRunning)
                try
                {
                    call(handler, with);
                }
                catch (Exception error)
                {
                    EngineLog.Write(
                        LogKind.Exception,
                        $"{components[i].GetType().Name} on {found.Path}, {typeof(T).Name[1..]}",
                        error,
                        components[i]
                    );
                }
        return found;
    }
}
