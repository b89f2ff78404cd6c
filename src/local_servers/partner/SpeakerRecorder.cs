/*
 * Records whatever `Speakers` returns at each sampling, unchanged lists too; until it is set, the
 * list is empty.
 */
using Quorix.Pelloma.Media;

namespace LocalServers.Partner;

/// <summary>Tells all who watch who speaks.</summary>
sealed class SpeakerRecorder : SamplingTrackRecorder
{
    long revision;

    public Func<VoiceChatPeer[]> Speakers { get; set; } = () => [];

    protected override float Interval => .2f;

    /// <summary>
    /// Counts up before use, so the first revision is 1.
    /// </summary>
    protected override void OnSamplingRecord() =>
        Record(new VoiceChatMediaData { Revision = ++revision, Peers = Speakers() });
}
