using Map.Command;

namespace Map.Controller;

/// <summary>A way of steering the robot: adds what it does in this frame.</summary>
public interface ICharacterMove
{
    void Update(List<MapCommand> list);

    /// <summary>Called when another way of steering takes over.</summary>
    void OnEnd();
}

public abstract class ControllerCharacterMove(MapCharacter character)
{
    protected readonly MapCharacter m_Character = character;
}

/// <summary>Asks the current way of steering, none or one, what the robot does.</summary>
public class ControllerCharacter(ICharacterMove move)
{
    ICharacterMove? m_Move = move;
    ICharacterMove m_DefaultMove = move;

    public void Update(List<MapCommand> commands) => m_Move?.Update(commands);

    public ICharacterMove? GetMove() => m_Move;

    /// <summary>With none the robot ignores the player.</summary>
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
