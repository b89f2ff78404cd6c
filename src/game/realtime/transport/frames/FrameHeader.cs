/*
 * Names the kinds of frames and describes their header: one byte of op code, then the payload
 * length as four little-endian bytes.
 */
namespace Quorix.Vantu;

/// <summary>
/// The numbers go over the wire, so both ends must agree on them.
/// </summary>
public enum OpCode : byte
{
    OpUnknown = 0,
    OpPing = 1,
    OpReliableHelloRequest = 2,
    OpReliableHelloResponse = 3,
    OpUnreliableHelloRequest = 4,
    OpUnreliableHelloResponse = 5,
    OpAlert = 6,
    OpUserMessage = 7,
    OpProtocolFallbackRequest = 8,
    OpProtocolFallbackResponse = 9,
    OpFallbackUserMessage = 10,
}

/// <summary>Stands before every frame, over TCP and UDP alike.</summary>
public readonly record struct FrameHeader(OpCode OpCode, int PayloadLength)
{
    public const int Size = 5;
}
