/*
 * Carries the mouth's blend shape weights from the master's renderer to the replicas.
 * `OnBeforeSync` reads them into a new record, and `Apply` writes a record back through the same
 * kind of index list. Without a renderer or an index list both do nothing.
 */
using Brevant.Share;
using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// <summary>Synchronises a shared character's mouth.</summary>
public sealed class SyncLipSyncHandler : SyncTrackHandlerBase<LipSyncMediaData>
{
    SkinnedRenderer? m_Renderer;
    int[]? m_BlendshapeIndex;

    protected override void OnCreated()
    {
        m_Renderer = Object.Get<SkinnedRenderer>();
        m_BlendshapeIndex = Object
            .GetInParents<ActorInfomation>(inactiveToo: true)
            ?.NormalBlendShapeInfo?.ToIndexList();
    }

    protected override void OnBeforeSync()
    {
        if (!m_Renderer.Exists() || m_BlendshapeIndex is null)
            return;
        var data = new LipSyncMediaData();
        // The record is keyed by the position in the list, not by the renderer's index: with [4,
        // -1, 7], shape 4 fills slot 0, slot 1 is left out and shape 7 fills slot 2.
        for (var i = 0; i < m_BlendshapeIndex.Length; i++)
            if (m_BlendshapeIndex[i] >= 0)
                data.SetWeight(i, m_Renderer.GetBlendShape(m_BlendshapeIndex[i]));
        UpdateValue(data);
    }

    /// <summary>
    /// The base doesn't store this first record in `Curr`, so it must be applied here.
    /// </summary>
    protected override void OnInitializeValue(LipSyncMediaData data) => Apply(data);

    protected override void OnLateFrame()
    {
        // `Curr` is null until a record has come; `Apply` then changes nothing.
        if (IsReplica)
            Apply(Curr);
    }

    void Apply(LipSyncMediaData? data)
    {
        if (data is null || !m_Renderer.Exists() || m_BlendshapeIndex is null)
            return;
        for (var i = 0; i < m_BlendshapeIndex.Length; i++)
            if (m_BlendshapeIndex[i] >= 0)
                m_Renderer.SetBlendShape(m_BlendshapeIndex[i], data.GetWeight(i));
    }
}
