namespace Brevant.Share.UserRoom;

/// <summary>A wall or set piece that can't be seen while the camera looks through it from behind.</summary>
public class ObjectTransparent : ObjectTransparentBase
{
    public const float DefaultThreshold = 0.14f;

    /// <summary>Returns the transform of the active camera, or null while there is none.</summary>
    Func<Transform?>? m_onView;
    Transform? m_dir;
    float m_threshold = DefaultThreshold;

    public class Param
    {
        public SceneObject obj;

        /// <summary>Faces into the room; the object itself when absent.</summary>
        public Transform? dir;

        /// <summary>The object's own renderer when absent.</summary>
        public IReadOnlyList<Renderer>? rendererList;
        public Func<Transform?> onView;
        public Action<bool>? onTrans;
    }

    public static ObjectTransparent Create(Param param)
    {
        var transparent = param.obj.Add<ObjectTransparent>();
        transparent.Setup(param.onView, param.dir, param.rendererList, param.onTrans);
        return transparent;
    }

    public void Setup(
        Func<Transform?> onView,
        Transform? dir = null,
        IReadOnlyList<Renderer>? rendererList = null,
        Action<bool>? onTrans = null
    )
    {
        m_onView = onView;
        m_dir = dir ?? Transform;
        OnTrans += onTrans;
        ChangeRenderer(rendererList ?? (Object.Get<Renderer>() is { } own ? [own] : []));
    }

    public void ChangeDuration(float seconds) => FadeOutDur = FadeInDur = seconds;

    public void ChangeThreshold(float threshold) => m_threshold = threshold;

    /// <summary>Faded objects still cast shadows, but don't receive any.</summary>
    public void SetOnAlphaChangeReceiveShadow() =>
        OnAlphaChange = alpha =>
        {
            foreach (var renderer in RendererList)
                renderer.TakesShadow = alpha >= 1;
        };

    protected override void OnUpdate()
    {
        if (m_onView is not null)
            UpdateState();
    }

    protected override bool IsTransparent() =>
        m_onView?.Invoke() is { } view && m_dir.Exists() && Vector3.Dot(view.Forward, m_dir.Forward) >= m_threshold;
}
