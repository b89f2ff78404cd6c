namespace Brevant.Net;

/// One consumable of the user's. Several can be of the same kind.
[Serializable]
public class UserConsumableItem
{
    [NonSerialized] public ConsumableItem? ConsumableItem;
    public string UserConsumableItemId;
    public int ConsumableItemId;
    public ConsumableItemType ConsumableItemType;
    /// Uses that are left; -1 for ever.
    public int UsageNum;
    public int Priority;
    public bool IsNew;
}

public enum ConsumableItemType { Map = 1 }
