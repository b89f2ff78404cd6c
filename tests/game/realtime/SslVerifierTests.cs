/*
 * Checks by table which certificates SslVerifier lets through. Each row makes a fresh self-signed
 * one and varies its end date, the pin and the permission for self-signed ones, one at a time.
 */
using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Quorix.Vantu;

namespace Tests.Game.Realtime;

public class SslVerifierTests
{
    [Theory]
    [InlineData(1, true, true, true)]
    [InlineData(-1, true, true, false)]
    [InlineData(1, false, true, false)]
    [InlineData(1, true, false, false)]
    public void A_self_made_certificate_needs_a_pin_and_a_date(
        int daysLeft,
        bool isPinned,
        bool allowsSelfSigned,
        bool accepted
    )
    {
        using var key = ECDsa.Create();
        using var certificate = new CertificateRequest("CN=relay", key, HashAlgorithmName.SHA256).CreateSelfSigned(
            DateTimeOffset.Now.AddDays(-2),
            DateTimeOffset.Now.AddDays(daysLeft)
        );
        // The wrong pin is as long as a SHA-256 hash, so its content and not its length gets it
        // refused.
        var pin = isPinned ? certificate.GetCertHash(HashAlgorithmName.SHA256) : new byte[32];
        var verifier = new SslVerifier([pin], allowsSelfSigned);
        Assert.Equal(
            accepted,
            verifier.Validation(this, certificate, null, SslPolicyErrors.RemoteCertificateChainErrors)
        );
        // No certificate at all is refused too, even with the settings of the accepted row.
        Assert.False(verifier.Validation(this, null, null, SslPolicyErrors.RemoteCertificateNotAvailable));
    }
}
