namespace Quorix.Vantu;

/// The keys of a UDP session, in Base64.
public interface IUdpEncryptionConfig
{
    /// False: datagrams are only signed.
    bool Encryption { get; }
    string MacKey { get; }
    string AesKey { get; }
    string IV { get; }
}

/// The client's identity on the server, and its keys for the UDP session.
public sealed class TcpConnectResult(ReliableSessionToken token) : IUdpEncryptionConfig
{
    public string SessionID => token.session_id;
    public int PlayerID => token.player_id;
    public bool Encryption => token.encryption;
    public string MacKey => token.mac_key;
    public string AesKey => token.aes_key;
    public string IV => token.iv;
}

/// The same client, as the server's unreliable side knows it.
public sealed class UdpConnectResult(UnreliableSessionToken token)
{
    public string SessionID => token.session_id;
    public int PlayerID => token.player_id;
}
