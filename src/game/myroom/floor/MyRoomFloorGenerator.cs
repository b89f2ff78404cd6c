/*
 * Creates the blocks of a room and derives walls, edit flags and placement cells from a map of
 * open blocks. Initialize has to come first, since the rest needs its parameters and root objects;
 * Setup then loads prefabs and materials and calls CreateFloor. Later changes go through
 * ApplyFloorMapping, which compares the new map with the last one. The blocks call back into the
 * generator for their tiles and walls, so that it knows all renderers when a material changes.
 */
using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Builds a room's floor and walls, block by block, and keeps the maps of what stands where.</summary>
public partial class MyRoomFloorGenerator<T>
    where T : MyRoomFloorInstance
{
    /// <summary>
    /// SetupWall computes 3 * left end + right end, each from 0 to 2, which gives shapes 0 to 8.
    /// </summary>
    const int WallShapes = 9;

    FloorParam m_Param;
    SceneObject m_RootObject;
    SceneObject m_TileRoot,
        m_WallRoot;
    SceneObject m_TilePrefab;
    readonly SceneObject[] m_WallPrefab = new SceneObject[WallShapes];
    /// <summary>
    /// Empty until CreateFloor, so ObjectCallBack does nothing before that.
    /// </summary>
    T[,] m_FloorInstance = new T[0, 0];
    MyRoomFloorInfo[,] m_FloorInfo = new MyRoomFloorInfo[0, 0];

    /// <summary>The map of open blocks that was applied last.</summary>
    sbyte[]? m_UnlockMap;

    public SceneObject TileRoot => m_TileRoot;
    public SceneObject WallRoot => m_WallRoot;
    public MyRoomDecoration? TileDecoration { get; set; }
    public MyRoomDecoration? WallDecoration { get; set; }
    public T[,] FloorInstance => m_FloorInstance;
    public MyRoomFloorInfo[,] FloorInfo => m_FloorInfo;

    MyRoomFloorSetting Setting => m_Param.Setting;

    public void Initialize(FloorParam param, SceneObject parent)
    {
        m_Param = param;
        m_RootObject = new SceneObject("FloorGen", parent);
        m_TileRoot = new SceneObject("TileRoot", m_RootObject);
        m_WallRoot = new SceneObject("WallRoot", m_RootObject);
    }

    public IEnumerator Setup(
        UserMyRoomDecorationSet decorations,
        sbyte[] unlockMap,
        bool isCreateReference,
        Action? onComplete = null
    )
    {
        // The order matters: tiles and walls are copies of the prefabs and take the current
        // materials as they are created.
        yield return SetupPrefab();
        yield return SetupDecoration(decorations);
        CreateFloor(unlockMap);
        if (isCreateReference)
            CreateReferenceWall();
        onComplete?.Invoke();
    }

    /// <summary>All are loaded at the same time.</summary>
    public IEnumerator SetupPrefab()
    {
        // ToArray runs the query at once, so all ten loads have begun before the loop waits for
        // the first.
        var loads = Enumerable
            .Range(0, WallShapes + 1)
            .Select(i => i == 0 ? "Tile" : $"Wall{i:D2}")
            .Select(name =>
                ResourceManager.I.Load<SceneObject>($"MyRoom/Floor/{name}").AddOwner(m_RootObject.Transform).ToFuture()
            )
            .ToArray();
        for (var i = 0; i < loads.Length; i++)
        {
            yield return loads[i].WaitForCompletion();
            // Wall names count from 1 and shapes from 0: load 8 is Wall08 and becomes shape 7.
            if (i == 0)
                m_TilePrefab = loads[i].Value;
            else
                m_WallPrefab[i - 1] = loads[i].Value;
        }
    }

    public void CreateFloor(sbyte[] unlockMap)
    {
        CreatePlaceInfo();
        m_FloorInfo = new MyRoomFloorInfo[Setting.BlockSize, Setting.BlockSize];
        m_FloorInstance = new T[Setting.BlockSize, Setting.BlockSize];
        for (var x = 0; x < Setting.BlockSize; x++)
        for (var y = 0; y < Setting.BlockSize; y++)
        {
            // Maps are stored row by row: with BlockSize 4, block (1, 2) has index 2 * 4 + 1 = 9.
            var index = y * Setting.BlockSize + x;
            m_FloorInfo[x, y] = new() { Index = index, IsFix = Setting.DefaultUnlockMap[index] != 0 };
            var block = m_FloorInstance[x, y] = new SceneObject("MyRoomFloor").Add<T>();
            // Set before ApplyFloorMapping below, which makes the blocks ask for their walls.
            block.OnCreateTile = CreateTileObject;
            block.OnCreateWall = CreateWallObject;
            block.OnRemoveWall = RemoveWallObject;
            block.Initialize(Setting, m_RootObject, x, y);
        }
        ApplyFloorMapping(unlockMap);
    }

    /// <summary>Opens and closes blocks. Walls stand wherever the open floor ends.</summary>
    public void ApplyFloorMapping(sbyte[] unlockMap)
    {
        // Checked before anything is written, so a map of the wrong length leaves the floor as it
        // was.
        if (unlockMap.Length != m_FloorInfo.Length)
            throw new ArgumentException($"{unlockMap.Length} blocks for a floor of {m_FloorInfo.Length}");
        // A pass of its own, because the next one reads the neighbours' IsOpen and sets their
        // IsPlusEnable; clearing that flag there would wipe marks made by earlier blocks.
        foreach (var info in m_FloorInfo)
        {
            info.IsOpen = unlockMap[info.Index] != 0;
            info.IsPlusEnable = false;
        }
        for (var x = 0; x < Setting.BlockSize; x++)
        for (var y = 0; y < Setting.BlockSize; y++)
        {
            var info = m_FloorInfo[x, y];
            for (var side = 0; side < 4; side++)
            {
                var (dx, dy) = MyRoomUtility.RotateVector((0, 1), side);
                // Beyond the grid IsOpenFloor is false, so an open block at the edge gets a wall
                // there, but there is no neighbour to mark.
                var isWall = info.IsOpen && !IsOpenFloor(x + dx, y + dy);
                if (isWall && !Setting.IsAreaOver(x + dx, y + dy))
                    m_FloorInfo[x + dx, y + dy].IsPlusEnable = true;
                // Also called without a wall, to remove one left from the last map.
                SetupWall(x, y, side, isWall);
            }
            // Writing a block's cells erases the numbers of the pieces on it, so blocks whose
            // value stayed the same are left alone. The first map writes them all.
            if (m_UnlockMap is null || m_UnlockMap[info.Index] != unlockMap[info.Index])
                ChangePlacement(x, y, info.IsOpen);
            info.IsMinusEnable = info.IsOpen && !info.IsFix;
            m_FloorInstance[x, y].SetTile(info.IsOpen);
        }
        // Keeps the array itself, so the next call needs another array: one changed in place would
        // be compared with itself and show no difference.
        m_UnlockMap = unlockMap;
    }

    public bool IsOpenFloor(int x, int y) => !Setting.IsAreaOver(x, y) && m_FloorInfo[x, y].IsOpen;

    public void ObjectCallBack(Action<T> callback)
    {
        foreach (var block in m_FloorInstance)
            callback(block);
    }

    public void Dispose()
    {
        // The materials are copies made with `new`, not children of the root, so they are freed
        // separately.
        DisposeMaterials();
        m_RootObject.Destroy();
    }

    SceneObject CreateTileObject(Transform block)
    {
        var tile = m_TilePrefab.Copy(m_TileRoot);
        tile.SetLayer(m_Param.TileLayer, true);
        tile.Transform.Place(block.Position, block.Rotation);
        // Gives the tile the shared material and lists its renderer, so that ChangeTileMaterial
        // reaches it later.
        AddTile(tile.GetInChildren<Renderer>()!);
        return tile;
    }
}
