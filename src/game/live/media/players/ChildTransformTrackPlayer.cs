/*
 * Plays recorded local places of an object's parts. `Setup` takes the parts from the matching
 * information and builds a mixer that starts from where they stand. On each update the mixer
 * overwrites its stored mixes from the samples, then writes them to the parts. A part that no
 * sample names therefore keeps its place from `Setup`.
 */
using Brevant.Live;
using Brevant.Share;

namespace Quorix.Pelloma.Media;

/// <summary>Moves the parts of an object as they were recorded, within the object.</summary>
public sealed class ChildTransformTrackPlayer : TrackPlayer, IInstrumentExtendPlayer
{
    TrackDataReceiver<InstrumentChildTransformEventData> m_receiver;
    ChildTransformDataMixer? m_mixer;
    IReadOnlyList<Transform> m_targets = [];

    public bool Setup(IInstrumentCustomData info)
    {
        if (info is not InstrumentChildTransformInformation { TransformLists: { Count: > 0 } targets })
            return false;
        m_targets = targets;
        m_mixer = new ChildTransformDataMixer(m_receiver, targets, 1000);
        // Puts the parts in place at once instead of leaving them as modelled until the next
        // update.
        Update();
        return true;
    }

    protected override void OnInitialize() => m_receiver = AddReceiver<InstrumentChildTransformEventData>();

    public override void Update()
    {
        if (m_mixer is null || m_receiver.LastReceive is null)
            return;
        m_mixer.Seek(Timeline.Tick);
        m_mixer.Output(m_targets);
    }
}

/// <summary>Parts are known by their names; of two with one name the first counts. Lists of another length are left out.</summary>
public sealed class ChildTransformDataMixer(
    TrackDataReceiver<InstrumentChildTransformEventData> receiver,
    IReadOnlyList<Transform> parts,
    long rangeTick
) : MediaDataMixer<InstrumentChildTransformEventData>(receiver, rangeTick)
{
    /// <summary>
    /// Duplicates are dropped first, because `ToDictionary` throws on a repeated key.
    /// </summary>
    readonly Dictionary<string, TransformMix> m_dict = parts
        .DistinctBy(part => part.Object.Name)
        .ToDictionary(part => part.Object.Name, TransformMix.OfLocal);
    bool m_ReceiveInput;

    protected override void OnInput(
        long tick,
        InstrumentChildTransformEventData prev,
        InstrumentChildTransformEventData next
    )
    {
        // The lists are measured against the distinct names: parts called a, a and b need lists of
        // 2. On a mismatch the earlier mixes stay.
        if (prev.TransformList.Count != m_dict.Count || next.TransformList.Count != m_dict.Count)
            return;
        var rate = RateOf(tick, prev, next);
        // Entries are paired by index and stored under the earlier sample's ID, so both samples
        // must list the parts in the same order.
        for (var i = 0; i < m_dict.Count; i++)
            Set(
                prev.TransformList[i].ID,
                TransformMix.Between(MixOf(prev.TransformList[i]), MixOf(next.TransformList[i]), rate)
            );
        m_ReceiveInput = true;
    }

    /// <summary>
    /// Takes the entries by ID alone, so here the length of the list doesn't matter.
    /// </summary>
    protected override void OnInput(long tick, InstrumentChildTransformEventData data)
    {
        foreach (var part in data.TransformList)
            Set(part.ID, MixOf(part));
        m_ReceiveInput = true;
    }

    protected override void OnUnInput(long tick) => m_ReceiveInput = false;

    /// <summary>
    /// Targets sharing a name get the same mix. Their names must be those the mixer was built with,
    /// or the lookup throws.
    /// </summary>
    public void Output(IReadOnlyList<Transform> targets)
    {
        if (!m_ReceiveInput)
            return;
        foreach (var target in targets)
            m_dict[target.Object.Name].OutputLocal(target);
    }

    void Set(string id, in TransformMix mix)
    {
        // Ignoring unknown IDs keeps the dictionary's count fixed, which the length check relies
        // on.
        if (m_dict.ContainsKey(id))
            m_dict[id] = mix;
    }

    static TransformMix MixOf(TransformMediaData data) => TransformMix.Of(data.Position, data.Scale, data.Rotation);
}
