using System.Security.Cryptography.X509Certificates;

namespace Quorix.Net;

/// <summary>
/// A further check of the server's certificates. The platform's own check comes first: no verifier can let through what that refuses.
/// This one refuses a chain in which the server sent a self-signed or expired certificate.
/// </summary>
public class SslVerifyer
{
    /// <summary>The chain is the one that the platform built; `SentCertificates` has what the server sent of it.</summary>
    public virtual bool IsValid(Uri targetUri, X509Chain chain) =>
        SentCertificates(chain)
            .All(certificate =>
                certificate.Subject != certificate.Issuer && certificate.NotAfter.ToUniversalTime() >= DateTime.UtcNow
            );

    /// <summary>Returns the certificates that the server sent, its own first, without the trusted root that the platform adds and that is always self-signed.</summary>
    protected static List<X509Certificate2> SentCertificates(X509Chain chain)
    {
        var own = chain.ChainElements[0].Certificate;
        return [own, .. chain.ChainPolicy.ExtraStore.Where(sent => !sent.Equals(own))];
    }
}
