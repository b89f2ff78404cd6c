/*
 * Adds grids, markers and effects for editing to a block of the floor. Each part is created
 * through MyRoomFloorManager or its own Create when it is first shown, and is then kept in its
 * field and only switched on and off. Walls are extended the same way: MakeWall returns an
 * EditWall with its grid, and TearDown hands that grid back.
 */
using Quorix;

namespace Brevant;

/// <summary>A block that also shows what the player can do with it while the floor is edited.</summary>
public class MyRoomFloorEditInstance : MyRoomFloorInstance
{
    class EditWall : Wall
    {
        public SceneObject? GridObject;
        public MyRoomWallChangeEffect? Effect;
    }

    SceneObject? m_lockGridObject,
        m_unlockGridObject;
    SceneObject? m_plusMarkerObject,
        m_minusMarkerObject;
    MyRoomFloorEffect? m_plusEffect,
        m_minusEffect;

    /// <summary>The one of the two effects that shows.</summary>
    MyRoomFloorEffect? m_floorEffect;

    static MyRoomFloorManager Floor => MyRoomFloorManager.I;

    /// <summary>
    /// The locked and unlocked grids exclude each other, so each of these two methods hides the
    /// other's grid before it shows its own.
    /// </summary>
    public override void SetFloorGridLock()
    {
        Show(ref m_unlockGridObject, false, Floor.CreateUnlockGridObject);
        Show(ref m_lockGridObject, true, Floor.CreateLockGridObject);
    }

    public override void SetFloorGridUnlock()
    {
        Show(ref m_lockGridObject, false, Floor.CreateLockGridObject);
        Show(ref m_unlockGridObject, true, Floor.CreateUnlockGridObject);
    }

    public void SetPlusMarker(bool isShown) => Show(ref m_plusMarkerObject, isShown, Floor.CreatePlusMarkerObject);

    public void SetMinusMarker(bool isShown) => Show(ref m_minusMarkerObject, isShown, Floor.CreateMinusMarkerObject);

    public void SetPlusEffect(bool isShown) => Show(ref m_plusEffect, isShown, isLock: false);

    public void SetMinusEffect(bool isShown) => Show(ref m_minusEffect, isShown, isLock: true);

    /// <summary>
    /// Gives null when neither effect shows, so a caller has nothing to wait for then.
    /// </summary>
    public Future<bool>? ReleaseFloorEffect() => m_floorEffect?.PlayReleaseAnimation();

    public void ChangeWallEffect(int side)
    {
        // A side without a wall is skipped. The effect hangs on the wall's object, so a wall that
        // is made anew starts without one.
        if (GetWall(side) is EditWall wall)
            (wall.Effect ??= MyRoomWallChangeEffect.Create(wall.Object!.Transform)).Play();
    }

    protected override Wall MakeWall(int side, int shape)
    {
        // OnCreateWall is the generator's callback, which also registers the wall's renderer for
        // its side; the grid needs the finished wall's transform.
        var wall = OnCreateWall(Transform, side, shape);
        return new EditWall
        {
            Type = shape,
            Object = wall,
            GridObject = Floor.CreateWallGridObject(wall.Transform, side),
        };
    }

    protected override void TearDown(Wall wall, int side)
    {
        base.TearDown(wall, side);
        // The cast relies on MakeWall, which makes every wall of this class an EditWall. The side
        // must be the one the grid was created with.
        Floor.RemoveWallGridObject(((EditWall)wall).GridObject!, side);
    }

    /// <summary>Shows or hides a part, and creates it when it is first shown.</summary>
    void Show(ref SceneObject? thing, bool isShown, Func<Transform, SceneObject> create)
    {
        // `ref` lets the new object land in the caller's field. Hiding a part that was never shown
        // creates nothing.
        if (isShown)
            thing ??= create(Transform);
        thing?.ActiveSelf = isShown;
    }

    void Show(ref MyRoomFloorEffect? effect, bool isShown, bool isLock)
    {
        if (isShown)
            effect ??= MyRoomFloorEffect.Create(Transform, isLock);
        // Still null only when hiding an effect that was never shown, so there is nothing to
        // switch off.
        if (effect is null)
            return;
        m_floorEffect = isShown ? effect : null;
        effect.SetShow(isShown);
    }
}
