using System.Text.Json;

namespace Parlo;

/// <summary>
/// What clients and the voice service tell one another beside the sound itself, which travels as Opus packets of 20 ms: from a client as they are,
/// to a client behind the talker's number.
/// </summary>
public sealed record VoiceMessage(string Type)
{
    public const string Login = "login",
        Join = "join",
        Leave = "leave",
        Participant = "participant",
        Left = "left",
        Place = "place";

    public string? Account { get; init; }
    public string? DisplayName { get; init; }
    public string? Channel { get; init; }
    public string? Token { get; init; }

    /// <summary>Why a login or join was refused.</summary>
    public string? Error { get; init; }

    /// <summary>The participant's number, which stands in front of his sound.</summary>
    public ushort Number { get; init; }
    public bool IsSpeaking { get; init; }

    /// <summary>How loud he is to the ear, 0 to 1.</summary>
    public float Energy { get; init; }

    /// <summary>The speaker's position in a positional channel.</summary>
    public float X { get; init; }
    public float Y { get; init; }
    public float Z { get; init; }

    /// <summary>How often a client wants to hear of the others' voices.</summary>
    public int UpdatesPerSecond { get; init; }

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(this);

    public static VoiceMessage Read(ReadOnlySpan<byte> json) =>
        JsonSerializer.Deserialize<VoiceMessage>(json) ?? throw new JsonException("no message");
}
