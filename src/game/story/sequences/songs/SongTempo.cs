/*
 * Carries the song's tempo to the audience's light sticks. The duration track writes the tempo of
 * its active clip into the shared user data; the light-stick track reads it there when its clip
 * changes and on each progress, and dispatches a new speed when it differs.
 */
using Quorix.Sequences;
using Quorix.SimpleEvent;
using static Brevant.Audio.SingSequenceUtil;

namespace Brevant.Audio;

public class DurationClipBehaviour : ClipBehaviour
{
    public float m_Duration,
        m_FirstBarDuration,
        m_BPM = 1;

    public float BPM => m_BPM;
}

/// <summary>How fast the song is. Between two clips the last tempo stays.</summary>
public class DurationTrackBehaviour : TrackBehaviour
{
    public override void OnChangeClip(
        ClipBehaviour? fromClipBehaviour,
        float fromWeight,
        ClipBehaviour? toClipBehaviour,
        float toWeight
    )
    {
        // Without a clip nothing is written, so the former tempo remains.
        if (fromClipBehaviour is DurationClipBehaviour clip)
            SetBPM(UserData, clip.BPM);
    }
}

public class PsylliumAnimationClipBehaviour : ClipBehaviour
{
    public Psyllium.AnimationType AnimationType;
    public float SpeedRate = 1,
        Offset;
}

/// <summary>The audience's light sticks swing with the tempo, also when it changes.</summary>
public class PsylliumAnimationTrackBehaviour : SongTrackBehaviour<PsylliumAnimationClipBehaviour>
{
    /// <summary>
    /// The tempo at which the sticks move at just SpeedRate: at 120 BPM with a rate of 1.5 the
    /// speed is 120 / 60 * 1.5 = 3.
    /// </summary>
    public const float BaseBPM = 60;

    float m_LatestBPM;
    PsylliumAnimationClipBehaviour? m_LatestClip;

    protected override void Tell(IDispatcher dispatcher, PsylliumAnimationClipBehaviour? clip)
    {
        // Kept even if no tempo is known yet. m_LatestBPM is then 0, so OnProgress sends the
        // animation as soon as a tempo appears.
        m_LatestClip = clip;
        if (clip is null)
            Send(dispatcher, Psyllium.AnimationType.None, 1, 0);
        else if (TryGetBPM(UserData, out m_LatestBPM))
            Send(dispatcher, clip.AnimationType, m_LatestBPM / BaseBPM * clip.SpeedRate, clip.Offset);
    }

    public override void OnProgress(float fromTime, float toTime)
    {
        // Tell also stores the new tempo, so each change is sent once and not at every step.
        if (m_LatestClip is not null && TryGetBPM(UserData, out var bpm) && MathF.Abs(bpm - m_LatestBPM) > 1e-4f)
            if (GetDispatcher(UserData) is { } dispatcher)
                Tell(dispatcher, m_LatestClip);
    }

    static void Send(IDispatcher dispatcher, Psyllium.AnimationType type, float speed, float offset) =>
        dispatcher.Dispatch(
            LiveAudience.RecvEvent.ChangePsylliumAnimation,
            new LiveAudience.ChangePsylliumAnimationParam(type, speed, offset)
        );
}
