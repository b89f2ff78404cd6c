using Quorix;

namespace Brevant;

/// <summary>The player is on his way into another of his rooms, or into the same one anew.</summary>
public class MyRoomChangeState : MyRoomState, IRequireParameter<int>
{
    /// <summary>The room's number.</summary>
    public int Parameter { get; set; }

    protected override void OnStart() => Owner.ChangeRoom(Parameter, () => Manager.Dispatch(Transition.Edit));
}
