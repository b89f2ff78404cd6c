/*
 * Accepts WebSockets at one route and relays voice between guests who share a channel. `Admit`
 * hands out the tokens first; a guest then logs in with one and joins with the other. `Serve` runs
 * once per connection: text messages go to `Take`, binary ones to `Hear`, and whatever a guest is
 * sent waits in his own queue, which `VoiceGuest.Write` empties. Guests, their channels and the
 * last number are changed under the lock `serving`, which the silence timer takes too, since it
 * runs beside the connections.
 */
using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Parlo;

namespace LocalServers.Voice;

/// <summary>Stands in for the outside voice service: lets people into channels, and hands each talker's sound to the others.</summary>
public sealed class VoiceServer : ILocalServer
{
    public const string Address = "/voice",
        Issuer = "brevant",
        Domain = "voice.local";

    /// <summary>
    /// With the pause of 300 ms in `VoiceGuest`, a stop is noticed roughly 300 to 500 ms after the
    /// last loud packet.
    /// </summary>
    static readonly TimeSpan SilenceInterval = TimeSpan.FromMilliseconds(200);

    /// <summary>What a token opens: a channel, or, without one, the service itself.</summary>
    readonly ConcurrentDictionary<string, string?> tokens = [];
    readonly HashSet<VoiceGuest> guests = [];
    readonly Lock serving = new();
    readonly Timer silences;
    ushort lastNumber;

    public VoiceServer() => silences = new Timer(_ => NoticeSilence(), null, SilenceInterval, SilenceInterval);

    public void Start(IEndpointRouteBuilder routes) => routes.Map(Address, async context =>
        {
            if (!context.WebSockets.IsWebSocketRequest)
            {
                context.Response.StatusCode = StatusCodes.Status400BadRequest;
                return;
            }
            using var socket = await context.WebSockets.AcceptWebSocketAsync();
            await Serve(socket, context.RequestAborted);
        });

    /// <summary>Gives a token for one login, and one for joining this channel.</summary>
    public (string Login, string Join) Admit(string channel) => (NewToken(null), NewToken(channel));

    public void Dispose() => silences.Dispose();

    string NewToken(string? channel)
    {
        var token = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
        tokens[token] = channel;
        return token;
    }

    async Task Serve(WebSocket socket, CancellationToken aborted)
    {
        VoiceGuest guest;
        lock (serving)
            guest = new VoiceGuest(socket, ++lastNumber);
        // Writing runs beside reading from the start, and is awaited at the end so that the socket
        // isn't disposed while it still sends.
        var writing = guest.Write(aborted);
        var buffer = new byte[VoiceGuest.LongestMessage];
        try
        {
            // A message that doesn't arrive whole in one read, such as one longer than the buffer,
            // ends the connection just as a close does.
            while (
                await socket.ReceiveAsync(buffer, aborted)
                    is { MessageType: not WebSocketMessageType.Close, EndOfMessage: true } received
            )
            {
                var message = buffer.AsMemory(0, received.Count);
                if (received.MessageType == WebSocketMessageType.Binary)
                    Hear(guest, message.Span);
                else
                    Take(guest, VoiceMessage.Read(message.Span));
            }
        }
        catch (Exception error)
            when (error is WebSocketException or OperationCanceledException or System.Text.Json.JsonException)
        {
            // The guest is gone, or talks nonsense and has to go.
        }
        finally
        {
            lock (serving)
            {
                guests.Remove(guest);
                // The copy lets `Leave` change the set during the loop.
                foreach (var channel in guest.Channels.ToArray())
                    Leave(guest, channel);
            }
            // Without this, `Write` would go on waiting for messages, and the await below with it,
            // for as long as the connection lasts.
            guest.End();
        }
        await writing;
    }

    void Take(VoiceGuest guest, VoiceMessage message)
    {
        lock (serving)
            switch (message.Type)
            {
                case VoiceMessage.Login:
                    guest.Tell(message with { Token = null, Error = Login(guest, message) });
                    break;
                case VoiceMessage.Join:
                    var error = Join(guest, message);
                    guest.Tell(new VoiceMessage(VoiceMessage.Join) { Channel = message.Channel, Error = error });
                    // Comes after the answer, so he learns that he is in before he hears who else
                    // is.
                    if (error is null)
                        Welcome(guest, message.Channel!);
                    break;
                case VoiceMessage.Leave when guest.Channels.Contains(message.Channel!):
                    Leave(guest, message.Channel!);
                    break;
                case VoiceMessage.Place:
                    guest.Place = new(message.X, message.Y, message.Z);
                    Describe(guest);
                    break;
            }
    }

    /// <summary>
    /// Returns null on success, else the reason. A refused login uses up no token, and a token made
    /// for a channel is refused, as only login tokens map to null.
    /// </summary>
    string? Login(VoiceGuest guest, VoiceMessage message)
    {
        if (guest.Account is not null || string.IsNullOrEmpty(message.Account))
            return "no account";
        if (guests.Any(other => other.Account == message.Account))
            return "already there";
        if (!tokens.TryGetValue(message.Token ?? "", out var channel) || channel is not null)
            return "unknown token";
        // A token is good for one login alone.
        tokens.TryRemove(message.Token!, out _);
        guest.Account = message.Account;
        guest.DisplayName = message.DisplayName;
        // At least 1, because `VoiceGuest.Listen` divides by it.
        guest.UpdatesPerSecond = Math.Clamp(message.UpdatesPerSecond, 1, 10);
        guests.Add(guest);
        return null;
    }

    string? Join(VoiceGuest guest, VoiceMessage message)
    {
        if (guest.Account is null)
            return "not logged in";
        // The null check matters: a login token maps to null and would otherwise match a message
        // that names no channel.
        if (
            message.Channel is null
            || !tokens.TryGetValue(message.Token ?? "", out var channel)
            || channel != message.Channel
        )
            return "unknown token";
        tokens.TryRemove(message.Token!, out _);
        guest.Channels.Add(message.Channel);
        return null;
    }

    void Welcome(VoiceGuest guest, string channel)
    {
        // When C joins A and B, all three are told of C, and C also of A and B.
        foreach (var other in In(channel))
        {
            other.Tell(guest.Describe(channel));
            if (other != guest)
                guest.Tell(other.Describe(channel));
        }
    }

    void Leave(VoiceGuest guest, string channel)
    {
        guest.Channels.Remove(channel);
        foreach (var other in In(channel))
            other.Tell(new VoiceMessage(VoiceMessage.Left) { Channel = channel, Account = guest.Account });
    }

    void Hear(VoiceGuest talker, ReadOnlySpan<byte> packet)
    {
        if (talker.Channels.Count == 0 || packet.Length > VoiceFormat.MaxPacketSize)
            return;
        // The number goes first, low byte before high: guest 258 sends 2, 1, then the packet.
        byte[] sound = [(byte)talker.Number, (byte)(talker.Number >> 8), .. packet];
        lock (serving)
        {
            // Walking guests instead of channels gives each listener the sound once, however many
            // channels they share.
            foreach (var other in guests)
                if (other != talker && other.Channels.Overlaps(talker.Channels))
                    other.Play(sound);
            if (talker.Listen(packet))
                Describe(talker);
        }
    }

    /// <summary>Tells the others who has stopped speaking. A microphone that is switched off sends nothing, not even silence.</summary>
    void NoticeSilence()
    {
        lock (serving)
            foreach (var guest in guests)
                if (guest.FellSilent())
                    Describe(guest);
    }

    /// <summary>
    /// Tells everybody in each of his channels, himself included; whoever shares two channels with
    /// him is told twice, once for each.
    /// </summary>
    void Describe(VoiceGuest guest)
    {
        foreach (var channel in guest.Channels)
        foreach (var other in In(channel))
            other.Tell(guest.Describe(channel));
    }

    /// <summary>
    /// Evaluated while it is walked, so callers hold `serving` and leave `guests` unchanged
    /// meanwhile.
    /// </summary>
    IEnumerable<VoiceGuest> In(string channel) => guests.Where(guest => guest.Channels.Contains(channel));
}
