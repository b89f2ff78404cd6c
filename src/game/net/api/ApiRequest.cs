using System.Diagnostics;
using System.Text;

namespace Quorix.Net;

/// <summary>One request, the same for every time that it is sent.</summary>
public sealed class ApiRequest
{
    internal const string Mask = "********";

    readonly ApiOptions options;
    readonly Dictionary<string, string> headers = new(StringComparer.OrdinalIgnoreCase);
    readonly Stopwatch watch = new();
    WebCall? call;

    public ApiRequest(ApiMethod method, Uri uri, byte[]? body, ApiOptions options)
    {
        this.options = options;
        Method = method;
        Uri = uri;
        RawData = body;
        ConnectTimeout = options.ConnectTimeout;
        Timeout = options.Timeout;
        Proxy = options.Proxy;
        SetHeader("Accept", "application/msgpack");
        SetHeader("Accept-Encoding", "gzip");
        SetHeader("User-Agent", UserAgent.Value);
        if (method is ApiMethod.Get or ApiMethod.Head)
            return;
        SetHeader("Content-Type", "application/msgpack");
        // The server answers a request that it has seen already without doing its work twice.
        SetHeader("Idempotency-Key", RandomString.Generate(16));
    }

    public ApiMethod Method { get; }
    public Uri Uri { get; }
    public byte[]? RawData { get; }
    public TimeSpan ConnectTimeout { get; set; }
    public TimeSpan Timeout { get; set; }
    public Uri? Proxy { get; set; }

    /// <summary>True when the client sends the request again by itself, without calling handlers.</summary>
    internal bool IsAutoRetrying { get; set; }

    public void SetHeader(string name, string value) => headers[name] = value;

    public void RemoveHeader(string name) => headers.Remove(name);

    /// <summary>For the log: the token is masked.</summary>
    public string DumpHeaders()
    {
        var text = new StringBuilder();
        foreach (var (name, value) in headers)
            text.Append(name).Append(": ").AppendLine(IsSecret(name) ? Mask : value);
        return text.ToString();
    }

    internal static bool IsSecret(string header) => header.Equals("Authorization", StringComparison.OrdinalIgnoreCase);

    internal static string MaskIfSecret(string header, string value) => IsSecret(header) ? Mask : value;

    /// <summary>Sends the request. A task can wait for it; the wait ends whatever the outcome.</summary>
    internal WebCall Send()
    {
        IsAutoRetrying = false;
        call = new WebCall(Uri.AbsoluteUri, Method.ToString().ToUpperInvariant())
        {
            Body = RawData,
            FollowsRedirects = false,
            ConnectSeconds = (int)Math.Ceiling(ConnectTimeout.TotalSeconds),
            TimeoutSeconds = (int)Math.Ceiling(Timeout.TotalSeconds),
            Proxy = Proxy,
            Certificate = options.CertificateVerifyer.IsValid,
        };
        foreach (var (name, value) in headers)
            call.SetHeader(name, value);
        watch.Restart();
        return call.Send();
    }

    internal ApiResponse Finish() => new(this, call!, watch.ElapsedMilliseconds);

    internal void Abort() => call?.Abort();
}
