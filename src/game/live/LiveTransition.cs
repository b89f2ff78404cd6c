using Quorix.SimpleEvent;

namespace Brevant.Live;

/// Covers the live's screen and uncovers it.
public sealed class LiveTransition(IDispatcher dispatcher) : IDisposable
{
    public void Dispose() => dispatcher.Unbind(this);

    public enum ReceivedEvent
    {
        In = 0,
        Out = 1,
        OutIn = 2,
    }

    public enum Event
    {
        SetInteractive = 0,
    }

    public enum TransitionType
    {
        Normal = 0,
        PellGate = 1,
    }

    public class TransitionParam
    {
        public TransitionType Type;
        public Action? OnComplete;
        public bool IsHideTips;
        public Action? OnCompleteIn;
        public Action? OnStartIn;
    }

    public class TransitionOutInParam : TransitionParam
    {
        /// Seconds between the two.
        public float DelayTime;
        public Action? OnOutComplete;
    }
}
