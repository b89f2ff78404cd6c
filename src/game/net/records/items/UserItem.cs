namespace Brevant.Net;

[Serializable]
public class UserItem
{
    [NonSerialized]
    public Item? item;
    public int ItemId;
    public int Amount;
    public bool IsNew;

    public void ApplyUserItem(UserItem other)
    {
        ItemId = other.ItemId;
        Amount = other.Amount;
        IsNew = other.IsNew;
    }

    public void ApplyItem(Item[] masters) => item = masters.FirstOrDefault(master => master.Id == ItemId);

    public void ApplyItem(Item master) => item = master;

    /// <summary>Of several masters with one id the last counts.</summary>
    public static void ApplyItem(List<UserItem> items, Item[] masters)
    {
        foreach (var held in items)
            held.item = masters.LastOrDefault(master => master.Id == held.ItemId) ?? held.item;
    }
}

public static class UserItemExtension
{
    public static UserItem? GetUserItem(this List<UserItem>? items, int itemId) =>
        items?.Find(item => item.ItemId == itemId);

    /// <summary>Returns a new record with amount 0 for an item that the user doesn't hold. The list stays as it is.</summary>
    public static UserItem? GetUserItemIncludeEmpty(this List<UserItem>? items, int itemId) =>
        items is null ? null : items.GetUserItem(itemId) ?? new UserItem { ItemId = itemId };
}
