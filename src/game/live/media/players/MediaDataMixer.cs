namespace Quorix.Pelloma.Media;

/// <summary>
/// Computes a track's value at a given time from the samples before and after it, if both are near enough; otherwise it keeps the last value.
/// Interpolates between received samples; it never extrapolates.
/// </summary>
public abstract class MediaDataMixer<T>(TrackDataReceiver<T> receiver, long rangeTick)
    where T : MediaTrackData
{
    readonly TrackDataReceiver<T> m_Receiver = receiver;

    /// <summary>A sample counts as near within half of this, in milliseconds.</summary>
    public long RangeTick { get; set; } = rangeTick;

    /// <summary>True once a sample has been shown.</summary>
    public bool InitInput { get; private set; }
    public T? First => m_Receiver.Peek();
    public T? Current => m_Receiver.Current;

    protected abstract void OnInput(long tick, T prev, T next);

    protected abstract void OnInput(long tick, T data);

    /// <summary>Called in frames without anything to show.</summary>
    protected virtual void OnUnInput(long tick) { }

    public bool IsRange(long tick, T? item) =>
        item is not null && Math.Abs((float)(tick - item.Tick)) < RangeTick * 0.5f;

    public virtual void Seek(long tick)
    {
        m_Receiver.Seek(tick);
        if (IsRange(tick, Current) && IsRange(tick, First))
            OnInput(tick, Current!, First!);
        else if (InitInput && Current is { } last)
        {
            OnInput(tick, last);
            return;
        }
        else if (!InitInput && First is { } first)
            OnInput(tick, first);
        else
        {
            OnUnInput(tick);
            return;
        }
        InitInput = true;
    }

    /// <summary>0 at `prev`, 1 at `next`.</summary>
    protected static float RateOf(long tick, T prev, T next) =>
        Math.Clamp(1 - (float)(next.Tick - tick) / (next.Tick - prev.Tick), 0, 1);
}
