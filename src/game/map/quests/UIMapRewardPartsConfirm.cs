using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.UGUIExtension;

public class UIMapRewardPartsConfirmParam : UIStacker.DefaultParam
{
    public Equipment Equipment;

    /// <summary>True before the quest is cleared: the player can only look at the part.</summary>
    public bool IsNotClear;
    public Action? OnClickOk,
        OnClickCancel;
}

/// <summary>Shows a part of the robot that a quest brings. The player can put it on at once.</summary>
public class UIMapRewardPartsConfirm : AppStackableUI<UIMapRewardPartsConfirmParam>
{
    public const string AssetPath = "UI/UIMapRewardPartsConfirm";
    const int StartItemTypeIndex = (int)EquipmentType.Leg;

    MapCustomRenderCharaCameraController m_Preview;
    Text m_PartsName;

    /// <summary>The signs of the kinds of parts, from legs on. A pattern has none.</summary>
    SceneObject m_RewardIconRoot;
    SceneObject[] m_RewardIcons;
    Text m_Description;
    PartGrades m_Grades;
    SceneObject m_GetTextRoot;
    SceneObject m_SecletNameRoot;
    SceneObject m_ButtonRoot;
    Button m_OkButton;
    Button m_CancelButton;
    Button m_CloseButton;

    Action? m_OnClickCancel;

    protected override IEnumerator OnOpen(UIMapRewardPartsConfirmParam? param)
    {
        var isSecret = param!.IsNotClear;
        m_OnClickCancel = param.OnClickCancel;
        m_Preview.ShowCharaImage(param.Equipment, isSecret);
        ShowKind(param.Equipment.EquipmentType);
        m_PartsName.Value = isSecret ? "" : param.Equipment.Name;
        m_Description.Value = isSecret ? "" : param.Equipment.Description;
        m_Grades.Show(isSecret ? null : param.Equipment);
        m_GetTextRoot.ActiveSelf = m_ButtonRoot.ActiveSelf = !isSecret;
        m_SecletNameRoot.ActiveSelf = m_CloseButton.Object.ActiveSelf = isSecret;
        m_OkButton.Clicked += () => param.OnClickOk?.Invoke();
        m_CancelButton.Clicked += () => m_OnClickCancel?.Invoke();
        m_CloseButton.Clicked += () => m_OnClickCancel?.Invoke();
        yield break;
    }

    void ShowKind(EquipmentType kind)
    {
        m_RewardIconRoot.ActiveSelf = kind != EquipmentType.Pattern;
        for (var i = 0; i < m_RewardIcons.Length; i++)
            m_RewardIcons[i].ActiveSelf = i == (int)kind - StartItemTypeIndex;
    }

    protected override void OnBackKey() => m_OnClickCancel?.Invoke();
}
