using Brevant.Net;

namespace Brevant;

// Where a new piece appears: at the free place nearest to the middle of the screen.
public partial class MyRoomObjectManager
{
    /// <summary>Cells of the floor that the robot hides from the camera, and those that furniture hides for each cell of its height.</summary>
    const float CellsBehindActor = 5,
        CellsBehindHeight = 1.2f;

    /// <summary>Cells between a new piece and the others, as long as there is room.</summary>
    const int Gap = 2;

    /// <summary>Added to the distance of places close to others, and twice to that of hidden ones, which are only taken when there is no other.</summary>
    const int FarAway = 1_000_000;

    readonly List<int> m_Close = [];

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
        info.Cell = wanted;
        info.DirectionNum = direction;
        var places =
            from side in Enumerable.Range(0, 4)
            where MyRoomFloorManager.I.FloorGenerator.IsFacing((side + 2) % 4, room.CameraView)
            from x in Cells
            from z in Cells
            from y in Enumerable.Range(0, rows - depth + 1)
            select (new RoomCell(x, y, z), side);
        PutNearest(info, wanted, places);
    }

    /// <summary>Returns whether something taller hides the piece, which would seem to be missing.</summary>
    bool IsHidden(UserMyRoomObject info)
    {
        if (info.MyRoomObject.IsWall)
            return false;
        var actor = GetActorInstance()?.Info;
        // The robot takes no cell, so it could stand in him too.
        return actor is not null && IsBehind(info, actor, CellsBehindActor, isInside: true)
            || RoomInfoList.Values.Any(other =>
                other != actor
                && other.ManageId != info.ManageId
                && other.MyRoomObject is { IsWall: false } tall
                && tall.Height > info.MyRoomObject.Height
                && IsBehind(info, other, (tall.Height - info.MyRoomObject.Height) * CellsBehindHeight)
            );
    }

    /// <summary>Returns whether the piece would stand close to another one. Rugs lie below everything.</summary>
    bool IsClose(UserMyRoomObject info)
    {
        if (info.MyRoomObject is { IsWall: true } or { IsRug: true })
            return false;
        m_objectGenerator!.GetFloorObjectRectIntoOffset(info, out var corner, out var size);
        m_Close.Clear();
        MyRoomFloorManager.I.GetAreaPlacementFloorList(
            CellLayer.Furniture,
            (corner.X - Gap, corner.Y - Gap),
            (size.X + 2 * Gap, size.Y + 2 * Gap),
            m_Close
        );
        return m_Close.Count > 0;
    }

    bool IsBehind(UserMyRoomObject info, UserMyRoomObject other, float cells, bool isInside = false)
    {
        m_objectGenerator!.GetFloorObjectRectIntoOffset(info, out var piece, out var size);
        m_objectGenerator.GetFloorObjectRectIntoOffset(other, out var cover, out var coverSize);
        var off = new Vector2(
            piece.X + size.X / 2f - cover.X - coverSize.X / 2f,
            piece.Y + size.Y / 2f - cover.Y - coverSize.Y / 2f
        );
        var view = Vector2.Normalize(new Vector2(MyRoomManager.I.CameraView.X, MyRoomManager.I.CameraView.Z));
        float reach = (coverSize.X + coverSize.Y + size.X + size.Y) / 4f,
            behind = Vector2.Dot(off, view),
            aside = MathF.Abs(off.X * view.Y - off.Y * view.X);
        return aside < reach && behind > (isInside ? -reach : 0) && behind < reach + cells;
    }

    /// <summary>The cells of a row, counted from the room's middle.</summary>
    IEnumerable<int> Cells => Enumerable.Range(-m_setting.GridSize / 2, m_setting.GridSize);

    /// <summary>Moves the piece to the nearest free place. Without one it stays, and the player has to find a place.</summary>
    void PutNearest(UserMyRoomObject info, RoomCell wanted, IEnumerable<(RoomCell Cell, int Direction)> places)
    {
        var best = (info.Cell, info.DirectionNum);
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
            if (!IsPlacementObject(info))
                continue;
            distance +=
                IsHidden(info) ? 2 * FarAway
                : IsClose(info) ? FarAway
                : 0;
            if (distance < nearest)
            {
                best = place;
                nearest = distance;
            }
        }
        Put(best);

        void Put((RoomCell Cell, int Direction) place)
        {
            info.Cell = place.Cell;
            info.DirectionNum = place.Direction;
        }
    }
}
