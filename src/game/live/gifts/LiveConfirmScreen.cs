using System.Collections;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;
using Display = Brevant.Live.UILiveGiftSelect.DisplayParam;

namespace Brevant.Live;

/// A question about something to give. It closes, with an explanation, when the live changes under it.
public abstract class LiveConfirmScreen<T> : AppStackableUI<T>
    where T : UIStacker.DefaultParam
{
    ISystemDialogContext? m_Dialog;

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    protected abstract string CancelMessage { get; }

    protected void Bind(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
    }

    protected override IEnumerator OnClose()
    {
        m_Dispatcher?.Unbind(this);
        yield return base.OnClose();
    }

    protected override void OnDestroyed() => m_Dialog?.Cancel();

    [EventHandler(LiveTrack.Event.ChangeState)]
    protected void OnChangeState(LiveStatus state) => CloseWithDialog();

    [EventHandler(UILiveGiftSelect.RecieveEvent.Update)]
    protected void OnGiftUpdate(Display param) => CloseWithDialog();

    [EventHandler(UILiveGiftSelect.RecieveEvent.UpdateDefault)]
    protected void OnGiftUpdateDefault() => CloseWithDialog();

    [EventHandler(TransitionTrack.Event.CancelGift)]
    protected void OnCancelGift(bool withDialog)
    {
        if (withDialog)
            CloseWithDialog();
        else
            Stacker.Pop();
    }

    void CloseWithDialog()
    {
        Stacker.Pop();
        if (m_Dialog is null)
        {
            m_Dialog = UIManager.I.OpenSystemDialog(
                MessageDataManager.I.GetMessage(MessageId.CommonData.ConfirmTitle),
                CancelMessage
            );
            m_Dialog.ObserveComplete(() => m_Dialog = null);
        }
        m_Dispatcher?.Dispatch(LiveCameraManager.Event.EnableThrowCamera, false);
    }
}
