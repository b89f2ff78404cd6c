using Brevant.Net;

namespace Brevant;

// Converts points of the screen and of the world to cells and blocks, counted from the room's middle.
public partial class MyRoomManager
{
    static readonly Vector3[] Directions = [Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitX];

    readonly List<Hit> m_Hits = [];

    public Vector3 CameraView => MyRoomCameraManager.I.MainCamera.Transform.Forward;

    public RoomCell ScreenPointToFloorGrid(Vector3 point, float height = 0) =>
        ScreenPointToFloorPlane(point, Setting.GridVolume, 0, height);

    /// <summary>Returns the block under a point of the screen. An odd number of blocks puts the middle one in the room's middle.</summary>
    public RoomCell ScreenPointToBlock(Vector3 point) =>
        ScreenPointToFloorPlane(
            point,
            Setting.BlockVolume,
            Setting.BlockSize % 2 == 0 ? 0 : Setting.GridVolume * (Setting.BlockPerGrid / 2)
        );

    /// <summary>The cell under a point of the screen. With a `height` it is one above the floor, for what stands on a table.</summary>
    public RoomCell ScreenPointToFloorPlane(Vector3 point, float size, float offset, float height = 0)
    {
        var (from, direction) = MyRoomCameraManager.I.ScreenRay(point);
        var distance = (height - from.Y) / direction.Y;
        return float.IsFinite(distance) && distance >= 0
            ? PositionToFloorPoint(from + distance * direction, size, offset)
            : default;
    }

    public RoomCell PositionToFloorGrid(Vector3 position) => PositionToFloorPoint(position, Setting.GridVolume, 0);

    public RoomCell PositionToFloorPoint(Vector3 position, float size, float offset) =>
        (Down((position.X + offset) / size), 0, Down((position.Z + offset) / size));

    /// <summary>Finds the wall's cell. Returns false where no wall shows its inside. `direction` is the one that a thing on the wall faces.</summary>
    public bool ScreenPointToWallGrid(Vector3 point, out RoomCell cell, out int direction)
    {
        cell = default;
        direction = 0;
        var (from, way) = MyRoomCameraManager.I.ScreenRay(point);
        Physics.Ray(from, way, m_Hits, layers: 1 << (int)Layer.HighLight);
        foreach (var hit in m_Hits)
        {
            if (Vector3.Dot(hit.Collider.Transform.Forward, CameraView) >= 0)
                continue;
            PositionToWallPoint(hit.Point, hit.Normal, out cell, out direction);
            return true;
        }
        return false;
    }

    /// <summary>Finds the room's cell in front of a point on a wall, and the direction in which the wall faces.</summary>
    public void PositionToWallPoint(Vector3 position, Vector3 normal, out RoomCell cell, out int direction)
    {
        direction = NormalToDirection(normal);
        var place = position / Setting.GridVolume;
        if (direction % 2 == 1)
            place.X = MathF.Round(place.X);
        else
            place.Z = MathF.Round(place.Z);
        cell = (Down(place.X), Down(place.Y), Down(place.Z));
        if (direction == (int)MyRoomObjectDirection.Left)
            cell.X--;
        else if (direction == (int)MyRoomObjectDirection.Back)
            cell.Z--;
    }

    public int NormalToDirection(Vector3 normal) =>
        Math.Max(0, Array.FindIndex(Directions, direction => MyRoomUtility.IsDirectionEqual(normal, direction)));

    public int CameraViewToDirection() => ViewToDirection(CameraView);

    /// <summary>Returns the direction of a thing that faces the camera.</summary>
    public int ViewToDirection(Vector3 view)
    {
        var best = 0;
        for (var i = 1; i < Directions.Length; i++)
            if (Vector3.Dot(view, Directions[i]) < Vector3.Dot(view, Directions[best]))
                best = i;
        return best;
    }

    public Vector2 GetMaxFloorSize() => new(Setting.GridVolume * Setting.BlockSize * Setting.BlockPerGrid);

    static int Down(float value) => (int)MathF.Floor(value);
}
