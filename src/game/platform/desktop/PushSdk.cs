/*
 * Keeps one component alive across scenes that registers with the push service and then polls it
 * for messages. Register fetches the token once and starts Listen, Send waits for Register before
 * it changes a topic, and Listen raises MessageReceived for what arrives. The steps run as
 * coroutines that share the token.
 */
using System.Collections;
using System.Text.Json;
using Brevant.Net;

namespace Brevant.DesktopPhone;

/// <summary>A message that arrived while the game runs.</summary>
public sealed record PushMessage(string Title, string Body, Dictionary<string, string> Data);

/// <summary>Messages that the servers push to this device. Everything happens on the main thread.</summary>
public sealed class PushSdk : Component
{
    /// <summary>
    /// A quiet poll must end by the service's own answer before WaitSeconds have passed, or it
    /// counts as a failure and causes a pause.
    /// </summary>
    const int WaitSeconds = 40,
        SecondsAfterFailure = 10;
    /// <summary>
    /// The web defaults ignore case in names, so "title" fills Title.
    /// </summary>
    static readonly JsonSerializerOptions Names = new(JsonSerializerDefaults.Web);

    string token = "";

    public static event Action<string>? TokenReceived;
    public static event Action<PushMessage>? MessageReceived;

    static PushSdk Only => SceneObject.FindAny<PushSdk>() ?? Create();

    static string Address(string path) => $"{ServerSetting.ApiBaseUrl}/push/{path}";

    static PushSdk Create()
    {
        var sdk = new SceneObject("PushSdk");
        sdk.KeepAcrossScenes();
        return sdk.Add<PushSdk>();
    }

    /// <summary>Calls back with null when the service doesn't answer.</summary>
    public static void GetToken(Action<string?> done) => Only.Run(Only.Register(done));

    public static void Subscribe(string topic, bool wants, Action? done) =>
        Only.Run(Only.Send($"{(wants ? "subscribe" : "unsubscribe")}?topic={Uri.EscapeDataString(topic)}", done));

    IEnumerator Register(Action<string?> done)
    {
        if (token.Length == 0)
        {
            using var call = new WebCall(Address("register"), "POST").Send();
            yield return call;
            // The token is tested again because another Register may have finished during the
            // wait. Only the first one stores its token, so only one Listen loop starts.
            if (call.Error is null && token.Length == 0)
            {
                token = call.Text;
                TokenReceived?.Invoke(token);
                Run(Listen());
            }
        }
        // After a failure the token stays empty, and the next call tries again.
        done(token.Length > 0 ? token : null);
    }

    IEnumerator Send(string command, Action? done)
    {
        yield return Run(Register(_ => { }));
        using (var call = new WebCall($"{Address(command)}&token={token}", "POST").Send())
            yield return call;
        // Runs after a failed call too: it tells that the request has ended, not that it
        // succeeded.
        done?.Invoke();
    }

    // The service answers when there is something, or after a while with nothing.
    IEnumerator Listen()
    {
        while (true)
        {
            using var call = new WebCall(Address($"next?token={token}")) { TimeoutSeconds = WaitSeconds };
            yield return call.Send();
            // The pause keeps an unreachable service from being asked in a tight loop. After an
            // answer, with or without a message, the next poll follows at once.
            if (call.Error is not null)
                yield return WaitFor.RealSeconds(SecondsAfterFailure);
            else if (call.Status == 200 && JsonSerializer.Deserialize<PushMessage>(call.Text, Names) is { } message)
                MessageReceived?.Invoke(message);
        }
    }
}
