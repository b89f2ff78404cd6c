using Brevant;
using Brevant.Net;

/// <summary>Shows a piece of furniture on a turntable, beside the list of a shop in the town.</summary>
public class FurniturePreview : Component
{
    /// <summary>The turntable stands this far below the ground, where no other camera looks.</summary>
    const float Depth = -450;
    const int PictureSize = 512;

    /// <summary>The template of a turntable with its camera.</summary>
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
        table.GetInChildren<MyRoomCaptureModel>()!.Setup(camera);
        return table;
    }

    protected override void OnDestroyed()
    {
        m_Table?.Destroy();
        m_Image?.Free();
    }
}
