/*
 * Puts on parts and patterns that come from the garage's list or as a quest reward. Both events
 * lead to the private `ChangeParts`, which applies a pattern at once and has the robot exchange
 * any other part. When the new model is there, `OnChangeParts` brings character, input, stamina,
 * sounds and map into line with it.
 */
using Brevant;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

// The garage: the robot changes its parts and colours where it stands.
public partial class MapPlayerManager
{
    const int LEG_COLOR_ENTRY_NUM = RoboBuilder.LEG_COLOR_NO + 1;

    bool m_IsCustomFocus;

    [EventHandler(UIMapCustomPartsList.Event.ChangeParts)]
    void ChangeParts(RoboController.ChangePartsParam param) => ChangeParts(param, null);

    [EventHandler(MapQuestManager.Event.RewardPartsSet)]
    void WearReward(MapQuestManager.PartsChangeParam param) => ChangeParts(param.Data, param.OnComplete);

    /// `onComplete` comes at once for what it wears already.
    void ChangeParts(RoboController.ChangePartsParam param, Action? onComplete)
    {
        // With no part or no robot it still completes, so that whoever waits for a reward can go
        // on.
        if (param.PartsParam is not { } part || m_RoboController is not { } robot)
        {
            onComplete?.Invoke();
            return;
        }
        if (part.PartsType == EquipmentType.Pattern)
        {
            robot.ChangePattern(part.ModelId);
            onComplete?.Invoke();
            return;
        }
        var equipment = MasterDataManager.I.FindEquipment(part.PartsType, part.PartsId);
        // Comes before the check of the model: legs with another id but the same model still get
        // their own speed.
        if (part.PartsType == EquipmentType.Leg)
            SetEquipmentSpeed(equipment);
        if (robot.GetPartsInfo(part.PartsType)?.ModelId == part.ModelId)
        {
            onComplete?.Invoke();
            return;
        }
        var own = UserManager.I.GetUserEquipmentSet(part.PartsType, part.PartsId);
        // A part that the player has no record of gets colour 0.
        robot
            .ChangeParts(part.PartsType, part.ModelId, true, param.IsDefColor, (ColorType)(own?.Color ?? 0))
            .ObserveSuccess(model =>
            {
                // Without a model nothing is updated, but `onComplete` still follows.
                if (model != null)
                    OnChangeParts(equipment, own, part, model);
                onComplete?.Invoke();
            });
    }

    void OnChangeParts(Equipment? equipment, UserEquipmentSet? own, RoboBuilder.PartsParam part, SceneObject model)
    {
        m_MapChara!.ChangeParts(part.PartsType, model);
        // Without master data the steps for legs are left out, while the model and the general
        // sound still come.
        if (equipment?.EquipmentType == EquipmentType.Leg)
        {
            m_StaminaMgr.LegDurabilityController.OnChangeLegParts(own);
            m_Input!.ChangeParts(equipment, m_RoboController!.LowerParam?.PitchParam);
            m_MoveSe.OnChangeLeg(m_RoboController.LowerParam);
            ChangeEffectFieldType();
            m_Map.Status?.OnChangeLegParts(own);
            // A leg's own sound plays in addition to the general one below, and both only while
            // the robot is active.
            if (IsPlayerActive && m_RoboController.LowerParam?.MoveSEParam.EquipSE is { } own2 and not SoundId.SE.None)
                SoundManager.I.PlaySe(own2);
        }
        if (IsPlayerActive)
            SoundManager.I.PlaySe(
                part.PartsType == EquipmentType.Leg ? SoundId.SE.MapChangePartsLeg : SoundId.SE.MapChangePartsAccesory
            );
        part.OnComp?.Invoke(model);
    }

    [EventHandler(ReceiveEvent.RequestCustomEquip)]
    void RequestCustomEquip(MapNetworkCustomEquipParam param)
    {
        param.Tell(SendLocationData, Dispatcher);
        MapNetworkCustomEquip.Request(param);
        // Doesn't wait for the answer, just as a map save clears it before its request returns.
        m_StaminaMgr.Clear();
    }
}
