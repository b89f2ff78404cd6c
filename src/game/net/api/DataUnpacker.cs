using Tidewell.Serialization.MessagePack;

namespace Quorix.Net;

/// Decodes a body on another thread, since large ones take longer than a frame. A task yields it to wait.
sealed class DataUnpacker<T>(MessagePackFormatter deserializer, byte[] bytes) : IWait
{
    readonly Task<T?> work = Task.Run(() => deserializer.Deserialize<T>(bytes));

    public bool KeepWaiting => !work.IsCompleted;
    public bool IsSuccess => work.IsCompletedSuccessfully;

    /// None for an empty body.
    public T? Data => work.Result;
    public Exception Exception => work.Exception!.InnerException!;
}
