using Brevant;
using Brevant.Net;

/// <summary>A piece of furniture in the town's shops: it turns in the picture beside it, as in the room's own shop.</summary>
public class FurniturePreview : Component
{
    /// <summary>Far below the ground, where nobody else looks.</summary>
    const float Depth = -450;
    const int PictureSize = 512;

    /// <summary>A turntable before a camera.</summary>
    SceneObject m_TableRef;

    [NonSerialized]
    SceneObject? m_Table;

    [NonSerialized]
    RenderTexture? m_Image;

    public void Show(MyRoomObject furniture)
    {
        m_Table ??= MakeTable();
        m_Table.GetInChildren<MyRoomCaptureModel>()!.StartCapture(furniture);
        var picture = Object.Get<Picture>()!;
        picture.Texture = m_Image;
        picture.Enabled = true;
    }

    SceneObject MakeTable()
    {
        var table = m_TableRef.Copy();
        table.Transform.Position = new Vector3(0, Depth, 0);
        var camera = table.GetInChildren<Camera>()!;
        camera.Target = m_Image = new RenderTexture(PictureSize, PictureSize);
        var ground = camera.Background;
        table.GetInChildren<MyRoomCaptureModel>()!.Setup(camera);
        camera.Background = ground;
        return table;
    }

    protected override void OnDestroyed()
    {
        m_Table?.Destroy();
        m_Image?.Free();
    }
}
