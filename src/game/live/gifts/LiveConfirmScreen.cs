using System.Collections;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;
using Display = Brevant.Live.UILiveGiftSelect.DisplayParam;

namespace Brevant.Live;

/// <summary>Base of the confirmation screens for gifts and ornaments. They close with an explanation when the live changes.</summary>
public abstract class LiveConfirmScreen<T> : AppStackableUI<T>
    where T : UIStacker.DefaultParam
{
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
            Leave();
    }

    /// <summary>Closes the screen only once: another event of the live would close the next screen.</summary>
    void Leave()
    {
        m_Dispatcher?.Unbind(this);
        Stacker.PopIf<LiveConfirmScreen<T>>();
    }

    /// <summary>The dialog stays when the screen has gone.</summary>
    void CloseWithDialog()
    {
        Leave();
        UIManager.I.OpenSystemDialog("", CancelMessage);
        m_Dispatcher?.Dispatch(LiveCameraManager.Event.EnableThrowCamera, false);
    }
}
