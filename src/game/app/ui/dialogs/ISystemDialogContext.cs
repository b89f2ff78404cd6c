using Quorix;
using Quorix.UGUIExtension;

namespace Brevant;

/// A dialog over everything. It succeeds with the answer, after it has closed.
public interface ISystemDialogContext : IFuture<bool>
{
    /// Closes the dialog, or removes it from the queue, without an answer. The future says whether there was anything to close.
    IFuture<bool> Cancel();

    /// Disposing it makes sure that no answer comes any more.
    IDisposable CancelHandle();
}

class SystemDialogContext : Future<bool>, ISystemDialogContext
{
    public required UIQueueing.IControl Control { get; set; }

    public IFuture<bool> Cancel() => Control.Close();

    public IDisposable CancelHandle() => new Handle(this);

    class Handle(SystemDialogContext context) : IDisposable
    {
        public void Dispose() => context.Dispose();
    }
}
