/*
 * Sends the name of the animator's current state before each sync and has replicas play the state
 * that was received.
 */
using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// <summary>Synchronises the animation of a shared object.</summary>
public sealed class SyncAnimatorHandler : SyncTrackHandlerBase<AnimatorMediaData>
{
    Animator? m_Animator;

    protected override void OnCreated() => m_Animator = Object.Get<Animator>();

    protected override void OnBeforeSync()
    {
        if (m_Animator.Exists() && m_Animator.Current().Name is { Length: > 0 } name)
            UpdateValue(new AnimatorMediaData { StateName = name });
    }

    protected override void OnInitializeValue(AnimatorMediaData data) => Play(data);

    /// <summary>
    /// Compares in each late frame, so a replica that has left the state is brought back without a
    /// new record.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (IsReplica)
            Play(Curr);
    }

    void Play(AnimatorMediaData? data)
    {
        // Playing a state that already runs would start it over in each frame.
        if (m_Animator.Exists() && !string.IsNullOrEmpty(data?.StateName) && !m_Animator.Current().Is(data.StateName))
            m_Animator.Play(data.StateName);
    }
}
