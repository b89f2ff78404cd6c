using Rendering;

namespace PostProcess;

/// <summary>One effect of a profile. Most paint in the pass that all share, by a keyword and values of its material; some have a pass of their own.</summary>
[Serializable]
public abstract class ProfileBase
{
    public bool isEnable;

    /// <summary>Decides at which levels of quality it may run.</summary>
    public QualitySetting? Settings { get; set; }
    public bool IsEnable => isEnable && (Settings?.CanEnable(GetEffectKey(), Rendering.Settings.GetQuality()) ?? true);

    /// <summary>The effect's key, which is also its keyword in the shared pass.</summary>
    public abstract string GetEffectKey();

    public virtual bool IsNeedDepthBuffer() => false;

    public virtual bool HasBatchProcess() => true;

    public virtual bool HasUnbatchProcess() => false;

    /// <summary>Prepares what the shared pass needs.</summary>
    public virtual void PreProcess(Camera target, RenderTexture source) { }

    public virtual void SetProperties(Camera target, Material mat) => mat.SetKeyword(GetEffectKey(), IsEnable);

    /// <summary>Draws the whole effect in passes of its own.</summary>
    public virtual void OnUnbacthingRenderProcess(Camera target, RenderTexture source, RenderTexture dest) { }

    public virtual void EndOfProcess() { }

    /// <summary>Frees what it made.</summary>
    public virtual void OnDestroy() { }
}

/// <summary>A material that is made when it is first needed. Copies of a profile make their own.</summary>
sealed class EffectMaterial(string shader)
{
    Material? material;

    public Material Value => material.Exists() ? material : material = new Material(Shader.Find(shader));

    public void Free()
    {
        material?.Free();
        material = null;
    }
}

/// <summary>Makes a picture soft, first across and then upwards.</summary>
sealed class BlurPasses
{
    static readonly NameId PixelSize = "_PixelSize";

    readonly EffectMaterial m_Material = new("Hidden/PostProcess/Blur");

    /// <summary>Each round halves, thirds … the size. Takes the picture back to the pool and gives another one from there.</summary>
    public RenderTexture Apply(RenderTexture picture, int rounds, float blurSize)
    {
        int width = picture.Width,
            height = picture.Height;
        for (var i = 1; i <= rounds; i++)
        {
            var across = RenderTexture.Borrow(width / i, height / i, picture.Format);
            var both = RenderTexture.Borrow(width / i, height / i, picture.Format);
            m_Material.Value.Values.Set(
                PixelSize,
                new Vector4(blurSize / across.Width, blurSize / across.Height, 0, 0)
            );
            Drawing.Copy(picture, across, m_Material.Value, 0);
            Drawing.Copy(across, both, m_Material.Value, 1);
            picture.Release();
            across.Release();
            picture = both;
        }
        return picture;
    }

    public void Free() => m_Material.Free();
}
