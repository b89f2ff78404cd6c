using Map.Command;

namespace Map.Controller;

/// <summary>A way of steering the robot. `Update` adds its commands for the current frame.</summary>
public interface ICharacterMove
{
    void Update(List<MapCommand> list);

    /// <summary>Called when another way of steering takes over, or none.</summary>
    void OnEnd();
}

public abstract class ControllerCharacterMove(MapCharacter character)
{
    protected readonly MapCharacter m_Character = character;
}

/// <summary>Runs the current way of steering, if there is one.</summary>
public class ControllerCharacter(ICharacterMove move)
{
    ICharacterMove? m_Move = move;
    ICharacterMove m_DefaultMove = move;

    public void Update(List<MapCommand> commands) => m_Move?.Update(commands);

    public ICharacterMove? GetMove() => m_Move;

    /// <summary>With null the robot ignores the player.</summary>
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
