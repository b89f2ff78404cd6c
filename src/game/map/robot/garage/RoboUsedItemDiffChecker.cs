using Brevant;
using Brevant.Net;

/// <summary>Whether the player took off an item that works for a time, or put it on again. Without an item there is nothing to take off, whatever the flags say.</summary>
public class RoboUsedItemDiffChecker(IRoboUsedItem? item, UserMapAttribute? attribute)
{
    /// <summary>The models with which the robot wears these items.</summary>
    public const int EnemyBoostModelId = 6000033,
        SearchBoostModelId = 4000028;

    readonly Dictionary<EquipmentType, bool> m_Before = new()
    {
        [EquipmentType.Backpack] = item is not null && attribute?.IsEnabledEnemyBoostEquipment == true,
        [EquipmentType.Eye] = item is not null && attribute?.IsEnabledSearchBoostEquipment == true,
    };
    readonly Dictionary<EquipmentType, bool> m_Now = [];

    public bool IsChange => m_Now.Any(now => now.Value != m_Before[now.Key]);

    static int ModelOf(EquipmentType type) => type == EquipmentType.Eye ? SearchBoostModelId : EnemyBoostModelId;

    public void Apply(RoboBuilder.PartsParam part)
    {
        if (m_Before.ContainsKey(part.PartsType))
            m_Now[part.PartsType] = part.ModelId == ModelOf(part.PartsType);
    }

    /// <summary>The item that was in this place at first; none where there was no item.</summary>
    public RoboBuilder.PartsParam? GetPrevParam(EquipmentType type) =>
        m_Before.GetValueOrDefault(type)
            ? new RoboBuilder.PartsParam
            {
                PartsType = type,
                ModelId = ModelOf(type),
                RoboUsedItem = item,
            }
            : null;
}
