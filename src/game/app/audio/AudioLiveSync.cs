using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Audio;

/// <summary>Keeps a sound effect in sync with the recorded live in which it began: it pauses and seeks with the live, and ends when the live seeks past the effect's end.</summary>
public sealed class AudioLiveSync(ISoundPlayContext context) : MediaPlayerEventObserver
{
    readonly ISoundPlayContext m_Context = context;

    /// <summary>Milliseconds of the live, and the seconds of the effect that belong to them.</summary>
    long m_LastTick;
    float m_LastPlayTime;

    /// <summary>Syncs the effect with the recorded live that runs. Ignores the sounds of buttons, and lives that are broadcast.</summary>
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
