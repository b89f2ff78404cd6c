/*
 * Shows a stage object to the viewer whose ID appears in that object's text. `Setup` hands over
 * the target, the text and the ID, and leaves the camera off. `OnLateFrame` then compares the text
 * until it matches, switches the camera on once, and from then on follows the target and takes
 * touches. A click on a player's state or a change to the director's camera switches it off, and
 * the finished check doesn't switch it on again.
 */
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Share;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>A camera that follows a stage object, once the object's text names this viewer.</summary>
public sealed class FieldBattleObjectLookAtCamera : FieldBattleCamera
{
    /// <summary>
    /// One more than the gallery camera's 100, so this view ranks above a chosen fighter.
    /// </summary>
    const int Chosen = 101;
    const float m_targetPositionLerp = 0.5f,
        GoneTime = 3;
    const string MatchCode = "MatchCode";
    static readonly Vector3 Place = new(0, 0.25f, 0),
        m_targetPositionOffset = new(0, 1.75f, 0);

    Transform? m_TargetTrns;
    InstrumentTextInformation? m_infoText;
    string m_checkQueueID = "";
    bool m_isCheckMatch = true,
        isDestroying;

    /// <summary>
    /// Must run before the first late frame: without a target or a text, the camera starts to
    /// destroy itself.
    /// </summary>
    public void Setup(IDispatcher dispatcher, Transform target, InstrumentTextInformation text, string checkId)
    {
        Bind(dispatcher);
        m_TargetTrns = target;
        m_infoText = text;
        m_checkQueueID = checkId;
        Transform.Rotation = Quaternion.Identity;
        SetVirtualCameraEnable(false);
    }

    /// <summary>A camera that is hidden stays as it is.</summary>
    public void SetVirtualCameraEnable(bool enable)
    {
        if (!Object.Active)
            return;
        SetInputEnable(enable);
        m_virtualCamera.Priority = enable ? Chosen : 0;
    }

    public override void AddCameraLocalRotation(float x, float y, float z)
    {
        // The base limits the pitch first, so `CameraRotV` is in range when it is read here.
        base.AddCameraLocalRotation(x, y, z);
        m_Adjust1.LocalAngles = new Vector3(CameraRotV, m_Adjust1.LocalAngles.Y + y, 0);
    }

    protected override void OnLateFrame()
    {
        if (!m_TargetTrns.Exists() || !m_infoText.Exists())
        {
            // The flag lets the delayed removal be requested once, not again in each frame of the
            // three seconds.
            if (!isDestroying)
                Object.Destroy(GoneTime);
            isDestroying = true;
            return;
        }
        Transform.Position = m_TargetTrns.Position + Place;
        if (m_isCheckMatch)
        {
            // Until the text matches, the camera just stays at the target and takes no input.
            if (m_infoText.GetText(MatchCode) != m_checkQueueID)
                return;
            SetVirtualCameraEnable(true);
            m_isCheckMatch = false;
        }
        Transform.Rotation = Quaternion.Identity;
        // The position was set 0.25 above the target in this same frame. Half the way to 1.75 puts
        // it 1 above the target.
        Transform.Position = Vector3.Lerp(
            Transform.Position,
            m_TargetTrns.Position + m_targetPositionOffset,
            m_targetPositionLerp
        );
        if (m_isInputEnable)
            UpdateEditCamera(canRotate: true);
    }

    [EventHandler(UIFieldBattle_InGameHeader_PlayerState.Event.OnClick)]
    void OnChoose() => SetVirtualCameraEnable(false);

    [EventHandler(LiveCameraManager.CameraMode.RuravazoCamera)]
    void OnDirector() => SetVirtualCameraEnable(false);
}
