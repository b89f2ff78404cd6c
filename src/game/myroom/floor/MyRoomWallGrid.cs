namespace Brevant;

/// <summary>The lattices of the walls: only those that one sees from inside show, the others would lie before the room.</summary>
class MyRoomWallGrid : Component
{
    const int Sides = 4;

    readonly SceneObject?[] m_Roots = new SceneObject?[Sides];

    public SceneObject RootOf(int side) => m_Roots[side] ??= new SceneObject($"side {side}", Object);

    protected override void OnLateFrame()
    {
        var view = MyRoomCameraManager.I.GetCameraView().Forward;
        for (var side = 0; side < Sides; side++)
            if (m_Roots[side] is { } root)
                root.ActiveSelf = MyRoomFloorManager.I.FloorGenerator.IsFacing(side, view);
    }
}
