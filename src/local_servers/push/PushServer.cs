/*
 * Keeps a queue of text messages for each registered device and hands them out by long polling. A
 * game posts to register, gets a token, and then names that token in its calls to next, subscribe
 * and unsubscribe. Send and Tell only write into the queues; Next waits on a queue and takes one
 * message per request. The token finds the device in the shared dictionary, so an unknown token
 * gets a 404 from these three routes.
 */
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text.Json;
using System.Threading.Channels;
using Brevant.DesktopPhone;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace LocalServers.Push;

/// <summary>Sends messages to running games. Each game has a token of its own, and asks again and again for what came for it.</summary>
public sealed class PushServer : ILocalServer
{
    /// <summary>
    /// The queue drops its oldest entry when full, so writing never blocks or fails: message 101
    /// pushes out message 1.
    /// </summary>
    const int MostWaiting = 100;
    /// <summary>
    /// An empty queue is answered with 204 after this time, and the game then asks again.
    /// </summary>
    static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(25);

    readonly ConcurrentDictionary<string, Device> devices = [];

    sealed class Device
    {
        public readonly Channel<string> Messages = Channel.CreateBounded<string>(
            new BoundedChannelOptions(MostWaiting) { FullMode = BoundedChannelFullMode.DropOldest }
        );
        /// <summary>
        /// Used as a set: only the keys count, never the values.
        /// </summary>
        public readonly ConcurrentDictionary<string, bool> Topics = [];
        public string? User;
    }

    public void Start(IEndpointRouteBuilder routes)
    {
        routes.MapPost("/push/register", Register);
        routes.MapGet("/push/next", Next);
        routes.MapPost("/push/subscribe", (string token, string topic) =>
            With(token, device => device.Topics[topic] = true)
        );
        routes.MapPost("/push/unsubscribe", (string token, string topic) =>
            With(token, device => device.Topics.TryRemove(topic, out _))
        );
        routes.MapPost("/push/send", Send);
    }

    public void Dispose() { }

    /// <summary>The user plays in the game with this token from now on.</summary>
    public void SignIn(string token, string user)
    {
        // An unknown token is ignored.
        if (devices.TryGetValue(token, out var device))
            device.User = user;
    }

    /// <summary>Sends a message to all games of a user, after a while.</summary>
    public async Task Tell(string user, PushMessage message, TimeSpan wait)
    {
        // A zero or negative wait sends at once. The devices are looked up after the wait, so a
        // game that signs in meanwhile is reached too.
        if (wait > TimeSpan.Zero)
            await Task.Delay(wait);
        var text = JsonSerializer.Serialize(message, JsonSerializerOptions.Web);
        foreach (var device in devices.Values.Where(device => device.User == user))
            device.Messages.Writer.TryWrite(text);
    }

    string Register()
    {
        var token = RandomNumberGenerator.GetHexString(32, lowercase: true);
        devices[token] = new Device();
        return token;
    }

    async Task<IResult> Next(string token, CancellationToken gone)
    {
        if (!devices.TryGetValue(token, out var device))
            return Results.NotFound();
        // Ends the read when the client goes away or when the time is up, whichever comes first.
        // Both lead to the 204 below.
        using var wait = CancellationTokenSource.CreateLinkedTokenSource(gone);
        wait.CancelAfter(LongestWait);
        try
        {
            return Results.Text(await device.Messages.Reader.ReadAsync(wait.Token), "application/json");
        }
        catch (OperationCanceledException)
        {
            return Results.NoContent();
        }
    }

    /// <summary>Sends a message to one game by its token, to those that subscribed to a topic, or to all.</summary>
    async Task<IResult> Send(HttpRequest request, string? token, string? topic)
    {
        using var reader = new StreamReader(request.Body);
        var message = await reader.ReadToEndAsync();
        // A missing token matches each device's own. When token and topic are both given, both
        // must match.
        foreach (var (own, device) in devices)
            if ((token ?? own) == own && (topic is null || device.Topics.ContainsKey(topic)))
                device.Messages.Writer.TryWrite(message);
        // Also the answer when no device matched.
        return Results.Ok();
    }

    IResult With(string token, Action<Device> change)
    {
        if (!devices.TryGetValue(token, out var device))
            return Results.NotFound();
        change(device);
        return Results.Ok();
    }
}
