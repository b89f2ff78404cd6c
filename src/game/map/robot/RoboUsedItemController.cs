using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The items that are working now, at most one of each kind.</summary>
public class RoboUsedItemController(Component owner, IDispatcher dispatcher)
{
    public enum Event
    {
        /// <summary>With the item.</summary>
        AddItem = 0,
    }

    readonly List<RoboUsedItem> m_UsedItems = [];

    public IReadOnlyList<RoboUsedItem> UsedItems => m_UsedItems;

    /// <summary>Puts on what the player used on an earlier walk, if it still works.</summary>
    public void CreateCheck()
    {
        foreach (var item in (RoboUsedItem[])[new RoboUsedItemSearchBoost(), new RoboUsedItemEnemyBoost()])
            if (item.GetRemain() > TimeSpan.Zero)
                Add(item);
    }

    /// <summary>Starts an item. If one of the same kind works already, that one lasts longer.</summary>
    public void OnUseBoostItem(ItemEffectType type)
    {
        if (m_UsedItems.Find(used => used.GetItemEffectType() == type) is { } item)
            dispatcher.Dispatch(RoboUsedItem.Event.LoadEnd, item);
        else if (type == ItemEffectType.Search)
            Add(new RoboUsedItemSearchBoost());
        else if (type == ItemEffectType.EnemyBoost)
            Add(new RoboUsedItemEnemyBoost());
    }

    /// <summary>Adds the item at once, since it also works when its effect can't be loaded.</summary>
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
