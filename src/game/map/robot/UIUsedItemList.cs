using Brevant;
using Quorix.SimpleEvent;

/// <summary>All items that work just now.</summary>
public class UIUsedItemList : Component
{
    SceneObject m_ItemRoot;
    UIUsedItem m_ItemRef;
    readonly List<UIUsedItem> m_Items = [];

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    public void Initialize(IDispatcher dispatcher, IRoboUsedItem[] items)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        foreach (var item in items)
            OnAddItem(item);
    }

    [EventHandler(RoboUsedItemController.Event.AddItem)]
    void OnAddItem(IRoboUsedItem item)
    {
        var shown = m_ItemRef.Copy(m_ItemRoot);
        shown.Initialize(item, m_Dispatcher!);
        m_Items.Add(shown);
    }

    /// <summary>Removes an item whose time is over. For screens on which nothing else tells the list, as in the player's room.</summary>
    public void RemoveExpired()
    {
        if (m_Items.Find(static shown => shown.UsedItem.GetRemain() == TimeSpan.Zero) is { } over)
            RemoveItem(over.UsedItem);
    }

    public void RemoveItem(IRoboUsedItem item)
    {
        if (m_Items.Find(shown => shown.UsedItem.GetModelID() == item.GetModelID()) is not { } gone)
            return;
        m_Items.Remove(gone);
        gone.Close();
    }
}
