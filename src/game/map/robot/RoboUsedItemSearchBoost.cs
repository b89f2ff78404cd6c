/*
 * Ties the search item to its own fields in the player's map attribute, which are read anew each
 * time, while RoboUsedItem works out the rest from them.
 */
using Brevant;
using Brevant.Net;

/// <summary>An item that shows enemies from afar.</summary>
public class RoboUsedItemSearchBoost : RoboUsedItem, ISearchBoost
{
    static readonly Color s_Color = "#ffef3f".ToColor();

    protected override DateTime EndAt => Attribute?.SearchBoostEndAt ?? default;

    public override bool IsEquiped
    {
        // Without an attribute this reads as false, and setting it does nothing.
        get => Attribute?.IsEnabledSearchBoostEquipment == true;
        set => Attribute?.IsEnabledSearchBoostEquipment = value;
    }

    public override ItemEffectType GetItemEffectType() => ItemEffectType.Search;

    public override EquipmentType GetEquipmentType() => EquipmentType.Eye;

    public override int GetModelID() => RoboUsedItemDiffChecker.SearchBoostModelId;

    /// <summary>
    /// 0 stands for no item, and GetRemain then gives zero whatever the end time.
    /// </summary>
    public override int GetConsumableID() => Attribute?.SearchBoostItemId ?? 0;

    public override Color GetColor() => s_Color;

    public override string GetBreakText() => MessageDataManager.I.GetMessage(MessageId.MapData.BreakLooksGood);

    public override string GetUseEffAssetPath() => "Map/Player/EquipmentEffects/PlayerEquipmentEffect_Radar_001";

    public override SoundId.SE GetEquipSE() => SoundId.SE.MapItemEquipmentYokumieru;
}
