namespace Quorix.Pelloma;

/// <summary>The credentials for the live sync service.</summary>
public interface IAuthInfo
{
    string GetUid();
    string GetSecurityKey();
    int GetChannelID();
    IConnectionInfo ConnectionInfo();
}

/// <summary>The address of the service.</summary>
public interface IConnectionInfo
{
    string Address { get; }
    int PortNo { get; }
}
