/*
 * Makes the body of a replica kinematic and free of gravity, so that local physics doesn't work
 * against the synchronised place. Any other authority gets back the settings the body had at
 * initialisation.
 */
using Quorix.Pelloma.Media;
using Quorix.Sync;

namespace Brevant.Realtime;

/// <summary>Physics moves a shared object only on its master's device.</summary>
public sealed class SyncRigidbodyHandler : SyncTrackHandlerBase<SyncRigidbodyData>
{
    Body? m_Rb;
    bool m_InitialKinematic,
        m_InitialUseGravity;

    protected override void OnInitialize()
    {
        m_Rb = Object.Get<Body>();
        if (m_Rb is null)
            return;
        // Must be read before `OnChangeAuthority` below: on a replica that call overwrites both,
        // and (true, false) would be kept as the initial settings.
        m_InitialKinematic = m_Rb.IsKinematic;
        m_InitialUseGravity = m_Rb.UsesGravity;
        OnChangeAuthority(Authority);
    }

    protected override void OnChangeAuthority(Authority authority)
    {
        if (m_Rb.Exists())
            (m_Rb.IsKinematic, m_Rb.UsesGravity) =
                authority == Authority.Replica ? (true, false) : (m_InitialKinematic, m_InitialUseGravity);
    }
}
