using Brevant.Live;
using Brevant.Realtime;
using Brevant.Share;
using Engine;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Partner;

/// <summary>Shows all who watch what the players of a realtime game see: each shared thing of their room becomes a thing of the live.</summary>
/// <param name="onStage">The things that stand beside the performer, such as a screen with the game.</param>
sealed class StageRecorder(ILiveRecorder live, params string[] onStage) : IDisposable
{
    /// <summary>Metres below the stage at which all other things of the game stand: the live's cameras don't see them there, only the game's own does.</summary>
    public const float Depth = 14;
    const int FirstTrack = 300;

    readonly Dictionary<SyncTrackBehaviour, (InstrumentTrackInfo Info, ThingRecorder Recorder)> things = [];
    int last = FirstTrack;

    /// <summary>The track that shows a thing; 0 for one that isn't recorded.</summary>
    public int TrackOf(string name) =>
        things.Values.FirstOrDefault(thing => thing.Info.ObjID == name).Info?.TrackID ?? 0;

    /// <summary>Called in each frame.</summary>
    public void Update()
    {
        foreach (var (gone, _) in things.Where(thing => !thing.Key.Exists()).ToArray())
            Remove(gone);
        foreach (var thing in SceneObject.FindAll<SyncTrackBehaviour>())
            if (!things.ContainsKey(thing) && thing.OnLoaded.Succeeded && thing.Object.Children.Count > 0)
                Add(thing);
    }

    void Add(SyncTrackBehaviour thing)
    {
        var name = thing.Identity.Source.Name;
        var part = thing.Object.Children[0].Transform;
        var depth = onStage.Contains(name) ? 0 : Depth;
        var info = new InstrumentTrackInfo
        {
            TrackID = ++last,
            ObjID = name,
            Name = name,
            StateInfo = new InstrumentStateInfo { State = InstrumentState.Normal },
            InitialPosition = new HalfVector3(part.Position - Vector3.UnitY * depth),
            InitialRotation = new HalfQuaternion(part.Rotation),
            InitialScale = new HalfVector3(part.LocalScale),
        };
        live.SyncTrack(info);
        var recorder = live.AddRecorder<ThingRecorder>(info.TrackID);
        recorder.Setup(part, depth);
        things.Add(thing, (info, recorder));
    }

    void Remove(SyncTrackBehaviour thing)
    {
        things.Remove(thing, out var gone);
        gone.Recorder.Dispose();
        live.RemoveTrack(gone.Info);
    }

    public void Dispose()
    {
        foreach (var thing in things.Keys.ToArray())
            Remove(thing);
    }
}

/// <summary>Records where a thing is, often enough for a throw.</summary>
sealed class ThingRecorder : SamplingTrackRecorder
{
    /// <summary>How many samples may be left out while nothing changes.</summary>
    const int LongestRest = 20;

    readonly TransformMediaData data = new();
    InstrumentTextInformation? words;
    string said = "";
    Transform? thing;
    float depth;
    int rest;

    protected override float Interval => 0.05f;

    public void Setup(Transform thing, float depth)
    {
        this.thing = thing;
        this.depth = depth;
        words = thing.Object.Get<InstrumentTextInformation>();
    }

    protected override void OnSamplingRecord()
    {
        if (!thing.Exists())
            return;
        Write();
        var (position, scale, rotation) = (
            new HalfVector3(thing.Position - Vector3.UnitY * depth),
            new HalfVector3(thing.LocalScale),
            new HalfQuaternion(thing.Rotation)
        );
        // A thing that stands still is recorded now and then too, for viewers who enter a recording in the middle.
        if (position.Equals(data.Position) && scale.Equals(data.Scale) && rotation.Equals(data.Rotation) && --rest > 0)
            return;
        rest = LongestRest;
        data.Revision++;
        data.Position = position;
        data.Scale = scale;
        data.Rotation = rotation;
        Record(data);
    }

    /// <summary>Records the text on the thing, when that has changed.</summary>
    void Write()
    {
        if (words?.TextLists is not [var text, ..] || text.Value == said)
            return;
        said = text.Value;
        Record(
            new InstrumentTextEventData
            {
                Revision = Tick,
                OccuredTick = Tick,
                TextList = [new TextEventData { ID = text.Object.Name, Text = said }],
            }
        );
    }
}
