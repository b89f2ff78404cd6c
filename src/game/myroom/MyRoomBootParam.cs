using Brevant.Net;
using ReceiveEvent = Brevant.MenuController.ReceiveEvent;

namespace Brevant;

/// What the room begins with.
public class MyRoomBootParam
{
    public MyRoomState.Transition ToState;
    public bool IsHomeState;
    public ReceiveEvent TransitionEvent;
    public object? TransitionParam;
    public LiveReward[]? LiveRewards;
}
