/*
 * Gives access to a room's floor and walls, most of it by passing calls on to the `FloorGenerator`
 * that `Initialize` creates. `Setup` is a coroutine: it lets the generator build the blocks, then
 * hides the grids and creates the edit controllers, which read the finished blocks. The rest
 * switches roots on and off, copies grids and markers from prefabs, and measures the open floor.
 * `GetFloorRect` is the base of these measures: size, centre and room middle are derived from it
 * on each call, so they follow the floor as it changes.
 */
using System.Collections;
using Brevant.Net;
using Quorix;

namespace Brevant;

/// <summary>A room's floor and walls, for all who need them. Order of use: `Initialize`, `Setup` to its end, then the furniture.</summary>
public partial class MyRoomFloorManager : Singleton<MyRoomFloorManager>
{
    /// <summary>The distance of grids and markers to the floor and the walls.</summary>
    const float MarkerHeight = 0.012f;

    SceneObject m_lockGridPrefab,
        m_unlockGridPrefab,
        m_plusMarkerPrefab,
        m_minusMarkerPrefab,
        m_wallGridPrefab;
    SceneObject m_lockGridRoot,
        m_unlockGridRoot,
        m_wallGridRoot;
    MyRoomFloorSetting m_setting;
    MyRoomFloorGenerator<MyRoomFloorEditInstance>? m_floorGenerator;

    /// <summary>
    /// Null before `Initialize` despite its type, so nothing that reaches the floor may be called
    /// earlier.
    /// </summary>
    public MyRoomFloorGenerator<MyRoomFloorEditInstance> FloorGenerator => m_floorGenerator!;

    public void Initialize(FloorParam param)
    {
        m_setting = param.Setting;
        m_floorGenerator = new();
        m_floorGenerator.Initialize(param, Object);
    }

    public IEnumerator Setup(UserMyRoomDecorationSet decorations, sbyte[] unlockMap)
    {
        yield return FloorGenerator.Setup(decorations, unlockMap, isCreateReference: true);
        // Has to wait for the generator, since `SetupEditCtrl` takes the floor info and the block
        // instances from it.
        CreateEditFloor();
    }

    /// <summary>
    /// Leaves all three grids hidden and replaces both edit controllers, so `SetupEditMode` is
    /// needed again before the next touch.
    /// </summary>
    public void CreateEditFloor()
    {
        SetLockGridEnable(false);
        SetUnlockGridEnable(false);
        SetWallGridEnable(false);
        SetupEditCtrl();
    }

    /// <summary>
    /// The generator is missing if the object goes before `Initialize` was called.
    /// </summary>
    protected override void OnRelease() => m_floorGenerator?.Dispose();

    // Operations on the floor for other classes.

    public void ApplyFloorMapping(sbyte[] unlockMap) => FloorGenerator.ApplyFloorMapping(unlockMap);

    public void ObjectCallBack(Action<MyRoomFloorEditInstance> callback) => FloorGenerator.ObjectCallBack(callback);

    public void WritePlacementFloorData(int layer, int value, FloorCell position, FloorCell size) =>
        FloorGenerator.WritePlacementFloorData(layer, value, position, size);

    public void WriteIndividualPlacementFloorData(int layer, int value, int x, int y) =>
        FloorGenerator.WriteIndividualPlacementFloorData(layer, value, x, y);

    public void AddPlacementWallData(int layer, int value, RoomCell position, RoomCell size) =>
        FloorGenerator.AddPlacementWallData(layer, value, position, size);

    public void SubPlacementWallData(int layer, int value, RoomCell position, RoomCell size) =>
        FloorGenerator.SubPlacementWallData(layer, value, position, size);

    public int GetAreaFirstPlacementFloor(FloorCell position, FloorCell size) =>
        FloorGenerator.GetAreaFirstPlacementFloor(position, size);

    // What shows.

    public void SetTileEnable(bool isEnable) => FloorGenerator.TileRoot.ActiveSelf = isEnable;

    public void SetWallEnable(bool isEnable) => FloorGenerator.WallRoot.ActiveSelf = isEnable;

    public void SetLockGridEnable(bool isEnable) => m_lockGridRoot.ActiveSelf = isEnable;

    public void SetUnlockGridEnable(bool isEnable) => m_unlockGridRoot.ActiveSelf = isEnable;

    public void SetWallGridEnable(bool isEnable) => m_wallGridRoot.ActiveSelf = isEnable;

    /// <summary>Applies the walls' transparency to those that were added since.</summary>
    public void ApplyWallTransparent()
    {
        // A side's entry can be null, here and in the two methods below, and is then skipped.
        foreach (var side in FloorGenerator.WallTransparent)
            side?.ApplyTransparency();
    }

    public void SetWallTransparentDuration(float seconds)
    {
        foreach (var side in FloorGenerator.WallTransparent)
            side?.ChangeDuration(seconds);
    }

    /// <summary>How far a side must turn away from the camera to fade.</summary>
    public void SetWallTransparentThreshold(float threshold)
    {
        foreach (var side in FloorGenerator.WallTransparent)
            side?.ChangeThreshold(threshold);
    }

    /// <summary>While blocks are opened and closed, the walls are hidden and the closed blocks can be seen.</summary>
    public void SetEditDisp(bool isEnable)
    {
        SetWallEnable(!isEnable);
        SetLockGridEnable(isEnable);
    }

    public SceneObject CreateLockGridObject(Transform block) => CreateGrid(m_lockGridPrefab, m_lockGridRoot, block);

    public SceneObject CreateUnlockGridObject(Transform block) =>
        CreateGrid(m_unlockGridPrefab, m_unlockGridRoot, block);

    public SceneObject CreatePlusMarkerObject(Transform block) => CreateMarker(m_plusMarkerPrefab, block);

    public SceneObject CreateMinusMarkerObject(Transform block) => CreateMarker(m_minusMarkerPrefab, block);

    /// <summary>
    /// The offset runs along the wall's own z axis, so that the lattice stands off the surface
    /// whichever way the wall is turned. Each side has a root of its own, by which `MyRoomWallGrid`
    /// shows or hides its lattices together.
    /// </summary>
    public SceneObject CreateWallGridObject(Transform wall, int side) =>
        m_wallGridPrefab.Copy(
            wall.Position + wall.DirectionToWorld(new Vector3(0, 0, MarkerHeight)),
            wall.Rotation,
            m_wallGridRoot.GetOrAdd<MyRoomWallGrid>().RootOf(side)
        );

    public void RemoveWallGridObject(SceneObject grid, int side) => grid.Destroy();

    /// <summary>
    /// Grids hang under a common root, so that one switch hides them all. Their place is therefore
    /// taken from the block in world space, and they do not turn with it.
    /// </summary>
    static SceneObject CreateGrid(SceneObject prefab, SceneObject root, Transform block) =>
        prefab.Copy(block.Position + MarkerHeight * Vector3.UnitY, Quaternion.Identity, root);

    /// <summary>
    /// Unlike a grid, a marker is placed relative to its block, so only the height is set.
    /// </summary>
    static SceneObject CreateMarker(SceneObject prefab, Transform block)
    {
        var marker = prefab.Copy(block);
        marker.Transform.LocalPosition = MarkerHeight * Vector3.UnitY;
        return marker;
    }

    // The extent of the open floor.

    /// <summary>The first open column and row, and how many columns and rows follow them, in blocks.</summary>
    public (FloorCell Position, FloorCell Size) GetFloorRect()
    {
        // Starts with the limits reversed, so that the first open block replaces both. With 8
        // blocks on a side and only columns 4 to 6 and rows 3 to 4 open, the result is position
        // (4, 3) and size (2, 1). With no open block the limits stay reversed and the size is (-7,
        // -7), so callers need at least one.
        var (low, high) = ((X: m_setting.BlockSize - 1, Y: m_setting.BlockSize - 1), (X: 0, Y: 0));
        for (var x = 0; x < m_setting.BlockSize; x++)
        for (var y = 0; y < m_setting.BlockSize; y++)
            if (FloorGenerator.IsOpenFloor(x, y))
            {
                low = (Math.Min(low.X, x), Math.Min(low.Y, y));
                high = (Math.Max(high.X, x), Math.Max(high.Y, y));
            }
        return (low, (high.X - low.X, high.Y - low.Y));
    }

    public Vector2 GetFloorSize()
    {
        var (_, size) = GetFloorRect();
        // The + 1 turns the distance between first and last block into a count: columns 4 to 6
        // give a size of 2, thus 3 blocks of width.
        return new Vector2(size.X + 1, size.Y + 1) * m_setting.BlockVolume;
    }

    public Vector2 GetFloorCenter()
    {
        var (position, size) = GetFloorRect();
        // Divided as a float, unlike in `TouchFloor`, because an odd `BlockSize` has its middle
        // inside a block. With 8 blocks and columns 4 to 6 open, x is 1.5 + 4 - 4 = 1.5 blocks,
        // which is where `MyRoomFloorInstance` puts block 5.
        var middle = m_setting.BlockSize / 2f;
        return new Vector2((size.X + 1) / 2f + position.X - middle, (size.Y + 1) / 2f + position.Y - middle)
            * m_setting.BlockVolume;
    }

    /// <summary>The middle between the floor and the upper edge of the walls.</summary>
    public Vector3 GetRoomMiddle() => GetFloorCenterXZ() + HalfWall;

    /// <summary>
    /// Half the height of a wall: 12 cells of 0.25 give 1.5.
    /// </summary>
    Vector3 HalfWall => m_setting.GridHeight * m_setting.GridVolume / 2 * Vector3.UnitY;

    public Vector3 GetFloorCenterXZ()
    {
        var center = GetFloorCenter();
        return new Vector3(center.X, 0, center.Y);
    }

    /// <summary>Returns the visible tile above which the camera looks.</summary>
    public Transform? FindCenterNearTile() =>
        FindCenterNear(FloorGenerator.TileRoot.Children.Where(tile => tile.ActiveSelf));

    /// <summary>
    /// Takes hidden walls into account too, whereas the search for tiles must leave out closed
    /// blocks, whose tile objects are kept and only switched off.
    /// </summary>
    public Transform? FindCenterNearWall() => FindCenterNear(FloorGenerator.WallRoot.Children);

    /// <summary>
    /// Returns null when there are no pieces to choose from.
    /// </summary>
    Transform? FindCenterNear(IEnumerable<SceneObject> pieces)
    {
        var camera = MyRoomCameraManager.I.MainCamera;
        return pieces
            .MinBy(piece =>
            {
                // Compares points at half the wall's height, not on the floor, with the middle of
                // the view at (0.5, 0.5). Only the place on the screen counts, the depth is
                // ignored.
                var place = camera.WorldToViewport(piece.Transform.Position + HalfWall);
                return Vector2.DistanceSquared(new Vector2(place.X, place.Y), new Vector2(0.5f));
            })
            ?.Transform;
    }
}
