/*
 * Drives one track's behaviour and its clips and keys from the director's time. SetTime jumps to a
 * moment and fires no keys, while Progress plays a span, firing the keys in it and beginning and
 * ending clips on the way. Both count the clips still running and hand the result to Tell, which
 * gives the track behaviour one clip, a blend of two, or none. Stop ends the clips but leaves the
 * context usable; Destroy is final.
 */
namespace Quorix.Sequences;

/// <summary>One track in a play. It tells its behaviour which clips run, and how far the later of two has taken over.</summary>
public class TrackContext
{
    readonly IDirector m_director;
    readonly ClipContext[] m_clipContexts;
    readonly KeyContext[] m_keyContexts;

    public TrackBehaviour? Behaviour { get; }
    public IReadOnlyList<ClipContext> ClipContexts => m_clipContexts;
    public IReadOnlyList<KeyContext> KeyContexts => m_keyContexts;
    public object? UserData => m_director.UserData;

    internal TrackContext(Track track, IDirector director, SequenceBehaviour? sequence, float frameRate)
    {
        m_director = director;
        Behaviour = Quorix.Sequences.Behaviour.CopyOf(track.behaviourTemplate);
        // The track behaviour is set up before the clip and key contexts, because they are handed
        // it and clip behaviours read what its OnCreate resolved.
        if (Behaviour is not null)
        {
            Behaviour.Context = this;
            Behaviour.OnCreate(director.BindingResolver, sequence);
        }
        m_clipContexts =
        [
            .. track.clips.Select(clip => new ClipContext(clip, director, sequence, Behaviour, frameRate)),
        ];
        m_keyContexts = [.. track.keys.Select(key => new KeyContext(key, director, sequence, Behaviour, frameRate))];
    }

    public void SetTime(float time)
    {
        var (last, count) = (-1, 0);
        for (var i = 0; i < m_clipContexts.Length; i++)
        {
            var clip = m_clipContexts[i];
            // The end is exclusive: a clip from 2 to 5 runs at 2 but not at 5, so of two clips
            // that touch only the later one runs.
            if (time < clip.StartTime || time >= clip.EndTime)
            {
                clip.End();
                continue;
            }
            clip.Begin();
            clip.Behaviour?.OnSetTime(time - clip.StartTime);
            last = i;
            count = count + 1;
        }
        // After a jump the clips are announced anew, whether or not they differ from before.
        Tell(last, count, time, isChanged: true);
        Behaviour?.OnSetTime(time);
    }

    public void SetSpeed(float speed)
    {
        Behaviour?.OnSetSpeed(speed);
        foreach (var clip in m_clipContexts)
            clip.Behaviour?.OnSetSpeed(speed);
    }

    public void Stop()
    {
        foreach (var clip in m_clipContexts)
            clip.End();
        Behaviour?.OnStop();
    }

    public void Progress(float from, float to)
    {
        // The span includes its start but not its end, so adjoining steps 1.0 to 1.5 and 1.5 to
        // 2.0 fire a key at 1.5 once, in the second.
        foreach (var key in m_keyContexts)
            if (key.Time >= from && key.Time < to)
                key.Behaviour?.OnFire();
        var (last, count, isChanged) = (-1, 0, false);
        for (var i = 0; i < m_clipContexts.Length; i++)
        {
            var clip = m_clipContexts[i];
            if (clip.EndTime < from)
                continue;
            // Leaving the loop here relies on the clips being ordered by start time.
            if (clip.StartTime >= to)
                break;
            if (clip.StartTime >= from)
            {
                clip.Begin();
                isChanged = true;
            }
            // Times are relative to the clip and cut to its length: for a clip from 2 to 5, the
            // step 4.9 to 5.1 arrives as 2.9 to 3.
            clip.Behaviour?.OnProgress(
                Math.Max(from, clip.StartTime) - clip.StartTime,
                Math.Min(to, clip.EndTime) - clip.StartTime
            );
            if (clip.EndTime <= to)
            {
                clip.End();
                isChanged = true;
            }
            else
            {
                last = i;
                count = count + 1;
            }
        }
        Tell(last, count, to, isChanged);
        Behaviour?.OnProgress(from, to);
    }

    /// <summary>Of several clips at one time, the last one and the one before it count.</summary>
    void Tell(int last, int count, float time, bool isChanged)
    {
        if (Behaviour is null)
            return;
        if (count < 2)
        {
            // With fewer than two clips the count doubles as the weight: 1 for a lone clip, 0 with
            // null for none.
            if (isChanged)
                Behaviour.OnChangeClip(count == 0 ? null : m_clipContexts[last].Behaviour, count, null, 0);
            return;
        }
        // The earlier clip is found by its place in the array, so overlapping clips must be
        // neighbours there.
        var (previous, next) = (m_clipContexts[last - 1], m_clipContexts[last]);
        var weight = Track.CalculateWeight(previous, next, time);
        if (isChanged)
            Behaviour.OnChangeClip(previous.Behaviour, 1 - weight, next.Behaviour, weight);
        else
            Behaviour.OnChangeWeight(1 - weight, weight);
    }

    internal void Destroy()
    {
        foreach (var clip in m_clipContexts)
            clip.Destroy();
        foreach (var key in m_keyContexts)
            key.Behaviour?.End();
        Behaviour?.End();
    }
}
