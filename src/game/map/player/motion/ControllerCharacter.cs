using Map.Command;

namespace Map.Controller;

/// A way of steering the robot: adds what it does in this frame.
public interface ICharacterMove
{
    void Update(List<MapCommand> list);

    /// Called when another way of steering takes over.
    void OnEnd();
}

public abstract class ControllerCharacterMove(MapCharacter character)
{
    protected readonly MapCharacter m_Character = character;
}

/// Asks the current way of steering, none or one, what the robot does.
public class ControllerCharacter(ICharacterMove move)
{
    ICharacterMove? m_Move = move;
    ICharacterMove m_DefaultMove = move;

    public void Update(List<MapCommand> commands) => m_Move?.Update(commands);

    public ICharacterMove? GetMove() => m_Move;

    /// With none the robot ignores the player.
    public void SetController(ICharacterMove? move)
    {
        m_Move?.OnEnd();
        m_Move = move;
    }

    public void SetDefault() => SetController(m_DefaultMove);

    public void ResetMove(ICharacterMove move)
    {
        if (m_Move == m_DefaultMove)
            m_Move = move;
        m_DefaultMove = move;
    }
}
