namespace Dorne;

/// <summary>Why the live sync service was lost.</summary>
public enum DisconnectReason
{
    None = 0,
    Unexpected = 1,
    RelayTimeout = 2,
    AutoReconnectLimit = 3,

    /// <summary>The service wants the viewer to join again.</summary>
    RequestRejoin = 4,

    /// <summary>The program was away for too long.</summary>
    UnfocusReconnect = 5,

    /// <summary>The performers' side ended badly.</summary>
    RuravazoAbend = 6,
}

public static class DisconnectReasonEx
{
    public static bool IsNeedToReconnect(this DisconnectReason reason) =>
        reason is DisconnectReason.RequestRejoin or DisconnectReason.UnfocusReconnect;
}
