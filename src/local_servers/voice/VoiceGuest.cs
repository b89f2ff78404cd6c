using System.Net.WebSockets;
using System.Threading.Channels;
using Concentus;
using Parlo;

namespace LocalServers.Voice;

/// <summary>Somebody at the voice service, from his connection until its end.</summary>
sealed class VoiceGuest(WebSocket socket, ushort number)
{
    public const int LongestMessage = 4096;
    const int MostWaiting = 200;

    /// <summary>Softer sound is no speech; a pause between words is still part of it.</summary>
    const float Speech = 0.01f;
    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(300);

    /// <summary>Decibels between the softest sound that counts and the loudest there is. Speech begins at a fifth of the way.</summary>
    const float Range = 50;

    readonly IOpusDecoder decoder = OpusCodecFactory.CreateDecoder(VoiceFormat.Rate, 1);
    readonly short[] heard = new short[VoiceFormat.FrameSize];
    readonly Channel<(byte[] Message, WebSocketMessageType Type)> outgoing = Channel.CreateBounded<(
        byte[],
        WebSocketMessageType
    )>(MostWaiting);
    long lastSpoken = long.MinValue / 2,
        lastTold;
    float energy;
    bool isSpeaking;

    public ushort Number => number;

    /// <summary>Null until he has logged in.</summary>
    public string? Account { get; set; }
    public string? DisplayName { get; set; }
    public int UpdatesPerSecond { get; set; } = 1;
    public HashSet<string> Channels { get; } = [];
    public Vector3 Place { get; set; }

    /// <summary>Takes a packet of his voice. True when the others should hear how he speaks now.</summary>
    public bool Listen(ReadOnlySpan<byte> packet)
    {
        try
        {
            energy = VoiceFormat.EnergyOf(heard.AsSpan(0, decoder.Decode(packet, heard, heard.Length, false)));
        }
        catch (OpusException)
        {
            return false;
        }
        var now = System.Environment.TickCount64;
        if (energy > Speech)
            lastSpoken = now;
        var speaks = now - lastSpoken < Pause.TotalMilliseconds;
        if (speaks == isSpeaking && now - lastTold < 1000 / UpdatesPerSecond)
            return false;
        isSpeaking = speaks;
        lastTold = now;
        return true;
    }

    /// <summary>True once, after he spoke and stopped.</summary>
    public bool FellSilent()
    {
        if (!isSpeaking || System.Environment.TickCount64 - lastSpoken < Pause.TotalMilliseconds)
            return false;
        isSpeaking = false;
        energy = 0;
        return true;
    }

    public VoiceMessage Describe(string channel) =>
        new(VoiceMessage.Participant)
        {
            Channel = channel,
            Account = Account,
            DisplayName = DisplayName,
            Number = number,
            IsSpeaking = isSpeaking,
            Energy = Math.Clamp(1 + 20 * MathF.Log10(energy) / Range, 0, 1),
            X = Place.X,
            Y = Place.Y,
            Z = Place.Z,
        };

    public void Tell(VoiceMessage message) => outgoing.Writer.TryWrite((message.ToBytes(), WebSocketMessageType.Text));

    public void Play(byte[] sound) => outgoing.Writer.TryWrite((sound, WebSocketMessageType.Binary));

    public void End() => outgoing.Writer.TryComplete();

    public async Task Write(CancellationToken aborted)
    {
        try
        {
            await foreach (var (message, type) in outgoing.Reader.ReadAllAsync(aborted))
                await socket.SendAsync(message, type, true, aborted);
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, aborted);
        }
        catch (Exception error)
            when (error is WebSocketException or OperationCanceledException or ObjectDisposedException)
        {
            // An error like this is how connections end.
        }
    }
}
