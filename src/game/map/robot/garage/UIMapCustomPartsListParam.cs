using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The parts of one kind that the player has, and where the robot stands.</summary>
public class UIMapCustomPartsListParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;
    public EquipmentType PartsType;
    public MapPlayerSinkInfo? SinkInfo;
    public PlayerElevationInfo? ElevationInfo;

    /// <summary>How many things the player carries.</summary>
    public int ItemAmount;

    /// <summary>Called with true if anything has changed, and with an action that undoes it.</summary>
    public Action<bool, Action> OnClose;

    /// <summary>Grows as the player looks at new parts.</summary>
    public List<string> NotNewUserEquipIdList = [];

    /// <summary>The boost item that occupies this slot while it works.</summary>
    public IRoboUsedItem? RoboUsedItem;

    /// <summary>All items that work just now.</summary>
    public IRoboUsedItem[] UsedItems = [];
    public UserEquipmentSet[] UserEquipmentSets = [];
    public string CurrentEquipmentId = "";
    public RoboController? RoboController;

    /// <summary>Tells the list of patterns how the legs are painted.</summary>
    public RoboCustomLeg? LegData;
}
