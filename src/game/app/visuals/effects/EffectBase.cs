using System.Collections;
using Brevant.UI;
using Quorix.FutureEx;

namespace Brevant;

public class EffectParamBase;

/// <summary>An effect from a template that the program carries with it, made with a parameter.</summary>
public abstract class EffectBase<T> : Component
    where T : EffectParamBase
{
    protected T? m_param;
    CanvasController? m_CanvasContorller;

    public CanvasController? CanvasContorller => m_CanvasContorller;

    public static void Create(string path, Transform parent, T param, Action<EffectBase<T>>? onCreated = null) =>
        ResourcesUtility
            .LoadAsync<SceneObject>(path)
            .ObserveSuccess(template =>
            {
                var effect = template.Copy(parent).Get<EffectBase<T>>()!;
                effect.StartOnCreate(param);
                onCreated?.Invoke(effect);
            });

    public void StartOnCreate(T param)
    {
        SetRendererToCanvasController();
        Run(OnCreate(param));
    }

    /// <summary>Sorts its renderers among the canvases, as its controller says.</summary>
    public void SetRendererToCanvasController() => m_CanvasContorller?.Refresh();

    public virtual void SetParam(T param) => m_param = param;

    public void Destroy() => Object.Destroy();

    protected virtual IEnumerator OnCreate(T param)
    {
        yield break;
    }
}
