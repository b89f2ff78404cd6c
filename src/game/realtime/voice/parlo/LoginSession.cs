/*
 * Carries one account's connection to the voice service over a WebSocket, with control messages as
 * text and Opus packets as binary. `Login` connects and starts two background loops: `Write`
 * empties the `outgoing` queue, and `Read` passes sound straight to the playback and posts control
 * messages to the main thread. There `Take` either completes the question that `Ask` left in
 * `asked` or forwards the message to its channel. When the connection ends, `Read` closes the
 * queue and posts `End`, which fails open questions and empties the channels.
 */
using System.Collections.Concurrent;
using System.Net.WebSockets;

namespace Parlo;

/// <summary>An account's session with the voice service.</summary>
public sealed class LoginSession
{
    const int LongestMessage = 4096,
        MostWaiting = 50;

    readonly VoiceClient client;
    readonly ClientWebSocket socket = new();
    readonly ConcurrentDictionary<string, ChannelSession> channels = [];
    /// <summary>
    /// Open questions by message type and channel; a login has no channel, so its key holds null.
    /// No lock guards this, so `Ask` has to run on the main thread, as `Take` and `End` do.
    /// </summary>
    readonly Dictionary<(string Type, string? Channel), TaskCompletionSource> asked = [];
    /// <summary>
    /// `TryWrite` refuses a new entry when 50 are waiting and keeps the old ones in order. With
    /// sound alone that is one second, at 20 ms a packet.
    /// </summary>
    readonly System.Threading.Channels.Channel<(byte[] Message, bool IsSound)> outgoing =
        System.Threading.Channels.Channel.CreateBounded<(byte[], bool)>(MostWaiting);

    internal LoginSession(VoiceClient client, AccountId account)
    {
        this.client = client;
        Account = account;
    }

    public AccountId Account { get; }

    /// <summary>How often the others' speech and energy come.</summary>
    public int UpdatesPerSecond { get; set; } = 10;
    internal bool HasChannel => !channels.IsEmpty;
    internal VoicePlayback Playback => client.Playback;

    /// <summary>Fails when the service can't be reached, or refuses the token.</summary>
    public async Task Login(Uri service, string token)
    {
        var address = new UriBuilder(service) { Scheme = service.Scheme == Uri.UriSchemeHttps ? "wss" : "ws" }.Uri;
        await socket.ConnectAsync(address, CancellationToken.None);
        // Both loops must run before the question below: one sends it, the other receives the
        // answer that it waits for.
        _ = Task.Run(Write);
        _ = Task.Run(Read);
        await Ask(
            new VoiceMessage(VoiceMessage.Login)
            {
                Account = Account.Name,
                DisplayName = Account.DisplayName,
                Token = token,
                UpdatesPerSecond = UpdatesPerSecond,
            }
        );
    }

    public void Logout()
    {
        // Clearing needs the playback, so `VoiceClient.Uninitialize` logs out before it lets go of
        // it.
        foreach (var channel in channels.Values)
            channel.Clear();
        channels.Clear();
        // Completing the queue lets `Write` send what still waits and then close its side of the
        // connection.
        outgoing.Writer.TryComplete();
    }

    public ChannelSession GetChannelSession(ChannelId channel) => new(this, channel);

    internal async Task Join(ChannelSession channel, string token)
    {
        // Registered before the answer comes, so that participant messages right behind it find
        // their channel. A refusal takes the entry out again.
        channels[channel.Id.Name] = channel;
        try
        {
            await Ask(new VoiceMessage(VoiceMessage.Join) { Channel = channel.Id.Name, Token = token });
        }
        catch
        {
            channels.TryRemove(channel.Id.Name, out _);
            throw;
        }
    }

    internal void Leave(ChannelSession channel)
    {
        if (channels.TryRemove(channel.Id.Name, out _))
            Tell(new VoiceMessage(VoiceMessage.Leave) { Channel = channel.Id.Name });
    }

    internal void Tell(VoiceMessage message) => outgoing.Writer.TryWrite((message.ToBytes(), false));

    /// <summary>Sound that the network can't take any more is lost.</summary>
    internal void Send(ReadOnlySpan<byte> packet) => outgoing.Writer.TryWrite((packet.ToArray(), true));

    Task Ask(VoiceMessage question)
    {
        // The entry is made before the message is queued, so the answer can't arrive ahead of it.
        // If the queue is full or completed, the task fails at once.
        var answer = asked[(question.Type, question.Channel)] = new TaskCompletionSource();
        if (!outgoing.Writer.TryWrite((question.ToBytes(), false)))
            answer.TrySetException(new IOException("the voice service is gone"));
        return answer.Task;
    }

    async Task Write()
    {
        try
        {
            // This loop alone sends, because a WebSocket allows only one send at a time.
            await foreach (var (message, isSound) in outgoing.Reader.ReadAllAsync())
                await socket.SendAsync(
                    message,
                    isSound ? WebSocketMessageType.Binary : WebSocketMessageType.Text,
                    true,
                    CancellationToken.None
                );
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, CancellationToken.None);
        }
        catch (Exception error) when (error is WebSocketException or IOException or ObjectDisposedException)
        {
            // `Read` reports the end.
        }
    }

    async Task Read()
    {
        var buffer = new byte[LongestMessage];
        try
        {
            while (true)
            {
                var received = await socket.ReceiveAsync(buffer, CancellationToken.None);
                // A message must arrive whole in one receive. One longer than the 4096 bytes of
                // the buffer ends the session, as a close does.
                if (received.MessageType == WebSocketMessageType.Close || !received.EndOfMessage)
                    break;
                if (received.MessageType == WebSocketMessageType.Binary)
                    client.Hear(buffer.AsSpan(0, received.Count));
                else
                {
                    // Parsed before posting, because the next receive overwrites the buffer. Text
                    // that isn't valid JSON throws, and so ends the loop and the session.
                    var message = VoiceMessage.Read(buffer.AsSpan(0, received.Count));
                    MainThread.Post(() => Take(message));
                }
            }
        }
        catch (Exception error)
        {
            Quorix.Vantu.VantuLog.Log.Error("voice service: {0}", error);
        }
        // Disposing makes a send that is still under way fail, and completing the queue ends
        // `Write` and makes later questions fail at once.
        socket.Dispose();
        outgoing.Writer.TryComplete();
        MainThread.Post(End);
    }

    void Take(VoiceMessage message)
    {
        // An answer repeats the type and channel of its question: "join" for channel "a" completes
        // the join of "a". A "participant" message is never asked for, so it goes on to the
        // channel, or is dropped if that channel is unknown.
        if (asked.Remove((message.Type, message.Channel), out var question))
        {
            if (message.Error is null)
                question.SetResult();
            else
                question.SetException(new UnauthorizedAccessException(message.Error));
        }
        else if (message.Channel is not null && channels.TryGetValue(message.Channel, out var channel))
            channel.Take(message);
    }

    void End()
    {
        // `TrySetException`, because `Ask` may already have failed a question that it couldn't
        // queue.
        foreach (var question in asked.Values)
            question.TrySetException(new IOException("the voice service is gone"));
        asked.Clear();
        foreach (var channel in channels.Values)
            channel.Clear();
        channels.Clear();
    }
}
