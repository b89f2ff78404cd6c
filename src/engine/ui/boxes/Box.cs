using System.Numerics;

namespace Engine;

/// <summary>
/// The place of a thing on a canvas. Units are those of the canvas: 750 by 1334 on the whole screen; x runs right, y up.
/// What is read follows anchors and parents at once, also in `OnCreated`; only what a `Layout` places comes later, before drawing or with `LayOutNow`.
/// `LocalPosition` runs from the parent's pivot to its own.
/// </summary>
public sealed class Box : Transform
{
    readonly List<IBoxWatcher> watchers = [];
    Vector2 size,
        shift;
    Vector2? knownSize;
    Vector2 knownPivot = new(.5f);
    Box? lastParent;

    /// <summary>The part of the parent that the corners hold on to, 0 to 1. Equal corners: a fixed size at a place; else it grows with the parent.</summary>
    public Vector2 AnchorMin
    {
        get;
        set => Change(ref field, value);
    } = new(.5f);
    public Vector2 AnchorMax
    {
        get;
        set => Change(ref field, value);
    } = new(.5f);

    /// <summary>The point of the box, 0 to 1, that sits at its position, and about which it turns and grows.</summary>
    public Vector2 Pivot
    {
        get;
        set => Change(ref field, value);
    } = new(.5f);

    /// <summary>The way from the anchors to the pivot.</summary>
    public Vector2 Anchored
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The size, less what the anchors already span.</summary>
    public Vector2 SizeDelta
    {
        get;
        set => Change(ref field, value);
    } = new(100);

    /// <summary>Distances from the anchors to the lower left and upper right corner.</summary>
    public Vector2 OffsetMin
    {
        get => Anchored - SizeDelta * Pivot;
        set
        {
            var way = value - OffsetMin;
            SizeDelta -= way;
            Anchored += way * (Vector2.One - Pivot);
        }
    }
    public Vector2 OffsetMax
    {
        get => Anchored + SizeDelta * (Vector2.One - Pivot);
        set
        {
            var way = value - OffsetMax;
            SizeDelta += way;
            Anchored += way * Pivot;
        }
    }

    /// <summary>The area as laid out, in its own units, with the pivot at 0.</summary>
    public Rect Rect
    {
        get
        {
            var corner = -Size * Pivot;
            return new Rect(corner.X, corner.Y, size.X, size.Y);
        }
    }

    /// <summary>Setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get
        {
            Refresh();
            return size;
        }
        set => SizeDelta += value - Size;
    }
    public override Vector3 LocalPosition
    {
        get
        {
            Refresh();
            return base.LocalPosition;
        }
        set
        {
            var way = value - LocalPosition;
            base.LocalPosition = value;
            Anchored += new Vector2(way.X, way.Y);
        }
    }

    /// <summary>Comes once, in the frame's layout, however often the size changed.</summary>
    public event Action? Resized;

    internal Box? Parent => Object.Parent?.Transform as Box;

    /// <summary>The running ones on the same object.</summary>
    internal Layout? Layout { get; set; }
    internal LayoutItem? Item { get; set; }
    internal Graphic? Graphic { get; set; }

    /// <summary>What everything below it is drawn on, when it begins here.</summary>
    internal Sheet? Sheet { get; set; }

    [field: NonSerialized]
    internal bool IsQueued { get; set; }

    /// <summary>Away from where it lies, for a control's content that sinks: neither written in templates nor copied.</summary>
    internal Vector2 Shift
    {
        get => shift;
        set
        {
            shift = value;
            MarkOld();
        }
    }

    /// <summary>Lays out this box and all below it.</summary>
    public void LayOutNow() => LayoutPass.Run();

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void WorldCorners(Span<Vector3> corners)
    {
        var rect = Rect;
        corners[0] = PointToWorld(new Vector3(rect.X, rect.Y, 0));
        corners[1] = PointToWorld(new Vector3(rect.X, rect.Top, 0));
        corners[2] = PointToWorld(new Vector3(rect.Right, rect.Top, 0));
        corners[3] = PointToWorld(new Vector3(rect.Right, rect.Y, 0));
    }

    // Points of the screen, seen through its canvas's camera.
    /// <summary>False when the ray through the point misses the box's plane.</summary>
    public bool ScreenToLocal(Vector2 screenPoint, out Vector2 local)
    {
        var canvas = Object.GetInParents<Canvas>(inactiveToo: true);
        return ToLocal(canvas?.RayThrough(screenPoint) ?? (new Vector3(screenPoint, 0), Vector3.UnitZ), out local);
    }

    public bool Contains(Vector2 screenPoint) => ScreenToLocal(screenPoint, out var local) && Rect.Contains(local);

    /// <summary>Where a point of the world, as this camera shows it, lies in this box, whatever the camera draws into: for signs over things. False when it is behind the camera.</summary>
    public bool Locate(Vector3 point, Camera seenBy, out Vector2 local)
    {
        var place = seenBy.WorldToViewport(point);
        local = default;
        return place.Z > 0 && ScreenToLocal(new Vector2(place.X * Screen.Width, place.Y * Screen.Height), out local);
    }

    bool ToLocal((Vector3 From, Vector3 Way) ray, out Vector2 local)
    {
        Vector3 from = PointToLocal(ray.From),
            way = PointToLocal(ray.From + ray.Way) - from;
        local = default;
        if (MathF.Abs(way.Z) < 1e-12f)
            return false;
        var far = -from.Z / way.Z;
        var hit = from + way * far;
        local = new Vector2(hit.X, hit.Y);
        return true;
    }

    internal void Watch(IBoxWatcher watcher) => watchers.Add(watcher);

    internal void Unwatch(IBoxWatcher watcher) => watchers.Remove(watcher);

    /// <summary>Tells everyone who depends on its place and size, once it stands.</summary>
    internal void Settle()
    {
        var resized = knownSize != Size;
        knownSize = size;
        // What is drawn in it begins elsewhere, seen from its pivot.
        var reshaped = resized || knownPivot != Pivot;
        knownPivot = Pivot;
        foreach (var watcher in watchers)
            watcher.BoxMoved(reshaped);
        if (!resized)
            return;
        Parent?.Layout?.ChildResized();
        if (Resized is not null)
            LayoutPass.TellLater(this);
    }

    internal void TellResized() => Resized?.Invoke();

    /// <summary>What is in it would like another size: all layouts that might follow do so.</summary>
    internal void ContentChanged()
    {
        for (var box = this; box is not null; box = box.Parent)
        {
            box.Layout?.Ask();
            if (box.Parent?.Layout is null)
                return;
        }
    }

    internal override void WakeUp()
    {
        knownSize ??= Size;
        lastParent = Parent;
        lastParent?.ContentChanged();
        LayoutPass.Add(this);
    }

    internal override void FallAsleep() => lastParent?.ContentChanged();

    internal override void ParentChanged()
    {
        base.ParentChanged();
        lastParent?.ContentChanged();
        lastParent = Parent;
        lastParent?.ContentChanged();
        Sheet.OrderChanged(Object);
    }

    internal override void OrderChanged()
    {
        Parent?.ContentChanged();
        Sheet.OrderChanged(Object);
    }

    private protected override void BecameOld()
    {
        if (IsRunning)
            LayoutPass.Add(this);
    }

    private protected override Vector3 FindLocalPosition()
    {
        var around = Parent?.Rect ?? default;
        size = (AnchorMax - AnchorMin) * around.Size + SizeDelta;
        var anchor = around.Position + around.Size * (AnchorMin + (AnchorMax - AnchorMin) * Pivot);
        return new Vector3(anchor + Anchored + shift, base.LocalPosition.Z);
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        MarkOld();
    }
}
