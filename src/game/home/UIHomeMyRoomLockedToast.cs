/*
 * Sets the toast's text before the base class opens it. A subclass can give another reason by
 * overriding `ReasonOf`, which gets the opening parameter but doesn't use it here.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Says that the room isn't open yet.</summary>
public class UIHomeMyRoomLockedToast : UIMessageToastCommon
{
    public static readonly string AssetPath = "UI/UIHomeMyRoomLockedToast";

    Text m_ToastMessage;

    protected override IEnumerator OnOpen(UIStacker.DefaultParam? param)
    {
        m_ToastMessage.Value = MessageDataManager.I.GetMessage(ReasonOf(param));
        return base.OnOpen(param);
    }

    protected virtual MessageId.CommonData ReasonOf(UIStacker.DefaultParam? param) =>
        MessageId.CommonData.MyRoomLockedLabel;
}
