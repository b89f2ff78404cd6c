using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Audio;

/// Ties an effect to the recorded live in which it began: it pauses with it, and jumps as far as it does, or ends where that is beyond its own end.
public sealed class AudioLiveSync(ISoundPlayContext context) : MediaPlayerEventObserver
{
    readonly ISoundPlayContext m_Context = context;

    /// Milliseconds of the live, and the seconds of the effect that belong to them.
    long m_LastTick;
    float m_LastPlayTime;

    /// Leaves out the sounds of buttons, and does nothing while a live is broadcast.
    public static void TrySync(SoundId.SE id, ISoundPlayContext context)
    {
        if (AudioUtility.IsButtonSE(id) || !PellomaCommBase.IsValid() || PellomaCommBase.I.IsRealtimeLive)
            return;
        PellomaCommBase.I.Observer.AddPlayerObserver(new AudioLiveSync(context));
    }

    protected override void OnUpdateTime(long tick)
    {
        if (m_Context.IsValid())
        {
            m_LastTick = tick;
            m_LastPlayTime = m_Context.PlayTime;
        }
        else
            Dispose();
    }

    protected override void OnPause() => m_Context.Pause = true;

    protected override void OnResume() => m_Context.Pause = false;

    protected override void OnForceSync(long tick)
    {
        var time = m_LastPlayTime + (tick - m_LastTick) / 1000f;
        if (m_Context.IsLoadedAndPlaying && time >= 0 && time < m_Context.Length)
            m_Context.Seek(time);
        else
            Dispose();
    }

    protected override void OnDispose() => m_Context.Stop();
}
