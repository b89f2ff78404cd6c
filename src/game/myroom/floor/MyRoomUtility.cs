using Brevant.Net;

namespace Brevant;

/// <summary>The geometry that floors and furniture share.</summary>
public static class MyRoomUtility
{
    /// <summary>Heights of furniture are counted in these.</summary>
    public const float ObjectHeightVolume = 0.01f;

    const float GridVolume = 0.25f;

    /// <summary>Directions count as equal when their dot product reaches this, since rotations lose the last digits.</summary>
    const float Same = 0.999995f;

    /// <summary>Without a master record the room has no floor.</summary>
    public static MyRoomFloorSetting CreateFloorSetting(MyRoomSetting? master) =>
        master is null
            ? new()
            : new()
            {
                BlockPerGrid = master.BlockPerGrid,
                GridVolume = GridVolume,
                GridHalfVolume = GridVolume / 2,
                BlockVolume = master.BlockPerGrid * GridVolume,
                GridSize = master.GridSize,
                GridHeight = master.GridHeight,
                BlockSize = master.GridSize / master.BlockPerGrid,
                ObjectMaxCount = master.MaxDeployObjectCount,
                DefaultUnlockMap = master.DefaultUnlockStatusMap,
            };

    /// <summary>Quarter turns to the right.</summary>
    public static FloorCell RotateVector(FloorCell vector, int count)
    {
        for (; count > 0; count--)
            vector = (vector.Y, -vector.X);
        return vector;
    }

    public static bool IsDirectionEqual(Vector3 a, Vector3 b) => Vector3.Dot(a, b) >= Same;

    /// <summary>The cell of a table's own top below a place of its footprint.</summary>
    public static FloorCell LocalToObjectMapPosition(UserMyRoomObject info, FloorCell offset, FloorCell size) =>
        info.Direction switch
        {
            MyRoomObjectDirection.Forward => (offset.X, size.Y - 1 - offset.Y),
            MyRoomObjectDirection.Right => (size.Y - 1 - offset.Y, size.X - 1 - offset.X),
            MyRoomObjectDirection.Back => (size.X - 1 - offset.X, offset.Y),
            MyRoomObjectDirection.Left => (offset.Y, offset.X),
            _ => default,
        };
}
