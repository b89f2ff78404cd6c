/*
 * Supplies the values by which RoboUsedItem and its controller handle this item, and runs the
 * steam on its model. End time, item number and the wish to wear it come from the player's map
 * attribute on each read, so nothing of them is kept here. SetModel has to run before the focus
 * methods have any effect, because it collects the steam that they hide and show.
 */
using Brevant;
using Brevant.Net;

/// <summary>An item that attracts more enemies. The backpack that shows it steams, except in battles, where the steam would hide the enemy.</summary>
public class RoboUsedItemEnemyBoost : RoboUsedItem
{
    static readonly Color s_Color = "#75edf1".ToColor();
    static readonly NameId Steaming = "loop";

    /// <summary>
    /// Empty while no model is worn, which makes ShowSteam do nothing.
    /// </summary>
    Particles[] m_Steam = [];

    /// <summary>
    /// Without an attribute this is the earliest DateTime, so no time remains.
    /// </summary>
    protected override DateTime EndAt => Attribute?.EnemyBoostEndAt ?? default;

    public override bool IsEquiped
    {
        get => Attribute?.IsEnabledEnemyBoostEquipment == true;
        set => Attribute?.IsEnabledEnemyBoostEquipment = value;
    }

    public override ItemEffectType GetItemEffectType() => ItemEffectType.EnemyBoost;

    public override EquipmentType GetEquipmentType() => EquipmentType.Backpack;

    public override int GetModelID() => RoboUsedItemDiffChecker.EnemyBoostModelId;

    public override int GetConsumableID() => Attribute?.EnemyBoostItemId ?? 0;

    public override Color GetColor() => s_Color;

    public override string GetBreakText() => MessageDataManager.I.GetMessage(MessageId.MapData.BreakEnemyBoost);

    public override string GetUseEffAssetPath() =>
        "Map/Player/EquipmentEffects/PlayerEquipmentEffect_EnemyAttraction_001";

    public override SoundId.SE GetEquipSE() => SoundId.SE.MapItemEquipmentYobiyoseru;

    public override void SetModel(SceneObject? model)
    {
        base.SetModel(model);
        m_Steam = model is null ? [] : [.. model.GetAllInChildren<Particles>()];
        // Moments in the model's animation set off the sounds, which keeps them in step with the
        // steam; other names are ignored.
        model
            ?.GetOrAdd<AnimEventReceiver>()
            .SetTrigger(moment =>
            {
                if (moment == "PlaySmoke")
                    SoundManager.I.PlaySe(SoundId.SE.MapItemYobiyoseruSteam);
                else if (moment == "PlayFirstSmoke")
                    SoundManager.I.PlaySe(SoundId.SE.MapItemEquipmentYobiyoseruSteam);
            });
    }

    public override void OnFocus() => ShowSteam(false);

    public override void OnEndUnFocus()
    {
        if (!Model.Exists())
            return;
        // Starts the state again from its beginning before the steam reappears.
        Model.Get<Animator>()?.Play(Steaming, 0, 0);
        ShowSteam(true);
    }

    void ShowSteam(bool isShow)
    {
        // The model may have been destroyed since its particles were collected.
        foreach (var steam in m_Steam)
            if (steam.Exists())
                steam.Object.ActiveSelf = isShow;
    }
}
