namespace Quorix.Vantu;

/// <summary>An error that the server reports before it closes the connection.</summary>
public readonly record struct AlertFrame(byte Status, string? Message)
{
    public static AlertFrame Read(ReadOnlySpan<byte> payload)
    {
        var offset = 1;
        return new AlertFrame(payload[0], BinaryUtil.ReadString(payload, ref offset));
    }
}
