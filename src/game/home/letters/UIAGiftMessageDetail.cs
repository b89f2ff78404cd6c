/*
 * Lists one performer's letters under three tabs and asks for the clicked one to be played.
 * `OnOpen` fills in the performer and chooses the `All` tab. Each choice of a tab rebuilds the
 * rows from the arrays in the given `MessageSet`, without asking the server again. A click on a
 * row dispatches `ShowGift` with its letter, and the playing itself is left to
 * `MessageController`.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>One performer's letters: all, those for the player alone, and those for everybody.</summary>
public class UIAGiftMessageDetail : UIListAnimationCommon<UIAGiftMessageDetail.Param>
{
    public const string AssetPath = "UI/UIAGiftMessageDetail";

    public enum ListType
    {
        All = 0,
        Private = 1,
        Public = 2,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public GiftMessageSet MessageSet;
    }

    ImageBundleHelper m_BgHelper;
    ImageBundleHelper m_CharaIconHelper;
    Text m_ActorName;
    SceneObject m_EmptyObject;
    Text m_EmptyText;
    Box m_Rows;
    UIAGiftMessageDetailItem m_ItemCell;

    /// <summary>Tabs by `ListType`.</summary>
    Button[] m_TabButtons = [];

    protected override IEnumerator OnOpen(Param? param)
    {
        var id = m_Param.MessageSet.PellomaId;
        var performer = MasterDataManager.I.FindPelloma(id);
        m_BgHelper.Load(PellomaUtil.GetTexturePath(id, UIAGiftMessageItem.BgName));
        m_CharaIconHelper.Load(PellomaUtil.GetTexturePath(id, UIAGiftMessageItem.CharaIconName));
        // An unknown performer leaves the name empty here and in the text for an empty list; the
        // letters are listed all the same.
        m_ActorName.Value = performer?.Name ?? "";
        m_EmptyText.Value = MessageDataManager.I.GetMessage(
            MessageId.CommonData.AGiftMessageEmptyTextFormat,
            performer?.ShortName ?? ""
        );
        // Comes before the base's opening, so the rows and the state of the tabs are in place when
        // that starts.
        OnClickTabButton(ListType.All);
        yield return base.OnOpen(param);
    }

    public void OnClickTabButton(ListType type)
    {
        // The chosen tab is the one that can't be pressed. Positions are compared with the enum's
        // values, so the buttons must stand in the order of `ListType`: `Private` is 1, which
        // disables button 1 and enables 0 and 2.
        for (var i = 0; i < m_TabButtons.Length; i++)
            m_TabButtons[i].Interactable = i != (int)type;
        var set = m_Param.MessageSet;
        var letters = type switch
        {
            ListType.Private => set.PrivateUserGiftMessages,
            ListType.Public => set.PublicUserGiftMessages,
            _ => set.UserGiftMessages,
        };
        // `Copy` only adds rows, so the old ones have to go first. `m_ItemCell` must not be found
        // among them, or the template would be destroyed too.
        foreach (var row in m_Rows.Object.GetAllInChildren<UIAGiftMessageDetailItem>())
            row.Object.Destroy();
        m_EmptyObject.ActiveSelf = letters.Length == 0;
        // Each turn of the loop has its own `letter`, so every row's callback keeps the one it was
        // made for.
        foreach (var letter in letters)
            m_ItemCell
                .Copy(m_Rows)
                .Setup(letter, () => m_Param.Dispatcher.Dispatch(MessageController.ReceiveEvent.ShowGift, letter));
    }

    public void OnClickBack() => Stacker.Pop();

    protected override void OnBackKey() => OnClickBack();
}

public class UIAGiftMessageDetailItem : Component
{
    /// <summary>The envelope: sealed until the letter has been read.</summary>
    [Serializable]
    public class LetterInfo
    {
        public SceneObject m_IconOpenObject;
        public SceneObject m_IconCloseObject;

        public void Show(bool isShown, bool isRead)
        {
            // At most one of the two icons is on. For a read private letter the private info shows
            // the open one, and the public info, called with `isShown` false, shows neither.
            m_IconOpenObject.ActiveSelf = isShown && isRead;
            m_IconCloseObject.ActiveSelf = isShown && !isRead;
        }
    }

    const float PresentReceivedAlpha = 0.4f;

    Text m_Caption;
    Text m_Date;
    LetterInfo m_PrivateInfo;
    LetterInfo m_PublicInfo;
    SceneObject m_BadgeUnread;
    Graphic m_PresentIcon;
    SceneObject m_PresentCheckRoot;
    Action? m_OnClick;

    public void Setup(UserGiftMessage letter, Action onClick)
    {
        m_OnClick = onClick;
        m_Caption.Value = letter.Title;
        m_Date.Value = $"{letter.ReceivedAt:yyyy/MM/dd HH:mm}";
        m_PrivateInfo.Show(letter.Category == GiftMessageCategory.Private, letter.IsRead);
        m_PublicInfo.Show(letter.Category == GiftMessageCategory.Public, letter.IsRead);
        m_BadgeUnread.ActiveSelf = letter.HasNews;
        var isReceived = letter.PresentStatus == UserGiftMessagePresentStatus.Received;
        m_PresentIcon.Object.ActiveSelf = letter.PresentItems is { Length: > 0 };
        // The alpha is written in both cases, so an icon that was dimmed before returns to 1.
        m_PresentIcon.Color = m_PresentIcon.Color.WithAlpha(isReceived ? PresentReceivedAlpha : 1);
        // The check mark needs the icon: a letter marked `Received` but without present items
        // shows neither.
        m_PresentCheckRoot.ActiveSelf = m_PresentIcon.Object.ActiveSelf && isReceived;
    }

    public void OnClickLetter() => m_OnClick?.Invoke();
}
