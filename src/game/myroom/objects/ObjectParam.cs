namespace Brevant;

/// What furniture needs to know of the scene that shows it, and the floor's operations of the same names.
public class ObjectParam
{
    public required MyRoomFloorSetting Setting;

    /// Looks where the camera looks: things on walls that it sees from behind fade.
    public required Func<Transform> OnView;
    public int StandardLayer;
    public int TransparentLayer;

    /// The player can touch and move it.
    public bool IsEditMode;
    public required Func<FloorCell, FloorCell, int> OnGetAreaFirstPlacementFloor;
    public required Action<int, int, FloorCell, FloorCell> OnWritePlacementFloorData;
    public required Action<int, int, int, int> OnWriteIndividualPlacementFloorData;
    public required Action<int, int, RoomCell, RoomCell> OnSubPlacementWallData;
    public required Action<int, int, RoomCell, RoomCell> OnAddPlacementWallData;

    /// Makes a parameter that is bound to a floor.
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
