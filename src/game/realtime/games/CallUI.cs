/*
 * Declares two sets of event codes, one of them for received events, without behaviour.
 */
namespace Brevant.Realtime;

public class CallUI
{
    public enum Event
    {
        TalkBattle = 0,
        Battle = 1,
        Denial = 2,
        NotAllowPermission = 3,
    }

    public enum ReceivedEvent
    {
        ForceShowARHiddenUI = 0,
        RestoreARHiddenUI = 1,
    }
}
