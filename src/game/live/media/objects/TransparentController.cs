namespace Quorix.Pelloma.Media;

/// Makes things transparent that come too close to the live's camera.
public sealed class TransparentController
{
    public void OnCreateObject(SceneObject created) { }

    public void Update() { }
}
