namespace Quorix.Pelloma;

/// The credentials for the live sync service.
public interface IAuthInfo
{
    string GetUid();
    string GetSecurityKey();
    int GetChannelID();
    IConnectionInfo ConnectionInfo();
}

/// The address of the service.
public interface IConnectionInfo
{
    string Address { get; }
    int PortNo { get; }
}
