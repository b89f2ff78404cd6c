using System.Collections.Concurrent;
using System.Net;
using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Engine;

/// <summary>Connections that calls share. Calls that check certificates in another way don't share theirs, since only a new connection is checked.</summary>
internal static class WebClients
{
    static readonly ConcurrentDictionary<Kind, HttpClient> Clients = [];

    /// <summary>What calls must have in common. `ConnectSeconds` is 0 when only the system limits them.</summary>
    internal readonly record struct Kind(
        bool FollowsRedirects,
        Func<Uri, X509Chain, bool>? Certificate,
        Uri? Proxy,
        int ConnectSeconds
    );

    public static HttpClient For(Kind kind) => Clients.GetOrAdd(kind, Create);

    static HttpClient Create(Kind kind)
    {
        var handler = new SocketsHttpHandler
        {
            AllowAutoRedirect = kind.FollowsRedirects,
            AutomaticDecompression = DecompressionMethods.GZip,
            UseCookies = false,
        };
        if (kind.ConnectSeconds > 0)
            handler.ConnectTimeout = TimeSpan.FromSeconds(kind.ConnectSeconds);
        handler.PlaintextStreamFilter = (connection, _) =>
        {
            WebCall.OnConnected(connection.InitialRequestMessage);
            return ValueTask.FromResult(connection.PlaintextStream);
        };
        if (kind.Proxy is not null)
            handler.Proxy = new WebProxy(kind.Proxy);
        if (kind.Certificate is { } isValid)
            handler.SslOptions.RemoteCertificateValidationCallback = (connection, _, chain, errors) =>
                errors == SslPolicyErrors.None
                && chain is not null
                && isValid(new UriBuilder("https", ((SslStream)connection).TargetHostName).Uri, chain);
        return new HttpClient(handler) { Timeout = Timeout.InfiniteTimeSpan };
    }
}
