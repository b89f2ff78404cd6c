/*
 * Keeps a record and an instance for each piece under one shared number, and turns records into
 * cell ranges that go to the room's grids through the callbacks in `ObjectParam`. `Initialize` has
 * to run first, as the rest relies on its parameter and root. `Setup` then registers each record,
 * which settles its parent and its cells, and only afterwards creates the instances, whose height
 * depends on that parent. An editor can also take these steps singly, so numbering, writing cells,
 * creating and removing are separate methods.
 */
using System.Collections;
using Brevant.Net;
using static Brevant.CellLayer;

namespace Brevant;

/// <summary>All furniture of a room: its records, what shows them, and the cells that each piece takes. Numbers are given out here and never used again.</summary>
public class MyRoomObjectGenerator<T>
    where T : MyRoomObjectInstance
{
    ObjectParam m_Param;
    SceneObject m_RootObject;
    readonly Dictionary<int, UserMyRoomObject> m_roomInfoList = [];
    readonly Dictionary<int, T> m_instanceList = [];
    int m_generateCount;

    public Dictionary<int, UserMyRoomObject> RoomInfoList => m_roomInfoList;
    public Dictionary<int, T> InstanceList => m_instanceList;

    public void Initialize(ObjectParam param, SceneObject owner)
    {
        m_Param = param;
        m_RootObject = new SceneObject("ObjectGen", owner);
    }

    /// <summary>Builds the furniture, after it is known what stands on what. With `isCreateWait` it ends when all models are loaded.</summary>
    public IEnumerator Setup(IReadOnlyList<UserMyRoomObject> infos, bool isCreateWait, Action? onComplete = null)
    {
        // Two passes are needed: a table late in the list can still become the parent of an
        // earlier piece, and the height is read at creation.
        foreach (var info in infos)
            RegisterRoomObjectInfo(info);
        foreach (var info in infos)
            CreateRoomObject(info);
        // Waits on a copy, because loading spans frames and a piece added meanwhile would break
        // enumeration of the dictionary.
        if (isCreateWait)
            foreach (var instance in m_instanceList.Values.ToArray())
                while (!instance.IsLoaded)
                    yield return null;
        // Without the wait this runs while models may still be loading.
        onComplete?.Invoke();
    }

    /// <summary>
    /// Counts from 1, so that 0 can mean "no piece" in `ParentManageId` and in area lookups.
    /// </summary>
    public int GenerateManageId() => ++m_generateCount;

    /// <summary>
    /// A new piece under edit counts too, from `InitializeRoomObject` on, though it has no cells
    /// yet.
    /// </summary>
    public int GetObjectCount() => m_roomInfoList.Count;

    /// <summary>True while there are no more pieces than the room can hold.</summary>
    public bool IsObjectLimit() => GetObjectCount() <= m_Param.Setting.ObjectMaxCount;

    public void RegisterRoomObjectInfo(UserMyRoomObject info)
    {
        InitializeRoomObject(info);
        WritePlacementDataFromRegister(info);
    }

    public void InitializeRoomObject(UserMyRoomObject info)
    {
        info.SetManageId(GenerateManageId());
        m_roomInfoList[info.ManageId] = info;
    }

    /// <summary>
    /// The height comes last, since `Initialize` builds the node that `SetHeight` moves.
    /// </summary>
    public void CreateRoomObject(UserMyRoomObject info) => CreateObject(info).SetHeight(GetUnderObjectHeight(info));

    /// <summary>
    /// The record needs its number first, as the instance is stored under it.
    /// </summary>
    public T CreateObject(UserMyRoomObject info)
    {
        var instance = new SceneObject("MyRoomObject").Add<T>();
        instance.Initialize(
            new()
            {
                Param = m_Param,
                Info = info,
                Parent = m_RootObject.Transform,
            }
        );
        return m_instanceList[info.ManageId] = instance;
    }

    /// <summary>
    /// Only forgets the piece. The caller frees its cells and destroys its scene object.
    /// </summary>
    public void Remove(int manageId)
    {
        m_roomInfoList.Remove(manageId);
        m_instanceList.Remove(manageId);
    }

    void WritePlacementDataFromRegister(UserMyRoomObject info)
    {
        // The area is searched before the piece writes its own cells, so it can't find itself.
        GetFloorObjectRectIntoOffset(info, out var position, out var size);
        if (info.MyRoomObject.IsUpper)
            info.ParentManageId = m_Param.OnGetAreaFirstPlacementFloor(position, size);
        // Objects that were registered before their table are put on it now.
        if (info.MyRoomObject.IsUnder)
            while (m_Param.OnGetAreaFirstPlacementFloor(position, size) is not 0 and var id)
            {
                // Frees the cells under the old parent and writes them under the new one, then the
                // loop searches again, so several pieces can be taken up by one table.
                var upper = m_roomInfoList[id];
                RemovePlacementData(upper);
                upper.ParentManageId = info.ManageId;
                WritePlacementData(upper);
            }
        WritePlacementData(info);
    }

    public void WritePlacementData(UserMyRoomObject info)
    {
        if (info.MyRoomObject.IsWall)
        {
            GetWallObjectRectIntoOffset(info, out var wallPosition, out var wallSize);
            m_Param.OnAddPlacementWallData(info.WallLayer, info.ManageId, wallPosition, wallSize);
            return;
        }
        GetFloorObjectRectIntoOffset(info, out var position, out var size);
        if (info.MyRoomObject.IsUnder)
            WriteObjectMap(info, position, size);
        m_Param.OnWritePlacementFloorData(info.FloorLayer, info.ManageId, position, size);
    }

    /// <summary>Frees the cells of the piece and of what stands on it. Callers that keep the latter write its cells again.</summary>
    public void RemovePlacementData(UserMyRoomObject info)
    {
        // The record must still hold the place and direction with which its cells were written, so
        // an edit frees the old record before copying the new values into it.
        if (info.MyRoomObject.IsWall)
        {
            GetWallObjectRectIntoOffset(info, out var wallPosition, out var wallSize);
            m_Param.OnSubPlacementWallData(info.WallLayer, info.ManageId, wallPosition, wallSize);
            return;
        }
        GetFloorObjectRectIntoOffset(info, out var position, out var size);
        // Clearing the whole top also lifts the blocks set by `WriteObjectMap`.
        if (info.MyRoomObject.IsUnder)
            m_Param.OnWritePlacementFloorData(OnFurniture, Free, position, size);
        m_Param.OnWritePlacementFloorData(info.FloorLayer, Free, position, size);
    }

    void WriteObjectMap(UserMyRoomObject info, FloorCell position, FloorCell size)
    {
        // Without a map no part of the top is blocked.
        if (!info.MyRoomObject.IsExistMapping)
            return;
        for (var x = 0; x < size.X; x++)
        for (var y = 0; y < size.Y; y++)
        {
            var (u, v) = MyRoomUtility.LocalToObjectMapPosition(info, (x, y), size);
            // The flags lie row by row in the piece's own width, whatever its turn: with width 3,
            // (2, 1) is flag 5.
            if (!info.MyRoomObject.TopDeploymentFlags[u + v * info.MyRoomObject.Width])
                m_Param.OnWriteIndividualPlacementFloorData(OnFurniture, Blocked, position.X + x, position.Y + y);
        }
    }

    /// <summary>
    /// Throws if the parent's record is already gone, so clear `ParentManageId` before asking.
    /// </summary>
    public int GetUnderObjectHeight(UserMyRoomObject info) =>
        info.IsExistParent ? m_roomInfoList[info.ParentManageId].MyRoomObject.Height : 0;

    /// <summary>The piece's place and size, in cells from the grid's corner.</summary>
    public void GetFloorObjectRectIntoOffset(UserMyRoomObject info, out FloorCell position, out FloorCell size)
    {
        info.GetRect(out position, out size);
        // Records count from the middle of the grid: with a size of 20, cell -10 becomes 0.
        var half = m_Param.Setting.GridSize / 2;
        position = (position.X + half, position.Y + half);
    }

    /// <summary>A box one cell thick: its width runs along the wall, its depth up it.</summary>
    public void GetWallObjectRect(UserMyRoomObject info, out RoomCell position, out RoomCell size)
    {
        int width = info.MyRoomObject.Width,
            depth = info.MyRoomObject.Depth;
        var isAlongX = info.Direction is MyRoomObjectDirection.Forward or MyRoomObjectDirection.Back;
        size = isAlongX ? (width, depth, 1) : (1, depth, width);
        // The recorded cell is the middle of the width: width 4 at X 5, facing forward, covers X 3
        // to 6.
        position = (
            info.PositionX - (isAlongX ? width / 2 : 0),
            info.PositionY,
            info.PositionZ - (isAlongX ? 0 : width / 2)
        );
    }

    public void GetWallObjectRectIntoOffset(UserMyRoomObject info, out RoomCell position, out RoomCell size)
    {
        GetWallObjectRect(info, out position, out size);
        var half = m_Param.Setting.GridSize / 2;
        // Y stays as recorded; only the two floor axes are counted from the middle.
        position = (position.X + half, position.Y, position.Z + half);
    }

    /// <summary>
    /// The callback must not add pieces, which would break the enumeration.
    /// </summary>
    public void ObjectCallBack(Action<T> callback)
    {
        foreach (var instance in m_instanceList.Values)
            callback(instance);
    }

    public void Dispose()
    {
        m_roomInfoList.Clear();
        m_instanceList.Clear();
        // Takes along the pieces that still hang below the root.
        m_RootObject.Destroy();
    }
}
