/*
 * Passes on the name of a motion: `Set` only stores the record for the next sync, and `OnReceive`
 * plays it.
 */
using Brevant.Live;

namespace Brevant.Realtime;

/// <summary>Plays a motion on all devices when it is asked for.</summary>
public sealed class SyncSimpleAnimator : SyncTrackHandlerBase<InstrumentAnimatorEventData>
{
    Animator? m_Animator;
    string? m_PrevParam;

    public void Set(InstrumentAnimatorEventData data) => UpdateValue(data);

    protected override void OnReceive(InstrumentAnimatorEventData data)
    {
        // Only a change of name plays: A, A, B, A gives A, B, A. To repeat a motion, another name
        // must come between.
        if (string.IsNullOrEmpty(data.ParamStr) || data.ParamStr == m_PrevParam)
            return;
        m_PrevParam = data.ParamStr;
        m_Animator ??= Object.Get<Animator>();
        m_Animator?.Play(data.ParamStr);
    }
}
