/*
 * Sizes its box so that width divided by height is `Ratio`, starting from one side of the box or
 * from the area of its parent. Waking and setting `Ratio` or `Kind` only queue the box in
 * `LayoutPass`. The size itself is worked out in `Fit`, which runs when the box tells its watchers
 * through `BoxMoved`.
 */
using System.Numerics;

namespace Engine;

/// <summary>Keeps width and height in a ratio.</summary>
public sealed class AspectBox : Component, IBoxWatcher
{
    /// <summary>Width by height.</summary>
    public float Ratio
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = 1;
    public AspectKind Kind
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    internal override void WakeUp()
    {
        Box.Watch(this);
        Changed();
    }

    internal override void FallAsleep() => Box.Unwatch(this);

    void IBoxWatcher.BoxMoved(bool resized) => Fit();

    void Changed()
    {
        if (IsRunning)
            LayoutPass.Add(Box);
    }

    void Fit()
    {
        // `HeightFollows` and the parent cases divide by the ratio, so 0 or less leaves the size
        // alone.
        if (Ratio <= 0)
            return;
        var size = Box.Size;
        var around = Box.Parent?.Size ?? size;
        // With a ratio of 2 in a parent of 300 by 100, 300 > 200 is wide: fitting gives 200 by
        // 100, covering 300 by 150.
        var isWide = around.X > around.Y * Ratio;
        var wanted = Kind switch
        {
            AspectKind.WidthFollows => new Vector2(size.Y * Ratio, size.Y),
            AspectKind.HeightFollows => new Vector2(size.X, size.X / Ratio),
            AspectKind.FitsInParent => isWide
                ? new Vector2(around.Y * Ratio, around.Y)
                : new Vector2(around.X, around.X / Ratio),
            _ => isWide ? new Vector2(around.X, around.X / Ratio) : new Vector2(around.Y * Ratio, around.Y),
        };
        // Sizes less than a hundredth of a unit apart count as equal, so rounding alone doesn't
        // write the size again.
        if (Vector2.DistanceSquared(size, wanted) > 1e-4f)
            Box.Size = wanted;
    }
}

public enum AspectKind
{
    WidthFollows,
    HeightFollows,
    FitsInParent,
    CoversParent,
}
