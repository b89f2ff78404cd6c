namespace Brevant.Net;

/// <summary>A performer's recorded message to the user.</summary>
[Serializable]
public class UserGiftMessage
{
    public string UserGiftMessageId;
    public int PellomaId;
    public string Title;
    public string SegmentFilePath;
    public string PlayListFilePath;
    public string AssetPath;
    public bool IsRead;
    public GiftMessageCategory Category;
    public bool Favorite;
    public PellomaEmotionType PellomaEmotionType;
    public CommonItem[] PresentItems;
    public UserGiftMessagePresentStatus PresentStatus;
    public DateTime PresentExpiredAt;
    public DateTime ReceivedAt;
    public bool IsFirstPriority;

    /// <summary>There is something in it that the user hasn't seen, or hasn't taken.</summary>
    public bool HasNews => !IsRead || PresentStatus != UserGiftMessagePresentStatus.Received && PresentItems is [_, ..];
}

public enum UserGiftMessagePresentStatus
{
    Unreceived = 1,
    Received = 2,
}

[Serializable]
public class GiftMessagePresent
{
    public string Name;
    public string Label;
    public GiftMessagePresentItemType ItemType;
    public CommonItem CommonItem;
    public int Rarity;
}

public enum GiftMessagePresentItemType
{
    GiftItem = 1,
    Costume = 2,
    Accessory = 3,
}

/// <summary>The presents of a recorded message, on their way into the live that plays it.</summary>
[Serializable]
public class MessagePresentInfo
{
    public int PellomeId;
    public string UserGiftMessageId;
    public UserGiftMessagePresentStatus PresentStatus;
    public GiftMessagePresent[] Presents;

    /// <summary>-1 when the server gave no moment to start from. `SkipTick` has the same rule.</summary>
    public long StartTick;
    public long SkipTick;

    public static MessagePresentInfo Create(
        UserGiftMessage message,
        GiftMessagePresent[] presents,
        long? startTick,
        long? skipTick
    ) =>
        new()
        {
            PellomeId = message.PellomaId,
            UserGiftMessageId = message.UserGiftMessageId,
            PresentStatus = message.PresentStatus,
            Presents = presents,
            StartTick = startTick ?? -1,
            SkipTick = skipTick ?? -1,
        };
}
