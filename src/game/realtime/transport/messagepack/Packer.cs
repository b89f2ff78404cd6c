/*
 * Gives static access to a MsgPackPacker that is made on a thread's first call and kept for later
 * ones. Each thread has its own, so calls on different threads don't share streams.
 */
using Quorix.Vantu.Serialization;

namespace Quorix.Vantu;

/// <summary>The one packer of the thread that dispatches the clients.</summary>
public static class Packer
{
    /// <summary>
    /// Filled on demand by Shared, since an initializer on a ThreadStatic field runs on one thread
    /// only and the others would find null.
    /// </summary>
    [ThreadStatic]
    static MsgPackPacker? s_Packer;
    static MsgPackPacker Shared => s_Packer ??= new MsgPackPacker();

    public static byte[] Pack<T>(T message, bool skipDefaultValue)
        where T : IMessage => Shared.Pack(message, skipDefaultValue);

    public static byte[] Pack<T>(ReadOnlySpan<byte> header, T message, bool skipDefaultValue)
        where T : IMessage => Shared.Pack(header, message, skipDefaultValue);

    public static void Unpack<T>(T message, byte[] bytes)
        where T : IMessage => Shared.Unpack(message, bytes, 0, bytes.Length);

    public static void Unpack<T>(T message, byte[] bytes, int offset, int size)
        where T : IMessage => Shared.Unpack(message, bytes, offset, size);

    public static uint ReadMapFirstFieldId(byte[] buf, ref int offset, int size) =>
        Shared.ReadMapFirstFieldId(buf, ref offset, size);
}
