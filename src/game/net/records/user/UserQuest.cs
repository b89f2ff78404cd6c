namespace Brevant.Net;

[Serializable]
public class UserQuest
{
    public int QuestId;
    public int ProgressAmount;
    public QuestStatus Status;
    public QuestDeliveryItem DeliveryItem;
}

public enum QuestStatus { NotClear = 0, NotReceive = 1, Received = 2, NotOpen = 3 }

/// What a quest wants brought, and what the user has of it.
[Serializable]
public class QuestDeliveryItem
{
    public int QuestId;
    public int[] NeedItemIds;
    public int[] DeliveredItemIds;
    public UserItem[] UserItems;
}

[Serializable]
public class QuestAsset
{
    public int QuestId;
    public QuestAssetStatus Status;
    public string AssetPath;
}

public enum QuestAssetStatus { NotClear = 0, Cleared = 1 }
