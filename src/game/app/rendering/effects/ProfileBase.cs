using Rendering;

namespace PostProcess;

/// One effect of a profile. Most paint in the pass that all share, by a keyword and values of its material; some have a pass of their own.
[Serializable]
public abstract class ProfileBase
{
    public bool isEnable;

    /// Decides at which levels of quality it may run.
    public QualitySetting? Settings { get; set; }
    public bool IsEnable => isEnable && (Settings?.CanEnable(GetEffectKey(), Rendering.Settings.GetQuality()) ?? true);

    /// The effect's key, which is also its keyword in the shared pass.
    public abstract string GetEffectKey();

    public virtual bool IsNeedDepthBuffer() => false;

    public virtual bool HasBatchProcess() => true;

    public virtual bool HasUnbatchProcess() => false;

    /// Prepares what the shared pass needs.
    public virtual void PreProcess(Camera target, RenderTexture source) { }

    public virtual void SetProperties(Camera target, Material mat) => mat.SetKeyword(GetEffectKey(), IsEnable);

    /// Draws the whole effect in passes of its own.
    public virtual void OnUnbacthingRenderProcess(Camera target, RenderTexture source, RenderTexture dest) { }

    public virtual void EndOfProcess() { }

    /// Frees what it made.
    public virtual void OnDestroy() { }
}

/// A material that is made when it is first needed. Copies of a profile make their own.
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

/// Makes a picture soft, first across and then upwards.
sealed class BlurPasses
{
    static readonly NameId PixelSize = "_PixelSize";

    readonly EffectMaterial m_Material = new("Hidden/PostProcess/Blur");

    /// Each round halves, thirds … the size. Takes the picture back to the pool and gives another one from there.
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
