using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// The items that work just now, one of a kind.
public class RoboUsedItemController(Component owner, IDispatcher dispatcher)
{
    public enum Event
    {
        /// With the item.
        AddItem = 0,
    }

    readonly List<RoboUsedItem> m_UsedItems = [];

    public IReadOnlyList<RoboUsedItem> UsedItems => m_UsedItems;

    /// Puts on what the player used on an earlier walk, if it still works.
    public void CreateCheck()
    {
        foreach (var item in (RoboUsedItem[])[new RoboUsedItemSearchBoost(), new RoboUsedItemEnemyBoost()])
            if (item.GetRemain() > TimeSpan.Zero)
                Add(item);
    }

    /// A second one of a kind makes the first last longer.
    public void OnUseBoostItem(ItemEffectType type)
    {
        if (m_UsedItems.Find(used => used.GetItemEffectType() == type) is { } item)
            dispatcher.Dispatch(RoboUsedItem.Event.LoadEnd, item);
        else if (type == ItemEffectType.Search)
            Add(new RoboUsedItemSearchBoost());
        else if (type == ItemEffectType.EnemyBoost)
            Add(new RoboUsedItemEnemyBoost());
    }

    /// The item works also when its effect can't be loaded.
    void Add(RoboUsedItem item)
    {
        m_UsedItems.Add(item);
        dispatcher.Dispatch(Event.AddItem, item);
        SoundManager.I.LoadSe(item.GetEquipSE());
        ResourceManager
            .I.Load<SceneObject>(item.GetUseEffAssetPath())
            .AddOwner(owner)
            .ToFuture()
            .Observe(
                (effect, _) =>
                {
                    item.UseEffRef = effect;
                    if (owner.Exists())
                        dispatcher.Dispatch(RoboUsedItem.Event.LoadEnd, item);
                }
            );
    }

    public void Remove(RoboUsedItem item) => m_UsedItems.Remove(item);
}
