namespace Brevant.Net;

/// Opens the live sync service. Stays in memory and out of logs.
[Serializable]
public class DorneAuthInfo
{
    public DorneConnection Connection;
    public string Token;
    public string SecurityKey;
    public int ChannelId;
}

[Serializable]
public class DorneConnection
{
    public string Host;
    public int Port;
}
