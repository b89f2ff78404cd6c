namespace Brevant;

/// <summary>Which explanations the player has seen before the system asks for a permission.</summary>
[PrefsKey(PrefsKey.Permission)]
public class PermissionSaveData : PrefsData
{
    bool m_IsLocationExplained;
    bool m_IsCameraExplained;
    bool m_IsStorageExplained;
    bool m_IsMicrophoneExplained;

    public bool IsLocationExplained => m_IsLocationExplained;
    public bool IsCameraExplained => m_IsCameraExplained;
    public bool IsStorageExplained => m_IsStorageExplained;
    public bool IsMicrophoneExplained => m_IsMicrophoneExplained;

    public void SetIsLocationExplained(bool explained) => m_IsLocationExplained = explained;

    public void SetIsCameraExplained(bool explained) => m_IsCameraExplained = explained;

    public void SetIsStorageExplained(bool explained) => m_IsStorageExplained = explained;

    public void SetIsMicrophoneExplained(bool explained) => m_IsMicrophoneExplained = explained;
}

/// <summary>What the user last entered in the contact form.</summary>
[PrefsKey(PrefsKey.Milestone)]
public class MilestoneSaveData : PrefsData
{
    string? m_Identifier;

    public string? Identifier => m_Identifier;

    public void SetIdentifier(string identifier) => m_Identifier = identifier;
}

/// <summary>Whether the user was asked about tracking, and whether the new user was reported.</summary>
[PrefsKey(PrefsKey.System)]
public class SystemSaveData : PrefsData
{
    SystemData m_systemData = new();

    public bool IsShowAdjustPermission => m_systemData.isShowAdjustPermission;
    public bool IsSendAdjustUserCreation => m_systemData.isSendAdjustUserCreation;

    public void SetShowAdjustPermission(bool show) => m_systemData.isShowAdjustPermission = show;

    public void SetSendAdjustUserCreation(bool sent) => m_systemData.isSendAdjustUserCreation = sent;

    /// <summary>The id of whoever signed in last: his are the records on this device.</summary>
    public string UserId => m_systemData.userId;

    public void SetUserId(string id) => m_systemData.userId = id;
}

[Serializable]
public class SystemData
{
    public bool isShowAdjustPermission = true;
    public bool isSendAdjustUserCreation;
    public string userId = "";
}
