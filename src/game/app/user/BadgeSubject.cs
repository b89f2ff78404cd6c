namespace Brevant;

/// <summary>What waits for the user, as the marks on buttons count it.</summary>
public enum BadgeType
{
    Present = 0,
    GiftPiece = 1,
    Book = 2,
    GiftMessage = 3,
    Achievement = 4,
    MileagePoint = 5,
    Quest = 6,
    Map = 7,
    MapEvent = 8,
    Custom = 9,
    ImportantNews = 10,
    Item = 11,
    RoomTutorial = 12,
    RoomShop = 13,
    MapCampaign = 14,
    RoomStorage = 15,
}

public interface IBadgeListener
{
    void InitializeNotify(BadgeType type, int count);
    void Notify(BadgeType type, int count);
}

/// <summary>One count and those who show it.</summary>
public class BadgeSubject(BadgeType badgeType)
{
    readonly Listeners<IBadgeListener> m_ListenerList = new();

    public int BadgeCount { get; private set; }

    public void RegisterListener(IBadgeListener listener)
    {
        if (m_ListenerList.Contains(listener))
            return;
        m_ListenerList.Add(listener);
        listener.InitializeNotify(badgeType, BadgeCount);
    }

    public void UnRegisterListener(IBadgeListener listener) => m_ListenerList.Remove(listener);

    /// <summary>Notifies the listeners also when the count stays the same.</summary>
    public void SetAndNotifyCount(int setCount)
    {
        BadgeCount = setCount;
        m_ListenerList.Tell((badgeType, setCount), (listener, value) =>
            listener.Notify(value.badgeType, value.setCount)
        );
    }
}
