using Quorix.SimpleEvent;

namespace Map.Command;

/// <summary>Moves the robot, by its body unless `isForce` puts it there at once, and tells the map where it stands.</summary>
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

    /// <summary>With the rotation of his place; which way he looks is another matter.</summary>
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
