namespace Brevant.Net;

/// <summary>One consumable of the user's. Several can be of the same kind.</summary>
[Serializable]
public class UserConsumableItem
{
    [NonSerialized]
    public ConsumableItem? ConsumableItem;
    public string UserConsumableItemId;
    public int ConsumableItemId;
    public ConsumableItemType ConsumableItemType;

    /// <summary>Uses that are left; -1 for ever.</summary>
    public int UsageNum;
    public int Priority;
    public bool IsNew;

    public bool CanUsed => UsageNum is > 0 or -1;

    public void ApplyUserConsumableItem(UserConsumableItem other)
    {
        UserConsumableItemId = other.UserConsumableItemId;
        ConsumableItemId = other.ConsumableItemId;
        ConsumableItemType = other.ConsumableItemType;
        UsageNum = other.UsageNum;
        IsNew = other.IsNew;
    }

    public void ApplyConsumableItem(ConsumableItem[] masters) =>
        ConsumableItem = masters.FirstOrDefault(master => master.ConsumableItemId == ConsumableItemId);

    /// <summary>Of several masters with one id the last counts.</summary>
    public static void ApplyConsumableItem(List<UserConsumableItem> items, ConsumableItem[] masters)
    {
        foreach (var held in items)
            held.ConsumableItem = masters.LastOrDefault(master => master.ConsumableItemId == held.ConsumableItemId)
                ?? held.ConsumableItem;
    }

    public bool IsTargetEffectItem(int effectType) =>
        (ConsumableItem ?? MasterDataManager.I.FindConsumableItem(ConsumableItemId))?.ItemEffectType == effectType;
}

public enum ConsumableItemType
{
    Map = 1,
}

public static class UserConsumableItemExtension
{
    public static List<UserConsumableItem>? GetUserConsumableItemList(
        this List<UserConsumableItem>? items,
        int consumableItemId
    ) => items?.FindAll(item => item.ConsumableItemId == consumableItemId);

    /// <summary>Every entry must have its master attached.</summary>
    public static List<UserConsumableItem>? GetUserConsumableItemList(
        this List<UserConsumableItem>? items,
        ItemEffectType effectType
    ) => items?.FindAll(item => item.ConsumableItem!.ItemEffectType == (int)effectType);
}
