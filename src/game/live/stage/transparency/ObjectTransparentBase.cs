/*
 * Fades a set of renderers when a subclass's IsTransparent says so. Each frame UpdateState asks
 * it, and on a change starts a tween that feeds ApplyTransparency, or applies the end value at
 * once if the object is inactive. Apply then combines this alpha with the one from
 * ApplyTransparencyExternal, overrides it per renderer and updates the material keyword. All
 * instances share s_TransparentList, which records for each material the renderers that need it
 * transparent, so a renderer must be taken out when it leaves.
 */
using Quorix.Pelloma;

namespace Brevant.Share.UserRoom;

/// <summary>Fades renderers so that they don't hide what stands behind them. Materials are shared: each can be seen through only while one of its renderers is faded.</summary>
public abstract class ObjectTransparentBase : Component
{
    public const string TRANSPARENCY = AlphaApplyer.Keyword;

    protected static readonly NameId TransparencyProperty = AlphaApplyer.Transparency;
    /// <summary>
    /// Keys are the materials with the keyword on, values the renderers faded with them. An entry
    /// goes as soon as its set is empty.
    /// </summary>
    static readonly Dictionary<Material, HashSet<Renderer>> s_TransparentList = [];

    float m_alpha = 1;
    float m_alphaExternal = 1;
    bool m_isTransparent;
    Tween? m_routine;
    IReadOnlyList<Renderer> m_rendererList = [];
    readonly ShaderValues m_Property = new();

    /// <summary>Raised with the new state when the object becomes transparent or opaque.</summary>
    public event Action<bool>? OnTrans;

    /// <summary>Called with the alpha, each time it is applied.</summary>
    public Action<float>? OnAlphaChange { get; set; }

    public IReadOnlyList<Renderer> RendererList => m_rendererList;
    public virtual float TransparentValue => 0;

    /// <summary>How long the object fades, in seconds.</summary>
    public virtual float FadeOutDur { get; set; } = 0.5f;
    public virtual float FadeInDur { get; set; }

    protected abstract bool IsTransparent();

    protected virtual void OnDestroyImpl() { }

    protected virtual void OnUpdate() => UpdateState();

    protected override void OnFrame() => OnUpdate();

    protected override void OnDestroyed()
    {
        // Releases the renderers held now; ForgetDestroyed then deals with claims under materials
        // they no longer use.
        foreach (var renderer in m_rendererList)
            UpdateShaderSetting(renderer, false);
        ForgetDestroyed();
        OnDestroyImpl();
    }

    public void ChangeRenderer(IReadOnlyList<Renderer>? renderers)
    {
        // The old renderers give up their claims before the list is replaced, or their materials
        // would keep the keyword on.
        foreach (var renderer in m_rendererList)
            UpdateShaderSetting(renderer, false);
        m_rendererList = renderers ?? [];
        foreach (var renderer in m_rendererList)
            UpdateShaderSetting(renderer, m_isTransparent);
    }

    /// <summary>Applies the alpha that the present state wants.</summary>
    public void ApplyTransparency() => ApplyTransparency(m_isTransparent ? TransparentValue : 1);

    public void ApplyTransparency(float alpha)
    {
        m_alpha = alpha;
        Apply();
    }

    /// <summary>Applies somebody else's fade: the fainter of both counts.</summary>
    public void ApplyTransparencyExternal(float alpha)
    {
        m_alphaExternal = alpha;
        Apply();
    }

    public void StopPlayAnimation()
    {
        m_routine?.Kill();
        m_routine = null;
    }

    public static void DisposeMaterial(Material material) => s_TransparentList.Remove(material);

    protected void UpdateState()
    {
        var isTransparent = IsTransparent();
        if (isTransparent == m_isTransparent)
            return;
        m_isTransparent = isTransparent;
        // The running fade is stopped first, since two tweens would otherwise both write m_alpha.
        StopPlayAnimation();
        OnTrans?.Invoke(isTransparent);
        if (Object.Active)
            m_routine = Fade(isTransparent);
        else
            ApplyTransparency();
    }

    /// <summary>
    /// Starts from the alpha on show, so a reversal doesn't jump: a fade out stopped at 0.4 returns
    /// from 0.4 to 1. FadeInDur is 0 unless set.
    /// </summary>
    Tween Fade(bool isOut) =>
        Tween
            .Value(
                Math.Min(m_alpha, m_alphaExternal),
                isOut ? TransparentValue : 1,
                isOut ? FadeOutDur : FadeInDur,
                ApplyTransparency,
                this
            )
            .Ease(Easing.Linear);

    void Apply()
    {
        // With an own alpha of 1 and an external one of 0.3, 0.3 counts. At 1 the renderers'
        // override is taken off with null.
        var alpha = Math.Min(m_alpha, m_alphaExternal);
        m_Property.Set(TransparencyProperty, alpha);
        foreach (var renderer in m_rendererList)
        {
            UpdateShaderSetting(renderer, alpha < 1);
            renderer.SetValues(alpha < 1 ? m_Property : null);
        }
        OnAlphaChange?.Invoke(alpha);
    }

    /// <summary>Looks at all materials, since a renderer may have changed its own before it went.</summary>
    static void ForgetDestroyed()
    {
        // Works on a copy, as entries are removed on the way.
        foreach (var (material, owners) in s_TransparentList.ToArray())
        {
            owners.RemoveWhere(renderer => !renderer.Exists());
            if (owners.Count > 0)
                continue;
            material.SetKeyword(TRANSPARENCY, false);
            s_TransparentList.Remove(material);
        }
    }

    static void UpdateShaderSetting(Renderer renderer, bool on)
    {
        foreach (var material in renderer.Materials)
        {
            if (material is null || !material.Has(TransparencyProperty))
                continue;
            if (!s_TransparentList.TryGetValue(material, out var owners))
                s_TransparentList[material] = owners = [];
            if (on)
                owners.Add(renderer);
            else
                owners.Remove(renderer);
            // The shared material stays at 1; the faded value comes from the override in
            // m_Property, so other renderers with this material stay opaque.
            material.Values.Set(TransparencyProperty, 1);
            material.SetKeyword(TRANSPARENCY, owners.Count > 0);
            if (owners.Count == 0)
                s_TransparentList.Remove(material);
        }
    }
}
