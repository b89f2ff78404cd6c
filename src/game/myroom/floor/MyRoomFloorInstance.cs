namespace Brevant;

/// <summary>One block of the floor: its tile while it is open, and the walls on its sides (0 towards +z, then +x, -z, -x).</summary>
public class MyRoomFloorInstance : Component
{
    /// <summary>Sides of the solid that keeps the robot of the map inside.</summary>
    const float CollisionSize = 2;

    protected class Wall
    {
        public int Type;
        public SceneObject? Object;
    }

    SceneObject? m_tileObject;
    readonly Wall?[] m_wall = new Wall?[4];

    public Func<Transform, SceneObject> OnCreateTile { get; set; }
    public Func<Transform, int, int, SceneObject> OnCreateWall { get; set; }
    public Action<SceneObject, int> OnRemoveWall { get; set; }

    public void Initialize(MyRoomFloorSetting setting, SceneObject parent, int x, int y)
    {
        var middle = (setting.BlockSize - 1) / 2f;
        Object.SetParent(parent, keepWorldPlace: false);
        Transform.LocalPosition = new Vector3(x - middle, 0, y - middle) * setting.BlockVolume;
    }

    public void SetTile(bool isEnable)
    {
        if (isEnable)
            m_tileObject ??= OnCreateTile(Transform);
        m_tileObject?.ActiveSelf = isEnable;
    }

    /// <summary>A wall of that shape that stands there already stays.</summary>
    public void CreateWall(int side, int shape)
    {
        if (m_wall[side]?.Type == shape)
            return;
        RemoveWall(side);
        m_wall[side] = MakeWall(side, shape);
    }

    public void RemoveWall(int side)
    {
        if (m_wall[side] is { } wall)
            TearDown(wall, side);
        m_wall[side] = null;
    }

    public void HideWall(int side) => SetWall(side, false);

    public void ShowWall(int side) => SetWall(side, true);

    public void HideAllWall() => SetAllWalls(false);

    public void ShowAllWall() => SetAllWalls(true);

    public SceneObject? GetWallObject(int side) => m_wall[side]?.Object;

    public virtual void SetFloorGridLock() { }

    public virtual void SetFloorGridUnlock() { }

    /// <summary>In a building of the town walls are as thick as blocks, so that nobody runs through.</summary>
    public void SetWallColliderForMap()
    {
        foreach (var wall in m_wall)
            if (wall?.Object?.Get<BoxCollider>() is { } collider)
            {
                collider.Size = new Vector3(CollisionSize, collider.Size.Y, CollisionSize);
                collider.Center = collider.Center with { Z = -CollisionSize / 2 };
            }
    }

    public void SetWallColliderTrigger(bool isTrigger)
    {
        foreach (var wall in m_wall)
            if (wall?.Object?.Get<BoxCollider>() is { } collider)
                collider.IsTrigger = isTrigger;
    }

    protected virtual Wall MakeWall(int side, int shape) =>
        new() { Type = shape, Object = OnCreateWall(Transform, side, shape) };

    protected virtual void TearDown(Wall wall, int side) => OnRemoveWall(wall.Object!, side);

    protected Wall? GetWall(int side) => m_wall[side];

    void SetWall(int side, bool isShown)
    {
        if (GetWallObject(side) is { } wall)
            wall.ActiveSelf = isShown;
    }

    void SetAllWalls(bool isShown)
    {
        for (var side = 0; side < m_wall.Length; side++)
            SetWall(side, isShown);
    }
}
