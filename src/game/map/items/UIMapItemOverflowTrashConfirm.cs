/*
 * Shows the entries chosen in the overflow list and asks the player to confirm leaving them. The
 * dialog neither removes anything nor pops itself: both buttons and the back key only call the
 * callbacks in Param, and UIMapItemList decides what follows.
 */
using System.Collections;
using Brevant;
using Quorix.UGUIExtension;

/// <summary>Lists all that the player leaves behind, and asks for confirmation.</summary>
public class UIMapItemOverflowTrashConfirm : AppStackableUI<UIMapItemOverflowTrashConfirm.Param>
{
    public const string AssetPath = "UI/UIMapItemOverflowTrashConfirm";

    public class Param : UIStacker.DefaultParam
    {
        public Param() => canHideAnimation = false;

        /// <summary>
        /// These are the entries of the bag list itself, so their cells still ask that list whether
        /// they are marked.
        /// </summary>
        public List<UIMapConsumeItem.Param> ItemParamList = [];
        /// <summary>
        /// Both must be set, since they are called without a check.
        /// </summary>
        public Action OnTrash,
            OnCancel;
    }

    const int CellCount = 12;

    ScrollView m_ScrollView;
    SceneObject m_OriginalCell;
    Button m_TrashButton;
    Button m_CloseButton;
    Text m_ConfirmText;
    Text m_CautionText;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_ScrollView.Build(m_Param.ItemParamList, m_OriginalCell, CellCount);
        m_ConfirmText.Value = MessageDataManager.I.GetMessage(MessageId.MapData.ItemOverFlowRemoveConfirm);
        m_CautionText.Value = MessageDataManager.I.GetMessage(MessageId.MapData.ItemOverFlowRemoveCaution);
        m_TrashButton.Clicked += () => m_Param.OnTrash();
        m_CloseButton.Clicked += () => m_Param.OnCancel();
        yield break;
    }

    protected override void OnBackKey() => m_Param.OnCancel();
}
