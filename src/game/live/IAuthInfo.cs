namespace Quorix.Pelloma;

/// What opens a connection to the live sync service.
public interface IAuthInfo
{
    string GetUid();
    string GetSecurityKey();
    int GetChannelID();
    IConnectionInfo ConnectionInfo();
}

/// Where the service listens.
public interface IConnectionInfo
{
    string Address { get; }
    int PortNo { get; }
}
