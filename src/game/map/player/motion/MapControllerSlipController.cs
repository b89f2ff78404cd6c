using System.Collections;
using Brevant;
using Brevant.Net;
using Map.Controller;
using Quorix;
using Quorix.SimpleEvent;

/// <summary>Limits how high the legs can climb. Shortly below the limit the robot gets slower. Above that it can't stay: when the player releases the stick, it slides down.</summary>
public class MapControllerSlipController
{
    public enum Event
    {
        StartSlip = 0,
        StartSlipDown = 1,
        EndSlip = 2,
        EnterNormalHeight = 3,
        EnterSlowHeight = 4,
        EnterSlipHeight = 5,
        ReachTopHeight = 6,
        OpenTips = 7,
        CloseTips = 8,
    }

    enum HeightStatus
    {
        Normal = 0,
        Slow = 1,
        Slip = 2,
    }

    /// <summary>Seconds for which the robot clings to the slope, and for which it slides.</summary>
    const float StickInterval = 1,
        SlideInterval = 3;

    /// <summary>World units a second, in the middle of the slide.</summary>
    const float SlideSpeed = 9;

    /// <summary>Degrees. Where the slope's direction changes by more than this, the slide ends shortly afterwards.</summary>
    const float LimitAngleContinueFall = 80;
    const float FallIntervalMin = 0.5f,
        FallStopWaitSec = 1;

    /// <summary>The robot's speed at the height limit, in kilometres an hour. Below `LimitHeightSpeedMargin` it counts as stopped by the limit.</summary>
    const float LimHeightSpeed = 0.1f,
        LimitHeightSpeedMargin = 1;

    /// <summary>Units of the map, far above every mountain, at which the robot would stand still whatever its legs are.</summary>
    const float MaxHeight = 4000;
    const float ReachLimitMargin = 0.5f;

    readonly CharacterMoveInput m_MoveInput;
    readonly MapCharacter m_Character;
    readonly IDispatcher m_Dispatcher;
    readonly IMapPlayerListener m_PlayerListener;
    readonly float m_MaxLimHeight,
        m_SlowHeightRate,
        m_SlipHeightRate;
    HeightStatus m_CurrentStatus;
    RunningTask? m_Slip;
    LockHandle? m_Locker;
    bool m_IsLimit;

    public MapControllerSlipController(
        CharacterMoveInput input,
        MapCharacter character,
        IDispatcher dispatcher,
        float mapScaleY,
        IMapPlayerListener listener
    )
    {
        m_MoveInput = input;
        m_Character = character;
        m_Dispatcher = dispatcher;
        m_PlayerListener = listener;
        m_MaxLimHeight = mapScaleY * MaxHeight;
        m_SlowHeightRate = MapConstant.Get("SlowHeightRate", 0.9f);
        m_SlipHeightRate = MapConstant.Get("SlipHeightRate", 0.95f);
    }

    public bool IsSlipping => m_Slip?.IsRunning == true;

    /// <summary>True where the robot slides down once the stick is released.</summary>
    public bool WaitSlip => m_CurrentStatus == HeightStatus.Slip;

    HeightStatus StatusHere =>
        m_MoveInput.CurrentHeight > m_MoveInput.LimitHeight * m_SlipHeightRate ? HeightStatus.Slip
        : m_MoveInput.CurrentHeight > m_MoveInput.LimitHeight * m_SlowHeightRate ? HeightStatus.Slow
        : HeightStatus.Normal;

    public void CheckSlipUI() =>
        m_Dispatcher.Dispatch(
            StatusHere switch
            {
                HeightStatus.Slip => Event.EnterSlipHeight,
                HeightStatus.Slow => Event.EnterSlowHeight,
                _ => Event.EnterNormalHeight,
            }
        );

    /// <summary>Reduces the speed near the height limit.</summary>
    public float CalcSlip(float speed)
    {
        CheckHeightStatus();
        if (!m_MoveInput.IsUpHill || m_CurrentStatus == HeightStatus.Normal)
        {
            ActivateLimitOverheadUI(false);
            return speed;
        }
        var (height, limit) = (m_MoveInput.CurrentHeight, m_MoveInput.LimitHeight);
        var left =
            height <= limit
                ? LimHeightSpeed + (limit - height) * speed / (limit - limit * m_SlowHeightRate)
                : LimHeightSpeed * (m_MaxLimHeight - height) / (m_MaxLimHeight - limit);
        ActivateLimitOverheadUI(MathF.Abs(height - limit) < ReachLimitMargin && left < LimitHeightSpeedMargin);
        return MathF.Max(0, left);
    }

    /// <summary>Called when the player releases the stick where the robot can't stay.</summary>
    public void PlayStickSequence()
    {
        MapNetworkGetMapGeneralTalk.Request(new() { GeneralTalkType = MapGeneralTalkType.HardSlope });
        Begin(Stick());
    }

    /// <summary>Lets the robot slide down because its legs have broken.</summary>
    public void PlayDistressSlip()
    {
        var here = m_Character.Transform.Position;
        m_Character.LookAtImmediate(here - CalcProjectionVec(here));
        Begin(Slide());
        m_Character.PlayAnimImmidiate("run_downhill");
    }

    public void KillSlipSequence()
    {
        m_Slip?.Stop();
        EndSlip();
    }

    public void OnDestroy() => KillSlipSequence();

    void CheckHeightStatus()
    {
        var status = StatusHere;
        if (status == m_CurrentStatus)
            return;
        m_CurrentStatus = status;
        CheckSlipUI();
    }

    void ActivateLimitOverheadUI(bool isHeld)
    {
        if (m_IsLimit == isHeld)
            return;
        m_IsLimit = isHeld;
        m_Dispatcher.Dispatch(Event.ReachTopHeight, isHeld);
        if (
            isHeld
            && MapTips.ShowOnce(
                DividedTutorialFlag.CanNotGoAnymoreAtHighAltitude,
                m_Dispatcher,
                m_PlayerListener.MapTipsData?.FirstCanNotGoAnymoreAtHighAltitudeTips,
                () => m_Dispatcher.Dispatch(Event.CloseTips)
            )
        )
            m_Dispatcher.Dispatch(Event.OpenTips);
    }

    void Begin(IEnumerator slip)
    {
        KillSlipSequence();
        m_Dispatcher.Dispatch(Event.StartSlip);
        if (InputManager.IsValid())
            m_Locker = InputManager.I.UIBlocker.HandledLock();
        m_Slip = m_Character.Run(EndAfter(slip));
    }

    /// <summary>Cleans up also when the slide is interrupted, as when an enemy meets the robot: that hides the robot, which stops its tasks.</summary>
    IEnumerator EndAfter(IEnumerator slip)
    {
        try
        {
            yield return slip;
        }
        finally
        {
            EndSlip();
        }
        CheckHeightStatus();
    }

    void EndSlip()
    {
        if (m_Slip is null)
            return;
        m_Slip = null;
        m_Locker?.Dispose();
        m_Locker = null;
        m_Character.PlaySlipAnim(0);
        m_Dispatcher.Dispatch(Event.EndSlip);
    }

    IEnumerator Stick()
    {
        m_Character.PlaySlipAnim(2);
        yield return WaitFor.Seconds(StickInterval);
        yield return Slide();
    }

    IEnumerator Slide()
    {
        m_Dispatcher.Dispatch(Event.StartSlipDown);
        m_Character.PlaySlipAnim(3);
        if (SoundManager.IsValid())
            SoundManager.I.PlaySe(SoundId.SE.MapSlopeDown);
        Vector3? lastWay = null;
        float sinceTurn = 0;
        for (float time = 0; time < SlideInterval; time += Clock.Delta)
        {
            var here = m_Character.Transform.Position;
            var way = CalcProjectionVec(here);
            if (Vectors.Angle(lastWay ?? way, way) > LimitAngleContinueFall)
            {
                sinceTurn += Clock.Delta;
                if (sinceTurn > FallStopWaitSec && time > FallIntervalMin * SlideInterval)
                    break;
            }
            else
            {
                lastWay = way;
                var step = way * (SlideSpeed * MathF.Sin(MathF.PI * time / SlideInterval) * Clock.Delta);
                m_Character.SerRigidPosition(GoogleMapManager.GetObjectPosFromTerrain(here + step));
                m_Character.Idle();
            }
            yield return null;
        }
    }

    /// <summary>The downhill direction along the ground.</summary>
    static Vector3 CalcProjectionVec(Vector3 place)
    {
        if (GoogleMapManager.RaycastAllTerrain(place, GoogleMapManager.TerrainMask) is not [var ground, ..])
            return default;
        var outwards = ground.Normal with { Y = 0 };
        return (outwards - ground.Normal * Vector3.Dot(outwards, ground.Normal)).Unit();
    }
}
