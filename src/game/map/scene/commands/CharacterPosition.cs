using Quorix.SimpleEvent;

namespace Map.Command;

/// Moves the robot, by its body unless `isForce` puts it there at once, and tells the map where it stands.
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

    public readonly record struct CharaMoveParam(Vector3 Position, Quaternion Rotation);

    public override void Execute()
    {
        if (isForce || !m_Character.Object.Active)
            m_Character.SetPosition(position);
        else
            m_Character.SerRigidPosition(position);
        dispatcher.Dispatch(
            Event.CharaMove,
            new CharaMoveParam(position, m_Character.GetRotation() ?? Quaternion.Identity)
        );
        onComp?.Invoke();
    }
}
