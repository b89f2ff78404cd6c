/*
 * Handles the events that change what a performer wears or holds, and those of AR. Costume changes
 * go through CreateImpl, which rebuilds the model, while accessories are added to or taken from
 * the present one by m_Ornament. The viewer's choices and the grips carry a performer's id, which
 * their handlers compare with m_PellomaId, set in Begin. Camera transparency, held in
 * m_HitTransparent, is put right again after material or AR changes.
 */
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using AccessoryType = Brevant.AvatarOrnament.AccessoryType;

namespace Brevant.Live;

// What is put on her and into her hands, and the AR around her.
public partial class AvatarTrack
{
    /// <summary>
    /// The payload names its wearer by AvatarId, which isn't compared here but handed on to
    /// m_Ornament; the loading isn't awaited.
    /// </summary>
    [EventHandler(AccessoryTrack.Event.Create)]
    void OnCreateAccessory(AvatarOrnament.AccessoryInfo info) =>
        _ = m_Ornament.CreateTrackAccessory([info], isCreateShadow: true, isSolve: true);

    [EventHandler(AccessoryTrack.Event.Remove)]
    void OnRemoveAccessory(string avatarId) => m_Ornament.DeleteTrackAccessory(avatarId);

    [EventHandler(OrnamentIdControl.Event.PutOnLocalAccessory)]
    void OnPutOnLocalAccessory(OrnamentIdControl.EventParam param)
    {
        if (param.pellomaId != m_PellomaId)
            return;
        var infos = CreateAccessoryInfoList(param.ids, AccessoryType.Local);
        if (infos.Count == 0)
            return;
        // Must be followed by false: from the callback below, or from OnDispose if the track goes
        // first.
        TellLoading(true);
        m_IsPuttingOn = true;
        m_Ornament
            .CreateLocalAccessory(infos, m_TippingHolder, isCreateShadow: true)
            .Observe(
                (_, _) =>
                {
                    // OnDispose clears the flag and has reported the end already, so a load that
                    // finishes afterwards does nothing here.
                    if (!m_IsPuttingOn)
                        return;
                    m_IsPuttingOn = false;
                    m_ModelCombine?.UpdateSpringManager();
                    TellLoading(false);
                }
            );
    }

    [EventHandler(OrnamentIdControl.Event.PutOnLocalCostume)]
    void OnPutOnLocalCostume(OrnamentIdControl.EventParam param)
    {
        if (param.pellomaId != m_PellomaId)
            return;
        // Requested before the rebuild, whose last steps hand the new model to m_Ornament.
        m_Ornament.LoadRequest(CreateAccessoryInfoList(param.subIds, AccessoryType.AttachedCostume));
        CreateImpl(m_Ornament.ChangeCostume(param.ids ?? []), isEffect: true);
    }

    [EventHandler(OrnamentIdControl.Event.PutOffLocalAccessory)]
    void OnPutOffLocalAccessory(int pellomaId)
    {
        if (pellomaId == m_PellomaId)
            m_Ornament.DeleteLocalAccessory(m_TippingHolder, () => m_ModelCombine?.UpdateSpringManager());
    }

    [EventHandler(OrnamentIdControl.Event.PutOffLocalCostume)]
    void OnPutOffLocalCostume(int pellomaId)
    {
        // Without a changed costume there's nothing to reset, and the model isn't rebuilt.
        if (pellomaId == m_PellomaId && m_Ornament.isChangedCostume())
            CreateImpl(m_Ornament.ResetCostume(), isEffect: true);
    }

    [EventHandler(AvatarOrnament.Event.Revert)]
    void OnRevertOrnament(int pellomaId)
    {
        if (pellomaId == m_PellomaId)
            OnMaterialRevert();
    }

    void OnMaterialRevert()
    {
        // Both are missing until the first model has been set up.
        if (m_HitTransparent is null || m_ActorInfo is null)
            return;
        foreach (var part in new[] { m_ActorInfo.HeadRenderer, m_ActorInfo.FaceRenderer, m_ActorInfo.BodyRenderer })
            if (part.Exists())
                part.Enabled = true;
        m_HitTransparent.ApplyImmediate();
    }

    [EventHandler(GrabTrackPlayer.Event.Grab)]
    void OnGripTrack(GrabTrackPlayer.GrabParam param)
    {
        if (m_ActorInfo is null || param.Data.PellomaID != m_PellomaId)
            return;
        // Any value other than Right counts as the left hand.
        var hand = param.Data.HandType == (int)GrabHandType.Right ? m_ActorInfo.RightHand : m_ActorInfo.LeftHand;
        if (hand.Exists())
            param.OnGrip(hand, m_HitTransparent);
    }

    [EventHandler(UILiveHeader.Event.AROn)]
    void OnAROn() => m_HitTransparent?.Reset();

    [EventHandler(UILiveHeader.Event.AROff)]
    void OnAROff() => m_HitTransparent?.Reset();

    public void OnChangeARActive(bool active)
    {
        if (!active)
            m_HitTransparent?.Transparent(false, isImmediate: true);
    }

    public void OnChangeARCaliblate(ARCalibrationState state)
    {
        // She turns opaque at once, without a fade, in each state but Calibrated.
        if (state != ARCalibrationState.Calibrated)
            m_HitTransparent?.Transparent(false, isImmediate: true);
    }

    public void OnChangeScale(float scale) { }
}
