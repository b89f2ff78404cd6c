using Brevant.Net;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>A built robot, on its body: changes its parts and their colours, and what it holds. How it is painted stands in `RoboController.Paint.cs`.</summary>
public partial class RoboController : Component
{
    public enum PartsLocatorType
    {
        RightHand = 0,
        LeftHand = 1,
    }

    public record AttachmentParam(PartsLocatorType LocatorType, SceneObject Attachment);

    public record ActivateAttachmentParam(PartsLocatorType LocatorType, bool IsShow);

    /// <summary>A part to put on; legs take their own colour with `IsDefColor`.</summary>
    public class ChangePartsParam
    {
        public RoboBuilder.PartsParam? PartsParam;
        public bool IsDefColor;
    }

    const string AnimatorPath = "Map/Player/Animator/MapPlayerAnim_{0:D7}";
    const string HandPath = RoboBuilder.BODY_LOCATOR_PATH + "/j_upperarm_{0}/j_forearm_{0}/j_hand_{0}";

    /// <summary>Seconds in which the body rises over the legs' own height.</summary>
    const float OffsetSeconds = 0.5f;

    RoboBuilder.PartsInfo[] m_PartsInfos = [];
    readonly Dictionary<PartsLocatorType, SceneObject> m_Attachments = [];

    /// <summary>The latest change of each part.</summary>
    readonly Dictionary<EquipmentType, Future<SceneObject?>> m_Changes = [];
    SceneObject m_PellModel;
    bool m_HasEffects;
    Tween? m_OffsetTween;

    /// <summary>The body first; `GetPartsInfo` finds one by its kind.</summary>
    public RoboBuilder.PartsInfo[] PartsInfos => m_PartsInfos;

    [NonSerialized]
    public RoboEquipEffectController EquipEffCrtl;
    public RoboCustomLowerParameter? LowerParam => m_CustomLeg?.Parameter;
    public Transform BodyOffset => Object.Find(RoboBuilder.OFFSET_PATH)!.Transform;

    /// <summary>Succeeds when the robot can be used.</summary>
    public IFuture Init(
        RoboBuilder.PartsInfo[] partsInfos,
        SceneObject pellModel,
        CustomColorData colorData,
        RoboCustomPattern pattern,
        RoboBuildParam param,
        RoboCustomLeg customLeg
    )
    {
        m_PartsInfos = partsInfos;
        m_PellModel = pellModel;
        m_ColorData = colorData;
        m_PatternData = pattern;
        m_PatternId = param.PatternId;
        m_CustomLeg = customLeg;
        m_ColorTypes = param.ColorTypes ?? RoboBuilder.GetDefaultColorTypes(pattern, customLeg);
        m_MatCapType = param.MatCapType;
        m_HasEffects = param.IsCreateEffect;
        EquipEffCrtl = new RoboEquipEffectController(Transform);
        pellModel.ActiveSelf = GetPartsInfo(EquipmentType.Backpack)!.PartsModel is null;
        return m_HasEffects ? ApplyLeg() : RoboBuilder.StandIdly(partsInfos[0], partsInfos[1], Transform);
    }

    public RoboBuilder.PartsInfo? GetPartsInfo(EquipmentType type) =>
        m_PartsInfos.Length > 0 ? RoboBuilder.GetPartsInfo(m_PartsInfos, type) : null;

    /// <summary>Loads the model of a new part; null for an id below 1. If a slot is changed again meanwhile, the earlier future never succeeds.</summary>
    public Future<SceneObject?> ChangeParts(
        EquipmentType type,
        int modelId,
        bool isEmitEff,
        bool isDefColor,
        ColorType userDefColor
    )
    {
        var changed = new Future<SceneObject?>();
        m_Changes[type] = changed;
        var info = GetPartsInfo(type)!;
        var eyes = GetPartsInfo(EquipmentType.Eye)!.ModelId;
        if (type == EquipmentType.Eye && RoboBuilder.IsDefEye(eyes) != RoboBuilder.IsDefEye(modelId))
            RoboBuilder.ChangeMesh(m_PartsInfos[0], RoboBuilder.IsDefEye(modelId), Transform);
        info.PartsModel?.Destroy();
        info.PartsModel = null;
        info.Renderers = null;
        info.ModelId = modelId;
        if (isEmitEff)
            EquipEffCrtl.ChangeParts(type, info.Locator);
        if (type == EquipmentType.Backpack)
            m_PellModel.ActiveSelf = modelId < 1;
        if (modelId < 1)
        {
            ApplyIdle();
            changed.Success(null);
            return changed;
        }
        var legData =
            type == EquipmentType.Leg
                ? RoboBuilder.LoadCustomLeg(modelId, Transform)
                : FutureHelper.Success<RoboCustomLeg>(null!);
        Future
            .Combine(RoboBuilder.LoadParts(type, modelId, Transform), legData)
            .ObserveFail(changed.Fail)
            .ObserveSuccess(loaded =>
            {
                if (!this.Exists() || m_Changes[type] != changed)
                    return;
                info.PartsModel = loaded.Item1.Copy(info.Locator);
                info.PartsModel.SetLayer(Object.Layer, true);
                info.Renderers = [.. info.PartsModel.GetAllInChildren<Renderer>()];
                if (type == EquipmentType.Leg)
                {
                    m_CustomLeg = loaded.Item2;
                    if (isDefColor)
                        m_ColorTypes[RoboBuilder.LEG_COLOR_NO] =
                            userDefColor > 0 ? userDefColor : m_CustomLeg.ColorType;
                }
                Repaint();
                if (type == EquipmentType.Leg && m_HasEffects)
                    ApplyLeg().ObserveFail(changed.Fail).ObserveSuccess(() => changed.Success(info.PartsModel));
                else
                {
                    ApplyIdle();
                    changed.Success(info.PartsModel);
                }
            });
        return changed;
    }

    /// <summary>True while a part of this kind is on its way, with its colours.</summary>
    public bool IsChanging(EquipmentType type) => m_Changes.GetValueOrDefault(type) is { Completed: false };

    /// <summary>Puts on a jet pack for a jump; items have another one than stations.</summary>
    public Future<SceneObject?> ApplyJetPack(bool isItem) =>
        ChangeParts(
            EquipmentType.Backpack,
            isItem ? Equipment.JETITEM_MODEL_ID : Equipment.JET_MODEL_ID,
            true,
            false,
            ColorType.None
        );

    public void ActivateParts(EquipmentType type, bool isActive)
    {
        if (GetPartsInfo(type)?.PartsModel is { } part)
            part.ActiveSelf = isActive;
    }

    /// <summary>Fits the robot's motions to its legs: one animator on the body moves both.</summary>
    IFuture ApplyLeg()
    {
        var leg = GetPartsInfo(EquipmentType.Leg)!;
        if (leg.PartsModel is null)
            return FutureHelper.Successed;
        return FutureHelper.Combine([
            EquipEffCrtl.SetLowerEffect(leg.PartsModel, LowerParam ?? new RoboCustomLowerParameter()),
            ResourceManager
                .I.Load<AnimatorController>(string.Format(AnimatorPath, leg.ModelId))
                .AddOwner(Transform)
                .ToFuture()
                .ObserveSuccess(controller =>
                {
                    var animator = Object.GetOrAdd<Animator>();
                    animator.Override = null;
                    animator.Controller = controller.Copy();
                    animator.Rebind();
                    ApplyIdle();
                }),
        ]);
    }

    /// <summary>Lets the robot stand as its hat wants it.</summary>
    void ApplyIdle()
    {
        var hat = GetPartsInfo(EquipmentType.Accessory)?.PartsModel?.GetInChildren<RoboCustomAccessoryParameter>(true);
        if (
            Object.Get<Animator>()?.Controller is { } controller
            && controller.Motions.FirstOrDefault(RoboBuilder.IsIdle) is { } idle
        )
            controller[idle.AssetName] = hat?.m_PlayerIdleClip;
    }

    /// <summary>Lifts the robot's body, so that it looks over the prompts round it.</summary>
    public void SetBodyExtraOffset(bool immediate) => MoveBody(LowerParam?.ExtraOffsetY ?? 0, immediate);

    public void ResetBodyExtraOffset(bool immediate) => MoveBody(0, immediate);

    void MoveBody(float height, bool immediate)
    {
        m_OffsetTween?.Kill();
        m_OffsetTween = null;
        if (immediate)
            Transform.LocalPosition = Transform.LocalPosition with { Y = height };
        else if (Transform.LocalPosition.Y != height)
            m_OffsetTween = Transform.MoveTo(Transform.LocalPosition with { Y = height }, OffsetSeconds);
    }

    public void ChangeEffect(RoboCustomLowerParameter.EffectType type, bool enable) =>
        EquipEffCrtl.ChangeEffect(type, enable);

    public void ActivateEffRoot(bool isActive) => EquipEffCrtl.ActivateEffRoot(isActive);

    public void ChangeFieldType(FieldType fieldType) => EquipEffCrtl.ChangeFieldType(fieldType);

    /// <summary>Puts a thing into the robot's hand. What it held there is its owner's to destroy.</summary>
    public void SetAttachement(AttachmentParam param)
    {
        var hand = string.Format(HandPath, param.LocatorType == PartsLocatorType.RightHand ? "r" : "l");
        param.Attachment.SetParent(Object.Find(hand), keepWorldPlace: false);
        m_Attachments[param.LocatorType] = param.Attachment;
    }

    public void RemoveAttachment(PartsLocatorType type) => m_Attachments.Remove(type);

    public void ShowAttachment(ActivateAttachmentParam param)
    {
        if (GetAttachment(param.LocatorType) is { } attachment)
            attachment.ActiveSelf = param.IsShow;
    }

    public SceneObject? GetAttachment(PartsLocatorType type) => m_Attachments.GetValueOrDefault(type);
}
