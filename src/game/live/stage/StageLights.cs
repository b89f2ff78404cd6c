// What the stage's shaders know of its lights. The values stay until another one takes their place.

/// <summary>Publishes how a beam sees the stage, so that shaders can tell what it reaches.</summary>
public class LightConeCamera : Component
{
    static readonly NameId LightMatrixName = "_LightVP",
        LightBiasName = "_LightBias";

    // From the camera's numbers, -1 to 1, to those of a texture.
    static readonly Matrix4x4 Bias = Matrix4x4.CreateScale(.5f) * Matrix4x4.CreateTranslation(.5f, .5f, .5f);

    Camera m_ConeCamera;

    protected override void OnFirstFrame() => m_ConeCamera = Object.Get<Camera>()!;

    protected override void OnLateFrame()
    {
        Drawing.Global.Set(LightMatrixName, m_ConeCamera.View * m_ConeCamera.Projection);
        Drawing.Global.Set(LightBiasName, Bias);
    }
}

/// <summary>Publishes how a light in a hand sees the stage, with the depth that it sees.</summary>
public class LightTransport : Component
{
    static readonly NameId m_lightFarProperty = "_LightFar",
        m_lightVPProperty = "_LightVP",
        m_lightTextureProperty = "_LightDepthTex";

    Camera? m_lightCamera;

    public void Setup(Camera camera)
    {
        m_lightCamera = camera;
        Drawing.Global.SetTexture(m_lightTextureProperty, camera.Target);
    }

    protected override void OnLateFrame()
    {
        if (!m_lightCamera.Exists())
            return;
        Drawing.Global.Set(m_lightFarProperty, m_lightCamera.Far);
        Drawing.Global.Set(m_lightVPProperty, m_lightCamera.View * m_lightCamera.Projection);
    }
}

/// <summary>Passes the direction of the performers' light to the shaders.</summary>
public class ActorLight : Component
{
    static readonly NameId m_LightID = "_ActorLightWpos";

    protected override void OnFrame() => Drawing.Global.Set(m_LightID, new Vector4(Transform.Forward, 0));
}
