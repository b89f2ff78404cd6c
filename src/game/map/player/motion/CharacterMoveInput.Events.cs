/*
 * Ties the steering to the rest of the map: handlers answer the move button, the player manager,
 * the main state and the tile loader, mostly by changing fields that the per-frame steering reads
 * or by dispatching events. The constructor binds this object to m_Dispatcher, and OnDestroy
 * unbinds it. m_IsMoveStart joins the two sides: InputMove sets it with the first real step, and
 * the handlers here clear it. A new leg goes through ApplyLeg, so that sinking and slope speed
 * follow it.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Map.Controller;

// The events that the steering sends and handles.
public partial class CharacterMoveInput
{
    public enum InputEvent
    {
        Move = 0,
        Idle = 1,
    }

    public enum Event
    {
        MoveStart = 0,
        /// <summary>
        /// Carries the turn for this frame: an amount of 1 at speed 0.5 and 30 frames a second
        /// gives 0.5 * 60 / 30 = 1.
        /// </summary>
        CameraAutoRotate = 1,
        WaterEvent = 2,
        NearProhibitedArea = 3,
        LeaveProhibitedArea = 4,
        CheckNearWater = 5,
        ApplyWaterPinch = 6,
        ApplySink = 7,
        /// <summary>
        /// Sent for a refused step too, in metres and without the effort.
        /// </summary>
        MovementRawDistance = 8,
        NearUnknownArea = 9,
        LeaveUnknownArea = 10,
        OpenTips = 11,
        CloseTips = 12,
        NearNonTerrainArea = 13,
        LeaveNonTerrainArea = 14,
    }

    /// <summary>A step on one kind of ground, in metres: weighted by the effort that it costs, and as measured.</summary>
    public class AddUserMovementParam
    {
        public FieldType FieldType;
        /// <summary>
        /// A step of 2 m at effort 1.5 gives 3 and 2. The steering reuses one object and zeroes it
        /// after handing it over, so a receiver must not keep it.
        /// </summary>
        public SecureFloat MoveDistance,
            MoveDistanceRaw;
    }

    /// <summary>
    /// Speed is 0 when the step was refused.
    /// </summary>
    public readonly record struct InputMoveParam(float Speed);

    public readonly record struct MoveWaterParam(float SinkRate, float StepPosY);

    /// <summary>A sunken robot stays above the water by this much.</summary>
    const float WATER_HEIGHT_OFFSET = 0.1f;
    const int PaintZoom = 16;

    /// <summary>
    /// Includes WATER_HEIGHT_OFFSET. Times SinkRate, it leads from the sunken robot up to the
    /// water's surface: 2.1 at rate 0.5 adds 1.05.
    /// </summary>
    float m_CharaHeight;

    /// <summary>Call it when the robot has been built.</summary>
    public void EndCharaLoad(Equipment? leg)
    {
        if (leg is null)
            return;
        ApplyLeg(leg);
        MeasureHeight();
    }

    public void ChangeParts(Equipment leg, RoboLowerPitchParam? pitchParam)
    {
        ApplyLeg(leg);
        m_PitchCtrl.OnChangeLeg(pitchParam);
        // The height is measured a frame later; until then the previous one stays in use.
        if (m_Character.Object.Active)
            m_Character.Run(MeasureNextFrame());
        m_EventCheck.OnChangeLeg(leg);
    }

    void ApplyLeg(Equipment leg)
    {
        LegEquipment = leg;
        SinkInfo.UpdateCanWalkWaterRadius(SinkInfo.StartSinkRate * leg.DistanceForWater);
        SinkInfo.UpdateMoveWaterDistance(SinkInfo.MoveWaterDistance);
        m_SlopSpeedController.ApplyLeg(leg);
    }

    void MeasureHeight() => m_CharaHeight = m_Character.GetHeight() + WATER_HEIGHT_OFFSET;

    System.Collections.IEnumerator MeasureNextFrame()
    {
        yield return null;
        MeasureHeight();
    }

    public void OnEndInAnim()
    {
        if (LegEquipment is not null)
            m_EventCheck.OnChangeLeg(LegEquipment);
    }

    public void OnPlaySinkSequence() => m_EventCheck.HideCautionSink();

    /// <summary>Lets the robot slide down without the player's doing, before it is rescued.</summary>
    public void DistressSlip() => m_SlipController.PlayDistressSlip();

    public void EndDistressSlip() => m_SlipController.KillSlipSequence();

    /// <summary>Called when the kind of ground below the robot has changed.</summary>
    public void ChangeFieldType(FieldType fieldType)
    {
        if (fieldType != FieldType.Water)
            CheckProhibitedArea(false);
        // Reads m_Mgr.FootFieldType, not the argument, so the manager must already have the new
        // ground.
        SetMoveSpeed();
    }

    void OnMoveStart(bool isStart)
    {
        m_IsMoveStart = isStart;
        m_Dispatcher.Dispatch(Event.MoveStart, isStart);
    }

    void OnStopAction()
    {
        OnMoveStart(false);
        if (m_SlipController.WaitSlip && !IsInside)
            m_SlipController.PlayStickSequence();
    }

    [EventHandler(UIMapMoveButton.Event.PointerDown)]
    void OnPointerDown()
    {
        m_Dispatcher.Dispatch(Event.ApplyWaterPinch, SinkRate);
        // While the button keeps moving, WantedDirection uses this angle, so turning the camera
        // doesn't bend the way.
        m_KeepMoveAngle = CameraYaw();
    }

    [EventHandler(UIMapMoveButton.Event.PointerUp)]
    void OnPointerUp()
    {
        if (m_IsMoveStart && m_MoveBtn?.IsKeepMoving == true)
            m_KeepMoveAngle = CameraYaw();
        else if (m_IsMoveStart)
            OnStopAction();
    }

    [EventHandler(MapPlayerManager.Event.SetupMoveLimit)]
    void MoveLimit(MapPlayerManager.MoveLimitParam limit)
    {
        // From metres to world units: 500 m at scale 0.5 becomes 250.
        m_LimitMoveDistance.Value = limit.Distance * m_MapScale.X;
        m_LimitMoveCenter = limit.Center;
    }

    [EventHandler(MapPlayerManager.Event.CompleteRescureJump)]
    void OnCompleteRescureJump()
    {
        UpdateElevationInfo();
        m_EventCheck.Check();
    }

    [EventHandler(MapPlayerManager.Event.GoStateTent)]
    void GoStateTent()
    {
        OnStopAction();
        // OnStopAction sends only MoveStart, so Idle needs its own dispatch.
        m_Dispatcher.Dispatch(InputEvent.Idle);
    }

    [EventHandler(MapStateMain.Event.PlayStory)]
    void PlayStory() => m_LimitMoveDistance.Value = 0;

    [EventHandler(MapStateMain.Event.ChangeSubTransition)]
    void OnChangeTransition(MapStateMain.SubTransition subTransition)
    {
        if (subTransition != MapStateMain.SubTransition.Default)
            OnMoveStart(false);
    }

    [EventHandler(MapStateMain.Event.EndMain)]
    void OnEndMain() => OnMoveStart(false);

    /// <summary>Lets the robot go on when the ground that stopped it has been drawn.</summary>
    [EventHandler(MapTilesLoader.Event.DidCreatePaint)]
    void DidCreatePaint((int X, int Y) tile)
    {
        // With the stick held, MoveBy checks the paint itself at each step.
        if (IsOperated || m_NotPaintLatLng is not { } place || MapMathUtil.LatLngToTile(place, PaintZoom) != tile)
            return;
        // Forgetting the place keeps a later load of the same tile from sending the event again.
        m_NotPaintLatLng = null;
        m_IsPaintedPos = true;
        m_Dispatcher.Dispatch(Event.LeaveNonTerrainArea);
    }
}
