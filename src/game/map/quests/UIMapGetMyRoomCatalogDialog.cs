/*
 * Fills a dialog with the articles of one catalogue when it opens, and reports back when it
 * closes. IsNotClear decides both the wording and whether the items appear as silhouettes. The
 * button and the back key share ClickCloseButton.
 */
using System.Collections;
using Brevant;
using Quorix.UGUIExtension;

public class UIMapGetMyRoomCatalogDialogParam : UIStacker.DefaultParam
{
    public int CatalogId;

    /// <summary>True before the quest is cleared: the pieces are shown as silhouettes.</summary>
    public bool IsNotClear;
    public bool IsNewCatalog;
    public IMapUIStacker UIStacker;
    public Action? OnClose;
}

/// <summary>Shows a catalogue that a quest brings, with the pieces of furniture that the shop sells from then on.</summary>
public class UIMapGetMyRoomCatalogDialog : AppStackableUI<UIMapGetMyRoomCatalogDialogParam>
{
    public const string AssetPath = "UI/UIMapGetMyRoomCatalogDialog";

    Text m_TitleText;
    Text m_MessageText;
    SceneObject m_Rows;
    UIMapGetMyRoomCatalogItem m_ItemCell;
    Button m_CloseButton;

    protected override IEnumerator OnOpen(UIMapGetMyRoomCatalogDialogParam? param)
    {
        m_TitleText.Value = Message(
            m_Param.IsNotClear
                ? MessageId.MapData.MyRoomCatalogDialogTitleForNotQuestClear
                : MessageId.MapData.MyRoomCatalogDialogTitle
        );
        m_MessageText.Value = Message(
            m_Param.IsNotClear
                ? MessageId.MapData.MyRoomCatalogDialogMessageForNotQuestClear
                : MessageId.MapData.MyRoomCatalogDialogMessage
        );
        // An article must belong to this catalogue and be within its sales period at this moment.
        // If no list is loaded, the dialog opens without rows.
        foreach (var article in MasterDataManager.I.MyRoomShopItemList ?? [])
            if (article.CatalogId == m_Param.CatalogId && TimeManager.I.IsPeriod(article.StartAt, article.EndAt))
                m_ItemCell.Copy(m_Rows).Setup(article, m_Param.IsNotClear, m_Param.IsNewCatalog);
        m_CloseButton.Clicked += ClickCloseButton;
        yield break;
    }

    static string Message(MessageId.MapData id) => MessageDataManager.I.GetMessage(id);

    void ClickCloseButton()
    {
        // The pop comes before the callback, so that a screen opened by OnClose isn't the one
        // taken away.
        m_Param.UIStacker.Pop();
        m_Param.OnClose?.Invoke();
    }

    protected override void OnBackKey() => ClickCloseButton();
}
