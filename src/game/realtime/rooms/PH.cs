namespace Brevant.Vantu;

/// By what the relays are recognised: the SHA-256 digests of their certificates.
public static class PH
{
    /// Set where the program starts, from its settings.
    public static byte[][] Hash = [];
}
