using Quorix;
using Quorix.FutureEx;

namespace Brevant.Live.Service;

/// The performers move to another stage. Comments can be read on while it is covered, and the new stage gets its colours.
public class StageMoveService : AppGameService<StageMoveServiceInfo>
{
    LiveColorData? m_ColorData;
    bool m_HasArrived;

    public override bool IsArchiveSeekable => true;
    public override bool IsArchiveSkipable => true;
    protected override string LogoAssetPath => "";

    protected override void OnInitializeImpl(StageMoveServiceInfo info)
    {
        if (info.ColorAssetID > 0)
            AppAssetBundleLoader
                .Load<LiveColorData>(string.Format(LiveColorData.AssetBundlePathFormat, info.ColorAssetID))
                .ObserveSuccess(colors =>
                {
                    if (!this.Exists())
                        return;
                    m_ColorData = colors;
                    ApplyColors();
                });
        ChatToFront();
        if (TransitionManager.IsValid())
        {
            TransitionManager.I.OnStartOutEvent += ChatToFront;
            TransitionManager.I.OnCompleteInEvent += ChatToBack;
        }
        OnSync(info);
    }

    protected override void OnSync(StageMoveServiceInfo info)
    {
        m_HasArrived |= info.Status == StageMoveStatus.End;
        ApplyColors();
    }

    protected override void OnDispose()
    {
        ChatToBack();
        if (TransitionManager.IsValid())
        {
            if (TransitionManager.I.IsTransitioning)
                Dispatcher.Dispatch(LiveTransition.ReceivedEvent.In, new LiveTransition.TransitionParam());
            TransitionManager.I.OnStartOutEvent -= ChatToFront;
            TransitionManager.I.OnCompleteInEvent -= ChatToBack;
        }
        base.OnDispose();
    }

    void ApplyColors()
    {
        if (m_HasArrived && m_ColorData is { Objects: [var first, ..] })
            SceneObject.FindAny<LiveStageColorHandler>()?.Set(first);
    }

    void ChatToFront()
    {
        if (Comm is PellomaCommunication && LiveType != LiveController.LiveType.Opening)
            Dispatcher.Dispatch(UILiveChat.ReceiveEvent.SetOrderFront, true);
    }

    void ChatToBack() => Dispatcher.Dispatch(UILiveChat.ReceiveEvent.SetOrderFront, false);
}
