using System.Text;
using System.Text.RegularExpressions;
using Tidewell.Serialization.MessagePack;

namespace Quorix.Net;

/// <summary>Shows requests and answers in the engine's log of debug builds. Tokens, passwords and keys are masked.</summary>
public partial class ApiLogger
{
#if DEBUG
    readonly bool enabled = true;
#else
    readonly bool enabled = false;
#endif

    public virtual void LogRequest(ApiRequest request, MessagePackFormatter formatter)
    {
        if (!enabled)
            return;
        var (method, address) = (
            request.Method.ToString().ToUpperInvariant(),
            Uri.UnescapeDataString(request.Uri.ToString())
        );
        EngineLog.Write(
            LogKind.Info,
            WithoutSecrets(
                $"[ApiRequest] {method} {address}\n{request.DumpHeaders()}\n\n{formatter.AsJson(request.RawData)}\n"
            )
        );
    }

    public virtual void LogResponse(ApiResponse response, MessagePackFormatter formatter)
    {
        if (!enabled)
            return;
        var text = new StringBuilder(
            $"[ApiResponse] {response.Request.Method.ToString().ToUpperInvariant()} {response.Request.Uri.AbsoluteUri}\n"
        );
        text.Append($"{response.StatusCode} {response.StatusMessage}  ({response.ElapsedMilliseconds} ms)\n");
        foreach (var (name, values) in response.Headers)
            text.Append($"{name}: {ApiRequest.MaskIfSecret(name, string.Join(',', values))}\n");
        text.Append("\n\n");
        if (!response.IsTimeout)
            text.Append(BodyText(response, formatter)).Append('\n');
        EngineLog.Write(LogKind.Info, WithoutSecrets(text.ToString()));
    }

    internal static string WithoutSecrets(string text) => Secrets().Replace(text, "$1$2" + ApiRequest.Mask);

    /// <summary>The values of such fields, as JSON and in an address.</summary>
    [GeneratedRegex(
        """((?:token|password|secret|key)"\s*:\s*")(?:[^"\\]|\\.)*|((?:token|password|secret|key)\]?=)[^&\s]*""",
        RegexOptions.IgnoreCase
    )]
    private static partial Regex Secrets();

    static string? BodyText(ApiResponse response, MessagePackFormatter formatter)
    {
        if (!response.Headers.TryGetValue("content-type", out var type) || type[0] != "application/msgpack")
            return Encoding.UTF8.GetString(response.RawData);
        try
        {
            return formatter.AsJson(response.RawData);
        }
        catch (Exception unreadable)
        {
            return $"{unreadable.Source}... ({unreadable.Message})";
        }
    }
}
