namespace Brevant.Live.Service;

/// <summary>The live covers the viewers' screens: with the curtain of a changing stage, or with a warning.</summary>
public class TransitionService : AppGameService<TransitionServiceInfo>
{
    const float CoveredSeconds = 1;

    bool m_HasPlayed;

    public override bool IsArchiveSeekable => true;
    public override bool IsArchiveSkipable => true;
    protected override string LogoAssetPath => "";

    protected override void OnInitializeImpl(TransitionServiceInfo info) => Follow(info);

    /// <summary>Viewers who join late see it as well.</summary>
    protected override void OnSync(TransitionServiceInfo info) => Follow(info);

    /// <summary>Covers the screen once, however often the live tells it.</summary>
    void Follow(TransitionServiceInfo info)
    {
        if (m_HasPlayed || info.Status != TransitionStatus.Prepared)
            return;
        m_HasPlayed = true;
        if (info.EffectType == TransitionEffectType.Transition)
            Dispatcher.Dispatch(
                LiveTransition.ReceivedEvent.OutIn,
                new LiveTransition.TransitionOutInParam(LiveTransition.TransitionType.Normal, null)
                {
                    DelayTime = CoveredSeconds,
                }
            );
        else if (info.EffectType == TransitionEffectType.Emergency)
            UIStacker
                .Push<UILiveEmergency>(UILiveEmergency.AssetPath, new UILiveEmergency.Param { Dispatcher = Dispatcher })
                .Observe(_ =>
                    Dispatcher.Dispatch(
                        UILiveEmergency.ReceivedEvent.Load,
                        new UILiveEmergency.LoadParam(() => Dispatcher.Dispatch(UILiveEmergency.ReceivedEvent.Play))
                    )
                );
    }
}
