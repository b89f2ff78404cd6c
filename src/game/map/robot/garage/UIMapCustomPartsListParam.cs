using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// The parts of one kind that the player has, and where the robot stands.
public class UIMapCustomPartsListParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;
    public EquipmentType PartsType;
    public MapPlayerSinkInfo? SinkInfo;
    public PlayerElevationInfo? ElevationInfo;

    /// How many things the player carries.
    public int ItemAmount;

    /// Called with true if anything has changed, and with an action that undoes it.
    public Action<bool, Action> OnClose;

    /// Grows as the player looks at new parts.
    public List<string> NotNewUserEquipIdList = [];

    /// The boost item that occupies this slot while it works.
    public IRoboUsedItem? RoboUsedItem;
    public UserEquipmentSet[] UserEquipmentSets = [];
    public string CurrentEquipmentId = "";
    public RoboController? RoboController;

    /// Tells the list of patterns how the legs are painted.
    public RoboCustomLeg? LegData;
}
