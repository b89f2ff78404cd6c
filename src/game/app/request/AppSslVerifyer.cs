using System.Formats.Asn1;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Quorix.Net;

namespace Brevant;

/// <summary>Besides the usual checks, requires one of the game's pinned certificates, if there are any.</summary>
public class AppSslVerifyer : SslVerifyer
{
    /// <summary>The only instance: connections are shared only between equal checks.</summary>
    public static readonly AppSslVerifyer I = new();

    /// <summary>SHA-256 digests of the certificates' signatures, in hexadecimal. Until the program sets them, they come from the setting "CertificatePins", separated by spaces.</summary>
    public static IReadOnlyCollection<string> Pins
    {
        get => field ??= Settings.Get("CertificatePins").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        set;
    }

    public override bool IsValid(Uri targetUri, X509Chain chain)
    {
        try
        {
            return base.IsValid(targetUri, chain)
                && (
                    Pins.Count == 0
                    || SentCertificates(chain)
                        .Any(certificate => Pins.Contains(DigestOf(certificate), StringComparer.OrdinalIgnoreCase))
                );
        }
        catch (Exception unreadable)
        {
            CommonLog.Default.Error(unreadable.Message);
            return false;
        }
    }

    public static string DigestOf(X509Certificate2 certificate)
    {
        // A certificate is a sequence of the signed data, the algorithm and the signature.
        var parts = new AsnReader(certificate.RawData, AsnEncodingRules.DER).ReadSequence();
        parts.ReadEncodedValue();
        parts.ReadEncodedValue();
        return Convert.ToHexString(SHA256.HashData(parts.ReadBitString(out _)));
    }
}
