namespace Brevant.Live;

/// Where a gift waits for the flick that sends it to the stage.
public abstract class UIThrowGiftBase : Component
{
    public enum ReceiveEvent
    {
        Open = 0,
        Close = 1,
    }

    public virtual void Open(ThrowGiftParam param) { }
}
