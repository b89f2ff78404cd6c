/*
 * Draws one row of a parts list, which may be a part, a timed item or the button that takes a part
 * off. UpdateData fills the row from its data, and a click either sends the part to the list or
 * explains why it is locked. Initialize registers the row as a listener, so that Equip and Drop
 * can move the selection frame later without new data.
 */
using Brevant;
using Brevant.Net;

/// <summary>A part in a list of the garage.</summary>
public class UIMapCustomPartsItem
    : UIListAnimationItemCommon<UIMapCustomPartsList.PartsInfo>,
        IMapPartsEquipmentListener
{
    const int FirstViewItemCount = 8;

    ImageBundleHelper m_IconHelper;
    SceneObject m_SelectedFrame;

    /// <summary>Marks an item that works just now. Only lists of parts whose place such an item can take have it.</summary>
    SceneObject? m_SelectedUsedItemFrame;
    SceneObject m_RemoveIcon;
    SceneObject m_AmountRoot;
    Text m_AmountLabel;
    SceneObject m_InfinityIcon;
    SceneObject m_SinkLockRoot;
    SceneObject m_CapacityRoot;
    Text m_CapacityText;
    UIMapCustomAlphaGrade m_EyeGrade;
    SceneObject m_Badge;
    SceneObject m_OverlayGrayout;

    RoboBuilder.PartsParam Part => m_Param.PartsParam;

    /// <summary>The id of the player's part; none for what isn't a part.</summary>
    public string? PartId => Part.UserEquipmentId;

    protected override int FirstViewCount => FirstViewItemCount;

    protected override void Initialize(UIMapCustomPartsList.PartsInfo param)
    {
        base.Initialize(param);
        m_EyeGrade.Initialize(UIMapCustomAlphaGrade.EyeColors);
        param.Dispatcher.Dispatch(UIMapCustomPartsList.ReceiveEvent.SetListener, this);
    }

    public override bool UpdateData(UIMapCustomPartsList.PartsInfo param)
    {
        base.UpdateData(param);
        // Amount, grade and capacity belong to real parts only, so the button and timed items show
        // none of them.
        var isPart = !Part.IsDropButton && Part.RoboUsedItem is null;
        m_SelectedFrame.ActiveSelf = param.IsEquiped;
        m_SelectedUsedItemFrame?.ActiveSelf = Part.RoboUsedItem is not null;
        m_RemoveIcon.ActiveSelf = Part.IsDropButton;
        m_SinkLockRoot.ActiveSelf = m_OverlayGrayout.ActiveSelf = param.IsConditionLocked;
        m_Badge.ActiveSelf = param.IsNew;
        // Legs show either their amount or the infinity icon; other types show neither.
        m_AmountRoot.ActiveSelf = isPart && Part.PartsType == EquipmentType.Leg && !Part.IsInfinity;
        m_InfinityIcon.ActiveSelf = isPart && Part.PartsType == EquipmentType.Leg && Part.IsInfinity;
        m_AmountLabel.Value = $"{Part.Amount}/{Part.MaxAmount}";
        m_EyeGrade.Object.ActiveSelf = isPart && Part.PartsType == EquipmentType.Eye;
        // The grade is filled in only for eyes, while the amount and capacity texts are written
        // even when hidden.
        if (m_EyeGrade.Object.ActiveSelf)
            m_EyeGrade.SetParameterEye(Part.Grade);
        m_CapacityRoot.ActiveSelf = isPart && Part.PartsType == EquipmentType.Backpack;
        m_CapacityText.Value = UIMapCustomCapacityGrade.Describe(Part.Capacity);
        var path = Part.IsDropButton ? null : Equipment.GetEquipmentIconPath(Part.PartsType);
        m_IconHelper.Object.ActiveSelf = path is not null;
        if (path is not null)
            m_IconHelper.Load(path, Part.ModelId.ToString());
        return false;
    }

    public void OnClickItem()
    {
        // Sinking is checked first, so a row locked for both reasons gives only that message. A
        // locked row sends nothing and keeps its badge.
        if (m_Param.IsSinkLocked)
            Refuse(MessageId.MapData.CustomLegSinkLockedDescription);
        else if (m_Param.IsElevationLocked)
            Refuse(MessageId.MapData.CustomLegElevationLockedDescription);
        else
        {
            m_Badge.ActiveSelf = false;
            m_Param.Dispatcher.Dispatch(UIMapCustomPartsList.ReceiveEvent.SelectParts, Part);
        }
    }

    static void Refuse(MessageId.MapData reason) =>
        UIManager.I.OpenOkDialog(
            MessageDataManager.I.GetMessage(MessageId.CommonData.CofirmTitle),
            MessageDataManager.I.GetMessage(reason)
        );

    public void Equip(string userEquipmentId, bool isEquip)
    {
        // Timed items keep the frame that UpdateData gave them. The other rows compare their own
        // id, so putting on one part clears the frame of the one before, and isEquip false clears
        // the frame whatever the id.
        if (Part.RoboUsedItem is null)
            m_SelectedFrame.ActiveSelf = isEquip && Part.UserEquipmentId == userEquipmentId;
    }

    public void Drop()
    {
        // With the part gone, the frame moves to the button for taking off, which now stands for
        // what is worn.
        if (Part.RoboUsedItem is null)
            m_SelectedFrame.ActiveSelf = Part.IsDropButton;
    }
}
