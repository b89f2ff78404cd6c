using Tidewell.Serialization.MessagePack;

namespace Quorix.Net;

/// <summary>Decodes a body on another thread, since large ones take longer than a frame. A task yields it to wait.</summary>
sealed class DataUnpacker<T>(MessagePackFormatter deserializer, byte[] bytes) : IWait
{
    readonly Task<T?> work = Task.Run(() => deserializer.Deserialize<T>(bytes));

    public bool KeepWaiting => !work.IsCompleted;
    public bool IsSuccess => work.IsCompletedSuccessfully;

    /// <summary>None for an empty body.</summary>
    public T? Data => work.Result;
    public Exception Exception => work.Exception!.InnerException!;
}
