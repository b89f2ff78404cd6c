using Brevant.Net;
using Map.Command;

namespace Map.Controller;

/// The player steers the robot with the stick of the main screen.
public class CharacterMoveInput(MapCharacter character) : ControllerCharacterMove(character), ICharacterMove
{
    public enum InputEvent
    {
        Move = 0,
        Idle = 1,
    }

    public enum Event
    {
        MoveStart = 0,
        CameraAutoRotate = 1,
        WaterEvent = 2,
        NearProhibitedArea = 3,
        LeaveProhibitedArea = 4,
        CheckNearWater = 5,
        ApplyWaterPinch = 6,
        ApplySink = 7,
        MovementRawDistance = 8,
        NearUnknownArea = 9,
        LeaveUnknownArea = 10,
        OpenTips = 11,
        CloseTips = 12,
        NearNonTerrainArea = 13,
        LeaveNonTerrainArea = 14,
    }

    /// A step on one kind of ground, in metres: as it tires the robot, and as it is.
    public class AddUserMovementParam
    {
        public FieldType FieldType;
        public SecureFloat MoveDistance,
            MoveDistanceRaw;
    }

    public readonly record struct InputMoveParam(float Speed);

    public readonly record struct MoveWaterParam(float SinkRate, float StepPosY);

    /// Kilometres an hour.
    public float CurrentSpeed { get; private set; }

    /// The player holds the stick.
    public bool IsOperated { get; set; }

    /// How deep the robot has sunk, 0 to 1.
    public float SinkRate => 0;

    public void Update(List<MapCommand> list) => list.Add(new CharacterIdle(m_Character));

    public void OnEnd() { }
}
