using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// Who has written to the player, with a card for each performer.
public class UIAGiftMessage : AppStackableUI<UIAGiftMessage.Param>
{
    public const string AssetPath = "UI/UIAGiftMessage";

    /// To the room: something lies over it.
    public enum Event
    {
        Open = 0,
        Close = 1,
    }

    public enum RecieveEvent
    {
        SetCaptureImageCamera = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public GiftMessageSet[] GiftMessageSets = [];
        public Action? OnClose;
    }

    Box m_Rows;
    UIAGiftMessageItem m_ItemCell;
    SceneObject m_EmptyRoot;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_EmptyRoot.ActiveSelf = m_Param.GiftMessageSets.Length == 0;
        foreach (var set in m_Param.GiftMessageSets)
            m_ItemCell.Copy(m_Rows).Setup(set, OnClickMessageItem);
        m_Param.Dispatcher.Dispatch(NoticeController.ReceiveEvent.Pause);
        yield break;
    }

    /// Letters may have been read in between.
    protected override IEnumerator OnShow()
    {
        foreach (var item in m_Rows.Object.GetAllInChildren<UIAGiftMessageItem>())
            item.ShowCounts();
        yield break;
    }

    protected override IEnumerator OnClose()
    {
        m_Param.OnClose?.Invoke();
        m_Param.Dispatcher.Dispatch(NoticeController.ReceiveEvent.Resume);
        yield break;
    }

    void OnClickMessageItem(GiftMessageSet set) =>
        Stacker.Push<UIAGiftMessageDetail>(
            UIAGiftMessageDetail.AssetPath,
            new UIAGiftMessageDetail.Param { Dispatcher = m_Param.Dispatcher, MessageSet = set }
        );

    public void OnClickBack() => Stacker.Pop();

    protected override void OnBackKey() => OnClickBack();
}

public class UIAGiftMessageItem : Component
{
    const string CharaIconName = "CastIcon";

    ImageBundleHelper m_CharaIconHelper;
    Text m_ActorName;
    Text m_MessageCount;
    SceneObject m_UnreadBadge;

    [NonSerialized]
    GiftMessageSet m_Set;

    [NonSerialized]
    Action<GiftMessageSet> m_OnClick;

    public void Setup(GiftMessageSet set, Action<GiftMessageSet> onClick)
    {
        m_Set = set;
        m_OnClick = onClick;
        m_CharaIconHelper.Load(PellomaUtil.GetTexturePath(set.PellomaId, CharaIconName));
        m_ActorName.Value = MasterDataManager.I.FindPelloma(set.PellomaId)?.ShortName ?? "";
        ShowCounts();
    }

    public void ShowCounts()
    {
        m_MessageCount.Value = $"{m_Set.UserGiftMessages.Length}通";
        m_UnreadBadge.ActiveSelf = m_Set.UserGiftMessages.Any(message => !message.IsRead);
    }

    public void OnClickCard() => m_OnClick(m_Set);
}
