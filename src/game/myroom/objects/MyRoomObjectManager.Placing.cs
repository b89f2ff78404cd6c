using Brevant.Net;

namespace Brevant;

// Where a new piece appears: at the free place nearest to the middle of the screen.
public partial class MyRoomObjectManager
{
    /// So deep is the floor that the robot hides from the camera.
    const int CellsBehindActor = 5;

    void PlaceNew(UserMyRoomObject info)
    {
        if (info.MyRoomObject.IsWall)
            PlaceNewOnWall(info);
        else
            PlaceNewOnFloor(info);
    }

    void PlaceNewOnFloor(UserMyRoomObject info)
    {
        var room = MyRoomManager.I;
        info.DirectionNum = room.CameraViewToDirection();
        if (MyRoomFloorManager.I.FindCenterNearTile() is not { } tile)
            return;
        var wanted = room.PositionToFloorGrid(tile.Position);
        (info.PositionX, info.PositionZ) = (wanted.X, wanted.Z);
        var places = from x in Cells from z in Cells select (new RoomCell(x, 0, z), info.DirectionNum);
        PutNearest(info, wanted, places);
    }

    void PlaceNewOnWall(UserMyRoomObject info)
    {
        var room = MyRoomManager.I;
        if (MyRoomFloorManager.I.FindCenterNearWall() is not { } wall)
            return;
        var position = wall.Position;
        int depth = info.MyRoomObject.Depth,
            rows = m_setting.GridHeight;
        if (depth <= rows / 2)
            position.Y = m_setting.GridVolume * (rows / 2 - depth / 2);
        room.PositionToWallPoint(position, wall.Forward, out var wanted, out var direction);
        (info.PositionX, info.PositionY, info.PositionZ, info.DirectionNum) = (wanted.X, wanted.Y, wanted.Z, direction);
        var places =
            from side in Enumerable.Range(0, 4)
            where MyRoomFloorManager.I.FloorGenerator.IsFacing((side + 2) % 4, room.CameraView)
            from x in Cells
            from z in Cells
            from y in Enumerable.Range(0, rows - depth + 1)
            select (new RoomCell(x, y, z), side);
        PutNearest(info, wanted, places);
    }

    /// The robot takes no cell, but a small piece in him or behind him would seem to be missing.
    bool IsHiddenByActor(UserMyRoomObject info)
    {
        if (info.MyRoomObject.IsWall)
            return false;
        GetActorPositionSize(out var actor, out var actorSize);
        m_objectGenerator!.GetFloorObjectRectIntoOffset(info, out var piece, out var size);
        var off = new Vector2(
            piece.X + size.X / 2f - actor.X - actorSize.X / 2f,
            piece.Y + size.Y / 2f - actor.Y - actorSize.Y / 2f
        );
        var view = Vector2.Normalize(new Vector2(MyRoomManager.I.CameraView.X, MyRoomManager.I.CameraView.Z));
        float reach = (actorSize.X + size.X) / 2f,
            behind = Vector2.Dot(off, view),
            aside = MathF.Abs(off.X * view.Y - off.Y * view.X);
        return aside < reach && behind > -reach && behind < reach + CellsBehindActor;
    }

    /// As counted from the room's middle.
    IEnumerable<int> Cells => Enumerable.Range(-m_setting.GridSize / 2, m_setting.GridSize);

    /// When all is full it stays where it is, and the player finds it a place.
    void PutNearest(UserMyRoomObject info, RoomCell wanted, IEnumerable<(RoomCell Cell, int Direction)> places)
    {
        var best = ((info.PositionX, info.PositionY, info.PositionZ), info.DirectionNum);
        var nearest = int.MaxValue;
        foreach (var place in places)
        {
            var (x, y, z) = place.Cell;
            int dx = x - wanted.X,
                dy = y - wanted.Y,
                dz = z - wanted.Z,
                distance = dx * dx + dy * dy + dz * dz;
            if (distance >= nearest)
                continue;
            Put(place);
            if (IsPlacementObject(info) && !IsHiddenByActor(info))
                (best, nearest) = (place, distance);
        }
        Put(best);

        void Put((RoomCell Cell, int Direction) place)
        {
            (info.PositionX, info.PositionY, info.PositionZ) = place.Cell;
            info.DirectionNum = place.Direction;
        }
    }
}
