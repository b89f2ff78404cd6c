using Brevant.Net;

namespace Brevant;

// Finds the piece under the finger, and hides the parts of the room that cover it.
public partial class MyRoomObjectManager
{
    /// <summary>Squared, in points of the screen: a finger that moved further wasn't a tap.</summary>
    public const float TapDistanceSquared = 10;
    const float FadedAlpha = 0.5f;

    /// <summary>The robot is where one looks first, and a piece that is moved through him must not vanish in him.</summary>
    const float RobotShare = 0.5f;
    const int m_touchLayer = 1 << (int)Layer.ObjectOnMap;

    readonly List<Hit> m_Hits = [];
    readonly List<MyRoomObjectEditInstance> m_hideInstanceList = [];
    readonly List<SceneObject> m_hideWallList = [];

    /// <summary>The outline of the piece under edit, for its buttons.</summary>
    readonly Vector3[] m_rectPosition = new Vector3[4];
    Vector3 m_centerPosition;

    /// <summary>True when the finger went down on a piece, and when it was also released there without moving.</summary>
    public bool IsTouchOnInstance { get; private set; }
    public bool IsTouchReleaseOnInstance { get; private set; }

    public void OnTouchEvent(Vector3 position)
    {
        var touched = FindObjectFromScreenPoint(position);
        IsTouchOnInstance = touched is not null;
        if (touched is not null)
            TouchInstance(touched);
    }

    public void OnReleaseEvent(Vector3 position, Vector3 drag) =>
        IsTouchReleaseOnInstance =
            IsTouchOnInstance
            && drag.LengthSquared() < TapDistanceSquared
            && FindObjectFromScreenPoint(position) == EditInstance;

    /// <summary>Finds the furniture under the finger. What stands on a table comes before the table, even where the ray meets the table first.</summary>
    public MyRoomObjectEditInstance? FindObjectFromScreenPoint(Vector3 position)
    {
        MyRoomObjectEditInstance? first = null;
        foreach (var (instance, _) in FindAllFromScreenPoint(position))
        {
            if (!instance.IsTouchable)
                continue;
            if (first is null)
            {
                first = instance;
                SetupChildObjectList(RoomInfoList[first.Id], m_childInfoList);
            }
            else if (m_childInfoList.Exists(child => child.ManageId == instance.Id))
                return instance;
        }
        return first;
    }

    /// <summary>All furniture under a point of the screen, the nearest first, with the point where the ray meets it.</summary>
    IEnumerable<(MyRoomObjectEditInstance Instance, Vector3 Point)> FindAllFromScreenPoint(Vector3 position)
    {
        var (from, direction) = MyRoomCameraManager.I.ScreenRay(position);
        Physics.Ray(from, direction, m_Hits, layers: m_touchLayer);
        foreach (var hit in m_Hits)
            if (hit.Collider.Object.GetInParents<MyRoomObjectEditInstance>() is { } instance)
                yield return (instance, hit.Point);
    }

    /// <summary>Returns where a tap puts the piece under edit: on the free floor, or on a table at the free place nearest to the finger. Null on what can't carry it.</summary>
    public RoomCell? FindPlaceForTap(Vector3 position)
    {
        foreach (var (tapped, point) in FindAllFromScreenPoint(position))
        {
            // Such things count as a part of the wall or floor.
            if (tapped.Info.MyRoomObject is { IsWall: true } or { IsRug: true })
                continue;
            var below = MyRoomManager.I.PositionToFloorGrid(point);
            return EditInfo.MyRoomObject.IsRug ? below : FindPlaceOn(tapped.Info, below);
        }
        return MyRoomManager.I.ScreenPointToFloorGrid(position);
    }

    RoomCell? FindPlaceOn(UserMyRoomObject table, RoomCell wanted)
    {
        table.GetRect(out var corner, out var size);
        var trial = UserMyRoomObject.CreateEmpty();
        trial.Copy(EditInfo);
        trial.ParentManageId = table.ManageId;
        return (
            from x in Enumerable.Range(corner.X, size.X + 1)
            from z in Enumerable.Range(corner.Y, size.Y + 1)
            where FitsAt(x, z)
            orderby (x - wanted.X) * (x - wanted.X) + (z - wanted.Z) * (z - wanted.Z)
            select (RoomCell?)(x, wanted.Y, z)
        ).FirstOrDefault();

        bool FitsAt(int x, int z)
        {
            (trial.PositionX, trial.PositionZ) = (x, z);
            return GetUnderObjectId(trial) == table.ManageId && IsPlacementObject(trial);
        }
    }

    /// <summary>Height of the table under a point of the screen on which the piece under edit could stand; 0 without one.</summary>
    public float FindTopHeight(Vector3 position)
    {
        var highest = 0f;
        if (!EditInfo.MyRoomObject.IsUpper)
            return highest;
        var half = m_setting.GridSize / 2;
        foreach (var under in RoomInfoList.Values)
        {
            var height = under.MyRoomObject.Height * MyRoomUtility.ObjectHeightVolume;
            if (!under.MyRoomObject.IsUnder || height <= highest)
                continue;
            var cell = MyRoomManager.I.ScreenPointToFloorGrid(position, height);
            if (
                MyRoomFloorManager.I.GetAreaCoverPlacementFloor((cell.X + half, cell.Z + half), (1, 1))
                == under.ManageId
            )
                highest = height;
        }
        return highest;
    }

    /// <summary>Shows on all tables where this piece can stand.</summary>
    void SetInstanceMarkerActive(UserMyRoomObject info, bool isActive)
    {
        foreach (var instance in InstanceList.Values)
            if (!info.MyRoomObject.IsActor || instance.Info.MyRoomObject.CanDeploymentPelloma)
                instance.SetMarkerEnable(isActive && instance.Id != info.ManageId, info.ManageId);
    }

    /// <summary>Makes all pieces transparent but this one and what stands on it.</summary>
    void InstanceSetAlpha(UserMyRoomObject info, List<UserMyRoomObject> children, float alpha)
    {
        foreach (var instance in InstanceList.Values)
            if (instance.Id != info.ManageId && !children.Exists(child => child.ManageId == instance.Id))
                instance.SetAlpha(alpha < 1 && instance.Info.MyRoomObject.IsActor ? alpha * RobotShare : alpha);
    }

    public void EnableObjectTouch() => ObjectCallBack(instance => instance.SetEnableTouch(true));

    public void DisableObjectTouch() => ObjectCallBack(instance => instance.SetEnableTouch(false));

    public void DisableTouchWithoutTouchObject() =>
        ObjectCallBack(instance => instance.SetEnableTouch(instance.Id == OriginInfo.ManageId));

    /// <summary>Hides what stands between two cells, and the walls that one looks through.</summary>
    public void EnableHideArea(RoomCell l, RoomCell r)
    {
        DisableHideArea();
        var floor = MyRoomFloorManager.I;
        var half = m_setting.GridSize / 2;
        // The robot is two cells wide, also when one looks straight along a row of cells.
        FloorCell position = (Math.Min(l.X, r.X) + half - 1, Math.Min(l.Z, r.Z) + half - 1);
        FloorCell size = (Math.Max(1, Math.Abs(l.X - r.X)) + 1, Math.Max(1, Math.Abs(l.Z - r.Z)) + 1);
        var ids = new List<int>();
        floor.GetAreaPlacementFloorList(CellLayer.Furniture, position, size, ids);
        floor.GetAreaPlacementFloorList(CellLayer.OnFurniture, position, size, ids);
        // What he stands on stays, and nothing hovers over a hidden table.
        ids.Remove(GetActorInstance()?.Info.ParentManageId ?? 0);
        m_hideInstanceList.AddRange(
            InstanceList.Values.Where(piece => ids.Contains(piece.Id) || ids.Contains(piece.Info.ParentManageId))
        );
        foreach (var piece in m_hideInstanceList)
            piece.SetParent(m_hideRoot.Transform);
        floor.GetAreaWallList(position, size, m_hideWallList);
        foreach (
            var (side, isCrossed) in (ReadOnlySpan<(int, bool)>)
                [(0, r.Z < l.Z), (1, r.X < l.X), (2, l.Z < r.Z), (3, l.X < r.X)]
        )
            if (isCrossed)
                floor.GetDirectionWallList(side, m_hideWallList);
        foreach (var wall in m_hideWallList)
            wall.ActiveSelf = false;
    }

    public void DisableHideArea()
    {
        foreach (var instance in m_hideInstanceList)
            instance.SetParent(Transform);
        m_hideInstanceList.Clear();
        foreach (var wall in m_hideWallList)
            wall.ActiveSelf = true;
        m_hideWallList.Clear();
    }

    public void ShowAllObject(bool isShown) =>
        ObjectCallBack(instance => instance.SetParent(isShown ? Transform : m_hideRoot.Transform));

    public void RevertHitTranspanret() => ObjectCallBack(instance => instance.RevertHitTranspanret());

    /// <summary>Where the robot stands.</summary>
    public MyRoomObjectEditInstance? GetActorInstance() =>
        InstanceList.Values.FirstOrDefault(instance => instance.Info.MyRoomObject.IsActor);

    /// <summary>The robot's place and size in cells from the grid's corner; no size when there is no robot.</summary>
    public void GetActorPositionSize(out FloorCell position, out FloorCell size)
    {
        position = default;
        size = default;
        if (GetActorInstance() is { } actor)
            m_objectGenerator!.GetFloorObjectRectIntoOffset(actor.Info, out position, out size);
    }

    void CalculateObjectPosition(UserMyRoomObject info)
    {
        if (info.MyRoomObject.IsWall)
            CalculateWallObjectPosition(info);
        else
            CalculateFloorObjectPosition(info, m_objectGenerator!.GetUnderObjectHeight(info));
        m_centerPosition = (m_rectPosition[0] + m_rectPosition[1] + m_rectPosition[2] + m_rectPosition[3]) / 4;
    }

    void CalculateFloorObjectPosition(UserMyRoomObject info, int height)
    {
        info.GetRect(out var position, out var size);
        var y = height * MyRoomUtility.ObjectHeightVolume / m_setting.GridVolume;
        SetRect(
            new Vector3(position.X, y, position.Y),
            new Vector3(position.X + size.X, y, position.Y),
            new Vector3(position.X + size.X, y, position.Y + size.Y),
            new Vector3(position.X, y, position.Y + size.Y)
        );
    }

    void CalculateWallObjectPosition(UserMyRoomObject info)
    {
        m_objectGenerator!.GetWallObjectRect(info, out var p, out var s);
        SetRect(
            new Vector3(p.X, p.Y, p.Z),
            new Vector3(p.X + s.X, p.Y, p.Z + s.Z),
            new Vector3(p.X + s.X, p.Y + s.Y, p.Z + s.Z),
            new Vector3(p.X, p.Y + s.Y, p.Z)
        );
    }

    void SetRect(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        var cell = m_setting.GridVolume;
        m_rectPosition[0] = a * cell;
        m_rectPosition[1] = b * cell;
        m_rectPosition[2] = c * cell;
        m_rectPosition[3] = d * cell;
    }

    /// <summary>Returns the point below the piece under edit, in viewport coordinates (0 to 1).</summary>
    public Vector2 GetTouchObjectNearPosition()
    {
        var camera = MyRoomCameraManager.I.MainCamera;
        var lowest = 1f;
        foreach (var corner in m_rectPosition)
            lowest = Math.Min(lowest, camera.WorldToViewport(corner).Y);
        return new Vector2(camera.WorldToViewport(m_centerPosition).X, lowest);
    }
}
