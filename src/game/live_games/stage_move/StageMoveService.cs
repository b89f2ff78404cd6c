/*
 * Covers a stage change: the chat stays in front during the transition, and the new stage's
 * colours appear at the end. The colours start loading at once but are shown only when the status
 * is End. The chat follows two TransitionManager events, which OnDispose must unhook.
 */
namespace Brevant.Live.Service;

/// <summary>The performers move to another stage. Comments can be read on while it is covered, and the new stage gets its colours.</summary>
public class StageMoveService : AppGameService<StageMoveServiceInfo>
{
    StageColors m_Colors;

    public override bool IsArchiveSeekable => true;
    public override bool IsArchiveSkipable => true;
    protected override string LogoAssetPath => "";

    protected override void OnInitializeImpl(StageMoveServiceInfo info)
    {
        m_Colors = new StageColors(this);
        m_Colors.Load(info.ColorAssetID);
        ChatToFront();
        if (TransitionManager.IsValid())
        {
            TransitionManager.I.OnStartOutEvent += ChatToFront;
            TransitionManager.I.OnCompleteInEvent += ChatToBack;
        }
        // Called by hand, so a service that begins with status End shows its colours too.
        OnSync(info);
    }

    protected override void OnSync(StageMoveServiceInfo info)
    {
        if (info.Status == StageMoveStatus.End)
            m_Colors.Show();
    }

    protected override void OnDispose()
    {
        ChatToBack();
        if (TransitionManager.IsValid())
        {
            // If the service ends in mid-transition, the transition is told to go in, so the stage
            // doesn't stay covered.
            if (TransitionManager.I.IsTransitioning)
                Dispatcher.Dispatch(LiveTransition.ReceivedEvent.In, new LiveTransition.TransitionParam());
            TransitionManager.I.OnStartOutEvent -= ChatToFront;
            TransitionManager.I.OnCompleteInEvent -= ChatToBack;
        }
        base.OnDispose();
    }

    void ChatToFront()
    {
        if (Comm is PellomaCommunication && LiveType != LiveController.LiveType.Opening)
            Dispatcher.Dispatch(UILiveChat.ReceiveEvent.SetOrderFront, true);
    }

    void ChatToBack() => Dispatcher.Dispatch(UILiveChat.ReceiveEvent.SetOrderFront, false);
}
