namespace Dorne;

/// Why the live sync service was lost.
public enum DisconnectReason
{
    None = 0,
    Unexpected = 1,
    RelayTimeout = 2,
    AutoReconnectLimit = 3,

    /// The service wants the viewer to join again.
    RequestRejoin = 4,

    /// The program was away for too long.
    UnfocusReconnect = 5,

    /// The performers' side ended badly.
    RuravazoAbend = 6,
}

public static class DisconnectReasonEx
{
    public static bool IsNeedToReconnect(this DisconnectReason reason) =>
        reason is DisconnectReason.RequestRejoin or DisconnectReason.UnfocusReconnect;
}
