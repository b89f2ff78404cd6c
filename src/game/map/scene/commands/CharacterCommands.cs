/*
 * Wraps calls to a `MapCharacter` in commands: the character and the arguments are stored when a
 * command is made, and the character changes only when `Execute` runs. Each command makes one call
 * or sets one property.
 */
namespace Map.Command;

public abstract class CharacterCommand(MapCharacter character) : MapCommand
{
    protected readonly MapCharacter m_Character = character;
}

public sealed class CharacterIdle(MapCharacter character) : CharacterCommand(character)
{
    public override void Execute() => m_Character.Idle();
}

public sealed class CharacterMove(MapCharacter character) : CharacterCommand(character)
{
    public override void Execute() => m_Character.Move();
}

/// <summary>Lets only the robot's legs move, or stops them.</summary>
public sealed class CharacterAnimMove(MapCharacter character, bool isMove) : CharacterCommand(character)
{
    public override void Execute() => m_Character.SetMove(isMove);
}

public sealed class CharacterStopMove(MapCharacter character) : CharacterCommand(character)
{
    public override void Execute() => m_Character.StopMove();
}

public sealed class CharacterLookAt(MapCharacter character, Vector3 target, float speed, float lockTime)
    : CharacterCommand(character)
{
    /// <summary>The point may change until the command is carried out.</summary>
    public Vector3 Target { get; set; } = target;

    /// <summary>
    /// Only `Target` can still change after the command is made; speed and lock time stay as they
    /// were given.
    /// </summary>
    public override void Execute() => m_Character.LookAt(Target, speed, lockTime);
}

public sealed class CharacterModelAngle(MapCharacter character, Vector3 angle) : CharacterCommand(character)
{
    public override void Execute()
    {
        // Without a `RotateRoot` the assignment is skipped and the command does nothing.
        m_Character.RotateRoot?.LocalAngles = angle;
    }
}

public sealed class CharacterModelRotateY(MapCharacter character, float angleY) : CharacterCommand(character)
{
    /// <summary>
    /// Passes a single angle to the character's own method, whereas `CharacterModelAngle`
    /// overwrites all three itself.
    /// </summary>
    public override void Execute() => m_Character.ModelRotateY(angleY);
}
