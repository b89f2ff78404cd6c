/*
 * Passes settings and calls on to the buffers of two sessions, `Reliable` first and then
 * `Unreliable` if there is one, so that an owner can handle both as one.
 */
namespace Quorix.Vantu;

/// <summary>Sets the buffering of both sessions together. Its getters return the TCP session's values.</summary>
public class BufferingController(IBufferingController reliable, IBufferingController? unreliable) : IBufferingController
{
    public IBufferingController Reliable { get; set; } = reliable;
    /// <summary>
    /// Assigning it copies nothing over: the new one keeps its own flush setting and buffering
    /// state until the next call here.
    /// </summary>
    public IBufferingController? Unreliable { get; set; } = unreliable;

    public bool AutoFlushIfExceedFlushSize
    {
        get => Reliable.AutoFlushIfExceedFlushSize;
        set
        {
            Reliable.AutoFlushIfExceedFlushSize = value;
            Unreliable?.AutoFlushIfExceedFlushSize = value;
        }
    }

    public bool IsBuffering => Reliable.IsBuffering;

    public void Start()
    {
        Reliable.Start();
        Unreliable?.Start();
    }

    public void End()
    {
        Reliable.End();
        Unreliable?.End();
    }

    public void Flush()
    {
        Reliable.Flush();
        Unreliable?.Flush();
    }
}
