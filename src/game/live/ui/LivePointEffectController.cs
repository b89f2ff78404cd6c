/*
 * Separates outgoing event keys from incoming ones; received values are explicit and skip 1.
 */
namespace Brevant.Live;

public class LivePointEffectController
{
    public enum Event
    {
        AddPoint = 0,
    }

    public enum RecieveEvent
    {
        ScheduleLivePointUp = 0,
        LivePointUp_Game = 2,
        LivePointUp_Direct = 3,
        LivePointUp_Yell = 4,
    }
}
