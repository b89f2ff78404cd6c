/*
 * Loads a template through ResourceManager and hangs a copy of it under m_Root in place of the
 * previous copy. Loading starts in OnCreated if both asset fields are filled, or on a call to Load
 * or Initialize, which first sets the canvas's camera and distance.
 */
namespace Brevant;

/// <summary>A canvas behind everything, with a picture out of a bundle.</summary>
public class UIBackGround : Component
{
    public const string AssetPath = "UI/UIBackGround";

    Transform m_Root;
    Canvas m_Canvas;
    string m_AssetPath = "";
    string m_AssetName = "";

    [NonSerialized]
    SceneObject? m_Object;
    LoadingContext<SceneObject>? m_Loader;

    /// <summary>True while the old one, or none, is still seen.</summary>
    public bool IsLoading => m_Loader is { KeepWaiting: true };

    protected override void OnCreated()
    {
        if (m_AssetPath != "" && m_AssetName != "")
            Load(m_AssetPath, m_AssetName, null);
    }

    protected override void OnDestroyed() => m_Loader?.Dispose();

    public void Initialize(
        Camera camera,
        float distance,
        string assetPath,
        string assetName,
        Action<SceneObject>? onComp = null
    )
    {
        m_Canvas.Camera = camera;
        m_Canvas.Distance = distance;
        Load(assetPath, assetName, onComp);
    }

    /// <summary>The old one stays until the new one is there.</summary>
    public void Load(string assetPath, string assetName, Action<SceneObject>? onComp)
    {
        // Just one loader is held, so the former is disposed before its reference is lost;
        // OnDestroyed disposes the last one.
        m_Loader?.Dispose();
        m_Loader = ResourceManager.I.Load<SceneObject>(assetPath, assetName);
        m_Loader.ObserveSuccess(template =>
        {
            // This runs on success only, so after a failed load the old copy stays and onComp
            // isn't called.
            if (m_Object.Exists())
                m_Object.Destroy();
            m_Object = template.Copy(m_Root);
            onComp?.Invoke(m_Object);
        });
    }

    /// <summary>
    /// Copies hang under this root, so one that loads while it is off shows up once it is on again.
    /// </summary>
    public void SetEnable(bool isEnable) => m_Root.Object.ActiveSelf = isEnable;

    public void ChangeRendererMode(CanvasKind mode) => m_Canvas.Kind = mode;

    public void ChangeCamera(Camera camera) => m_Canvas.Camera = camera;
}
