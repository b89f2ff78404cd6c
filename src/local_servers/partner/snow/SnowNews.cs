using Brevant.Live.Service;
using Brevant.Realtime.FieldBattle;
using Engine;
using Quorix.Pelloma.Media;

namespace LocalServers.Partner.Snow;

/// <summary>The whole fight, often enough for those who watch it.</summary>
sealed class SnowNews : SamplingTrackRecorder
{
    StageRecorder? stage;
    long revision;

    protected override float Interval => 0.2f;

    /// <summary>Seconds that are left.</summary>
    public float Rest { get; set; }

    /// <summary>Call it in the moment when everybody is in the town.</summary>
    public void Begin(StageRecorder stage, float rest)
    {
        this.stage = stage;
        Rest = rest;
    }

    protected override void OnSamplingRecord()
    {
        if (stage is null)
            return;
        Record(
            new FieldBattleGameMediaData
            {
                Revision = ++revision,
                GameRestTime = (int)(Rest * 1000),
                PlayerInfoList = [.. Records<Player, FieldBattleSyncPlayerInfo>((info, track) => info.TrackID = track)],
                ElementInfoList =
                [
                    .. Records<Element, FieldBattleSyncElementInfo>((info, track) => info.TrackID = track),
                ],
                FieldInfoList = [.. Records<Field, FieldBattleSyncFieldInfo>((info, track) => info.TrackID = track)],
            }
        );
    }

    /// <summary>The records of all things of a kind, with the tracks on which viewers see them.</summary>
    IEnumerable<TRecord> Records<TThing, TRecord>(Action<TRecord, int> setTrack)
        where TThing : SyncRecordHolder<TRecord>
        where TRecord : class, new()
    {
        foreach (var thing in SceneObject.FindAll<TThing>())
            if (thing is { SyncData: { } record, Root: { } root })
            {
                setTrack(record, stage!.TrackOf(root.Identity.Source.Name));
                yield return record;
            }
    }
}
