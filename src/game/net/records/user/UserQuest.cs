namespace Brevant.Net;

[Serializable]
public class UserQuest
{
    public int QuestId;
    public int ProgressAmount;
    public QuestStatus Status;
    public QuestDeliveryItem DeliveryItem;

    static readonly string[] EventAssetNameFormats =
    [
        "Tutorial/Scripts/Quest/{0:D8}/QuestUnlock_Talk",
        "Tutorial/Scripts/Quest/{0:D8}/QuestUnlock_Chat",
        "Tutorial/Scripts/Quest/{0:D8}/QuestComplete_Talk",
        "Tutorial/Scripts/Quest/{0:D8}/QuestComplete_Chat",
    ];

    [NonSerialized]
    bool m_IsNewUnlockQuest = true;

    /// <summary>True for an open quest that the user hasn't seen yet.</summary>
    public bool IsNewUnlockQuest => m_IsNewUnlockQuest && Status == QuestStatus.NotClear;

    public void SetOldUnlock() => m_IsNewUnlockQuest = false;

    /// <summary>0 and 1: the talk and the chat when the quest opens; 2 and 3: when it is done.</summary>
    public string GetEventAssetName(int eventType) => string.Format(EventAssetNameFormats[eventType], QuestId);

    public void ApplyUserQuest(UserQuest other)
    {
        QuestId = other.QuestId;
        ProgressAmount = other.ProgressAmount;
        Status = other.Status;
    }
}

public enum QuestStatus
{
    NotClear = 0,
    NotReceive = 1,
    Received = 2,
    NotOpen = 3,
}

/// <summary>What a quest wants brought, and what the user has of it.</summary>
[Serializable]
public class QuestDeliveryItem
{
    public int QuestId;
    public int[] NeedItemIds;
    public int[] DeliveredItemIds;
    public UserItem[] UserItems;

    public bool CanDelivery() => UserItems is { Length: > 0 };
}

[Serializable]
public class QuestAsset
{
    public int QuestId;
    public QuestAssetStatus Status;
    public string AssetPath;
}

public enum QuestAssetStatus
{
    NotClear = 0,
    Cleared = 1,
}
