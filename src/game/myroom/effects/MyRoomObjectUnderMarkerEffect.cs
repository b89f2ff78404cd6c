/*
 * Builds markers for the usable cells on top of a piece and shows those that MyRoomFloorManager
 * accepts for a given id. Create fills InstanceMap once, in the piece's own unturned layout, and
 * SetEnable then checks the cells at the piece's present position. The check runs only in that
 * call, so SetEnable has to be called with true again after the piece has moved.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>Shows on a table, cell by cell, where the piece that is being moved can stand.</summary>
public class MyRoomObjectUnderMarkerEffect : Component
{
    const float Height = 0.012f;

    /// <summary>Holds null where nothing can stand.</summary>
    SceneObject?[,] InstanceMap = new SceneObject?[0, 0];
    UserMyRoomObject Info;
    MyRoomFloorSetting Setting;

    public static MyRoomObjectUnderMarkerEffect Create(
        Transform parent,
        UserMyRoomObject info,
        MyRoomFloorSetting setting
    )
    {
        var marker = new SceneObject(
            "MyRoomObjectUnderMarkerEffect",
            parent.Object
        ).Add<MyRoomObjectUnderMarkerEffect>();
        marker.Info = info;
        marker.Setting = setting;
        marker.CreateMarker();
        return marker;
    }

    void CreateMarker()
    {
        var thing = Info.MyRoomObject;
        int width = thing.Width,
            depth = thing.Depth;
        InstanceMap = new SceneObject?[width, depth];
        for (var column = 0; column < width; column++)
        for (var row = 0; row < depth; row++)
        {
            // The flags lie row by row: with width 3, column 1 of row 2 is flag 1 + 3 * 2 = 7.
            // Without a mapping the whole top is usable.
            if (thing.IsExistMapping && !thing.TopDeploymentFlags[column + width * row])
                continue;
            var cell = InstanceMap[column, row] = MyRoomEffectManager.I.ObjectUnderMarkerEffect.Copy(Transform);
            // Centres the cells on the piece: width 3 gives columns at -1, 0 and 1, width 2 at
            // -0.5 and 0.5. Row 0 has the largest Z.
            cell.Transform.LocalPosition = new Vector3(
                Setting.GridVolume * (column - (width - 1) / 2f),
                thing.Height * MyRoomUtility.ObjectHeightVolume + Height,
                Setting.GridVolume * ((depth - 1) / 2f - row)
            );
        }
    }

    public void SetEnable(bool isEnable, int manageId)
    {
        if (isEnable)
            Apply(manageId);
        Object.ActiveSelf = isEnable;
    }

    void Apply(int manageId)
    {
        var floor = MyRoomFloorManager.I;
        Info.GetRect(out var position, out var size);
        // Turns positions counted from the room's middle into cell indices: with GridSize 20, -10
        // becomes 0.
        var half = Setting.GridSize / 2;
        for (var x = 0; x < size.X; x++)
        for (var y = 0; y < size.Y; y++)
        {
            // The loop runs over the area as it lies on the floor, so each cell is mapped back to
            // the piece's own layout.
            var (u, v) = MyRoomUtility.LocalToObjectMapPosition(Info, (x, y), size);
            if (InstanceMap[u, v] is { } cell)
                cell.ActiveSelf = floor.IsCheckPlacementFloor(
                    CellLayer.OnFurniture,
                    manageId,
                    position.X + half + x,
                    position.Y + half + y
                );
        }
    }
}
