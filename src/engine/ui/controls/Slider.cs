/*
 * Turns a finger's place on the slider's box into a value and lays out the handle and the filling
 * to match. Touches and drags run through `Follow` into `NormalisedValue` and on to `Value`, which
 * limits the number, calls `Place` and raises `Changed`. Setting `ShownShare` makes it a scroll
 * bar, whose handle covers a part of the track instead of marking a point; both `Follow` and
 * `PlaceHandle` reckon with that.
 */
using System.Numerics;

namespace Engine;

public class Slider : Control, IDragStart, IDrag
{
    float share = 1;
    bool isQuiet;

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    public virtual void OnDragStart(Pointer pointer) => Follow(pointer);

    public virtual void OnDrag(Pointer pointer) => Follow(pointer);

    public float Minimum
    {
        get;
        set => Change(ref field, value);
    }
    public float Maximum
    {
        get;
        set => Change(ref field, value);
    } = 1;
    public bool WholeNumbers { get; set; }
    public float Value
    {
        get => field;
        set
        {
            var taken = WholeNumbers ? MathF.Round(value) : value;
            // Until it is created the limits may not be set yet, so a value given first is kept as
            // it is. Taking the smaller and the larger limit lets `Minimum` lie above `Maximum`,
            // which `Math.Clamp` would otherwise refuse with an exception.
            if (IsCreated)
                taken = Math.Clamp(taken, Math.Min(Minimum, Maximum), Math.Max(Minimum, Maximum));
            if (field == taken)
                return;
            field = taken;
            Place();
            if (IsCreated && !isQuiet)
                Changed?.Invoke(taken);
        }
    }
    public float NormalisedValue
    {
        // An empty range gives 0 instead of a division by zero. From 10 to 20, a value of 15 gives
        // 0.5.
        get => Maximum == Minimum ? 0 : Math.Clamp((Value - Minimum) / (Maximum - Minimum), 0, 1);
        set => Value = Minimum + (Maximum - Minimum) * value;
    }

    /// <summary>Leads from bottom to top instead of left to right.</summary>
    public bool Upwards
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Its middle moves with the value. A scroll area also sizes it by the share that shows, and keeps all of it inside.</summary>
    public Box? Handle { get; set; }

    /// <summary>Reaches from the start to the value.</summary>
    public Box? Filled { get; set; }
    public event Action<float>? Changed;

    public void SetQuietly(float value)
    {
        isQuiet = true;
        Value = value;
        isQuiet = false;
    }

    /// <summary>Scroll bars tell how much of the whole shows.</summary>
    internal float ShownShare
    {
        get => share;
        set
        {
            // The first setting must go through even if it equals the starting share of 1, since
            // it is what makes this a bar.
            if (share == value && IsBar)
                return;
            share = value;
            IsBar = true;
            Place();
        }
    }
    bool IsBar { get; set; }

    internal override void WakeUp()
    {
        base.WakeUp();
        Place();
    }

    void Follow(Pointer pointer)
    {
        if (!IsUsable || !Box.ScreenToLocal(pointer.Position, out var local))
            return;
        var track = Box.Rect;
        var place = Upwards ? (local.Y - track.Y) / track.Height : (local.X - track.X) / track.Width;
        // A bar's middle travels only from half a share to 1 less half a share, so that stretch is
        // widened to 0 to 1. With a share of 0.2, a touch at 0.1 gives 0 and one at 0.5 gives 0.5.
        // A share of 1 leaves nothing to travel and would divide by zero.
        if (IsBar && share < 1)
            place = (place - share / 2) / (1 - share);
        NormalisedValue = Math.Clamp(place, 0, 1);
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        Place();
    }

    void Place()
    {
        // Changes made before it runs are caught up by `WakeUp`.
        if (!IsRunning)
            return;
        var at = NormalisedValue;
        if (Handle is not null)
            PlaceHandle(Handle, at);
        if (Filled is not null)
            PlaceFilled(Filled, at);
    }

    void PlaceHandle(Box handle, float at)
    {
        // A bar's handle spans its share between the anchors: at 0.5 with a share of 0.25 it
        // reaches from 0.375 to 0.625. Otherwise both anchors lie on the value.
        float low = IsBar ? at * (1 - share) : at,
            high = IsBar ? low + share : at;
        Vector2 minimum = handle.AnchorMin,
            maximum = handle.AnchorMax,
            size = handle.SizeDelta,
            place = handle.Anchored;
        if (Upwards)
        {
            minimum.Y = low;
            maximum.Y = high;
            // The size is read before the anchors change, as it depends on them. A bar gets 0, so
            // that its anchors alone size it.
            size.Y = IsBar ? 0 : handle.Size.Y;
            place.Y = (handle.Pivot.Y - 0.5f) * size.Y;
        }
        else
        {
            minimum.X = low;
            maximum.X = high;
            size.X = IsBar ? 0 : handle.Size.X;
            // Puts the middle on the anchor wherever the pivot is: with a pivot of 0 and a width
            // of 40 the shift is -20.
            place.X = (handle.Pivot.X - 0.5f) * size.X;
        }
        handle.AnchorMin = minimum;
        handle.AnchorMax = maximum;
        handle.SizeDelta = size;
        handle.Anchored = place;
    }

    /// <summary>How far the full filling stays away from the start and the end of what it lies in; also for copies of a slider that has moved it already.</summary>
    Vector2? FilledMargins { get; set; }

    void PlaceFilled(Box filled, float at)
    {
        Vector2 low = filled.OffsetMin,
            high = filled.OffsetMax,
            end = filled.AnchorMax;
        // Taken once, before the offset is first overwritten below; read again later, it would
        // give the moved edge instead of the margin.
        FilledMargins ??= Upwards ? new Vector2(low.Y, -high.Y) : new Vector2(low.X, -high.X);
        var margins = FilledMargins.Value;
        // Blends from the start margin to the end margin. With margins 4 and 6, a value of 0 gives
        // 4, where the filling has no length; 1 gives -6, its full length; 0.5 gives -1.
        var beyond = margins.X * (1 - at) - margins.Y * at;
        if (Upwards)
        {
            end.Y = at;
            high.Y = beyond;
        }
        else
        {
            end.X = at;
            high.X = beyond;
        }
        filled.AnchorMax = end;
        filled.OffsetMax = high;
    }
}
