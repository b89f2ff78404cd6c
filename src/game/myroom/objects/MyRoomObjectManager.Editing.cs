using Brevant.Net;
using Quorix.FutureEx;
using ObjectSelect = Brevant.MyRoomConstants.ObjectSelect;

namespace Brevant;

// One piece at a time: opened, moved and turned, then confirmed, taken back or put into storage.
public partial class MyRoomObjectManager
{
    readonly List<UserMyRoomObject> m_childInfoList = [];

    /// <summary>Where the piece under edit comes from.</summary>
    ObjectSelect m_selectMode;
    bool m_isEditPlacement;

    /// <summary>Place and direction of the piece when a step of the edit began.</summary>
    public RoomCell EditPosition { get; private set; }
    public int EditDirection { get; private set; }

    /// <summary>Height in the world of what the piece stood on.</summary>
    public float EditHeight { get; private set; }

    /// <summary>The piece under edit: its own record, the copy that moves, and what shows it.</summary>
    public UserMyRoomObject OriginInfo { get; private set; }
    public UserMyRoomObject EditInfo { get; } = UserMyRoomObject.CreateEmpty();
    public MyRoomObjectEditInstance? EditInstance { get; private set; }

    /// <summary>The piece can stand where it is now.</summary>
    public bool IsTouchObjectPlacement => m_isEditPlacement;
    public bool IsTouchObjectCategoryWall => EditInfo.MyRoomObject.IsWall;
    public bool IsTouchObjectActor => EditInfo.MyRoomObject.IsActor;
    public bool IsTouchObjectFromPlacement => m_selectMode == ObjectSelect.Placement;

    /// <summary>The piece is only tried, and not bought yet.</summary>
    public bool IsTouchObjectFromTemporary => m_selectMode == ObjectSelect.Temporary;

    public void SetObjectSelectMode(ObjectSelect mode) => m_selectMode = mode;

    /// <summary>Does nothing while another piece is open.</summary>
    public void TouchInstance(MyRoomObjectEditInstance instance)
    {
        if (EditInstance is not null)
            return;
        EditInstance = instance;
        OriginInfo = RoomInfoList[instance.Id];
        EditInfo.Copy(OriginInfo);
        SaveEditData();
    }

    public void TouchActorInstance()
    {
        if (GetActorInstance() is { } actor)
            TouchInstance(actor);
    }

    /// <summary>A new piece, opened for editing where it fits best.</summary>
    public void RegisterRoomObjectInfoFromTemporary(uint id)
    {
        var info = UserMyRoomObject.CreateFromTemporary(id);
        info.UserMyRoomObjectId = "";
        PlaceNew(info);
        SetupRoomObjectInfoFromTemporary(info);
    }

    /// <summary>Opens a new piece at the place that it has already. It takes no cells before it is confirmed.</summary>
    public void SetupRoomObjectInfoFromTemporary(UserMyRoomObject info)
    {
        m_objectGenerator!.InitializeRoomObject(info);
        TouchInstance(m_objectGenerator.CreateObject(info));
    }

    public void SetupTouchChildObject() => SetupChildObjectList(EditInfo, m_childInfoList);

    void SetupChildObjectList(UserMyRoomObject info, List<UserMyRoomObject> list)
    {
        list.Clear();
        if (info.MyRoomObject.IsUnder)
            foreach (var other in RoomInfoList.Values)
                if (other.ParentManageId == info.ManageId)
                    list.Add(other);
    }

    /// <summary>What stands on it is lifted, moved and turned with it.</summary>
    public void SelectTouchObject(bool isSelected)
    {
        if (EditInstance is not { } instance)
            return;
        if (!isSelected)
        {
            instance.Select(false);
            m_childInfoList.ForEach(PutDown);
            m_marker!.DetachParentObject();
            return;
        }
        // Attaches them to the piece before it is lifted.
        foreach (var child in m_childInfoList)
            InstanceList[child.ManageId].SetParent(instance.HeightRoot);
        instance.Select(true);
        m_marker!.AttachParentObject(EditInfo, instance.PivotRoot);
        PutOnUnderObject();
        ApplyPlacementObject(EditInfo);
        SetInstanceMarkerActive(EditInfo, EditInfo.MyRoomObject.IsUpper);
        InstanceSetAlpha(EditInfo, m_childInfoList, FadedAlpha);
    }

    /// <summary>Returns whether the piece moved. It stays within the open part of the floor.</summary>
    public bool MoveTouchFloorObject(RoomCell target)
    {
        target = ConvertSafePosition(EditInfo, target);
        if (target == EditInfo.Cell)
            return false;
        EditInfo.Cell = target;
        PutOnUnderObject();
        EditInstance!.MoveFloor(target.X, target.Y, target.Z);
        ApplyPlacementObject(EditInfo);
        return true;
    }

    public bool MoveTouchWallObject(RoomCell cell, int direction)
    {
        EditInfo.Cell = cell;
        EditInfo.DirectionNum = direction;
        EditInstance!.MoveWall(cell.X, cell.Y, cell.Z, direction);
        EditInstance.Rotate(direction, isImmediate: true);
        EditInstance.SetHeight(m_objectGenerator!.GetUnderObjectHeight(EditInfo));
        ApplyPlacementObject(EditInfo);
        return true;
    }

    public void RotateTouchObject(int direction)
    {
        EditInfo.DirectionNum = direction;
        EditInstance!.Rotate(direction, isImmediate: false);
        PutOnUnderObject();
        ApplyPlacementObject(EditInfo);
    }

    void PutOnUnderObject()
    {
        EditInfo.ParentManageId = GetUnderObjectId(EditInfo);
        EditInstance!.SetHeight(m_objectGenerator!.GetUnderObjectHeight(EditInfo));
    }

    /// <summary>Moves a wanted place so far that the whole piece lies within the open part of the floor.</summary>
    public RoomCell ConvertSafePosition(UserMyRoomObject info, RoomCell target)
    {
        var (lowBlock, blocks) = MyRoomFloorManager.I.GetFloorRect();
        info.GetRect(out var corner, out var size);
        return (
            target.X + Shift(corner.X + target.X - info.PositionX, size.X, lowBlock.X, blocks.X),
            target.Y,
            target.Z + Shift(corner.Y + target.Z - info.PositionZ, size.Y, lowBlock.Y, blocks.Y)
        );

        int Shift(int from, int length, int firstBlock, int moreBlocks)
        {
            var low = m_setting.BlockPerGrid * firstBlock - m_setting.GridSize / 2;
            var high = low + m_setting.BlockPerGrid * (moreBlocks + 1);
            return from + length > high ? high - length - from
                : from < low ? low - from
                : 0;
        }
    }

    /// <summary>Returns the number of the table on which the piece would stand, else 0.</summary>
    public int GetUnderObjectId(UserMyRoomObject info)
    {
        if (!info.MyRoomObject.IsUpper)
            return 0;
        m_objectGenerator!.GetFloorObjectRectIntoOffset(info, out var position, out var size);
        if (FindPlacementUnderObject(info, position, size) is not { MyRoomObject.IsUnder: true } under)
            return 0;
        return info.MyRoomObject.IsActor && !under.MyRoomObject.CanDeploymentPelloma ? 0 : under.ManageId;
    }

    UserMyRoomObject? FindPlacementUnderObject(UserMyRoomObject info, FloorCell position, FloorCell size)
    {
        var id = MyRoomFloorManager.I.GetAreaCoverPlacementFloor(position, size);
        return id == 0 || id == info.ManageId ? null : RoomInfoList.GetValueOrDefault(id);
    }

    void ApplyPlacementObject(UserMyRoomObject info)
    {
        m_isEditPlacement = IsPlacementObject(info);
        m_marker!.SetEnable(m_isEditPlacement);
    }

    /// <summary>Returns whether the piece can stand there. The lists name blocks that are about to close and to open.</summary>
    public bool IsPlacementObject(
        UserMyRoomObject info,
        IReadOnlyCollection<int>? closing = null,
        IReadOnlyCollection<int>? opening = null
    )
    {
        var floor = MyRoomFloorManager.I;
        if (info.MyRoomObject.IsWall)
        {
            m_objectGenerator!.GetWallObjectRectIntoOffset(info, out var wallPosition, out var wallSize);
            return floor.IsCheckPlacementWall(
                info.WallLayer,
                info.ManageId,
                wallPosition,
                wallSize,
                info.Direction,
                closing,
                opening
            );
        }
        m_objectGenerator!.GetFloorObjectRectIntoOffset(info, out var position, out var size);
        return floor.IsCheckPlacementFloor(info.FloorLayer, info.ManageId, position, size, closing, opening);
    }

    /// <summary>Returns whether the server must be told.</summary>
    public bool ConfirmTouchObject()
    {
        if (IsTouchObjectFromTemporary)
            return false;
        MyRoomPlaceEffect.Create(EditInstance!, m_setting);
        var isChanged = !IsTouchObjectFromPlacement || IsDirtyObject(OriginInfo, EditInfo);
        if (IsTouchObjectFromPlacement)
            m_objectGenerator!.RemovePlacementData(OriginInfo);
        else
            m_sort?.SubStoreItem(EditInfo);
        m_objectGenerator!.WritePlacementData(EditInfo);
        if (IsTouchObjectFromPlacement)
            UpdateChildObject(OriginInfo, EditInfo);
        OriginInfo.Copy(EditInfo);
        return isChanged;
    }

    static bool IsDirtyObject(UserMyRoomObject a, UserMyRoomObject b) => (a.Cell, a.Direction) != (b.Cell, b.Direction);

    /// <summary>Puts what stands on the piece where it belongs after a move and quarter turns: as far from its middle as before.</summary>
    void UpdateChildObject(UserMyRoomObject origin, UserMyRoomObject edit)
    {
        var turns = (edit.DirectionNum - origin.DirectionNum + 4) % 4;
        var (before, after) = (DoubledMiddle(origin), DoubledMiddle(edit));
        foreach (var child in m_childInfoList)
        {
            var from = DoubledMiddle(child);
            var way = MyRoomUtility.RotateVector((from.X - before.X, from.Y - before.Y), turns);
            child.DirectionNum = (child.DirectionNum + turns) % 4;
            from = DoubledMiddle(child);
            child.PositionX += (after.X + way.X - from.X) / 2;
            child.PositionZ += (after.Y + way.Y - from.Y) / 2;
            m_objectGenerator!.WritePlacementData(child);
        }

        // The middle of an odd number of cells lies within one.
        static FloorCell DoubledMiddle(UserMyRoomObject info)
        {
            info.GetRect(out var corner, out var size);
            return (2 * corner.X + size.X, 2 * corner.Y + size.Y);
        }
    }

    /// <summary>Removes a new piece, or returns one of the room to its place.</summary>
    public void CancelTouchObject()
    {
        if (IsTouchObjectFromPlacement)
        {
            ResetTouchObject();
            SelectTouchObject(false);
            return;
        }
        RemoveRoomObject(OriginInfo);
        m_marker!.DetachParentObject();
        EditInstance!.Remove(isImmediate: false);
    }

    void ResetTouchObject() => PutInstance(EditInstance!, OriginInfo);

    void PutInstance(MyRoomObjectEditInstance instance, UserMyRoomObject info)
    {
        instance.Place(info);
        instance.SetHeight(m_objectGenerator!.GetUnderObjectHeight(info));
    }

    public void StoreTouchObject()
    {
        var instance = EditInstance!;
        MyRoomStoreEffect
            .Create(instance, m_setting)
            .FutureRemove.ObserveSuccess(_ => instance.Remove(isImmediate: true));
        m_sort?.AddStoreItem(OriginInfo);
        m_objectGenerator!.RemovePlacementData(OriginInfo);
        RemoveRoomObject(OriginInfo);
        foreach (var child in m_childInfoList)
            DropObject(child);
        m_marker!.DetachParentObject();
    }

    void StoreObject(UserMyRoomObject info)
    {
        m_sort?.AddStoreItem(info);
        m_objectGenerator!.RemovePlacementData(info);
        var instance = InstanceList[info.ManageId];
        RemoveRoomObject(info);
        instance.Remove(isImmediate: false);
    }

    /// <summary>Stores furniture that can't stay when these blocks close and open. Returns the server's ids.</summary>
    public string[] StoreObjectsByFloorLockUnLock(IReadOnlyCollection<int>? closing, IReadOnlyCollection<int>? opening)
    {
        var stored = RoomInfoList.Values.Where(info => !IsPlacementObject(info, closing, opening)).ToArray();
        var dropped = RoomInfoList
            .Values.Except(stored)
            .Where(info => stored.Any(under => under.ManageId == info.ParentManageId))
            .ToArray();
        foreach (var info in stored)
            StoreObject(info);
        foreach (var info in dropped)
            DropObject(info);
        return [.. stored.Select(info => info.UserMyRoomObjectId)];
    }

    /// <summary>Puts a piece from what it stood on onto the floor below.</summary>
    void DropObject(UserMyRoomObject info)
    {
        info.ParentManageId = 0;
        m_objectGenerator!.WritePlacementData(info);
        PutDown(info);
    }

    /// <summary>Puts a piece on its own feet again, where its record says.</summary>
    void PutDown(UserMyRoomObject info)
    {
        var instance = InstanceList[info.ManageId];
        instance.Transform.SetParent(Transform, keepWorldPlace: false);
        instance.Transform.LocalRotation = Quaternion.Identity;
        PutInstance(instance, info);
    }

    /// <summary>Clears the state of the edit, however that ended.</summary>
    public void ClearTouchObject()
    {
        if (EditInstance is not null)
        {
            InstanceSetAlpha(EditInfo, m_childInfoList, 1);
            SetInstanceMarkerActive(EditInfo, false);
        }
        EditInstance = null;
    }

    public void SaveEditData()
    {
        EditPosition = EditInfo.Cell;
        EditDirection = EditInfo.DirectionNum;
        EditHeight = m_objectGenerator!.GetUnderObjectHeight(EditInfo) * MyRoomUtility.ObjectHeightVolume;
        CalculateObjectPosition(EditInfo);
    }

    /// <summary>Returns the placements to send to the server: the piece first, then all that stands on it.</summary>
    public string[] GenerateEditString() =>
        [EditInfo.GenerateEditString(), .. m_childInfoList.Select(child => child.GenerateEditString())];

    /// <summary>The server's id of what the piece stands on, or its own when others stand on it.</summary>
    public string GetParentObjectID() =>
        m_childInfoList.Count > 0 ? EditInfo.UserMyRoomObjectId
        : EditInfo.IsExistParent ? RoomInfoList[EditInfo.ParentManageId].UserMyRoomObjectId
        : "";
}
