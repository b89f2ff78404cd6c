/*
 * Holds back each announcement or removal with a time observer until the live reaches its tick,
 * then calls the given callback. When a tick comes, CompleteSchedule compares the information with
 * the last that took effect for the track, and Apply records it and runs the callback. Removals
 * that the client schedules are kept apart in m_RemoveOwners, one per track, so that NewSchedule
 * can cancel them. ForceSync starts over after a jump.
 */
namespace Quorix.Pelloma.Media;

/// <summary>Delays announcements and removals of tracks until their ticks, and drops outdated and repeated ones.</summary>
sealed class TrackScheduler(PellomaCommBase comm)
{
    readonly List<ScheduleInfo> m_TrackSchedules = [];

    /// <summary>The last one that took effect, by track.</summary>
    readonly Dictionary<int, TrackCache> m_LastTrackCache = [];

    /// <summary>Removals that the client itself has scheduled; a newer announcement of the track cancels them.</summary>
    readonly Dictionary<int, ScheduleInfo> m_RemoveOwners = [];

    readonly record struct TrackCache(int Seq, int Revision);

    sealed class ScheduleInfo(int seq, long tick, TrackInfo info, Action<TrackInfo> onComplete)
    {
        public readonly int Seq = seq;
        public readonly long Tick = tick;
        public readonly TrackInfo Info = info;
        public readonly Action<TrackInfo> OnComplete = onComplete;
        public IObserverContext Observer;
    }

    public void NewSchedule(TrackInfo info, Action<TrackInfo> onComplete)
    {
        // Cancels the client's own removal if this information is at least as new by sequence, or
        // is due at the removal's tick or later.
        if (
            m_RemoveOwners.TryGetValue(info.TrackID, out var removal)
            && (SequenceGenerator.Compare(removal.Seq, info.Seq) <= 0 || info.Tick >= removal.Tick)
        )
            Remove(info);
        var schedule = new ScheduleInfo(info.Seq, info.Tick, info, onComplete);
        m_TrackSchedules.Add(schedule);
        schedule.Observer = comm.Observer.AddTimeObserver(schedule.Tick, () => CompleteSchedule(schedule));
    }

    public void ForceRemoveTrack(TrackInfo info, int seq, long delay, Action<TrackInfo> onComplete)
    {
        if (IsAlreadySchedule(info))
            return;
        // Replaces an earlier removal of the same track, so there is at most one per track.
        Remove(info);
        // Counts from the current tick: at tick 5000 a delay of 3000 removes the track at 8000.
        var schedule = new ScheduleInfo(seq, comm.Timeline.Tick + delay, info, onComplete);
        m_RemoveOwners[info.TrackID] = schedule;
        schedule.Observer = comm.Observer.AddTimeObserver(schedule.Tick, () =>
        {
            m_RemoveOwners.Remove(info.TrackID);
            // Skips the check in CompleteSchedule, which would drop the removal as a repetition
            // when its information is the one that last took effect.
            Apply(schedule);
        });
    }

    /// <summary>Cancels a removal that the client itself has scheduled.</summary>
    public void Remove(TrackInfo info)
    {
        if (m_RemoveOwners.Remove(info.TrackID, out var removal))
            removal.Observer.Cancel();
    }

    /// <summary>
    /// TrackManager calls this when it removes a track, so that a later announcement isn't compared
    /// with the removed one.
    /// </summary>
    public void ResetCache(int trackId) => m_LastTrackCache.Remove(trackId);

    public void Clear()
    {
        // Both collections are needed, because the client's own removals aren't in
        // m_TrackSchedules. What last took effect is kept.
        foreach (var schedule in m_TrackSchedules.Concat(m_RemoveOwners.Values))
            schedule.Observer.Cancel();
        m_TrackSchedules.Clear();
        m_RemoveOwners.Clear();
    }

    /// <summary>Clears the queue, and sets the known tracks.</summary>
    public void ForceSync(TrackInfo[] infos)
    {
        Clear();
        foreach (var info in infos)
            m_LastTrackCache[info.TrackID] = new TrackCache(info.Seq, info.Revision);
    }

    void CompleteSchedule(ScheduleInfo schedule)
    {
        m_TrackSchedules.Remove(schedule);
        var info = schedule.Info;
        // With sequence 7 and revision 3 in effect, 8 with revision 3 is dropped as a repetition
        // and 6 with revision 4 as outdated, while 8 with revision 4 goes on to Apply.
        if (
            m_LastTrackCache.TryGetValue(info.TrackID, out var last)
            && (SequenceGenerator.Compare(last.Seq, info.Seq) >= 0 || last.Revision == info.Revision)
        )
            return;
        Apply(schedule);
    }

    void Apply(ScheduleInfo schedule)
    {
        var info = schedule.Info;
        // Must come before the callback: a removal's callback clears this entry through
        // ResetCache, and writing it afterwards would bring the removed track's entry back.
        m_LastTrackCache[info.TrackID] = new TrackCache(info.Seq, info.Revision);
        schedule.OnComplete(info);
    }

    bool IsAlreadySchedule(TrackInfo info)
    {
        foreach (var schedule in m_TrackSchedules)
            if (schedule.Info.TrackID == info.TrackID || SequenceGenerator.Compare(schedule.Seq, info.Seq) <= 0)
                return true;
        return m_RemoveOwners.TryGetValue(info.TrackID, out var removal)
            && SequenceGenerator.Compare(removal.Seq, info.Seq) > 0;
    }
}
