namespace Quorix.Vantu;

/// The server's word that something is wrong with this client.
public readonly record struct AlertFrame(byte Status, string? Message)
{
    public static AlertFrame Read(ReadOnlySpan<byte> payload)
    {
        var offset = 1;
        return new AlertFrame(payload[0], BinaryUtil.ReadString(payload, ref offset));
    }
}
