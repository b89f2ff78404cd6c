using System.Numerics;

namespace Engine;

/// <summary>
/// Moves its content under the finger, with inertia and elastic ends. All of its own movement happens in its late update.
/// It feels fingers on its whole box, whatever lies there.
/// </summary>
public class ScrollArea : Component, IDragStart, IDrag, IDragEnd, IScroll, IDragPress
{
    const float UnitsPerNotch = 90;

    /// <summary>How fast the measured speed follows the finger, a second.</summary>
    const float SpeedFollow = 15;
    const float Standstill = 1;

    Pointer? finger;
    Vector2 fingerOrigin,
        fingerNow;
    Vector2 lastPlace,
        lastSize;

    /// <summary>The place that the bars were last set to. A bar that shows another one was moved by a finger.</summary>
    Vector2 shownOnBars;

    void IDragPress.OnDragPress(Pointer pointer) => Velocity = default;

    public virtual void OnDragStart(Pointer pointer)
    {
        if (finger is not null || !Viewport.ScreenToLocal(pointer.Position, out fingerOrigin))
            return;
        finger = pointer;
        fingerNow = fingerOrigin;
        DragOrigin = Content.Anchored;
        Velocity = default;
    }

    public virtual void OnDrag(Pointer pointer)
    {
        if (pointer == finger && Viewport.ScreenToLocal(pointer.Position, out var now))
            fingerNow = now;
    }

    public virtual void OnDragEnd(Pointer pointer)
    {
        if (pointer == finger)
            finger = null;
    }

    public virtual void OnScroll(Pointer pointer)
    {
        var way =
            new Vector2(Vertical ? pointer.Scroll.X : pointer.Scroll.X - pointer.Scroll.Y, -pointer.Scroll.Y)
            * UnitsPerNotch;
        Velocity = default;
        Move(way - Beyond(way));
    }

    protected override void OnLateFrame()
    {
        if (Content is null)
        {
            Enabled = false;
            throw new InvalidOperationException("its Content is missing, so it was switched off");
        }
        if (finger is not null)
            Follow(Clock.RealDelta);
        else
            Glide(Clock.RealDelta);
        var isNew = lastSize == default;
        if (!isNew && HorizontalBar.Exists() && HorizontalBar.Value != shownOnBars.X)
            Place = Place with { X = HorizontalBar.Value };
        if (!isNew && VerticalBar.Exists() && VerticalBar.Value != shownOnBars.Y)
            Place = Place with { Y = VerticalBar.Value };
        ShowPlace();
    }

    /// <summary>True while it follows a finger.</summary>
    protected bool IsDragged => finger is not null;

    /// <summary>Where the content stood when the drag began; correct it when you move the content.</summary>
    protected Vector2 DragOrigin { get; set; }

    /// <summary>When it is smaller than the viewport, it rests on the side of its pivot.</summary>
    public Box Content { get; set; } = null!;
    public Box Viewport
    {
        get => field ?? Box;
        set;
    }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public ScrollEnds Ends { get; set; } = ScrollEnds.Elastic;

    /// <summary>About how many seconds the way back from beyond an end takes.</summary>
    public float Elasticity { get; set; } = 0.1f;
    public bool HasInertia { get; set; } = true;

    /// <summary>The share of the speed that is left after a second.</summary>
    public float Deceleration { get; set; } = 0.135f;

    /// <summary>Canvas units a second, already valid in `OnDragEnd`.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>0 to 1 from the lower left, beyond that while pulled past an end; 0 across and 1 upwards when everything fits.</summary>
    public Vector2 Place
    {
        get
        {
            var (view, content) = Measure();
            return new Vector2(
                content.Width > view.Width ? (view.X - content.X) / (content.Width - view.Width) : 0,
                content.Height > view.Height ? (view.Y - content.Y) / (content.Height - view.Height) : 1
            );
        }
        set
        {
            var (view, content) = Measure();
            var room = Vector2.Max(content.Size - view.Size, default);
            var way = view.Position - content.Position - room * value;
            Content.Anchored += new Vector2(room.X > 0 ? way.X : 0, room.Y > 0 ? way.Y : 0);
            Velocity = default;
        }
    }
    public Slider? HorizontalBar
    {
        get;
        set => ChangeBar(ref field, value);
    }
    public Slider? VerticalBar
    {
        get;
        set => ChangeBar(ref field, value);
    }

    /// <summary>Comes in the late update, whoever moved the content; never inside a setter.</summary>
    public event Action<Vector2>? Moved;

    public void Stop() => Velocity = default;

    /// <summary>The areas of both, in the viewport's units.</summary>
    (Rect View, Rect Content) Measure()
    {
        var own = Content.Rect;
        var low = Viewport.PointToLocal(Content.PointToWorld(new Vector3(own.X, own.Y, 0)));
        var high = Viewport.PointToLocal(Content.PointToWorld(new Vector3(own.Right, own.Top, 0)));
        return (Viewport.Rect, new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y));
    }

    /// <summary>How far the content would lie past its ends, moved by this.</summary>
    Vector2 Beyond(Vector2 way)
    {
        if (Ends == ScrollEnds.Free)
            return default;
        var (view, content) = Measure();
        return new Vector2(
            Horizontal ? Beyond(view.X, view.Width, content.X + way.X, content.Width, Content.Pivot.X) : 0,
            Vertical ? Beyond(view.Y, view.Height, content.Y + way.Y, content.Height, Content.Pivot.Y) : 0
        );
    }

    static float Beyond(float view, float viewSize, float content, float size, float pivot)
    {
        var free = viewSize - size;
        if (free >= 0)
            return content - (view + free * pivot);
        return Math.Max(0, content - view) + Math.Min(0, content - view - free);
    }

    void Move(Vector2 way)
    {
        var allowed = new Vector2(Horizontal ? way.X : 0, Vertical ? way.Y : 0);
        if (allowed != default)
            Content.Anchored += allowed;
    }

    void Follow(float seconds)
    {
        var before = Content.Anchored;
        var way = DragOrigin + fingerNow - fingerOrigin - before;
        var beyond = Beyond(way);
        way -= beyond;
        if (Ends == ScrollEnds.Elastic)
            way += Stretched(beyond, Viewport.Size);
        Move(way);
        if (seconds > 0)
            Velocity = Vector2.Lerp(
                Velocity,
                (Content.Anchored - before) / seconds,
                Math.Min(1, seconds * SpeedFollow)
            );
    }

    /// <summary>The further it is pulled, the less it gives way.</summary>
    static Vector2 Stretched(Vector2 beyond, Vector2 view)
    {
        const float Give = 0.55f;
        return new Vector2(Of(beyond.X, view.X), Of(beyond.Y, view.Y));

        static float Of(float beyond, float view) =>
            view <= 0 ? 0 : beyond * Give * view / (view + Give * MathF.Abs(beyond));
    }

    void Glide(float seconds)
    {
        var beyond = Beyond(default);
        if (beyond == default && Velocity == default)
            return;
        if (Ends == ScrollEnds.Fixed)
        {
            Move(-beyond);
            beyond = default;
        }
        var velocity = HasInertia ? Velocity * MathF.Pow(Deceleration, seconds) : default;
        (var x, velocity.X) =
            beyond.X == 0 ? (velocity.X * seconds, velocity.X) : Return(beyond.X, Velocity.X, seconds);
        (var y, velocity.Y) =
            beyond.Y == 0 ? (velocity.Y * seconds, velocity.Y) : Return(beyond.Y, Velocity.Y, seconds);
        var way = new Vector2(x, y);
        if (Ends == ScrollEnds.Fixed && Beyond(way) is var past && past != default)
        {
            way -= past;
            velocity = default;
        }
        Move(way);
        Velocity = velocity.Length() < Standstill ? default : velocity;
    }

    /// <summary>A spring that brings it back without swinging.</summary>
    (float Way, float Velocity) Return(float beyond, float velocity, float seconds)
    {
        float pull = 2 / Math.Max(Elasticity, 0.001f),
            fade = MathF.Exp(-pull * seconds),
            push = velocity + pull * beyond;
        var left = (beyond + push * seconds) * fade;
        if (MathF.Abs(left) < 0.05f)
            return (-beyond, 0);
        return (left - beyond, (velocity - pull * push * seconds) * fade);
    }

    void ShowPlace()
    {
        Vector2 place = Content.Anchored,
            size = Content.Size;
        if (place == lastPlace && size == lastSize)
            return;
        lastPlace = place;
        lastSize = size;
        var shown = Place;
        shownOnBars = new Vector2(
            ShowOn(HorizontalBar, shown.X, Viewport.Size.X / size.X),
            ShowOn(VerticalBar, shown.Y, Viewport.Size.Y / size.Y)
        );
        Moved?.Invoke(shown);
    }

    /// <summary>The bar shows the place before anybody moves it.</summary>
    void ChangeBar(ref Slider? bar, Slider? value)
    {
        bar = value;
        lastSize = default;
    }

    static float ShowOn(Slider? bar, float place, float share)
    {
        if (!bar.Exists())
            return 0;
        bar.ShownShare = Math.Min(1, share);
        bar.SetQuietly(place);
        return bar.Value;
    }

    internal override void WakeUp()
    {
        lastSize = default;
        Sheet.OrderChanged(Object);
    }

    internal override void FallAsleep()
    {
        finger = null;
        Velocity = default;
        Sheet.OrderChanged(Object);
    }
}

public enum ScrollEnds
{
    Free,
    Elastic,
    Fixed,
}
