/*
 * Holds account settings that user-setting endpoints return whole after a change; the booleans
 * carry state only, so no birth date or password text comes back here.
 */
namespace Brevant.Net;

[Serializable]
public class UserSetting
{
    public bool IsBirthday;
    public bool IsCommunity;
    public bool IsParentPassword;

    /// <summary>The user has stopped spending.</summary>
    public bool IsStopper;
    public UserNotificationSetting NotificationSetting;
    public bool IsRejectCall;
    public DifficultyLevel DifficultyLevel;
    public GyroscopeSensitivity GyroscopeSensitivity;
    public SwipeSensitivity SwipeSensitivity;
}

[Serializable]
public class UserNotificationSetting
{
    public bool IsAllowNotification;
}

/// <summary>
/// Starts at 1, so a field left unset holds 0, which matches no name.
/// </summary>
public enum DifficultyLevel
{
    Easy = 1,
    Normal = 2,
    Hard = 3,
    Expert = 4,
}

public enum GyroscopeSensitivity
{
    Low = 1,
    Middle = 2,
    High = 3,
}

public enum SwipeSensitivity
{
    VeryLow = 1,
    Low = 2,
    Middle = 3,
    High = 4,
    VeryHigh = 5,
}
