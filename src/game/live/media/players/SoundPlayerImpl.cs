/*
 * Starts and stops sounds so that those playing match a list. UpdatePlay adds what it starts to
 * m_PlayingList, which prevents a second start, and UpdateStop removes what has left the list.
 * Music is played without a context, so pausing and stopping here reach only the other sounds.
 * Setup has to come first, since it gives the player that makes the sounds.
 */
namespace Quorix.Pelloma.Media;

/// <summary>Plays a list of sounds, each from the position that the live has reached.</summary>
public sealed class SoundPlayerImpl : IDisposable
{
    ISoundPlayer? m_Impl;
    readonly List<Playing> m_PlayingList = [];
    bool m_Pause;

    record Playing(SoundData Data, ISoundPlayContext? Context)
    {
        /// <summary>
        /// Compares values, not references, so a sound is known again in a newly received list.
        /// </summary>
        public bool IsSame(SoundData data) =>
            (Data.Tick, Data.ID, Data.SoundType) == (data.Tick, data.ID, data.SoundType);
    }

    public void Setup(ISoundPlayer impl) => m_Impl = impl;

    /// <summary>Starts what has begun by then and isn't over. `decision` may leave single ones out.</summary>
    public void UpdatePlay(long tick, List<SoundData> list, Func<SoundData, bool>? decision = null)
    {
        foreach (var data in list)
        {
            // Milliseconds, while Length is in seconds: for a sound at tick 10000, tick 12500
            // gives 2500. With a length of 2 it is over and skipped; with 3 it starts 2.5 seconds
            // in.
            var elapsed = tick - data.Tick;
            if (
                elapsed < 0
                || !data.IsLoop && elapsed > data.Length * 1000
                || m_PlayingList.Exists(playing => playing.IsSame(data))
                || decision?.Invoke(data) == false
            )
                continue;
            ISoundPlayContext? context = null;
            if (data.SoundType == SoundTypes.Bgm)
                m_Impl?.PlayBgm(data.ID, !data.IsLoop, data.Length, elapsed);
            else
            {
                context = m_Impl?.PlaySe(data.ID, 1, 1, data.IsLoop, 0);
                context?.Seek(elapsed / 1000f);
            }
            m_PlayingList.Add(new Playing(data, context));
        }
    }

    /// <summary>Ends what the list doesn't have any more; music goes on.</summary>
    public void UpdateStop(List<SoundData>? list) =>
        m_PlayingList.RemoveAll(playing =>
        {
            // A null list matches nothing, so all entries are removed; ForceStop and Dispose rely
            // on it.
            if (list?.Exists(playing.IsSame) == true)
                return false;
            playing.Context?.Stop();
            return true;
        });

    public void Pause() => SetPause(true);

    public void Resume()
    {
        if (m_Pause)
            SetPause(false);
    }

    public void ForceStop()
    {
        m_Pause = false;
        UpdateStop(null);
    }

    public void Dispose()
    {
        UpdateStop(null);
        m_Impl = null;
    }

    void SetPause(bool isPause)
    {
        m_Pause = isPause;
        foreach (var playing in m_PlayingList)
            playing.Context?.Pause = isPause;
    }
}
