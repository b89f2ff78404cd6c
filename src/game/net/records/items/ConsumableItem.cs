namespace Brevant.Net;

/// <summary>An item that is used up on the map.</summary>
[Serializable]
[InTable("consumables", "ConsumableItemId UsageNum Value Rarity")]
public class ConsumableItem
{
    public int ConsumableItemId;
    public ItemType ConsumableItemType;
    public int Rarity;
    public string Name;
    public string Description;
    public int ItemEffectType;
    public int Capacity;
    public int UsageNum;
    public int Value;
    public int AttentionDay;
    public int AttentionPriority;
    public DateTime? StartAt;
    public DateTime? EndAt;

    public enum RecoveryItemType
    {
        None = 0,
        Small = 1,
        Medium = 2,
        Large = 3,
    }

    /// <summary>The value of a ticket that leads to where the player is going; others lead to the nearest town.</summary>
    public const int TicketToGoal = 1;

    /// <summary>The largest of the recovery items.</summary>
    public const int MaxRecoverItemID = 4000002;

    static readonly Dictionary<int, RecoveryItemType> RECOVERY_ITEM_DICT = new()
    {
        [MaxRecoverItemID] = RecoveryItemType.Large,
        [4000003] = RecoveryItemType.Medium,
        [4000004] = RecoveryItemType.Small,
    };

    public RecoveryItemType GetRecoveryItemType() => RECOVERY_ITEM_DICT.GetValueOrDefault(ConsumableItemId);
}

public enum ItemEffectType
{
    StaminaRecovery = 1,
    Teleport = 2,
    EnemyBoost = 3,
    Fishing = 4,
    Search = 5,
}

/// <summary>Keys dictionaries without boxing.</summary>
public sealed class ItemEffectTypeComparer : IEqualityComparer<ItemEffectType>
{
    public bool Equals(ItemEffectType a, ItemEffectType b) => a == b;

    public int GetHashCode(ItemEffectType type) => (int)type;
}
