/*
 * Stages of a throw; a closing throw screen spares a gift in Throwing.
 */
namespace Brevant;

public enum ThrowState
{
    None = 0,
    WaitInput = 1,
    Throwing = 2,
    Finish = 3,
}
