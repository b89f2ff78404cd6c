/*
 * Sends one part's local place in a list that the object's parts share through the applier. The
 * sending side writes its own entry in OnBeforeSync and hands on the whole list. A replica notes
 * its present place in OnReceive, and OnFrame glides from there to the entry in Curr. Bind must
 * come before the first sync, or nothing is sent.
 */
using Quorix.Pelloma.Media;
using Quorix.Sync;

namespace Brevant.Realtime;

/// <summary>Synchronises the local transforms of a shared object's parts, which it identifies by name.</summary>
public sealed class SyncChildTransformHandler : SyncTrackHandlerBase<SyncChildTransformListData>
{
    IChildTransformApplier? m_applier;
    string m_nameCache = "";
    SyncChildTransformListData? m_current;
    SyncGlide m_Glide;
    SyncPlace m_latest;

    SyncPlace Place
    {
        get => new(Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
        set
        {
            Transform.LocalPosition = value.Position;
            Transform.LocalRotation = value.Rotation;
            Transform.LocalScale = value.Scale;
        }
    }

    /// <summary>
    /// The name is read once, so renaming the object later does not change its entry. Parts with
    /// equal names would share one.
    /// </summary>
    public void Bind(IChildTransformApplier applier) => (m_applier, m_nameCache) = (applier, Object.Name);

    protected override void OnInitializeValue(SyncChildTransformListData data)
    {
        if (Authority == Authority.Replica)
            return;
        m_current = new SyncChildTransformListData { ChildTransformList = [] };
        OnBeforeSync();
    }

    protected override void OnBeforeSync()
    {
        if (m_applier is null)
            return;
        var data = m_applier.SyncData;
        // The first sync adds the part's entry; later ones overwrite it, so the list does not
        // grow.
        if (Find(data) is not { } entry)
            data.ChildTransformList.Add(entry = new SyncChildTransformData { ID = m_nameCache });
        Place.Write(entry);
        UpdateValue(data);
    }

    protected override void OnReceive(SyncChildTransformListData data)
    {
        // A list already taken is skipped, because starting again would set the glide's time back
        // to 0.
        if (!IsReplica || data == m_current)
            return;
        m_current = data;
        if (Find(data) is null)
            return;
        m_latest = Place;
        m_Glide.Start();
    }

    protected override void OnFrame()
    {
        // Starts from the noted place, not from the last frame's: from x = 0 to x = 10, a share of
        // 0.5 gives 5.
        if (IsReplica && m_Glide.IsStarted && Find(Curr!) is { } entry && SyncPlace.IsWhole(entry))
            Place = m_latest.Toward(new SyncPlace(entry), m_Glide.Advance());
    }

    protected override void OnChangeAuthority(Authority authority)
    {
        if (authority != Authority.Replica)
            m_Glide.Stop();
    }

    SyncChildTransformData? Find(SyncChildTransformListData data) =>
        data.ChildTransformList?.Find(entry => entry.ID == m_nameCache);
}
