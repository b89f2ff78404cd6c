/*
 * Sends the master's position, rotation and scale, and lets replicas glide to them. Each whole
 * record that arrives begins a new glide, which `OnFrame` carries on toward `Curr`. The value that
 * was there before a device joined is set at once, without a glide.
 */
using Quorix.Pelloma.Media;
using Quorix.Sync;

namespace Brevant.Realtime;

/// <summary>Synchronises the world transform of a shared object.</summary>
public sealed class SyncTransformHandler : SyncTrackHandlerBase<SyncTransformData>
{
    SyncGlide m_Glide;
    SyncPlace m_LatestData;

    SyncPlace Place
    {
        get => new(Transform.Position, Transform.Rotation, Transform.LocalScale);
        set
        {
            Transform.Place(value.Position, value.Rotation);
            Transform.LocalScale = value.Scale;
        }
    }

    protected override void OnInitialize()
    {
        // Fills `Curr` with the present place already now, before the first sync.
        if (Authority != Authority.Replica)
            OnBeforeSync();
    }

    protected override void OnInitializeValue(SyncTransformData data)
    {
        if (SyncPlace.IsWhole(data))
            Place = new SyncPlace(data);
    }

    protected override void OnBeforeSync() => UpdateValue(Place.Write(new SyncTransformData()));

    protected override void OnReceive(SyncTransformData data)
    {
        if (!IsReplica || !SyncPlace.IsWhole(data))
            return;
        // The glide begins where the object stands now, even if an earlier one was under way, so a
        // new record causes no jump.
        m_LatestData = Place;
        m_Glide.Start();
    }

    protected override void OnFrame()
    {
        // `Curr` isn't null here: only `OnReceive` starts the glide, and the base stores `Curr`
        // before calling it.
        if (IsReplica && m_Glide.IsStarted && SyncPlace.IsWhole(Curr!))
            Place = m_LatestData.Toward(new SyncPlace(Curr!), m_Glide.Advance());
    }

    protected override void OnChangeAuthority(Authority authority)
    {
        // Otherwise an old glide could go on if this device became a replica again.
        if (authority != Authority.Replica)
            m_Glide.Stop();
    }
}
