using Quorix.AssetBundles;

namespace Brevant.Live;

/// <summary>Makes the clothes that a performer has just put on glow and sparkle for a moment.</summary>
public class LiveTippingEffect : Component
{
    const string CostumeEffect = "TippingSkinMeshEffect_Costume",
        SkinEffect = "TippingSkinMeshEffect",
        MeshEffect = "TippingMeshEffect";

    /// <summary>Seconds.</summary>
    const float Shine = .8f;

    /// <summary>The emission that is added to the object's own colour.</summary>
    static readonly Color Light = new(1.8f, 1.7f, 1.3f);

    readonly ShaderValues _values = new();
    Renderer _renderer;

    /// <summary>Does nothing without a holder. Calls `onRevert` for each part that has its normal look again.</summary>
    public static void Create(
        Holder? holder,
        SceneObject target,
        bool isCostume,
        Action? onRevert,
        string colorProperty
    )
    {
        if (holder is null)
            return;
        foreach (var renderer in target.GetAllInChildren<Renderer>())
            if (renderer is SkinnedRenderer or MeshRenderer && renderer.Object.Get<PlaneShadow>() is null)
            {
                var effect =
                    isCostume ? CostumeEffect
                    : renderer is SkinnedRenderer ? SkinEffect
                    : MeshEffect;
                var sparks = holder.LoadAsset(effect) as SceneObject;
                renderer.Object.Add<LiveTippingEffect>().Setup(renderer, sparks, colorProperty, onRevert);
            }
    }

    void Setup(Renderer renderer, SceneObject? template, NameId colorProperty, Action? onRevert)
    {
        _renderer = renderer;
        var sparks = template?.Copy(Object);
        foreach (var source in sparks?.GetAllInChildren<Particles>() ?? [])
            source.Surface = renderer;
        Tween
            .Value(Light, Color.White, Shine, color => SetColor(colorProperty, color), this)
            .OnComplete(() =>
            {
                onRevert?.Invoke();
                sparks?.Destroy(Shine);
                RemoveSelf();
            });
    }

    void SetColor(NameId property, Color color)
    {
        _renderer.GetValues(_values);
        _values.Set(property, color);
        _renderer.SetValues(_values);
    }
}
