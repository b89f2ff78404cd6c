namespace Brevant.Vantu;

/// The SHA-256 digests of the relays' certificates, by which these are recognised.
public static class PH
{
    /// Set where the program starts, from its settings.
    public static byte[][] Hash = [];
}
