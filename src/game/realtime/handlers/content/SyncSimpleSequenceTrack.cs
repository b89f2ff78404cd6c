/*
 * Starts a sequence after a delay that is counted from the appearance, so that devices which get
 * the record at different ticks still agree on the moment. `Init` must come first; then `Set` or a
 * received record leads through `OnReceive` to the coroutine `Play`. This shows the beginning
 * paused, waits and starts the director. When the time passes `m_Duration`, `OnFrame` changes to
 * the last loop, if there is one.
 */
using System.Collections;
using Brevant.Live;
using Brevant.Share;
using Quorix.Sequences;
using Played = Quorix.Sequences.Sequence;

namespace Brevant.Realtime;

/// <summary>Plays a sequence of an object on all devices at the same moment.</summary>
public sealed class SyncSimpleSequenceTrack : SyncTrackHandlerBase<InstrumentSequenceEventData>
{
    const float ShortestDelay = 0.01f;

    /// <summary>Milliseconds: a beginning that was missed by less is played whole.</summary>
    const long Lateness = 100;

    SequenceInformation? m_Information;
    Director? m_Director;
    int m_PrevHash;
    float m_Duration;
    RunningTask? m_Coroutine;
    Played? m_Sequence,
        m_LastLoopSequence;
    bool m_LastLoop;

    /// <summary>
    /// The wait before the start counts as playing too; after it the director must run and be
    /// before `m_Duration`.
    /// </summary>
    public bool IsPlaying =>
        m_Coroutine is { IsRunning: true } || m_Director is { IsPlaying: true } && m_Director.Time < m_Duration;

    public void Init(SequenceInformation information, Director director)
    {
        m_Information = information;
        m_Director = director;
        // Each call adds a handler, so a second `Init` with the same information would play each
        // sound twice.
        information.OnPlaySe += id =>
        {
            if (SoundManager.IsValid())
                SoundManager.I.PlaySe((SoundId.SE)id);
        };
        m_Duration = information.DefaultSequence?.Duration ?? 0;
        m_LastLoopSequence = information.LastLoopSequence;
    }

    /// <summary>Plays the sequence on all devices, this one included.</summary>
    public void Set(InstrumentSequenceEventData data)
    {
        UpdateValue(data);
        OnReceive(data);
    }

    protected override void OnReceive(InstrumentSequenceEventData data)
    {
        // The hash tells one request from the next: `Set` has already handled its own, so the same
        // record coming back doesn't restart it. Before `Init` the hash isn't stored, and the
        // record can still be played when it comes again.
        if (data.Hash == m_PrevHash || m_Information is null)
            return;
        m_PrevHash = data.Hash;
        m_Sequence = m_Information.GetSequence(data.SequenceIndex);
        m_Coroutine?.Stop();
        // With a delay of 0.5 s, a record 200 ms after the appearance gives -300: wait 0.3 s and
        // play from 0. At 550 ms it gives 50, played whole; at 900 ms it gives 400, played from
        // 0.4 s.
        var late = data.Tick - data.AppearTick - (int)(m_Information.Delay * 1000);
        m_Coroutine = Run(late < 0 ? Play(-late / 1000f, 0) : Play(ShortestDelay, late >= Lateness ? late / 1000f : 0));
    }

    IEnumerator Play(float delay, float time)
    {
        if (m_Director is not { } director)
            yield break;
        if (m_Sequence is not null && m_Sequence != director.Sequence)
            director.Play(m_Sequence, PlayerMode.None);
        director.Time = 0;
        director.Pause();
        yield return WaitFor.Seconds(delay);
        // From here on `IsPlaying` depends on the director alone.
        m_Coroutine = null;
        if (m_LastLoopSequence is not null && m_Duration < time)
        {
            LoopLast(director);
            yield break;
        }
        m_LastLoop = false;
        if (m_Sequence is not null)
            director.Play(m_Sequence, PlayerMode.None);
        // Stays just before the end: 5 s late in a sequence of 3 s without a last loop gives 2.99.
        director.Time = Math.Min(time, m_Duration - ShortestDelay);
    }

    protected override void OnFrame()
    {
        if (m_Director is { IsPlaying: true } director && m_LastLoopSequence is not null && director.Time > m_Duration)
            LoopLast(director);
    }

    void LoopLast(Director director)
    {
        // `OnFrame` calls this in each frame beyond `m_Duration`; without the flag the loop would
        // begin anew each time.
        if (m_LastLoop)
            return;
        m_LastLoop = true;
        director.Play(m_LastLoopSequence!, PlayerMode.Loop);
    }
}
