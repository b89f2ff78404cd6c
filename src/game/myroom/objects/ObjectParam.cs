namespace Brevant;

/// <summary>What furniture needs to know of the scene that shows it, and the floor's operations of the same names.</summary>
public class ObjectParam
{
    public required MyRoomFloorSetting Setting;

    /// <summary>Looks where the camera looks: things on walls that it sees from behind fade.</summary>
    public required Func<Transform> OnView;
    public int StandardLayer;
    public int TransparentLayer;

    /// <summary>The player can touch and move it.</summary>
    public bool IsEditMode;
    public required Func<FloorCell, FloorCell, int> OnGetAreaFirstPlacementFloor;
    public required Action<int, int, FloorCell, FloorCell> OnWritePlacementFloorData;
    public required Action<int, int, int, int> OnWriteIndividualPlacementFloorData;
    public required Action<int, int, RoomCell, RoomCell> OnSubPlacementWallData;
    public required Action<int, int, RoomCell, RoomCell> OnAddPlacementWallData;

    /// <summary>Makes a parameter that is bound to a floor.</summary>
    public static ObjectParam Create(MyRoomFloorManager floor, MyRoomFloorSetting setting, Func<Transform> onView) =>
        new()
        {
            Setting = setting,
            OnView = onView,
            OnGetAreaFirstPlacementFloor = floor.GetAreaFirstPlacementFloor,
            OnWritePlacementFloorData = floor.WritePlacementFloorData,
            OnWriteIndividualPlacementFloorData = floor.WriteIndividualPlacementFloorData,
            OnSubPlacementWallData = floor.SubPlacementWallData,
            OnAddPlacementWallData = floor.AddPlacementWallData,
        };
}
