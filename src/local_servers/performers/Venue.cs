using Brevant.Net;
using LocalServers.Tables;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>A place for lives (`stages.csv`), in the colours in which it is first seen there.</summary>
/// <param name="Curtain">A thing of the stage that opens while somebody sings, or none.</param>
sealed record Venue(LiveStage Stage, string Curtain)
{
    /// <summary>How long the gate takes to cover the stage: until then the old one stays as it is.</summary>
    const int Covering = 1500;

    public static readonly Venue Theatre = new(new LiveStage { LiveStageId = 1, ModelId = 1 }, "");

    /// <summary>The same without an audience, for who hears a letter.</summary>
    public static readonly Venue EmptyTheatre = new(new LiveStage { LiveStageId = 1, ModelId = 5 }, "");

    public static Venue Read(CsvRow row) => new(row.Read<LiveStage>(), row["curtain"]);

    public Venue In(int colors) =>
        this with
        {
            Stage = new LiveStage
            {
                LiveStageId = Stage.LiveStageId,
                ModelId = Stage.ModelId,
                Name = Stage.Name,
                ColorAssetId = colors,
            },
        };

    /// <summary>The cues that show the stage, from one tick until another. It comes last, since the light is that of the newest scene.</summary>
    public IEnumerable<(int Tick, Cue Cue)> Cues(Playbill playbill, int from, int until)
    {
        yield return (
            from,
            new Cue(0, () =>
                new SceneTrackInfo { TrackID = TrackIds.Scene, SceneList = [.. playbill.GameScenes(), Stage.Path] }
            )
        );
        if (Curtain == "")
            yield break;
        TrackInfo Appear() => StageThing.Announce(TrackIds.CurtainOf(Stage.LiveStageId), Curtain);
        var first = from == Playbill.DoorsTick ? from : from + Covering;
        yield return (first, new Cue(0, Appear) { Play = new CurtainTrack(playbill).Play });
        if (until < playbill.EndTick)
            yield return (until + Covering, new Cue(0, Appear, Ends: true));
    }
}
