namespace Brevant.Vantu;

/// <summary>The SHA-256 digests of the relays' certificates, by which these are recognised.</summary>
public static class PH
{
    /// <summary>Set where the program starts, from its settings.</summary>
    public static byte[][] Hash = [];
}
