using System.Collections.Concurrent;
using System.Net;
using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Engine;

/// Connections that calls share. Calls that check certificates in another way don't share theirs, since only a new connection is checked.
internal static class WebClients
{
    static readonly ConcurrentDictionary<(bool Follows, Func<Uri, X509Chain, bool>? Certificate), HttpClient> Clients = [];

    public static HttpClient For(bool followsRedirects, Func<Uri, X509Chain, bool>? certificate) =>
        Clients.GetOrAdd((followsRedirects, certificate), static kind => Create(kind.Follows, kind.Certificate));

    static HttpClient Create(bool followsRedirects, Func<Uri, X509Chain, bool>? certificate)
    {
        var handler = new HttpClientHandler
        {
            AllowAutoRedirect = followsRedirects,
            AutomaticDecompression = DecompressionMethods.All,
            UseCookies = false,
        };
        if (certificate is not null)
            handler.ServerCertificateCustomValidationCallback = (request, _, chain, errors) =>
                errors == SslPolicyErrors.None && chain is not null && certificate(request.RequestUri!, chain);
        return new HttpClient(handler) { Timeout = Timeout.InfiniteTimeSpan };
    }
}
