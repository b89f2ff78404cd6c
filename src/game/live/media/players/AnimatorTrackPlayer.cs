using Brevant.Live;
using Brevant.Share;

namespace Quorix.Pelloma.Media;

/// <summary>Plays the states of an object's animator, in step with the live for viewers who join late too.</summary>
public sealed class AnimatorTrackPlayer : TrackPlayer, IInstrumentExtendPlayer
{
    TrackDataReceiver<InstrumentAnimatorEventData> m_Receiver;
    Animator? m_Animator;
    string lastParamStr = "";
    float lastSpeed = 1;

    public bool Setup(IInstrumentCustomData info)
    {
        m_Animator = ((AnimatorInformation)info).Animator;
        if (!m_Animator.Exists())
            return false;
        if (m_Animator.Object.Get<AnimationEventReceiver>() is null)
            m_Animator.Object.Add<AnimationEventReceiver>();
        Update();
        return true;
    }

    protected override void OnInitialize() => m_Receiver = AddReceiver<InstrumentAnimatorEventData>();

    /// <summary>Applies the state again after a jump, because the same state may be at another point of its motion.</summary>
    public override void OnForceSync(long tick) => lastParamStr = "";

    public override void Update()
    {
        m_Receiver.Seek(Timeline.Tick);
        if (!m_Animator.Exists() || m_Receiver.Current is not { } current)
            return;
        if (current.ParamStr == lastParamStr && current.Speed == lastSpeed)
            return;
        if (current.ParamStr != lastParamStr)
            m_Animator.Play(current.ParamStr, from: 0);
        lastParamStr = current.ParamStr;
        lastSpeed = current.Speed;
        m_Animator.Speed = current.Speed;
        m_Animator.GoTo((Timeline.Tick - current.OccuredTick) / 1000f * current.Speed);
    }
}
