using Quorix;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>A dialog over everything. It succeeds with the answer, after it has closed.</summary>
public interface ISystemDialogContext : IFuture<bool>
{
    /// <summary>Closes the dialog, or removes it from the queue, without an answer. The future says whether there was anything to close.</summary>
    IFuture<bool> Cancel();

    /// <summary>Disposing it makes sure that no answer comes any more.</summary>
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
