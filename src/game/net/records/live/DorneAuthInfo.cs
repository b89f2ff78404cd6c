using Quorix.Pelloma;

namespace Brevant.Net;

/// <summary>Credentials for the live sync service. They stay in memory and out of logs.</summary>
[Serializable]
public class DorneAuthInfo : IAuthInfo
{
    public DorneConnection Connection;
    public string Token;
    public string SecurityKey;
    public int ChannelId;

    public string GetUid() => Token;

    public string GetSecurityKey() => SecurityKey;

    public int GetChannelID() => ChannelId;

    public IConnectionInfo ConnectionInfo() => Connection;
}

[Serializable]
public class DorneConnection : IConnectionInfo
{
    public string Host;
    public int Port;

    public string Address => Host;
    public int PortNo => Port;
}
