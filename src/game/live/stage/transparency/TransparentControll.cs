namespace Brevant.Share.UserRoom;

/// <summary>A scene's walls and set pieces that step aside for the camera.</summary>
public class TransparentControll : Component
{
    public Transform[] Transparent = [];

    public void Enable(Func<Transform?> onView)
    {
        foreach (var wall in Transparent)
        foreach (var renderer in wall.Object.GetAllInChildren<MeshRenderer>())
            ObjectTransparent.Create(
                new ObjectTransparent.Param
                {
                    obj = renderer.Object,
                    dir = wall,
                    onView = onView,
                }
            );
    }
}
