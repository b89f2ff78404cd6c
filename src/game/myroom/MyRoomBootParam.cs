/*
 * Holds the room's starting state, a menu event with its parameter, and live rewards as plain
 * mutable fields.
 */
using Brevant.Net;
using ReceiveEvent = Brevant.MenuController.ReceiveEvent;

namespace Brevant;

/// <summary>What the room begins with.</summary>
public class MyRoomBootParam
{
    public MyRoomState.Transition ToState;
    public bool IsHomeState;
    public ReceiveEvent TransitionEvent;
    public object? TransitionParam;
    public LiveReward[]? LiveRewards;
}
