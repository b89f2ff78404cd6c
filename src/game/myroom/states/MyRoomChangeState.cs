using Quorix;

namespace Brevant;

/// The player is on his way into another of his rooms, or into the same one anew.
public class MyRoomChangeState : MyRoomState, IRequireParameter<int>
{
    /// The room's number.
    public int Parameter { get; set; }

    protected override void OnStart() => Owner.ChangeRoom(Parameter, () => Manager.Dispatch(Transition.Edit));
}
