namespace Brevant.Net;

/// <summary>What the client does after a server error's dialog.</summary>
public enum ErrorType
{
    Default = 0,
    Notification = 1,
    BackToTitle = 2,
    Retryable = 3,
    TransferErrorCode = 4,
    OutdatedAsset = 5,
    BackToLiveList = 6,
    EmergencyNotification = 7,
    UnmatchBalance = 8,
    BackToMap = 9,
    OutdatedVersion = 1000,
}
