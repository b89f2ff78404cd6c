/*
 * Announces one live and leads into it. `NoticeController` pushes it with the live and a
 * dispatcher, and `OnOpen` fills the fields from these. A free or purchased live is handed
 * straight to the live menu's `Play` event, while one with a price gives way to the detail dialog.
 * Closing the screen or that dialog dispatches `Close`, on which the controller lets the next
 * notice open.
 */
using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>A live that has just gone on air: what it is, and the way in.</summary>
public class UILiveShow : AppStackableUI<UILiveShow.Param>
{
    public const string AssetPath = "UI/UILiveShow";

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public LiveForUser Live;
    }

    UILiveMenuItemBase m_MenuItemBase;
    Text m_ScheduleDate;
    Text m_ScheduleTime;
    Text m_DescriptionText;
    SceneObject m_PrivateInformation;
    Text m_PrivateText1;
    Image m_PlayButtonIcon;

    /// <summary>In place of the play button's icon in a talk with few.</summary>
    Sprite m_PrivateIconSprite;

    /// <summary>
    /// Set once the screen starts to go, so that a second tap can't pop whatever lies beneath it.
    /// </summary>
    bool m_IsClosing;

    protected override IEnumerator OnOpen(Param? param)
    {
        var live = m_Param.Live;
        m_MenuItemBase.Initialize(
            new LiveMenuItemParam(live, UILiveMenuItemBase.TitleType.Nomal),
            m_Param.Dispatcher,
            isInteractableMainButton: false
        );
        m_ScheduleDate.Value = live.GetLiveScheduleDate("yyyy年M月d日(ddd)");
        m_ScheduleTime.Value = live.GetLiveScheduleTime("{0}-{1} 予定");
        m_DescriptionText.Value = live.Description;
        m_PrivateText1.Value = MessageDataManager.I.GetMessage(MessageId.CommonData.PrivateTalkNow);
        // `OnClickPlay` doesn't look at this state; it changes only the texts and the icon.
        m_PrivateInformation.ActiveSelf = live.State == LiveStatusState.LivePrivate;
        if (live.State == LiveStatusState.LivePrivate)
            m_PlayButtonIcon.Sprite = m_PrivateIconSprite;
        yield break;
    }

    /// <summary>A live that costs something says first how much.</summary>
    public void OnClickPlay()
    {
        var live = m_Param.Live;
        // No cost item, or one with an amount of 0, counts as free.
        if (live.CostItem is not { Amount: > 0 } || live.Purchased)
        {
            m_Param.Dispatcher.Dispatch(LiveMenuController.ReceiveEvent.Play, live.Id);
            return;
        }
        if (m_IsClosing)
            return;
        m_IsClosing = true;
        // The end of this pop is not observed here: `End` is left to the dialog, or to its failure
        // to open.
        Stacker.Pop();
        // The notice is over only when the dialog has closed too.
        Stacker
            .Push<UILiveDetailDialog>(
                UILiveDetailDialog.AssetPath,
                new UILiveDetailDialog.Param
                {
                    Dispatcher = m_Param.Dispatcher,
                    LiveInfo = live,
                    OnClose = End,
                }
            )
            .ObserveFail(_ => End());
    }

    public void OnClickClose()
    {
        if (m_IsClosing)
            return;
        m_IsClosing = true;
        Stacker.Pop().ObserveComplete(End);
    }

    void End() => m_Param.Dispatcher.Dispatch(NoticeController.ReceiveEvent.Close);

    protected override void OnBackKey() => OnClickClose();
}
