using Brevant.Net;

namespace Brevant;

/// <summary>A turntable before a camera, for lists that show one piece of furniture as it is.</summary>
public class MyRoomCaptureModel : Component
{
    /// <summary>Path of a piece's more detailed model, whose curves look round from near by too.</summary>
    public const string FinePath = "MyRoom/Object/Fine/{0}";

    /// <summary>Seconds for a whole turn.</summary>
    const float RotateDuration = 18;
    static readonly Vector3 InverseAngle = new(0, 180, 0);

    Transform m_RotateRoot;

    [NonSerialized]
    Camera m_Camera;

    [NonSerialized]
    SceneObject? m_Model;
    bool m_IsRotate;

    /// <summary>The piece that was asked for last.</summary>
    uint m_Wanted;

    /// <summary>True while the fine model shows.</summary>
    bool m_IsFine;

    public void Setup(Camera camera) => m_Camera = camera;

    /// <summary>Shows another piece. The old one keeps turning until the new one is loaded.</summary>
    public void StartCapture(MyRoomObject info)
    {
        m_Wanted = info.MyRoomObjectId;
        m_IsFine = false;
        if (!m_IsRotate)
            m_RotateRoot.LocalAngles = default;
        m_IsRotate = true;
        Load($"Live/Track/Objects/MyRoom/{info.MyRoomObjectId}", isFine: false);
        var fine = string.Format(FinePath, info.MyRoomObjectId);
        if (ResourceManager.I.IsListed(fine))
            Load(fine, isFine: true);

        void Load(string path, bool isFine) =>
            ResourceManager
                .I.Load<SceneObject>(path)
                .AddOwner(this)
                .ObserveSuccess(template =>
                {
                    if (IsDestroyed || m_Wanted != info.MyRoomObjectId || m_IsFine)
                        return;
                    m_IsFine = isFine;
                    Show(template);
                });
    }

    public void EndCapture()
    {
        ClearModel();
        m_IsRotate = false;
        m_Wanted = 0;
    }

    public void ClearModel()
    {
        m_Model?.Destroy();
        m_Model = null;
    }

    protected override void OnFrame()
    {
        if (m_IsRotate)
            m_RotateRoot.LocalAngles += new Vector3(0, 360 / RotateDuration * Clock.Delta, 0);
    }

    /// <summary>Shows the model as large as the camera can see it whole from all sides.</summary>
    void Show(SceneObject template)
    {
        ClearModel();
        m_Model = template.Copy();
        var bounds = m_Model.GetInChildren<MeshRenderer>()?.Bounds ?? default;
        var distance = bounds.Size.Length() / 2 / MathF.Sin(m_Camera.FieldOfView / 2 * MathF.PI / 180);
        // The camera looks down a little: a rug shows what is on it.
        Transform.LocalPosition = Vector3.Transform(new Vector3(0, 0, distance), m_Camera.Transform.LocalRotation);
        m_Model.Transform.SetParent(m_RotateRoot, keepWorldPlace: false);
        m_Model.Transform.LocalPosition = new Vector3(0, -bounds.Center.Y, bounds.Center.Z);
        m_Model.Transform.LocalAngles = InverseAngle;
        m_Model.SetLayer(Layer.Focus, true);
    }
}
