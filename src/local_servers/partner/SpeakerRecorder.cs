using Quorix.Pelloma.Media;

namespace LocalServers.Partner;

/// Tells all who watch who speaks.
sealed class SpeakerRecorder : SamplingTrackRecorder
{
    long revision;

    public Func<VoiceChatPeer[]> Speakers { get; set; } = () => [];

    protected override float Interval => .2f;

    protected override void OnSamplingRecord() =>
        Record(new VoiceChatMediaData { Revision = ++revision, Peers = Speakers() });
}
