namespace Brevant.Net;

/// Opens a realtime room. Stays in memory and out of logs.
[Serializable]
public class VantuAuthInfo
{
    public string ReliableToken;
    public string UnreliableToken;
    public VantuConnection Connection;
}

[Serializable]
public class VantuConnection
{
    public string TcpAddress;
    public string UdpAddress;
}
