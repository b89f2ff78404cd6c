/*
 * Keeps a director in step with the timeline, according to the latest sequence event. Update works
 * out how many seconds into the sequence the live is, and from that waits, follows, loops or ends.
 * m_Started remembers which sequence and mode were started, so that Start acts once and later
 * frames only correct the time. Wait, a new revision and OnForceSync clear it, which makes the
 * next Start play anew.
 */
using Brevant;
using Brevant.Live;
using Brevant.Share;
using Quorix.Sequences;
using Played = Quorix.Sequences.Sequence;

namespace Quorix.Pelloma.Media;

/// <summary>Plays an object's sequences in step with the live. It waits for their start, and catches up if it is late.</summary>
public sealed class SequenceTrackPlayer : TrackPlayer, IInstrumentExtendPlayer
{
    /// <summary>Seconds. A sequence that starts late by less than this plays from its beginning.</summary>
    const float MinimumRoundTime = 0.1f;

    /// <summary>Seconds by which a sequence may differ from the live before it jumps or waits.</summary>
    const float FixPlayTimeRange = 0.5f;

    TrackDataReceiver<InstrumentSequenceEventData> m_Receiver;
    SequenceInformation? m_Info;
    Director? m_Director;
    InstrumentSequenceEventData? m_Current;

    /// <summary>The sequence that plays for the present event.</summary>
    (Played Sequence, PlayerMode Mode)? m_Started;

    public bool Setup(IInstrumentCustomData info)
    {
        m_Info = (SequenceInformation)info;
        m_Director = m_Info.Director;
        if (!m_Director.Exists())
            return false;
        m_Info.OnPlaySe += OnPlaySe;
        if (m_Info.DefaultSequence is { } sequence)
            Wait(m_Director, sequence);
        return true;
    }

    protected override void OnInitialize() =>
        m_Receiver = GetReceiver<InstrumentSequenceEventData>() ?? AddReceiver<InstrumentSequenceEventData>();

    protected override void OnDispose()
    {
        m_Info?.OnPlaySe -= OnPlaySe;
    }

    public override void OnForceSync(long tick) => m_Started = null;

    public override void Update()
    {
        m_Receiver.Seek(Timeline.Tick);
        // When no event is current, the last one received is taken, so that its sequence can be
        // readied at its first frame.
        if (!m_Director.Exists() || (m_Receiver.Current ?? m_Receiver.LastReceive ?? m_Current) is not { } current)
            return;
        if (current.Revision != m_Current?.Revision)
            m_Started = null;
        m_Current = current;
        if (m_Info!.GetSequence(current.SequenceIndex) is not { } sequence)
            return;
        // Seconds since the sequence should have begun: at tick 12500, with AppearTick 10000 and a
        // delay of 0.5, it is 2.5 - 0.5 = 2. Past the end, the loop takes the rest: at 23, after a
        // sequence of 10 and with a loop of 4, it starts at 13 % 4 = 1.
        var time = (Timeline.Tick - current.AppearTick) / 1000f - m_Info.Delay;
        if (time < 0)
            Wait(m_Director, sequence);
        else if (time <= sequence.Duration)
            Follow(m_Director, sequence, time);
        else if (m_Info.LastLoopSequence is { } loop)
            Start(m_Director, loop, PlayerMode.Loop, (time - sequence.Duration) % loop.Duration);
        else
            End(m_Director, sequence);
    }

    void Wait(Director director, Played sequence)
    {
        m_Started = null;
        // Already held at the beginning, so it isn't played again in each frame of the wait.
        if (director.Sequence == sequence && director is { Time: 0, IsPlaying: false })
            return;
        director.Play(sequence, PlayerMode.None);
        director.Pause();
    }

    void Follow(Director director, Played sequence, float time)
    {
        if (Start(director, sequence, PlayerMode.None, time < MinimumRoundTime ? 0 : time))
            return;
        // At time 5, a director at 4.4 jumps to 5, and one at 5.6 pauses until the live has passed
        // 5.6. Between 4.5 and 5.5 it runs on untouched.
        if (!director.IsPlaying)
        {
            if (director.Time < time)
                director.Resume();
        }
        else if (director.Time < time - FixPlayTimeRange)
            director.Time = time;
        else if (director.Time > time + FixPlayTimeRange)
            director.Pause();
    }

    /// <summary>Ends the sequence. Objects keep its last state.</summary>
    void End(Director director, Played sequence)
    {
        // Starting just before the end lets the director run the last 0.01 seconds into its final
        // state. One that Follow had paused is resumed to get there.
        if (!Start(director, sequence, PlayerMode.None, sequence.Duration - 0.01f) && director.Time < sequence.Duration)
            director.Resume();
    }

    /// <summary>False when it has started before.</summary>
    bool Start(Director director, Played sequence, PlayerMode mode, float time)
    {
        if (m_Started == (sequence, mode))
            return false;
        m_Started = (sequence, mode);
        director.Play(sequence, mode);
        director.Time = time;
        return true;
    }

    static void OnPlaySe(int id)
    {
        if (SoundManager.IsValid())
            SoundManager.I.PlaySe((SoundId.SE)id);
    }
}
