using Brevant;

namespace PostProcess;

// Effects that stand beside a camera by themselves, without a profile.

/// <summary>The camera's picture through a material.</summary>
public class SimplePostEffect : Component, ICameraEffect
{
    Material blur;

    public void Draw(RenderTexture from, RenderTexture to) => Drawing.Copy(from, to, blur);
}

/// <summary>The camera draws everything with another shader, and shows that through a material, or as it is.</summary>
public class PostDepthSpot : Component, ICameraEffect
{
    Camera m_camera;
    Material? m_material;
    Shader m_replaced;

    public Camera Camera => m_camera;

    protected override void OnFirstFrame() => m_camera.ShaderForAll = m_replaced;

    public void Draw(RenderTexture from, RenderTexture to) => Drawing.Copy(from, to, m_material);
}

/// <summary>The camera's picture, smaller and soft.</summary>
public class GaussianBlur : Component, ICameraEffect
{
    static readonly NameId PixelOffset = "_PixelOffset",
        PixelSize = "_PixelSize";

    Material? m_material;
    int resolution;
    float offset = 1;

    /// <summary>The number of parts into which each side is divided; 0 is off.</summary>
    public int Resolution
    {
        get => resolution;
        set => resolution = value;
    }
    public float Offset
    {
        get => offset;
        set => offset = value;
    }

    public void Draw(RenderTexture from, RenderTexture to)
    {
        if (m_material is null || resolution == 0)
        {
            Drawing.Copy(from, to);
            return;
        }
        RenderTexture across = RenderTexture.Borrow(from.Width / resolution, from.Height / resolution),
            both = RenderTexture.Borrow(from.Width / resolution, from.Height / resolution);
        m_material.Values.Set(PixelOffset, offset);
        m_material.Values.Set(
            PixelSize,
            new Vector4((float)resolution / from.Width, (float)resolution / from.Height, 0, 0)
        );
        Drawing.Copy(from, across, m_material, 0);
        Drawing.Copy(across, both, m_material, 1);
        Drawing.Copy(both, to);
        across.Release();
        both.Release();
    }

    /// <summary>Returns half of a Gaussian kernel, from its middle. With its mirror image it sums up to 1.</summary>
    public static float[] CalcWeight(float dispersion, int count)
    {
        var weights = new float[count];
        var sum = 0f;
        for (var i = 0; i < count; i++)
        {
            weights[i] = MathF.Exp(-.5f * i * i / dispersion);
            sum += i == 0 ? weights[i] : weights[i] * 2;
        }
        for (var i = 0; i < count; i++)
            weights[i] /= sum;
        return weights;
    }
}

/// <summary>An effect that a canvas shows.</summary>
public class CanvasEffect : EffectBase<EffectParamBase>;
