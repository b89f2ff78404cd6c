using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Quorix.Vantu;

/// <summary>
/// Accepts servers by the SHA-256 digests of certificates that are known beforehand, the pins.
/// With `useSelfSigned` the server's own certificate must be one of them, and nobody needs to vouch for it; without, its chain must be sound as well.
/// </summary>
public class SslVerifier(IEnumerable<byte[]> fingerPrints, bool useSelfSigned = true) : ISslVerifier
{
    /// <summary>Chain errors that are ignored when the chain contains a pinned certificate.</summary>
    const X509ChainStatusFlags Tolerated =
        X509ChainStatusFlags.UntrustedRoot
        | X509ChainStatusFlags.RevocationStatusUnknown
        | X509ChainStatusFlags.PartialChain
        | X509ChainStatusFlags.OfflineRevocation;

    readonly HashSet<string> m_FingerPrints = [.. fingerPrints.Select(Convert.ToHexString)];

    public bool Validation(
        object sender,
        X509Certificate? certificate,
        X509Chain? chain,
        SslPolicyErrors sslPolicyErrors
    )
    {
        if (certificate is null || !useSelfSigned && certificate.Subject == certificate.Issuer)
            return false;
        if ((certificate as X509Certificate2 ?? new X509Certificate2(certificate)).NotAfter < DateTime.Now)
            return false;
        if (useSelfSigned)
            return IsPinned(certificate);

        if ((sslPolicyErrors & ~SslPolicyErrors.RemoteCertificateChainErrors) != 0 || chain is null)
            return false;
        if (chain.ChainStatus.Any(status => (status.Status & ~Tolerated) != 0))
            return false;
        try
        {
            return chain.ChainElements.All(element => IsSound(element.Certificate))
                && chain.ChainElements.Any(element => IsPinned(element.Certificate));
        }
        catch (CryptographicException error)
        {
            VantuLog.Log.Error("tls error :{0}", error);
            return false;
        }
    }

    bool IsPinned(X509Certificate certificate) =>
        m_FingerPrints.Contains(certificate.GetCertHashString(HashAlgorithmName.SHA256));

    static bool IsSound(X509Certificate2 certificate) =>
        certificate.Verify() && certificate.NotBefore <= DateTime.Now && DateTime.Now <= certificate.NotAfter;
}

/// <summary>For test servers whose certificates come from a root of their own: the server's or any above it must be pinned.</summary>
public class FingerPrintTestSslVerifier(IEnumerable<byte[]> fingerPrints) : ISslVerifier
{
    readonly HashSet<string> m_FingerPrints = [.. fingerPrints.Select(Convert.ToHexString)];

    public bool Validation(
        object sender,
        X509Certificate? certificate,
        X509Chain? chain,
        SslPolicyErrors sslPolicyErrors
    )
    {
        if (
            certificate is null
            || chain is null
            || (sslPolicyErrors & ~SslPolicyErrors.RemoteCertificateChainErrors) != 0
        )
            return false;
        if (chain.ChainStatus.Any(status => (status.Status & ~X509ChainStatusFlags.UntrustedRoot) != 0))
            return false;
        return chain.ChainElements.Any(element =>
            m_FingerPrints.Contains(element.Certificate.GetCertHashString(HashAlgorithmName.SHA256))
        );
    }
}

/// <summary>Accepts what the platform accepts.</summary>
public class InsecureSslVerifier : ISslVerifier
{
    public bool Validation(
        object sender,
        X509Certificate? certificate,
        X509Chain? chain,
        SslPolicyErrors sslPolicyErrors
    ) => sslPolicyErrors == SslPolicyErrors.None;
}
