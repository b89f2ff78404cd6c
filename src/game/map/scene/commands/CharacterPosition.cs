using Quorix.SimpleEvent;

namespace Map.Command;

/// <summary>Moves the robot and tells the map where it stands. The physics move it, unless `isForce` puts it there at once.</summary>
public sealed class CharacterPosition(
    MapCharacter character,
    Vector3 position,
    IDispatcher dispatcher,
    bool isForce,
    Action? onComp = null
) : CharacterCommand(character)
{
    public enum Event
    {
        CharaMove = 0,
    }

    /// <summary>The rotation is that of the robot's root, not the direction in which its body looks.</summary>
    public readonly record struct CharaMoveParam(Vector3 Position, Quaternion Rotation);

    /// <summary>The place may change until the command is carried out.</summary>
    public Vector3 Position { get; set; } = position;

    public override void Execute()
    {
        if (isForce || !m_Character.Object.Active)
            m_Character.SetPosition(Position);
        else
            m_Character.SerRigidPosition(Position);
        dispatcher.Dispatch(Event.CharaMove, new CharaMoveParam(Position, m_Character.Transform.Rotation));
        onComp?.Invoke();
    }
}
