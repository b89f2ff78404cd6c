using Quorix;

namespace Brevant;

/// <summary>One step from the title into the game.</summary>
public abstract class TitleState : State<AppGameScene>
{
    public enum StateEvent
    {
        Entrance = 0,
        RegisterTitle = 1,
        RegisterName = 2,
        UserTop = 3,
        End = 4,
    }
}
