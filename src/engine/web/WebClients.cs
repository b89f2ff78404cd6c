using System.Collections.Concurrent;
using System.Net;
using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Engine;

/// <summary>Connections that calls share. Calls that check certificates in another way don't share theirs, since only a new connection is checked.</summary>
internal static class WebClients
{
    static readonly ConcurrentDictionary<
        (bool Follows, Func<Uri, X509Chain, bool>? Certificate, Uri? Proxy),
        HttpClient
    > Clients = [];

    public static HttpClient For(bool followsRedirects, Func<Uri, X509Chain, bool>? certificate, Uri? proxy) =>
        Clients.GetOrAdd((followsRedirects, certificate, proxy), static kind =>
            Create(kind.Follows, kind.Certificate, kind.Proxy)
        );

    static HttpClient Create(bool followsRedirects, Func<Uri, X509Chain, bool>? certificate, Uri? proxy)
    {
        var handler = new HttpClientHandler
        {
            AllowAutoRedirect = followsRedirects,
            AutomaticDecompression = DecompressionMethods.All,
            UseCookies = false,
        };
        if (proxy is not null)
            handler.Proxy = new WebProxy(proxy);
        if (certificate is not null)
            handler.ServerCertificateCustomValidationCallback = (request, _, chain, errors) =>
                errors == SslPolicyErrors.None && chain is not null && certificate(request.RequestUri!, chain);
        return new HttpClient(handler) { Timeout = Timeout.InfiniteTimeSpan };
    }
}
