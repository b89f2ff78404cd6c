using Quorix;

namespace Brevant;

/// On the way into another of the player's rooms, or into the same one anew.
public class MyRoomChangeState : MyRoomState, IRequireParameter<int>
{
    /// The room's number.
    public int Parameter { get; set; }

    protected override void OnStart() => Owner.ChangeRoom(Parameter, () => Manager.Dispatch(Transition.Edit));
}
