namespace Quorix.Vantu;

/// <summary>The keys of a UDP session, in Base64.</summary>
public interface IUdpEncryptionConfig
{
    /// <summary>False: datagrams are only signed.</summary>
    bool Encryption { get; }
    string MacKey { get; }
    string AesKey { get; }
    string IV { get; }
}

/// <summary>The client's identity on the server, and its keys for the UDP session.</summary>
public sealed class TcpConnectResult(ReliableSessionToken token) : IUdpEncryptionConfig
{
    public string SessionID => token.session_id;
    public int PlayerID => token.player_id;
    public bool Encryption => token.encryption;
    public string MacKey => token.mac_key;
    public string AesKey => token.aes_key;
    public string IV => token.iv;
}

/// <summary>The same client, as the server's unreliable side knows it.</summary>
public sealed class UdpConnectResult(UnreliableSessionToken token)
{
    public string SessionID => token.session_id;
    public int PlayerID => token.player_id;
}
