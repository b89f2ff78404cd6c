/*
 * Sends a character's colour and visibility and applies those received through a RendererApplier.
 * Set stores what OnBeforeSync sends, and OnReceive applies what arrives. The applier exists from
 * OnInitialize until the component is destroyed.
 */
using Brevant.Live;
using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// <summary>Synchronises a shared character's colour and visibility.</summary>
public sealed class SyncAvatarHandler : SyncTrackHandlerBase<AvatarTrackInfo>
{
    const string AvatarRenderPropertyName = "_MulColor";

    AvatarTrackInfo? m_latest;
    RendererApplier? m_applier;

    /// <summary>
    /// Copies the fields, so that assigning new ones to the caller's object does not alter what is
    /// sent.
    /// </summary>
    public void Set(AvatarTrackInfo info) =>
        m_latest = new AvatarTrackInfo
        {
            CharaID = info.CharaID,
            Flag = info.Flag,
            Color = info.Color,
            IsActive = info.IsActive,
        };

    protected override void OnInitialize()
    {
        m_applier = new RendererApplier(Object, AvatarRenderPropertyName);
        // Catches up on a Set that came before the applier existed.
        if (m_latest is not null)
            Apply(m_latest);
    }

    protected override void OnBeforeSync()
    {
        if (m_latest is not null)
            UpdateValue(m_latest);
    }

    protected override void OnReceive(AvatarTrackInfo data) => Apply(data);

    protected override void OnDestroyed()
    {
        m_applier?.Dispose();
        base.OnDestroyed();
    }

    void Apply(AvatarTrackInfo data)
    {
        // A record without a colour changes nothing, not even the visibility.
        if (data.Color is null)
            return;
        m_applier?.ApplyColor(data.Color.ToColor());
        m_applier?.ApplyEnable(data.IsActive);
    }
}
