using System.Net;
using System.Net.Security;
using System.Security.Authentication;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Quorix.Vantu;

/// <summary>The address of a relay server, its certificate check, and the client's credentials.</summary>
public class ServerSettings
{
    public ICredentials Credentials { get; set; }

    /// <summary>Without a verifier the TCP session isn't encrypted.</summary>
    public ISslVerifier? SslVerifier { get; set; }
    public SslProtocols SslProtocols { get; set; } = SslProtocols.Tls12;
    public ServerEndPoint ReliableEndPoint { get; set; }

    /// <summary>Without an address there is no UDP session.</summary>
    public ServerEndPoint? UnreliableEndPoint { get; set; }
}

public class ServerEndPoint(string addr, int port)
{
    IPAddress? m_IPAddress;

    /// <summary>Reads `HOST:PORT`.</summary>
    public ServerEndPoint(string addr)
        : this(addr[..addr.LastIndexOf(':')], int.Parse(addr.AsSpan(addr.LastIndexOf(':') + 1))) { }

    public string Address { get; } = addr;
    public int Port { get; } = port;

    /// <summary>A host name is looked up once, without holding up the thread that asks.</summary>
    public async ValueTask<IPAddress> GetIPAddress() =>
        m_IPAddress ??= IPAddress.TryParse(Address, out var literal)
            ? literal
            : (await Dns.GetHostAddressesAsync(Address))[0];

    public async ValueTask<IPEndPoint> GetIPEndPoint() => new(await GetIPAddress(), Port);
}

public interface ICredentials
{
    /// <summary>Returns the content of the hello of the TCP session (`reliable`) or of the UDP session.</summary>
    byte[] Get(bool reliable);
}

/// <summary>The two tokens that the game server gave. They go nowhere but into the hellos.</summary>
public class Credentials(byte[] reliableToken, byte[] unreliableToken) : ICredentials
{
    readonly byte[] m_ReliableToken = reliableToken,
        m_UnreliableToken = unreliableToken;

    public Credentials(string reliableToken, string unreliableToken)
        : this(Encoding.UTF8.GetBytes(reliableToken), Encoding.UTF8.GetBytes(unreliableToken)) { }

    public byte[] Get(bool reliable) => reliable ? m_ReliableToken : m_UnreliableToken;
}

public interface ISslVerifier
{
    /// <summary>Whether the server's certificate is accepted.</summary>
    bool Validation(object sender, X509Certificate? certificate, X509Chain? chain, SslPolicyErrors sslPolicyErrors);
}
